/*
 * Draws a plus tile that opens a sheet of photo sources. The tile keeps only whether the sheet is
 * open: a tap sets it, and the sheet changes it through the same setter. A picked photo goes
 * straight from the sheet to the caller's imageSelectionCallback; none of it is kept here.
 */
import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';

import type { PickedImage } from './photo';
import { PhotoSourceOptionsModal } from './PhotoSourceOptionsModal';
import type { ThumbnailSize } from './thumbnailSizes';

interface Props {
  /**
   * At 0 the tile is first in its row, and its style drops the left margin that thumbnailSize
   * brings.
   */
  imagesCount: number;
  imageSelectionCallback: (image: PickedImage) => void;
  thumbnailSize: ThumbnailSize;
}

/** Stands after the photos and adds one. */
export function AddPhotoThumbnail({ imagesCount, imageSelectionCallback, thumbnailSize }: Props) {
  const { colors } = useAppTheme();
  const [isChoosing, setIsChoosing] = useState(false);

  function chooseSource() {
    // PhotosSection keeps the keyboard up on taps that a child handles, so without this it would
    // stay open when the sheet appears.
    Keyboard.dismiss();
    setIsChoosing(true);
  }

  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Add a photo"
        testID="AddPhotoThumbnail"
        onPress={chooseSource}
        style={({ pressed }) => [styles.tile, thumbnailSize, imagesCount === 0 && styles.first, pressed && styles.pressed]}
      >
        <MaterialCommunityIcon name="plus-circle-outline" size={24} color={colors.disabled} />
      </Pressable>
      <PhotoSourceOptionsModal
        isVisible={isChoosing}
        modalVisibilityChangeCallback={setIsChoosing}
        imageSelectionCallback={imageSelectionCallback}
      />
    </>
  );
}

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 7,
    borderColor: '#D2D2D2',
    backgroundColor: COLORS.WHITE,
  },
  first: { marginLeft: 0 },
  pressed: { opacity: 0.6 },
});
