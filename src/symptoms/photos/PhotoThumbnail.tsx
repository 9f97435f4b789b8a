/*
 * Draws one photo of a list as a small tile whose tap depends on the mode. While editing, it opens
 * a sheet whose Remove entry calls deletePhoto with the tile's index; otherwise it opens the
 * viewer. useStoredPhotoViewer holds the viewer's state and gets the address through fetchAddress,
 * which asks the server for stored photos only. The small picture comes from addressOf, without a
 * request to the API.
 */
import { useState } from 'react';
import { Image, Pressable, StyleSheet } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { apiClient } from '#/base/api/apiClient';
import { wait } from '#/base/time';
import { BottomSheet } from '#/design/BottomSheet';
import { showAlert } from '#/platform/alerts';

import { isPicked, isStored, type PhotoListItem } from './photo';
import { PhotoViewer } from './PhotoViewer';
import type { ThumbnailSize } from './thumbnailSizes';

interface Props {
  imageUri: PhotoListItem;
  /**
   * Counts from 0 and is what deletePhoto receives; the spoken label is one higher, so index 0
   * reads as Photo 1.
   */
  index: number;
  /**
   * Has no effect on a photo given as an address: a tap still enlarges it.
   */
  editing?: boolean;
  isFirstThumbnail?: boolean;
  thumbnailSize: ThumbnailSize;
  deletePhoto: (index: number) => void;
}

/** One photo, small. A tap enlarges it or, while editing, offers to remove it. */
export function PhotoThumbnail({ imageUri, index, isFirstThumbnail, thumbnailSize, deletePhoto, ...props }: Props) {
  // The server knows no other name for a photo that came as an address: it can't be told to delete it.
  const editing = props.editing && typeof imageUri !== 'string';
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const viewer = useStoredPhotoViewer(imageUri);

  async function remove() {
    // deletePhoto may raise an alert, as the one in PhotosSection does, and that has to wait until
    // the sheet is gone.
    await wait(AFTER_SHEET_MS);
    deletePhoto(index);
  }

  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Photo ${index + 1}`}
        testID={`PhotoThumbnail-${index}`}
        onPress={() => (editing ? setIsMenuOpen(true) : void viewer.open())}
        style={[thumbnailSize, isFirstThumbnail && styles.first]}
      >
        <Image source={{ uri: addressOf(imageUri) }} accessible={false} style={styles.image} />
      </Pressable>
      {editing ? (
        <BottomSheet
          visible={isMenuOpen}
          setVisibility={setIsMenuOpen}
          menuItems={[{ icon: 'delete-outline', label: 'Remove', identifier: 'Delete', callback: () => void remove() }]}
        />
      ) : null}
      {viewer.address ? (
        <PhotoViewer address={viewer.address} isOpen={viewer.isOpen} onClose={viewer.close} onError={viewer.fail} />
      ) : null}
    </>
  );
}

const AFTER_SHEET_MS = 350;
const BEFORE_ALERT_MS = 50;

/** The full photo has an address of its own, which is asked for at the first tap. */
function useStoredPhotoViewer(photo: PhotoListItem) {
  const [address, setAddress] = useState<string>();
  const [isOpen, setIsOpen] = useState(false);
  const [isLoading, setIsLoading] = useState(false);

  async function fail() {
    setIsOpen(false);
    // Takes the viewer off the screen and makes the next tap go through fetchAddress again instead
    // of reusing the address that failed.
    setAddress(undefined);
    await wait(BEFORE_ALERT_MS);
    showAlert({ title: 'An error occurred, please try again.' });
  }

  async function open() {
    if (isLoading) return;
    logEvent('user-viewPhoto');
    setIsLoading(true);
    try {
      // The address is kept after the first success, so later taps open the viewer without a
      // request until fail clears it.
      if (!address) setAddress(await fetchAddress(photo));
      setIsOpen(true);
    } catch (error) {
      trackError(error);
      await fail();
    } finally {
      // fail is awaited above, so after an error taps stay ignored until its pause is over and the
      // alert has been called for.
      setIsLoading(false);
    }
  }

  return { address, isOpen, open, close: () => setIsOpen(false), fail: () => void fail() };
}

/**
 * Text is already the address, and a picked photo becomes a data address made from its own
 * content. Only a stored one is looked up, by its imageKey. Rejects when the request fails or the
 * answer holds no text, which open turns into the alert.
 */
async function fetchAddress(photo: PhotoListItem): Promise<string> {
  if (typeof photo === 'string') return photo;
  if (!isStored(photo)) return addressOf(photo);
  const params = { imageKey: photo.imageKey };
  const { data: body } = await apiClient.get('/symptom-occurrences/imageSignedUrl', { params });
  const address = body?.data?.signedImageUrl;
  if (typeof address !== 'string') throw new Error('Could not read data from imageSignedUrl');
  return address;
}

/** A small copy comes without its type; pictures are recognised by their content. */
function addressOf(photo: PhotoListItem): string {
  if (typeof photo === 'string') return photo;
  return isPicked(photo) ? `data:${photo.mime};base64,${photo.data}` : `data:image/png;base64,${photo.base64String}`;
}

const styles = StyleSheet.create({
  first: { marginLeft: 0 },
  image: { width: '100%', height: '100%', borderRadius: 7 },
});
