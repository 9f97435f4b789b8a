import type { Api, SignedInCall } from '../api';
import { perAccount, type Account } from '../auth/accounts';
import { boolean, idFrom, oneOf, read } from '../input';
import { hasFinishedQuestionnaire } from '../journeys/questionnaires';
import { page } from '../paging';
import { notFound } from '../refusal';
import { matchesFor, type Match, type Site } from './trialsData';

interface Place {
  latitude: number;
  longitude: number;
}

/** What one person has seen and put away. */
interface Marks {
  seen: Set<number>;
  hidden: Set<number>;
}

/** Found lately enough to be new to somebody. */
const newDays = 10;

const phaseFilters = ['PhaseI', 'PhaseII', 'PhaseIII', 'PhaseIV'];

/** The trials that suit a person, once they have told about their diagnosis. */
export function trialRoutes(api: Api): void {
  api.get('/clinical-trials', (call) => {
    const { sortKey = 'relevance', filters, point } = call.query;
    read({ sortKey }, { sortKey: oneOf('recent', 'relevance', 'distance') });
    const place = placeFrom(point);
    const matches = found(call, [filters ?? []].flat());
    const trials = matches.map((match) => ({ match, trial: toldTrial(call, match, place) }));
    trials.sort((one, other) => {
      if (sortKey === 'recent') return one.match.foundDaysAgo - other.match.foundDaysAgo;
      const byDistance = sortKey === 'distance' ? (one.trial.distance ?? Infinity) - (other.trial.distance ?? Infinity) : 0;
      return byDistance || other.match.strength - one.match.strength;
    });
    return { data: page(trials.map(({ trial }) => trial), '/clinical-trials', call.query) };
  });

  api.get('/clinical-trials/:id', (call) => toldTrial(call, matchOf(call)));

  api.post('/clinical-trials/:id/addReader', (call) => {
    marksOf(call.account).seen.add(matchOf(call).trial.id);
  });

  api.post('/clinical-trials/:id/setMatchVisibility', (call) => {
    const { hidden } = read(call.body, { hidden: boolean });
    const { id } = matchOf(call).trial;
    if (hidden) marksOf(call.account).hidden.add(id);
    else marksOf(call.account).hidden.delete(id);
  });

  api.get('/content/clinical-trials-source.json', () => ({
    content: 'These studies are samples. Real ones come from the public registry of clinical trials, where your care team can look them up, too.',
  }));
}

const marksOf = perAccount<Marks>(() => ({ seen: new Set(), hidden: new Set() }));
const matchesOf = perAccount(matchesFor);

/** The best matches, as Home shows them. */
export function bestTrials(call: SignedInCall, count: number): object[] {
  return found(call, []).slice(0, count).map((match) => toldTrial(call, match));
}

/** A saved copy, hidden or not as it is by now. */
export function savedTrial({ account }: SignedInCall, trial: Record<string, unknown>): object {
  return { ...trial, isHidden: marksOf(account).hidden.has(Number(trial.id)) };
}

/** What a note on a trial belongs to, in words. */
export function trialTitle(account: Account, id: number | null): string | null {
  return matchesOf(account).find(({ trial }) => trial.id === id)?.trial.title ?? null;
}

function found({ account }: SignedInCall, filters: string[]): Match[] {
  if (!hasFinishedQuestionnaire(account, 'diagnosis')) return [];
  const wants = (filter: string) => filters.includes(filter);
  const phases = phaseFilters.flatMap((filter, index) => (wants(filter) ? [index + 1] : []));
  const { hidden } = marksOf(account);
  return matchesOf(account).filter((match) => {
    const isTreatment = match.phases.length > 0;
    if (!wants('ShowHidden') && hidden.has(match.trial.id)) return false;
    if (wants('NoSurgery') && match.hasSurgery) return false;
    if (wants('NoRadiation') && match.hasRadiation) return false;
    if (phases.length > 0 && !match.phases.some((phase) => phases.includes(phase))) return false;
    if (wants('Interventional') === wants('NonInterventional')) return true;
    return isTreatment === wants('Interventional');
  });
}

function matchOf({ account, params }: SignedInCall): Match {
  const match = matchesOf(account).find(({ trial }) => trial.id === idFrom(params.id));
  if (!match) throw notFound('trial');
  return match;
}

/** With the nearest site first, when the person says where they are. */
function toldTrial({ account }: SignedInCall, { trial, strength, foundDaysAgo }: Match, place?: Place) {
  const { seen, hidden } = marksOf(account);
  const marks = { strength, isNew: foundDaysAgo < newDays && !seen.has(trial.id), isHidden: hidden.has(trial.id) };
  if (!place || !trial.site) return { ...trial, ...marks, distance: undefined };
  const site = trial.site.map((one) => ({ ...one, distance: milesBetween(place, one) }));
  site.sort((one, other) => (one.distance ?? 0) - (other.distance ?? 0));
  const distances = site.flatMap(({ distance }) => distance ?? []);
  return { ...trial, ...marks, site, distance: distances.length > 0 ? Math.min(...distances) : undefined };
}

function placeFrom(point: string | undefined): Place | undefined {
  const [latitude = NaN, longitude = NaN] = (point ?? '').split(',').map(Number);
  return Number.isFinite(latitude) && Number.isFinite(longitude) ? { latitude, longitude } : undefined;
}

const milesPerDegree = 69.1;

/** Near enough for a list. */
function milesBetween(place: Place, { location }: Site): number | undefined {
  const [longitude, latitude] = location.coordinates.map(Number);
  if (longitude === undefined || latitude === undefined) return undefined;
  const east = (longitude - place.longitude) * Math.cos((place.latitude * Math.PI) / 180);
  return Math.round(Math.hypot(latitude - place.latitude, east) * milesPerDegree);
}
