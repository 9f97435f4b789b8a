/*
 * Draws one disease as a row that either can be chosen or leads onward, depending on edit mode. It
 * keeps no state: the caller supplies the checks for pending and selected, both asked by slug, and
 * gets the whole disease back on a tap.
 */
import { pascaleCase } from '#/base/text';
import { CHOSEN_ROW, SectionButton } from '#/design/buttons/SectionButton';
import { useAppTheme } from '#/design/theme';
import { TEXT_STYLES } from '#/design/tokens/textStyles';

import type { Disease } from '../diseases/diseasesService';

export interface CancerSelectionButtonProps {
  disease: Disease;
  isDiseasePending: (slug: string) => boolean;
  isDiseaseSelected: (slug: string) => boolean;
  /** A tap selects; else it leads on. */
  editMode: boolean;
  disabled: boolean;
  onPress: (disease: Disease) => void;
}

export function CancerSelectionButton(props: CancerSelectionButtonProps) {
  const { disease, isDiseasePending, isDiseaseSelected, editMode, disabled, onPress } = props;
  const { colors } = useAppTheme();
  const isSelected = isDiseaseSelected(disease.slug);
  // Seen only outside edit mode, since the radio button takes its place there.
  const markOfTap = isDiseasePending(disease.slug) ? 'spinner' : 'arrow';

  // The test ID loses the first "Cancer" of the converted slug, so `prostate_cancer` gives
  // `ProstateOptionButton`.
  return (
    <SectionButton
      testID={`${pascaleCase(disease.slug).replace('Cancer', '')}OptionButton`}
      label={disease.name}
      iconImage={disease.iconUrl}
      buttonLabelStyle={[TEXT_STYLES.BODY_LARGE, { color: colors.textOnSurfaceHighEmphasisBlack }]}
      chevronVariant={editMode ? 'radioButton' : markOfTap}
      chevronColor={colors.primary}
      radioButtonStatus={isSelected ? 'checked' : 'unchecked'}
      style={isSelected && [CHOSEN_ROW, { borderColor: colors.primary }]}
      disabled={disabled}
      onPress={() => onPress(disease)}
    />
  );
}
