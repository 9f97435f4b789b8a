/*
 * Records one chosen feeling and steers what follows. submit shuts out further taps, takes guards
 * on the identity and the page, and awaits one of two mutations. A failure ends in the caller's
 * onSubmitError or, without one, in a toast. A success runs the caller's callbacks and, outside
 * the modal, adds a toast and for low feelings the symptoms page.
 */
import { CommonActions } from '@react-navigation/native';
import { useRef, useState } from 'react';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { identityGuard } from '#/base/api/identityEpoch';
import { displayToastAsync } from '#/design/toast/toastService';
import { pageGuard } from '#/navigation/currentRoute';
import { navigationService } from '#/navigation/navigationService';

import { useRecordFeeling, useRecordFeelingFromModal } from '../userFeelingsService';
import type { HowAreYouFeelingProps } from './HowAreYouFeeling';
import { tellFeelingNotRecorded } from './tellFeelingNotRecorded';

/** Feelings up to this one lead on to the symptoms behind them. */
const OKAY = 3;

/** One feeling is recorded at a time. */
export function useFeelingSubmission(props: HowAreYouFeelingProps, onRecorded: () => void) {
  const { loggedFrom, isFromModal = false, onSubmitStart, onSubmitSuccess, onSubmitError, onFinish } = props;
  const [isRecording, setIsRecording] = useState(false);
  // Two taps can come before the faces have been drawn again.
  const isRunning = useRef(false);
  const recordFeeling = useRecordFeeling();
  const recordFeelingFromModal = useRecordFeelingFromModal();

  // The ref changes at once and holds back a second submit; the state arrives with the next render
  // and serves the drawing. Both are set here so that they stay in step.
  function changeRecording(isNowRecording: boolean) {
    isRunning.current = isNowRecording;
    setIsRecording(isNowRecording);
  }

  async function submit(feeling?: number) {
    if (isRunning.current) return;
    logEvent('user-recordFeeling', { feeling, from: loggedFrom });
    if (feeling === undefined) return trackError('Could not save feeling: Value undefined');
    changeRecording(true);
    onSubmitStart?.();
    // Both guards are made before the await, so that they can tell afterwards whether things still
    // stand as they did at the tap.
    const isSamePerson = identityGuard();
    const isStillHere = pageGuard();

    let response: unknown;
    try {
      // Only the modal's mutation hands on a response; without the modal, onSubmitSuccess gets
      // undefined as its second argument.
      if (isFromModal) response = await recordFeelingFromModal.mutateAsync({ feeling, loggedFrom });
      else await recordFeeling.mutateAsync({ feeling, loggedFrom });
    } catch {
      // Comes before the early return, so that a failure leaves the faces usable in either case.
      changeRecording(false);
      if (!isSamePerson()) return;
      if (onSubmitError) onSubmitError();
      else tellFeelingNotRecorded();
      return;
    }
    // Asked before the caller closes its own page.
    const wasStillHere = isStillHere();
    onRecorded();
    changeRecording(false);
    onSubmitSuccess?.(feeling, response);
    onFinish?.();
    if (isFromModal) return;
    void displayToastAsync('Your feeling was saved in the Tracker');
    // A feeling of 3 goes on to the symptoms, a 4 ends with the toast. Someone who has left the
    // page meanwhile isn't pulled away from the new one.
    if (feeling <= OKAY && wasStillHere) {
      void navigationService.dispatchWithAction(CommonActions.navigate('SymptomsModal', { from: 'mood-tracker' }));
    }
  }

  return { isRecording, isBusy: () => isRunning.current, submit };
}
