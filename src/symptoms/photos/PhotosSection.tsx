/*
 * Shows a symptom's photos and holds the list while it is edited. The list is taken from imageUris
 * once; after that, adding and removing both go through change, which redraws and reports to the
 * caller. A removal starts in a thumbnail, arrives here as an index and waits for a confirming
 * alert. With scroll the thumbnails form one row, otherwise rowsOf cuts them into several.
 */
import { useRef, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';

import { BodyMedium } from '#/design/typography';
import { showAlert } from '#/platform/alerts';

import { AddPhotoThumbnail } from './AddPhotoThumbnail';
import { EDITING_PHOTOS_ACTIONS, isStored, type EditingPhotosAction, type PhotoListItem, type PickedImage } from './photo';
import { PhotoThumbnail } from './PhotoThumbnail';
import { THUMBNAIL_SIZES, type ThumbnailSize } from './thumbnailSizes';

interface Props {
  /** Read when the section is first drawn. */
  imageUris?: PhotoListItem[];
  editing?: boolean;
  /** One row that scrolls, with a tile that adds photos while editing; else rows of three. */
  scroll?: boolean;
  /**
   * Changes only the wording of the label, which is drawn only while editing.
   */
  viewingExistingSymptom?: boolean;
  /**
   * Applies to the photos and the adding tile alike. When left out, photos are 110 wide and the
   * tile 80.
   */
  thumbnailSize?: ThumbnailSize;
  editingPhotosCallback?: (photos: PhotoListItem[], action: EditingPhotosAction) => void;
}

const ROW_LENGTH = 3;

export function PhotosSection({
  imageUris = [],
  editing = false,
  scroll = false,
  viewingExistingSymptom = false,
  thumbnailSize,
  editingPhotosCallback,
}: Props) {
  const [photos, setPhotos] = useState(imageUris);
  const row = useRef<ScrollView>(null);

  // The caller gets the whole new list, not just the photo that came or went; action tells which
  // of the two it was.
  function change(changed: PhotoListItem[], action: EditingPhotosAction) {
    setPhotos(changed);
    editingPhotosCallback?.(changed, action);
  }

  function deletePhoto(index: number) {
    Keyboard.dismiss();
    // Goes by position, since equal photos may stand in the list twice: removing 1 from [a, b, c]
    // leaves [a, c].
    const remove = () =>
      change(
        photos.filter((_photo, position) => position !== index),
        EDITING_PHOTOS_ACTIONS.DELETED,
      );
    showAlert({
      title: 'Remove Image',
      message: 'Are you sure you want to remove the image associated with this symptom?',
      buttons: [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Yes', onPress: remove },
      ],
      cancelable: false,
    });
  }

  // In rows of three, the photos at 0, 3 and 6 begin a row and lose their left margin; in the
  // scrolling row only the one at 0 does.
  const thumbnails = photos.map((photo, index) => (
    <PhotoThumbnail
      key={keyOf(photo, index)}
      imageUri={photo}
      index={index}
      editing={editing}
      isFirstThumbnail={scroll ? index === 0 : index % ROW_LENGTH === 0}
      thumbnailSize={thumbnailSize ?? THUMBNAIL_SIZES.STANDARD}
      deletePhoto={deletePhoto}
    />
  ));

  // While editing, the scrolling row jumps to its end whenever its content changes size, which
  // keeps the adding tile in view after a new photo.
  return (
    <View pointerEvents="box-none">
      {editing ? (
        <BodyMedium style={styles.label}>{viewingExistingSymptom ? 'Add or remove photos' : 'Add photos'}</BodyMedium>
      ) : null}
      {scroll ? (
        <ScrollView
          ref={row}
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          onContentSizeChange={() => editing && row.current?.scrollToEnd({ animated: false })}
        >
          {thumbnails}
          {editing ? (
            <AddPhotoThumbnail
              imagesCount={photos.length}
              imageSelectionCallback={(image: PickedImage) => change([...photos, image], EDITING_PHOTOS_ACTIONS.ADDED)}
              thumbnailSize={thumbnailSize ?? THUMBNAIL_SIZES.MEDIUM}
            />
          ) : null}
        </ScrollView>
      ) : (
        rowsOf(thumbnails).map((cells, index) => (
          <View key={index} pointerEvents="box-none" style={styles.row}>
            {cells}
          </View>
        ))
      )}
    </View>
  );
}

/**
 * The last row may be short: 7 items give ceil(7 / 3) = 3 rows, of 3, 3 and 1. An empty list gives
 * no rows.
 */
function rowsOf<Item>(items: Item[]): Item[][] {
  const count = Math.ceil(items.length / ROW_LENGTH);
  return Array.from({ length: count }, (_, row) => items.slice(row * ROW_LENGTH, (row + 1) * ROW_LENGTH));
}

/**
 * A stored photo keeps its key when one before it goes. The others include their position, so that
 * two equal addresses still get different keys.
 */
function keyOf(photo: PhotoListItem, index: number): string {
  if (typeof photo === 'string') return `${index} ${photo}`;
  return isStored(photo) ? photo.imageKey : `${index} new-image`;
}

const styles = StyleSheet.create({
  label: { marginTop: 16, marginBottom: 8 },
  row: { flexDirection: 'row', marginBottom: 5 },
});
