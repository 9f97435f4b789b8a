import type { Api, SignedInCall } from '../api';
import { idFrom, listOf, number, optional, read, record, text, type Check } from '../input';
import { notFound, Refusal } from '../refusal';
import { catalogueFor } from './catalogueData';
import { daysOf, logOf, symptomsOf } from './log';
import { filesOf, Photos } from './photos';
import { reportOf } from './report';
import type { Occurrence } from './symptomsData';

const newSymptom = {
  symptom_id: optional(number),
  symptom_key: optional(text),
  description: text,
  note: optional(text),
  severity: number,
  symptom_images_keys: listOf(text),
  symptom_images_base64_strings: listOf(text),
};

const timeZone: Check<string> = (value): value is string =>
  text(value) && (() => {
    try {
      return Boolean(Intl.DateTimeFormat(undefined, { timeZone: value }));
    } catch {
      return false;
    }
  })();

const moment: Check<string> = (value): value is string => text(value) && !Number.isNaN(Date.parse(value));

/** The catalogue of symptoms, what a person has logged of them, its photos and its report. */
export function symptomRoutes(api: Api): void {
  const photos = new Photos();
  let lastId = 10_000;

  api.get('/symptoms/sections', ({ profile }) => catalogueFor(profile));

  api.get('/symptom-occurrences', async ({ account, origin }) => ({
    data: await Promise.all(
      daysOf(logOf(account)).map(async ({ groupLabel, feeling, occurrences }) => ({
        groupLabel,
        feeling: feeling?.loggedFrom === 'mood_tracker_modal' ? { feeling: feeling.feeling } : feeling?.feeling,
        symptomOccurrences:
          occurrences.length > 0 ? await Promise.all(occurrences.map((one) => listedOccurrence(one, origin))) : undefined,
      })),
    ),
  }));

  async function listedOccurrence({ photos: own, ...occurrence }: Occurrence, origin: string) {
    const images = await Promise.all(own.map((photo) => photos.listed(photo, origin)));
    return { ...occurrence, symptom_images_base64_strings_and_keys: images };
  }

  api.post('/symptom-occurrences', ({ account, body }) => {
    const { occurred_at, occurred_at_timezone, symptoms } = read(body, {
      occurred_at: moment,
      occurred_at_timezone: timeZone,
      symptoms: listOf(record),
    });
    if (symptoms.length === 0) throw new Refusal(400, 'There is no symptom to log.');
    const added = symptoms.map((symptom): Occurrence => {
      const { symptom_id, description, note, severity, symptom_images_keys, symptom_images_base64_strings } = read(
        symptom,
        newSymptom,
      );
      return {
        id: ++lastId,
        symptom_id: symptom_id ?? null,
        symptomText: description,
        severity,
        note,
        time: new Date(occurred_at).toISOString(),
        timezone: occurred_at_timezone,
        photos: symptom_images_keys.map((imageKey, index) => ({
          imageKey,
          base64String: symptom_images_base64_strings[index],
        })),
      };
    });
    symptomsOf(account).push(...added);
  });

  api.put('/symptom-occurrences', ({ account, body }) => {
    if (!listOf(record)(body)) throw new Refusal(400, 'A list of changed symptoms is expected.');
    for (const change of body) {
      const { id, occurredAt, occurredAtTimeZone, severity, note } = read(change, {
        id: number,
        occurredAt: moment,
        occurredAtTimeZone: timeZone,
        severity: number,
        note: optional(text),
      });
      Object.assign(findOccurrence(account, id), {
        time: new Date(occurredAt).toISOString(),
        timezone: occurredAtTimeZone,
        severity: severity || undefined,
        note: note || undefined,
      });
    }
  });

  api.delete('/symptom-occurrences/:id', ({ account, params }) => {
    const occurrences = symptomsOf(account);
    occurrences.splice(occurrences.indexOf(findOccurrence(account, idFrom(params.id))), 1);
  });

  api.post('/symptom-occurrences/images', async ({ body }) => ({
    data: (await filesOf(body, 'symptomImage')).map(({ name, ...photo }) => ({
      key: photos.keep(photo),
      originalName: name,
    })),
  }));

  api.put('/symptom-occurrences/:id/images/add', ({ account, params, body }) => {
    findOccurrence(account, idFrom(params.id)).photos.push(read(body, { base64String: text, imageKey: text }));
  });

  api.put('/symptom-occurrences/:id/images/delete', ({ account, params, body }) => {
    const own = findOccurrence(account, idFrom(params.id)).photos;
    const { imageKeyToDelete } = read(body, { imageKeyToDelete: text });
    const index = own.findIndex(({ imageKey }) => imageKey === imageKeyToDelete);
    if (index < 0) throw notFound('photo');
    own.splice(index, 1);
  });

  api.get('/symptom-occurrences/imageSignedUrl', ({ query, origin }) => ({
    data: { signedImageUrl: photos.addressOf(read(query, { imageKey: text }).imageKey, origin) },
  }));

  api.open.get('/symptom-occurrences/photos/:key', ({ params }, _request, reply) => {
    const { type, bytes } = photos.find(params.key ?? '');
    void reply.type(type);
    return bytes;
  });

  api.get('/symptom-occurrences/symptomsReport', async ({ account, profile, query }) => {
    const { startDate, endDate, additionalComment, includeNotes, includePhotos } = read(query, {
      startDate: optional(moment),
      endDate: optional(moment),
      additionalComment: optional(text),
      includeNotes: optional(text),
      includePhotos: optional(text),
    });
    const document = await reportOf({
      name: [profile.first_name, profile.last_name].filter(Boolean).join(' '),
      log: logOf(account),
      start: new Date(startDate ?? 0),
      end: endDate ? new Date(endDate) : new Date(),
      comment: additionalComment,
      withNotes: includeNotes === 'true',
      readPhoto: includePhotos === 'true' ? (photo) => photos.bytesOf(photo) : undefined,
    });
    return { data: { uri: `data:application/pdf;base64,${document.toString('base64')}` } };
  });
}

function findOccurrence(account: SignedInCall['account'], id: number): Occurrence {
  const occurrence = symptomsOf(account).find((one) => one.id === id);
  if (!occurrence) throw notFound('symptom');
  return occurrence;
}
