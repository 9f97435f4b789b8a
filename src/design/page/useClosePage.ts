import { CommonActions, useNavigation } from '@react-navigation/native';

/** Closes this page and no other: a reminder may have opened its own above. */
export function useClosePage() {
  const { dispatch, getState } = useNavigation();
  return () => dispatch({ ...CommonActions.goBack(), target: getState()?.key });
}
