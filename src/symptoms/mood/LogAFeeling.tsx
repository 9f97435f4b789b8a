import { useNavigation } from '@react-navigation/native';
import { format } from 'date-fns';
import { StyleSheet, View } from 'react-native';

import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { PageHeader } from '#/design/page/PageHeader';
import { StandardPage } from '#/design/page/StandardPage';
import { useAppTheme } from '#/design/theme';
import { BodyMedium } from '#/design/typography';

import { HowAreYouFeeling } from './HowAreYouFeeling';

/** Opened from the menu of Home. */
export function LogAFeeling() {
  const { goBack, isFocused } = useNavigation();
  const { colors } = useAppTheme();

  function leave() {
    // Whoever has left meanwhile stays where they are.
    if (isFocused()) goBack();
  }

  return (
    <StandardPage testID="LogAFeeling" standardBackBehavior backIcon="close" disableTopPadding>
      <PageHeader title="Log a feeling" />
      <View style={styles.time}>
        <MaterialCommunityIcon name="calendar-blank-outline" size={16} color={colors.icon} />
        <BodyMedium>{format(new Date(), "MMM d, yyyy 'at' h:mm aaa")}</BodyMedium>
      </View>
      <HowAreYouFeeling showSubmitButton loggedFrom="floating_action_button" onFinish={leave} />
    </StandardPage>
  );
}

const styles = StyleSheet.create({
  time: { flexDirection: 'row', alignItems: 'center', columnGap: 8, marginBottom: 16 },
});
