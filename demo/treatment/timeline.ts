import type { Api } from '../api';
import { perAccount, type Account } from '../auth/accounts';
import { idFrom, optional, read, text } from '../input';
import { answerInWords } from '../journeys/questionnaires';
import { notFound, Refusal } from '../refusal';
import { diagnosisDetails, diagnosisNotes, sampleHistory, type TimelineEvent } from './timelineData';

interface Timeline {
  events: TimelineEvent[];
  /** The diagnosis that counts now; those before it are outdated. */
  current?: TimelineEvent;
}

const defaultPageSize = 10;

const timelineOf = perAccount<Timeline>((account) => {
  const timeline: Timeline = { events: [] };
  followProfile(timeline, account);
  if (timeline.current) timeline.current.notes = diagnosisNotes[account.identity.email];
  for (const event of sampleHistory(account)) add(timeline, event);
  return timeline;
});

/** A person's timeline in its order, as what they have said elsewhere makes it. */
export function timelineEvents(account: Account): TimelineEvent[] {
  const timeline = timelineOf(account);
  followProfile(timeline, account);
  return timeline.events.sort((one, other) => place(one).localeCompare(place(other)) || one.id - other.id);
}

export function currentDiagnosis(account: Account): TimelineEvent | undefined {
  timelineEvents(account);
  return timelineOf(account).current;
}

export function timelineRoutes(api: Api): void {
  api.get('/timeline', ({ account, query }) => {
    const wantedTypes = query.eventTypes?.split(',');
    const all = timelineEvents(account).filter(({ eventType }) => !wantedTypes || wantedTypes.includes(eventType));
    return { events: pageOf(all, query), numEvents: all.length };
  });

  api.get('/timeline/current-diagnosis-event', ({ account }) => currentDiagnosis(account));

  api.delete('/timeline/deleteOutdatedDiagnosisEvents', ({ account }) => {
    const timeline = timelineOf(account);
    timeline.events = timeline.events.filter(({ outdated }) => !outdated);
  });

  api.get('/timeline/:id', ({ account, params }) => find(account, params.id));

  api.put('/timeline/:id', ({ account, profile, params, body }) => {
    const event = find(account, params.id);
    const changes = read(body, { date: optional(text), notes: optional(text) });
    if (changes.date && Number.isNaN(Date.parse(changes.date))) throw new Refusal(400, 'This is not a date.');
    Object.assign(event, changes, { updatedAt: new Date().toISOString() });
    if (event === timelineOf(account).current && changes.date) profile[dateField(account)] = changes.date;
    return event;
  });
}

function find(account: Account, id: string | undefined): TimelineEvent {
  const event = timelineEvents(account).find((one) => one.id === idFrom(id));
  if (!event) throw notFound('event');
  return event;
}

function add(timeline: Timeline, event: Partial<TimelineEvent> & Pick<TimelineEvent, 'eventType' | 'date'>): TimelineEvent {
  const now = new Date().toISOString();
  const id = Math.max(0, ...timeline.events.map((one) => one.id)) + 1;
  const added = { id, outdated: false, alternativeOrder: null, createdAt: now, updatedAt: now, ...event };
  timeline.events.push(added);
  return added;
}

/** The cancer, its stage and its date may be told on other pages: what has changed since becomes a new diagnosis. */
function followProfile(timeline: Timeline, account: Account): void {
  const { disease } = account.profile ?? {};
  if (!disease) return;
  const details = diagnosisDetails(disease, stageOf(account));
  const { current } = timeline;
  if (JSON.stringify(current?.diagnosisDetails) !== JSON.stringify(details)) {
    const isFilledIn =
      current?.diagnosisDetails?.length === 1 && current.diagnosisDetails[0]?.patientPropertyValue === disease;
    if (isFilledIn) current.diagnosisDetails = details;
    else {
      if (current) current.outdated = true;
      timeline.current = add(timeline, { eventType: 'diagnosis', date: null, diagnosisDetails: details });
    }
  }
  if (timeline.current) timeline.current.date = account.profile?.[dateField(account)] ?? null;
}

/** The last that the person has said about it. */
export function stageOf(account: Account): string | undefined {
  return answerInWords(account, 'stage', 'stage') ?? answerInWords(account, 'diagnosis', 'stage');
}

function dateField({ profile }: Account): 'initialDiagnosisDate' | 'metastaticDiagnosisDate' {
  return profile?.metastaticDiagnosisDate ? 'metastaticDiagnosisDate' : 'initialDiagnosisDate';
}

/** Without a date, an event stands where it was added. */
function place({ date, createdAt }: TimelineEvent): string {
  return new Date(date ?? createdAt).toISOString();
}

/** Some of the events around, before or after an event or a time, which itself isn't among those before and after. */
function pageOf(events: TimelineEvent[], query: Record<string, string | undefined>): TimelineEvent[] {
  const size = Number(query.pageSize) || defaultPageSize;
  const anchor = query.eventId ? events.findIndex(({ id }) => id === Number(query.eventId)) : -1;
  const time = query.timestamp || new Date().toISOString();
  const later = events.findIndex((event) => place(event) >= time);
  const index = anchor >= 0 ? anchor : later >= 0 ? later : events.length;
  if (query.direction === 'before') return events.slice(Math.max(0, index - size), index);
  if (query.direction === 'after') return events.slice(anchor >= 0 ? index + 1 : index).slice(0, size);
  const start = Math.max(0, Math.min(index - size / 2, events.length - size));
  return events.slice(start, start + size);
}
