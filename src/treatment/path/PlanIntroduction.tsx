import { StyleSheet } from 'react-native';

import { Paragraph } from '#/design/typography';

/** Stands above the plan, whatever it is like. */
export function PlanIntroduction() {
  return (
    <Paragraph size="large" emphasis="medium" style={styles.text}>
      Explore your treatment plan and options available to you based on your diagnosis
    </Paragraph>
  );
}

const styles = StyleSheet.create({ text: { marginBottom: 24 } });
