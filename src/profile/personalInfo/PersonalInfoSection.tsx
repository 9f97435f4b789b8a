import { StyleSheet, View } from 'react-native';

import { TitleMedium } from '#/design/typography';

import type { PersonalInfoSectionData } from './personalInfo';
import { PersonalInfoItem, type PersonalInfoContext } from './PersonalInfoItem';

interface Props {
  section: PersonalInfoSectionData;
  context: PersonalInfoContext;
  /** Types of items that stay out. */
  hideItemVariants?: readonly string[];
}

/** Rows under a heading; without any row to show there is no heading either. */
export function PersonalInfoSection({ section, context, hideItemVariants = [] }: Props) {
  const { title, items } = section;
  const isHidden = (type: string) => hideItemVariants.includes(type);
  if (items.every(({ type }) => isHidden(type))) return null;
  return (
    <View style={styles.section}>
      {title ? (
        <View accessible accessibilityRole="header" style={styles.title}>
          <TitleMedium emphasis="medium">{title}</TitleMedium>
        </View>
      ) : null}
      {items.map((item) => (
        <PersonalInfoItem key={item.stepKey ?? item.type} item={item} context={context} hide={isHidden(item.type)} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginTop: 24 },
  title: { marginBottom: 8 },
});
