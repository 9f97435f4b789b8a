import { Fragment, type Dispatch } from 'react';
import { StyleSheet, View } from 'react-native';

import { DefaultError } from '#/design/feedback/DefaultError';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { COLORS } from '#/design/tokens/colors';
import { TitleSmall } from '#/design/typography';

import { useSymptomsSections } from '../symptomSections';
import type { SelectionAction, SelectionState } from './selection';
import { SymptomRow } from './SymptomRow';

interface Props {
  selectedItems: SelectionState['selectedItems'];
  dispatch: Dispatch<SelectionAction>;
}

/** All symptoms that can be logged, in their groups. */
export function SymptomCatalogue({ selectedItems, dispatch }: Props) {
  const { data: sections, isError, refetch } = useSymptomsSections();
  if (!sections) return isError ? <DefaultError retry={refetch} /> : <DefaultLoading style={styles.loading} />;

  return sections.map(({ header, symptoms }, sectionIndex) => (
    <View key={header ?? sectionIndex}>
      {sectionIndex > 0 ? <View style={[styles.line, styles.sectionLine]} /> : null}
      {header ? (
        <TitleSmall role="heading" style={styles.header}>
          {header}
        </TitleSmall>
      ) : null}
      {symptoms.map((definition, index) => (
        <Fragment key={definition.id}>
          {index > 0 ? <View style={styles.line} /> : null}
          <SymptomRow
            definition={definition}
            sectionIndex={sectionIndex}
            selection={selectedItems.get(definition.id)}
            dispatch={dispatch}
          />
        </Fragment>
      ))}
    </View>
  ));
}

const styles = StyleSheet.create({
  loading: { minHeight: 200 },
  header: { fontWeight: '600', color: COLORS.BLACK_60 },
  line: { height: 1, backgroundColor: COLORS.BLACK_12 },
  sectionLine: { marginBottom: 24 },
});
