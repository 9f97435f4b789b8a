import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** Runs `onBlur` each time the calling screen loses focus. */
export function useBlurEffect(onBlur: () => unknown) {
  const navigation = useNavigation();
  const handleBlur = useEffectEvent(() => void onBlur());
  useEffect(() => navigation.addListener('blur', () => handleBlur()), [navigation]);
}
