/*
 * Lets people see, extend and shorten the list of those who look after them. Each account has its
 * own list, which starts from the sample team and is then changed in place. Adding and removing
 * share one idea of sameness: provider, type and practice location together make an entry. Both
 * can therefore be repeated without harm.
 */
import type { Api } from '../api';
import { perAccount } from '../auth/accounts';
import { finishStep } from '../content/stepsData';
import { idFrom, number, optional, read } from '../input';
import { institutions } from '../records/institutionsData';
import { notFound } from '../refusal';
import { member, providerTypes, sampleCareTeam, type Member } from './careTeamData';

const path = '/care-team/institutionWithProviderType';

/** The people who look after somebody. */
export const careTeamOf = perAccount<Member[]>(sampleCareTeam);

export function careTeamRoutes(api: Api): void {
  api.get('/care-team', ({ account }) => careTeamOf(account));
  api.get('/care-team/providerTypes', () => providerTypes);

  api.post(path, ({ account, body }) => {
    const { institutionId, providerTypeId, practiceLocationId } = read(body, {
      institutionId: number,
      providerTypeId: number,
      practiceLocationId: optional(number),
    });
    const institution = institutions.find(({ id }) => id === institutionId);
    // Both ids must be known before anything is added; an unknown one of either kind gets the same
    // answer.
    if (!institution || !providerTypes.some(({ id }) => id === providerTypeId)) throw notFound('provider');
    const added = member(institution, providerTypeId, practiceLocationId);
    const team = careTeamOf(account);
    // A second request for the same entry adds nothing, yet it is answered like the first and
    // still finishes the step.
    if (!team.some((one) => isSame(one, added))) team.push(added);
    finishStep(account, 'care-team');
    return added;
  });

  api.delete(`${path}/:id/:providerTypeId`, ({ account, params, query }) => {
    // Without a location in the query the field is undefined, which matches just those entries
    // that were added without one.
    const removed = {
      id: idFrom(params.id),
      providerTypeId: idFrom(params.providerTypeId),
      practiceLocationId: query.practiceLocationId ? idFrom(query.practiceLocationId) : undefined,
    };
    const team = careTeamOf(account);
    const index = team.findIndex((one) => isSame(one, removed));
    // One that has gone already is what was asked for.
    if (index >= 0) team.splice(index, 1);
  });
}

type Place = Pick<Member, 'id' | 'providerTypeId' | 'practiceLocationId'>;

/**
 * One provider may be listed several times, as types 5 and 6 or at two locations. A comparison by
 * id alone would remove the wrong entry.
 */
function isSame(one: Place, other: Place): boolean {
  return (['id', 'providerTypeId', 'practiceLocationId'] as const).every((field) => one[field] === other[field]);
}
