import { trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { SharedRead } from '#/base/api/sharedRead';
import { setQueryData } from '#/base/queries/queryClient';
import { mmkvService } from '#/base/storage/mmkvService';

import { isRecord } from '../actions/dataDrivenAction';
import { BOTTOM_TAB_NAMES, BOTTOM_TABS } from '../routeTables';
import type { RouteName, RouteParams } from '../routeTypes';

/** What the server decides about one route or navigator. */
export interface ScreenOptions {
  hide?: boolean;
  /** Parameters that lie under the route's own. */
  routeParams?: RouteParams;
  drawerComponentParams?: RouteParams;
}

/** The server's word on which routes a user has. A route without an entry is shown. */
export type NavigationStructure = { [Name in RouteName]?: ScreenOptions };

const SCREEN_OPTIONS = ['hide', 'routeParams', 'drawerComponentParams'];
const STORAGE_KEY = 'structure';

export function isScreenOptions(entry: unknown): entry is ScreenOptions {
  return isRecord(entry) && SCREEN_OPTIONS.some((option) => option in entry);
}

export function isNavigationStructure(value: unknown): value is NavigationStructure {
  return isRecord(value) && Object.values(value).every(isScreenOptions);
}

/** Fetches the structure and keeps the last answer on the device, so that the next start has it at once. */
export class NavigationStructureService {
  private readonly answer = new SharedRead(async () => {
    const { data } = await apiClient.get<unknown>('/navigation/structure', { retries: 1, mayBeEmpty: true });
    return data;
  });

  /** Nothing for an empty answer. */
  async fetchNavigationStructure(): Promise<NavigationStructure | undefined> {
    const structure = await this.answer.get();
    if (!isRecord(structure)) {
      if (structure) trackError('Navigation structure from the server was malformed');
      return undefined;
    }
    this.navigationStructureFromMmkv = structure;
    return this.hideNavigationsWithoutChildren(structure);
  }

  async refetchNavigation(): Promise<void> {
    const structure = await this.fetchNavigationStructure();
    setQueryData(['navigationStructure'], structure);
  }

  /** The device's copy. */
  get structure(): NavigationStructure | undefined {
    return this.hideNavigationsWithoutChildren(this.navigationStructureFromMmkv);
  }

  /** Hides a navigator whose screens are all hidden. */
  hideNavigationsWithoutChildren(structure?: NavigationStructure): NavigationStructure | undefined {
    if (!structure) return undefined;
    const result = { ...structure };
    for (const [navigator, children] of navigatorsWithChildren()) {
      if (children.every((child) => result[child]?.hide)) result[navigator] = { ...result[navigator], hide: true };
    }
    return result;
  }

  sanitizeNavigationStructure(value: unknown): NavigationStructure | undefined {
    return isNavigationStructure(value) ? value : undefined;
  }

  get navigationStructureFromMmkv(): NavigationStructure | undefined {
    const text = mmkvService.defaultStorage.getString(STORAGE_KEY);
    if (!text) return undefined;
    try {
      const stored: object = JSON.parse(text);
      if (!Object.values(stored).every(isRecord))
        throw new TypeError('An entry of the navigation structure is no record.');
      const structure = this.sanitizeNavigationStructure(stored);
      if (structure) return structure;
      trackError('Navigation structure from MMKV was malformed. Clearing for safety and returning undefined');
    } catch (reason) {
      trackError('Could not load navigation structure from MMKV, clearing for safety and returning undefined', {
        reason,
      });
    }
    this.forgetCopy();
    return undefined;
  }

  set navigationStructureFromMmkv(structure: NavigationStructure) {
    mmkvService.defaultStorage.set(STORAGE_KEY, JSON.stringify(structure));
  }

  /** For a logout: it names the person's cancer. An empty copy would count as an answer, and hide the next person's menu. */
  forgetCopy(): void {
    mmkvService.defaultStorage.delete(STORAGE_KEY);
  }
}

/** Inner navigators first: one that is hidden counts as a hidden child. The feed list hides by its own entry only. */
function navigatorsWithChildren(): [RouteName, readonly RouteName[]][] {
  return [
    ['TrackerTopNavigator', BOTTOM_TABS.TrackerTopNavigator.screens],
    ['TreatmentTopNavigator', BOTTOM_TABS.TreatmentTopNavigator.screens],
    ['ResourcesTopNavigator', BOTTOM_TABS.ResourcesTopNavigator.screens],
    ['BottomTabNavigator', BOTTOM_TAB_NAMES.filter((tab) => tab !== 'Home')],
  ];
}

export const navigationStructureService = new NavigationStructureService();
