import { trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { getQueryData, setQueryData } from '#/base/queries/queryClient';
import { mmkvService } from '#/base/storage/mmkvService';
import { isRecord } from '#/navigation/actions/dataDrivenAction';
import { buildSettings } from '#/platform/buildSettings';
import { prefetchImages } from '#/platform/imageView';

/** One cancer type of the catalogue. */
export interface Disease {
  /** Two digits. */
  marketingCode: string;
  name: string;
  /** What the user's profile stores. */
  slug: string;
  iconUrl: string;
  /** Offered without a search. */
  isPromoted: boolean;
  order?: number;
  /** Content group of the page that follows the choice during onboarding. */
  onboardingIntroContentGroupName?: string;
  /** The name inside a sentence. */
  sentenceCaseName?: string;
}

interface DiseaseSearch {
  query?: string;
  page?: number;
  /** The whole catalogue: it is kept, so that the next start has it at once. */
  ignorePagination?: boolean;
}

/** Introduces any cancer that has no introduction of its own. */
export const GENERIC_CANCER_CONTENT_GROUP_NAME = 'onboarding-intro-generic-cancer';

export const OTHER_SLUG = 'other';

/** Names the copy in the query cache as well as the one on the device. */
const CATALOGUE = 'all-internal';

const NO_CONNECTION = 'the internet connection appears to be offline';

const ribbon = (kind: string) => `${buildSettings.RN_ASSET_HOST_URL}/images/ribbons/ribbon-${kind}-cancer-lg.png`;

const OTHER: Disease = {
  marketingCode: '15',
  name: 'Other',
  slug: OTHER_SLUG,
  isPromoted: false,
  iconUrl: ribbon('other'),
};

/** What there is to choose from before the catalogue has been fetched for the first time. */
const BUILT_IN_DISEASES: Disease[] = [
  { marketingCode: '01', name: 'Breast cancer', slug: 'breast_cancer', isPromoted: true, iconUrl: ribbon('breast') },
  {
    marketingCode: '02',
    name: 'Non-small cell lung cancer',
    slug: 'non_small_cell_lung_cancer',
    isPromoted: true,
    iconUrl: ribbon('lung'),
  },
  { marketingCode: '03', name: 'Prostate cancer', slug: 'prostate_cancer', isPromoted: false, iconUrl: ribbon('prostate') },
  OTHER,
];

/** The catalogue of cancer types, and the user's own. */
export class DiseasesService {
  readonly commonFallbackIconURL = OTHER.iconUrl;
  readonly diseasesFromLocalJSON = BUILT_IN_DISEASES;
  private readonly prefetchedIcons = new Set<string>();

  constructor() {
    void this.prefetchIcon(this.commonFallbackIconURL, 'Error prefetching common fallback icon');
  }

  async setDisease(disease: string, resetPreviousDates = true): Promise<void> {
    await apiClient.put('/users/set-patient-disease', { disease, resetPreviousDates });
  }

  /** In the server's order. An answer with a malformed entry is reported and gives an empty list. */
  async fetchDiseases({ query, page, ignorePagination }: DiseaseSearch): Promise<Disease[]> {
    const { data } = await apiClient.get<unknown>('/diseases/search', {
      params: { query, page, ignorePagination },
      retries: 1,
    });
    const diseases = this.sanitizeDiseases(isRecord(data) && data.results);
    if (!diseases) trackError('/diseases/search response could not be parsed from API.');
    if (!diseases?.length) return [];
    if (ignorePagination) this.keepCatalogue(diseases);
    return diseases;
  }

  /** Makes sure at start-up that there is a catalogue on the device. */
  async hydrateDiseases(): Promise<void> {
    if (this.catalogueOnDevice ?? this.catalogueInCache) this.preloadDiseaseImages();
    else await this.fetchDiseases({ ignorePagination: true });
  }

  preloadDiseaseImages(): void {
    for (const { iconUrl } of this.allDiseases) void this.prefetchIcon(iconUrl, 'Error prefetching disease images:');
  }

  /** The list itself, or nothing when one of its entries is malformed. */
  sanitizeDiseases(value: unknown): Disease[] | undefined {
    return Array.isArray(value) && value.every(isDisease) ? value : undefined;
  }

  /** The newest full list that the device has. */
  get allDiseases(): Disease[] {
    return this.catalogueInCache ?? this.catalogueOnDevice ?? this.diseasesFromLocalJSON;
  }

  get otherDisease(): Disease {
    return (
      this.allDiseases.find(({ slug }) => slug === OTHER_SLUG) ?? {
        ...OTHER,
        onboardingIntroContentGroupName: GENERIC_CANCER_CONTENT_GROUP_NAME,
        sentenceCaseName: 'cancer',
      }
    );
  }

  /** Those without a place of their own count as last and stand by name, in plain character order. */
  sortByOrder(diseases: readonly Disease[]): Disease[] {
    const place = ({ order }: Disease) => order || diseases.length;
    return [...diseases].sort((a, b) => place(a) - place(b) || Number(a.name > b.name) - Number(a.name < b.name));
  }

  private keepCatalogue(diseases: Disease[]): void {
    const sorted = this.sortByOrder(diseases);
    setQueryData<Disease[]>(['diseases', CATALOGUE], sorted);
    mmkvService.defaultStorage.set(CATALOGUE, JSON.stringify(sorted));
    this.preloadDiseaseImages();
  }

  private get catalogueInCache(): Disease[] | undefined {
    return getQueryData<Disease[]>(['diseases', CATALOGUE]);
  }

  /** What can't be used is removed: it would hide the built-in list. */
  private get catalogueOnDevice(): Disease[] | undefined {
    const text = mmkvService.defaultStorage.getString(CATALOGUE);
    if (!text) return undefined;
    try {
      const diseases = this.sanitizeDiseases(JSON.parse(text));
      if (diseases) return diseases;
      trackError('The catalogue of diseases on the device was malformed');
    } catch (reason) {
      trackError('The catalogue of diseases on the device could not be read', { reason });
    }
    mmkvService.defaultStorage.delete(CATALOGUE);
    return undefined;
  }

  /** Once for each icon and start of the app. */
  private async prefetchIcon(url: string, failure: string): Promise<void> {
    if (this.prefetchedIcons.has(url)) return;
    this.prefetchedIcons.add(url);
    try {
      await prefetchImages([url]);
    } catch (cause) {
      this.prefetchedIcons.delete(url);
      if (String(cause).toLowerCase().includes(NO_CONNECTION)) return;
      trackError(new Error(`${failure} ${cause}`, { cause }), undefined, { reportToAmplitude: false });
    }
  }
}

export const diseasesService = new DiseasesService();

export function isDisease(value: unknown): value is Disease {
  return (
    isRecord(value) &&
    [value.marketingCode, value.name, value.slug, value.iconUrl].every((field) => typeof field === 'string') &&
    typeof value.isPromoted === 'boolean'
  );
}
