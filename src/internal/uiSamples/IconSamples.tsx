import { StyleSheet, View } from 'react-native';

import { AiSparkleIcon } from '#/design/icons/AiSparkleIcon';
import { BiometricIcon } from '#/design/icons/BiometricIcon';
import { BookmarkAddedIcon } from '#/design/icons/BookmarkAddedIcon';
import { CheckboxActiveIcon } from '#/design/icons/CheckboxActiveIcon';
import { CheckboxInactiveIcon } from '#/design/icons/CheckboxInactiveIcon';
import { ChevronIcon } from '#/design/icons/ChevronIcon';
import { CloseCircleIcon } from '#/design/icons/CloseCircleIcon';
import { EmailIcon } from '#/design/icons/EmailIcon';
import { EyeIcon } from '#/design/icons/EyeIcon';
import { FaceAwfulIcon } from '#/design/icons/FaceAwfulIcon';
import { FaceBadIcon } from '#/design/icons/FaceBadIcon';
import { FaceGoodIcon } from '#/design/icons/FaceGoodIcon';
import { FaceGreatIcon } from '#/design/icons/FaceGreatIcon';
import { FaceOkayIcon } from '#/design/icons/FaceOkayIcon';
import { HomeHealthIcon } from '#/design/icons/HomeHealthIcon';
import { GOOGLE_FONTS_ICON_KEYS, IconByKey } from '#/design/icons/IconByKey';
import { MedicalRecordPlusIcon } from '#/design/icons/MedicalRecordPlusIcon';
import { PersonIcon } from '#/design/icons/PersonIcon';
import { PhoneIcon } from '#/design/icons/PhoneIcon';
import { RightArrowIcon } from '#/design/icons/RightArrowIcon';
import { SavedTabIcon } from '#/design/icons/SavedTabIcon';
import { ShareIcon } from '#/design/icons/ShareIcon';
import { SparkleIcon } from '#/design/icons/SparkleIcon';
import { TipsIcon } from '#/design/icons/TipsIcon';

import { Samples } from './Samples';

export function IconSamples() {
  return (
    <Samples
      title="Icons"
      samples={{
        Drawn: (
          <View style={styles.icons}>
            <AiSparkleIcon />
            <BookmarkAddedIcon focused />
            <BookmarkAddedIcon />
            <CheckboxActiveIcon />
            <CheckboxInactiveIcon />
            <ChevronIcon />
            <CloseCircleIcon />
            <EmailIcon />
            <EyeIcon />
            <HomeHealthIcon />
            <PersonIcon />
            <PhoneIcon />
            <RightArrowIcon />
            <SavedTabIcon color="black" />
            <ShareIcon />
            <SparkleIcon fill="black" />
            <TipsIcon fill="black" />
            <MedicalRecordPlusIcon />
            <BiometricIcon />
          </View>
        ),
        Feelings: (
          <View style={styles.icons}>
            <FaceAwfulIcon />
            <FaceBadIcon />
            <FaceOkayIcon />
            <FaceGoodIcon />
            <FaceGreatIcon />
          </View>
        ),
        'By key': (
          <View style={styles.icons}>
            {GOOGLE_FONTS_ICON_KEYS.map((key) => (
              <IconByKey key={key} iconKey={key} />
            ))}
          </View>
        ),
      }}
    />
  );
}

const styles = StyleSheet.create({ icons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16 } });
