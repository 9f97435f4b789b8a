/*
 * Offers the library, the camera and the caller's extra options in a bottom sheet. Choosing the
 * library or the camera only notes which function to run; the sheet's hideCallback then runs it
 * through openChosen, after a pause. The chosen ref carries the function from one step to the
 * other, and the picked image ends up in imageSelectionCallback.
 */
import { useEffect, useRef } from 'react';

import { wait } from '#/base/time';
import { BottomSheet, type BottomSheetMenuItem } from '#/design/BottomSheet';

import { openDeviceCamera, openNativeImagePicker } from './openPhotoSource';
import type { PickedImage } from './photo';

interface Props {
  isVisible?: boolean;
  modalVisibilityChangeCallback?: (isVisible: boolean) => void;
  imageSelectionCallback?: (image: PickedImage) => void;
  /** Below the camera. */
  extraSourceOptions?: BottomSheetMenuItem[];
}

type OpenSource = typeof openDeviceCamera;

/** The phone refuses to open a screen of its own over a sheet that is still closing. */
const AFTER_SHEET_MS = 250;

function ignore() {}

/** Asks where a photo comes from, and gets it from there. */
export function PhotoSourceOptionsModal({
  isVisible = false,
  modalVisibilityChangeCallback = ignore,
  imageSelectionCallback = ignore,
  extraSourceOptions = [],
}: Props) {
  const chosen = useRef<OpenSource>(null);
  // Unmounting drops the choice, so an openChosen that is still waiting finds null and opens
  // nothing.
  useEffect(
    () => () => {
      chosen.current = null;
    },
    [],
  );

  function chooseLibrary() {
    chosen.current = openNativeImagePicker;
  }

  function chooseCamera() {
    chosen.current = openDeviceCamera;
  }

  async function openChosen() {
    // Null when the sheet was closed without a choice, or when an extra option was taken, which
    // has a callback of its own.
    if (!chosen.current) return;
    await wait(AFTER_SHEET_MS);
    // Read after the wait, as unmounting may have cleared it meanwhile. It is then emptied, or the
    // next closing of the sheet would open the same source again.
    const openSource = chosen.current;
    chosen.current = null;
    await openSource?.(imageSelectionCallback);
  }

  return (
    <BottomSheet
      visible={isVisible}
      setVisibility={modalVisibilityChangeCallback}
      hideCallback={() => void openChosen()}
      menuItems={[
        { icon: 'image-multiple-outline', label: 'Choose from library', identifier: 'Photo Library', callback: chooseLibrary },
        { icon: 'camera-outline', label: 'Take picture', identifier: 'Camera', callback: chooseCamera },
        ...extraSourceOptions,
      ]}
    />
  );
}
