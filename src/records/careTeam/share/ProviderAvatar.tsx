import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { useAppTheme } from '#/design/theme';
import { COLORS } from '#/design/tokens/colors';
import { BodySmall, HeadlineSmall, LabelMedium } from '#/design/typography';

import { getDoctorInitials } from '../getInitials';
import type { MergedCareTeamMember } from '../mergeCareTeamData';
import { shareSheetStyles } from './shareSheetStyles';

interface Props {
  provider: MergedCareTeamMember;
  isSelected: boolean;
  onPress: () => void;
}

/** A provider to choose, by their initials. */
export function ProviderAvatar({ provider, isSelected, onPress }: Props) {
  const { id, name = '', providerTypeDisplayNames } = provider;
  const { colors } = useAppTheme();
  const roles = providerTypeDisplayNames.join(', ');
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={[name, roles].filter(Boolean).join(', ') || 'Care team member'}
      aria-selected={isSelected}
      testID={`ProviderAvatar-${id}`}
      onPress={onPress}
      style={shareSheetStyles.item}
    >
      <View style={[shareSheetStyles.circle, { backgroundColor: COLORS.ZRV_LIGHT_BLUE }]}>
        <HeadlineSmall maxFontSizeMultiplier={1}>{getDoctorInitials(name)}</HeadlineSmall>
        {isSelected ? (
          <View style={[styles.badge, { backgroundColor: colors.primary }]}>
            <MaterialCommunityIcon name="close" size={14} color={COLORS.WHITE} />
          </View>
        ) : null}
      </View>
      {name ? (
        <LabelMedium numberOfLines={2} style={shareSheetStyles.label}>
          {name}
        </LabelMedium>
      ) : null}
      {roles ? (
        <BodySmall numberOfLines={2} style={shareSheetStyles.label}>
          {roles}
        </BodySmall>
      ) : null}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: -2,
    right: -4,
    alignItems: 'center',
    justifyContent: 'center',
    width: 20,
    height: 20,
    borderRadius: 10,
  },
});
