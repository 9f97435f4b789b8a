import * as SplashScreen from 'expo-splash-screen';

import type { HideBootSplash } from './types';

SplashScreen.setOptions({ fade: true, duration: 250 });
void SplashScreen.preventAutoHideAsync();

export const hideBootSplash: HideBootSplash = () => SplashScreen.hideAsync();
