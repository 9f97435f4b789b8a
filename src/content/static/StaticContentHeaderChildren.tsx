import { StyleSheet, View } from 'react-native';

import { CancelButton } from '#/design/buttons/CancelButton';
import { SPACING } from '#/design/tokens/spacing';
import type { DataDrivenAction } from '#/navigation/actions/dataDrivenAction';

import { runKnownAction } from '../elements/runAction';
import type { ContentGraph, ContentGraphPageHeader } from './contentGraph';
import { StaticContentLink } from './StaticContentLink';

interface Props {
  header: ContentGraphPageHeader;
  contentGraph?: ContentGraph;
  /** Adds a close button that runs it. */
  cancelAction?: DataDrivenAction;
}

/** What stands at the right of a page's header bar. */
export function StaticContentHeaderChildren({ header: { links = [] }, contentGraph, cancelAction }: Props) {
  return (
    <View style={styles.row}>
      {links.map((link, index) => (
        <StaticContentLink key={index} isHeaderLink item={link} contentGraph={contentGraph} />
      ))}
      {cancelAction ? <CancelButton onPress={() => runKnownAction(cancelAction)} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: SPACING.TINY },
});
