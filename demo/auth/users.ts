/*
 * Serves the app's own view of a person: registration, profile, changes to it and its picture. An
 * account from the user pool has no profile until it registers here, so registration uses the open
 * routes and finds the account from the request's headers. The other profile routes are handed
 * account and profile, and those that change something first compare the id in the path with the
 * profile's. Pictures come in with the changes and are served again from memory.
 */
import { randomUUID } from 'node:crypto';

import type { Profile } from './accounts';
import type { Api } from '../api';
import type { Backend } from '../backend';
import { boolean, idFrom, oneOf, optional, read, record, text } from '../input';
import { appActionsOf } from '../navigation/navigationData';
import { recordFieldsOf } from '../records/recordRequest';
import { notFound, Refusal } from '../refusal';

const roles = ['patient', 'caregiver', 'medical-professional', 'just-exploring'] as const;

/**
 * The hexadecimal digits with which a file of each type begins, two to a byte. The key is also the
 * content type under which the picture is served later.
 */
const firstBytes: Record<string, string> = { 'image/png': '89504e47', 'image/jpeg': 'ffd8ff' };

/** What people may change about themselves; cohorts and ids are the backend's. */
const editableFields = {
  email: optional(text),
  first_name: optional(text),
  middle_name: optional(text),
  last_name: optional(text),
  birth_date: optional(text),
  has_full_birthday: optional(boolean),
  patient_status: optional(oneOf('just-diagnosed', 'in-treatment', 'in-remission', 'waiting-for-diagnosis')),
  userRole: optional(oneOf(...roles)),
  doesCaregiverKnowPatientDiagnosis: optional(boolean),
  accepted_terms: optional(boolean),
  accepted_latest_privacy_policy: optional(boolean),
  street1: optional(text),
  street2: optional(text),
  city: optional(text),
  state: optional(text),
  zip: optional(text),
  country: optional(text),
  ssn: optional(text),
};

export function userRoutes(api: Api, { accounts, sessions, switches }: Backend): void {
  // Belongs to this one call, so each backend that is started has its own pictures, and they are
  // gone when the process ends.
  const pictures = new Map<string, { type: string; bytes: Buffer }>();

  api.open.get('/app-guard/minimum-version', () =>
    switches.outdatedVersion
      ? {
          checkPassed: false,
          minimumVersion: '99.0.0',
          header: 'Time for an update',
          subHeader: 'This version of the app is no longer supported. Everything you’ve saved will be waiting for you in the new one.',
          buttonText: 'Get the update',
        }
      : { checkPassed: true, minimumVersion: '5.0.0' },
  );

  api.open.post('/users/register', ({ body }, request) => {
    const account = sessions.accountOf(request.headers);
    // The consent is taken out of the answers: it decides whether registration goes on and is not
    // passed to register.
    const { accepted_terms, ...answers } = read(body, {
      accepted_terms: boolean,
      userRole: oneOf(...roles),
      disease: text,
      doesCaregiverKnowPatientDiagnosis: optional(boolean),
      initialDiagnosisDate: optional(text),
      has_full_birthday: optional(boolean),
    });
    if (!accepted_terms) throw new Refusal(400, 'The terms have not been accepted.');
    // Registering again returns the profile that exists and leaves it alone; the new answers are
    // not used.
    return { user: profileAnswer(account.profile ?? accounts.register(account, answers)) };
  });

  // The record's fields are spread last, so they win over a profile field of the same name.
  api.get('/users/profile', ({ account, profile }) => ({ data: { ...profileAnswer(profile), ...recordFieldsOf(account) } }));

  api.get('/initial-data/user', ({ account }) => ({ data: { appActions: appActionsOf(account) } }));

  api.put('/users/:id', ({ account, profile, params, body, origin }) => {
    mustBeOwnId(profile, params.id);
    const { email, ...changes } = read(body, editableFields);
    // The address is kept out of the general changes because it must not collide with another
    // account. A collision ends the request before the profile is written to.
    if (email && !accounts.changeEmail(account, email)) {
      throw new Refusal(409, 'This email address belongs to another account.');
    }
    // changedPicture runs before Object.assign begins to write, so a picture that is refused
    // leaves none of the other changes half done in the profile.
    Object.assign(profile, changes, changedPicture(body, origin));
    return profileAnswer(profile);
  });

  api.put('/users/:id/incrementSessionCount', ({ profile, params }) => {
    mustBeOwnId(profile, params.id);
    // A profile without a count starts from 0, so the first call gives 1.
    profile.sessionCount = Number(profile.sessionCount ?? 0) + 1;
  });

  // Open, because an image is loaded by its bare address, without the access token in a header.
  api.open.get('/users/pictures/:name', ({ params }, _request, reply) => {
    const picture = pictures.get(params.name ?? '');
    if (!picture) throw notFound('picture');
    void reply.type(picture.type);
    return picture.bytes;
  });

  /** A picture arrives inside the profile's changes and is kept under an address that nobody can guess. */
  function changedPicture(body: unknown, origin: string): Partial<Profile> {
    // Leaving the field out keeps the present picture, while null removes it. Anything else has to
    // be an object with a data address in uri.
    if (!record(body) || body.profile_picture === undefined) return {};
    if (body.profile_picture === null) return { profilePictureSignedImageUrl: null };
    const { uri } = read(body.profile_picture, { uri: text });
    // An address of another form gives empty content, whose bytes match no known type, so it ends
    // in the refusal below. The type that the address claims is not used either: the bytes decide.
    const [, content = ''] = /^data:image\/[\w.+-]+;base64,([A-Za-z0-9+/=]+)$/.exec(uri) ?? [];
    const bytes = Buffer.from(content, 'base64');
    // The address names the type of the photo that was picked; the app sends a copy of one of these.
    const type = Object.keys(firstBytes).find((known) => bytes.toString('hex').startsWith(firstBytes[known] ?? ''));
    if (!type) throw new Refusal(400, 'The picture is neither a PNG nor a JPEG.');
    const name = randomUUID();
    pictures.set(name, { type, bytes });
    // Built from the origin by which the asker reached the backend, so that the same device can
    // load the picture.
    return { profilePictureSignedImageUrl: `${origin}/api/users/pictures/${name}` };
  }
}

/** Some screens read the names in camel case. */
function profileAnswer(profile: Profile): Profile {
  // A copy, so the camel-case names are derived for each answer and never stored, where they could
  // fall behind the fields they come from.
  return { ...profile, firstName: profile.first_name, lastName: profile.last_name, birthDate: profile.birth_date };
}

/**
 * Must come before anything is changed. The path carries the id as text, hence the conversion
 * before it is compared.
 */
function mustBeOwnId(profile: Profile, id: string | undefined): void {
  if (idFrom(id) !== profile.id) throw new Refusal(403, 'People change their own profile only.');
}
