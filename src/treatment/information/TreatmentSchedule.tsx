import { useState } from 'react';
import { Modal, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { LegacyLoading } from '#/design/feedback/LoadingPage';
import { CloseIconAltIcon } from '#/design/icons/CloseIconAltIcon';
import { useCover } from '#/design/modal/useCover';
import { COLORS } from '#/design/tokens/colors';
import { Paragraph } from '#/design/typography';
import { CachedImage } from '#/platform/imageView';
import { ZoomablePicture } from '#/platform/zoomablePicture';

import type { PathTreatment } from '../path/treatmentPath';

/** The treatment's weeks as a picture, small at first and over the whole screen when it is tapped. */
export function TreatmentSchedule({ treatment }: { treatment: PathTreatment }) {
  const { schedule_image_url: picture, schedule_thumbnail_url: thumbnail } = treatment;
  const [isOpen, setIsOpen] = useState(false);
  if (!picture || !thumbnail) return null;
  return (
    <>
      <TreatmentScheduleLink thumbnail={thumbnail} onPress={() => setIsOpen(true)} />
      <TreatmentRegimenModalWithTreatment picture={picture} isOpen={isOpen} close={() => setIsOpen(false)} />
    </>
  );
}

function TreatmentScheduleLink({ thumbnail, onPress }: { thumbnail: string; onPress: () => void }) {
  const width = useWindowDimensions().width / 3;
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      testID="TreatmentScheduleLink"
    >
      <CachedImage source={thumbnail} contentFit="contain" style={[styles.thumbnail, { width, height: width / 1.75 }]} />
      <ScheduleLinkButton />
    </Pressable>
  );
}

/** The whole row can be pressed. */
function ScheduleLinkButton() {
  return (
    <Paragraph size="medium" style={styles.link}>
      {"See this treatment's schedule"}
    </Paragraph>
  );
}

interface PictureProps {
  picture: string;
  isOpen: boolean;
  close: () => void;
}

function TreatmentRegimenModalWithTreatment({ picture, isOpen, close }: PictureProps) {
  useCover(isOpen);
  return (
    <Modal visible={isOpen} animationType="fade">
      <SafeAreaView style={styles.page}>
        <ZoomablePicture address={picture} alt="The treatment's schedule" loading={<LegacyLoading />} onClose={close} />
        <View style={styles.closePlace}>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Close"
            hitSlop={8}
            onPress={close}
            style={({ pressed }) => [styles.close, pressed && styles.pressed]}
            testID="TreatmentScheduleCloseButton"
          >
            <CloseIconAltIcon />
          </Pressable>
        </View>
      </SafeAreaView>
    </Modal>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, marginVertical: 16 },
  pressed: { opacity: 0.6 },
  thumbnail: { borderWidth: 1, borderColor: COLORS.BLACK_12, borderRadius: 8 },
  link: { flex: 1, textDecorationLine: 'underline' },
  page: { flex: 1, backgroundColor: COLORS.WHITE },
  closePlace: { position: 'absolute', top: 20, right: 20 },
  close: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLORS.GRAY_200,
  },
});
