import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

import { BiometricIcon } from '#/design/icons/BiometricIcon';
import { CheckboxActiveIcon } from '#/design/icons/CheckboxActiveIcon';
import { CheckboxInactiveIcon } from '#/design/icons/CheckboxInactiveIcon';
import { ChevronIcon } from '#/design/icons/ChevronIcon';
import { CloseIconAltIcon } from '#/design/icons/CloseIconAltIcon';
import { EmailIcon } from '#/design/icons/EmailIcon';
import { FaceAwfulIcon } from '#/design/icons/FaceAwfulIcon';
import { FaceBadIcon } from '#/design/icons/FaceBadIcon';
import { FaceGoodIcon } from '#/design/icons/FaceGoodIcon';
import { FaceGreatIcon } from '#/design/icons/FaceGreatIcon';
import { FaceOkayIcon } from '#/design/icons/FaceOkayIcon';
import { HomeHealthIcon } from '#/design/icons/HomeHealthIcon';
import { MedicalRecordPlusIcon } from '#/design/icons/MedicalRecordPlusIcon';
import { PersonIcon } from '#/design/icons/PersonIcon';
import { PhoneIcon } from '#/design/icons/PhoneIcon';
import { RightArrowIcon } from '#/design/icons/RightArrowIcon';
import { SavedTabIcon } from '#/design/icons/SavedTabIcon';
import { ShareAndroidIcon, ShareIcon, ShareIosIcon } from '#/design/icons/ShareIcon';
import { SignOutDoorIcon } from '#/design/icons/SignOutDoorIcon';
import { TipsIcon } from '#/design/icons/TipsIcon';

import { InternalPage } from '../InternalPage';
import { PlainText } from '../PlainText';
import { DocumentCaseFolderMedicalIcon } from './DocumentCaseFolderMedicalIcon';
import { SectionTitle } from './SectionTitle';

interface Sample {
  label: string;
  Icon: ComponentType;
  backgroundColor?: string;
}

const ICONS: readonly Sample[] = [
  { label: 'Biometric', Icon: BiometricIcon },
  { label: 'Checkbox Active', Icon: CheckboxActiveIcon },
  { label: 'Checkbox Inactive', Icon: CheckboxInactiveIcon },
  { label: 'Chevron', Icon: ChevronIcon },
  { label: 'Close Icon (Alt)', Icon: CloseIconAltIcon },
  { label: 'Document case folder medical', Icon: DocumentCaseFolderMedicalIcon },
  { label: 'Email', Icon: EmailIcon },
  { label: 'Face (awful)', Icon: FaceAwfulIcon },
  { label: 'Face (bad)', Icon: FaceBadIcon },
  { label: 'Face (good)', Icon: FaceGoodIcon },
  { label: 'Face (great)', Icon: FaceGreatIcon },
  { label: 'Face (okay)', Icon: FaceOkayIcon },
  { label: 'Home Health', Icon: HomeHealthIcon },
  { label: 'Medical Record Plus', Icon: MedicalRecordPlusIcon },
  { label: 'Person', Icon: PersonIcon },
  { label: 'Phone', Icon: PhoneIcon },
  { label: 'Right arrow', Icon: RightArrowIcon },
  // White by default.
  { label: 'Saved Tab', Icon: SavedTabIcon, backgroundColor: '#ddd' },
  { label: 'Share (Android)', Icon: ShareAndroidIcon },
  { label: 'Share (IOS)', Icon: ShareIosIcon },
  { label: 'Share (conditional depending on OS)', Icon: ShareIcon },
  { label: 'Sign out door', Icon: SignOutDoorIcon },
  { label: 'Tips', Icon: TipsIcon },
];

/** Route "DebugIcons": the icons that the app draws itself. */
export function DebugIcons() {
  return (
    <InternalPage testID="DebugIcons" navBarTitle="Debug Icons">
      <SectionTitle>Icons</SectionTitle>
      {ICONS.map(({ label, Icon, backgroundColor }) => (
        <View key={label} style={[styles.row, { backgroundColor }]}>
          <PlainText style={styles.label}>{`${label}:`}</PlainText>
          <Icon />
        </View>
      ))}
    </InternalPage>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', gap: 4, marginBottom: 12 },
  label: { fontWeight: '800' },
});
