/*
 * Turns a password into a live checklist. Each rule pairs a text with a validation schema, and
 * every render tests the current password against all of them, so nothing is stored between
 * keystrokes. An empty password meets no rule, whatever the schemas would say.
 */
import { StyleSheet, View } from 'react-native';

import { FONT_MULTIPLIER } from '../fontScale';
import { Icon } from '../kit';
import { List } from '../kitForms';
import { scaledTextStyle } from '../scaledTextStyle';
import { COLORS } from '../tokens/colors';
import {
  atLeastOneLowercaseSchema,
  atLeastOneNumberSchema,
  atLeastOneUppercaseSchema,
  passwordMinLengthSchema,
} from './validationSchemas';

/** The rules of a new password, each ticked once it is met. */
export function PasswordRules({ password }: { password: string }) {
  // The texts double as React keys, so they must differ. Each text only describes its schema:
  // changing a limit there means rewording it here.
  const rules = [
    { text: 'At least 8 characters', schema: passwordMinLengthSchema },
    { text: 'Number', schema: atLeastOneNumberSchema },
    { text: 'Lowercase character', schema: atLeastOneLowercaseSchema },
    { text: 'Uppercase character', schema: atLeastOneUppercaseSchema },
  ];
  return (
    <List.Section style={styles.list}>
      {rules.map(({ text, schema }) => (
        <PasswordRule key={text} text={text} isMet={password !== '' && schema.isValidSync(password)} />
      ))}
    </List.Section>
  );
}

/**
 * Screen readers get the state in words through the label, such as "Number: met", since otherwise
 * only the icon and its colour show it.
 */
function PasswordRule({ text, isMet }: { text: string; isMet: boolean }) {
  return (
    <List.Item
      title={text}
      accessibilityLabel={`${text}: ${isMet ? 'met' : 'not met'}`}
      titleMaxFontSizeMultiplier={FONT_MULTIPLIER}
      titleStyle={scaledTextStyle(styles.text)}
      style={styles.row}
      left={() => (
        <View style={styles.icon}>
          <Icon source={isMet ? 'check-circle' : 'circle-small'} size={15} color={isMet ? COLORS.GREEN : undefined} />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  // The rows stand closer than the kit would have them, the next field does not.
  list: { marginBottom: 20 },
  row: { padding: 0, marginVertical: -6 },
  icon: { width: 32, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 15, marginHorizontal: -10 },
});
