/*
 * Lets a tester choose which profile details a social account seems to deliver, in order to reach
 * the "Finish Your Profile" view. The three switches come from `useSocialAuthDebug`, which keeps
 * them in the query cache and not in this component, so other code can read them after the screen
 * has closed. A press writes the new value there, and the row is drawn again from what the hook
 * returns.
 */
import { StyleSheet, View } from 'react-native';

import { DividerComponent } from '#/design/DividerComponent';
import { Checkbox } from '#/design/kitForms';
import { StandardPage } from '#/design/page/StandardPage';
import { useAppTheme } from '#/design/theme';
import { BodyLarge, HeadlineSmall, TitleMedium } from '#/design/typography';

import { useSocialAuthDebug } from './useSocialAuthDebug';

/** Route "SocialAuthenticationDebugTools", opened before anybody has signed in. */
export function SocialAuthenticationDebugTools() {
  // The rest object gathers the three setters, which keeps them apart from the values of similar
  // name.
  const { includeEmail, includeFirstName, includeLastName, ...setters } = useSocialAuthDebug();
  return (
    <StandardPage testID="SocialAuthenticationDebugTools" standardBackBehavior>
      <View accessible accessibilityRole="header">
        <HeadlineSmall style={styles.title}>Social Authentication Debug Tools</HeadlineSmall>
      </View>
      <BodyLarge style={styles.text}>
        Use these configuration settings to test scenarios regarding the authentication of social account users.
      </BodyLarge>
      <DividerComponent />
      <TitleMedium style={styles.text}>Included User Profile Information</TitleMedium>
      <BodyLarge style={styles.text}>
        {
          'This controls what data to "obtain" from cognito when a user is authenticating with a social account. If the email is missing, OR if both first name and last name are missing, the "Finish Your Profile" view will appear during registration / login.'
        }
      </BodyLarge>
      <SwitchRow label="Email" isOn={includeEmail} onChange={setters.setIncludeEmailInfo} />
      <SwitchRow label="First Name" isOn={includeFirstName} onChange={setters.setIncludeFirstNameInfo} />
      <SwitchRow label="Last Name" isOn={includeLastName} onChange={setters.setIncludeLastNameInfo} />
    </StandardPage>
  );
}

/**
 * The row holds no state of its own: `isOn` is what it shows, and `onChange` receives the value
 * wanted next.
 */
interface SwitchRowProps {
  label: string;
  isOn: boolean;
  onChange: (next: boolean) => void;
}

/**
 * A press on a checked row calls `onChange(false)`, and the mark changes only once the parent
 * passes the new `isOn`. The label also forms the test ID, spaces included, as in "Include-First
 * Name", so rewording a label changes the ID that tests look for.
 */
function SwitchRow({ label, isOn, onChange }: SwitchRowProps) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.row}>
      <BodyLarge style={styles.label}>{label}</BodyLarge>
      <Checkbox.Android
        testID={`Include-${label}`}
        accessibilityLabel={label}
        status={isOn ? 'checked' : 'unchecked'}
        color={colors.primary}
        onPress={() => onChange(!isOn)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontWeight: '500' },
  text: { marginTop: 15 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 15 },
  label: { flexShrink: 1 },
});
