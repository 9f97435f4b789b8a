import { MmkvCache } from '#/base/storage/mmkvService';

import { isInterestedInFeatureKeyArray, type InterestedInFeatureKey } from './interestedInFeatureKeys';

interface OnboardingData {
  /** The server's answers as they came. */
  onboardingContent: object;
  onboardingPostNavigation: object;
  chosenInterestedInFeatureKeys: InterestedInFeatureKey[];
}

/** What the rest of the onboarding needs after the registration. Emptied by the next registration and by logout. */
export class OnboardingDataMmkvCache {
  private readonly store = new MmkvCache('onboarding-data');

  setValue<Key extends keyof OnboardingData>(key: Key, value: OnboardingData[Key]): void {
    this.store.setValue(key, value);
  }

  getOnboardingContent(): unknown {
    return this.store.getObject('onboardingContent');
  }

  getOnboardingPostNavigation(): unknown {
    return this.store.getObject('onboardingPostNavigation');
  }

  getChosenInterestedInFeatureKeys(): InterestedInFeatureKey[] | null {
    const keys = this.store.getObject('chosenInterestedInFeatureKeys');
    return isInterestedInFeatureKeyArray(keys) ? keys : null;
  }
}
