import { CommonActions, useNavigation } from '@react-navigation/native';
import { View } from 'react-native';

import { Heading, Label, Paragraph } from '#/design/typography';
import type { RootRouteName, RouteParams } from '#/navigation/routeTypes';
import { Title } from '#/treatment/timeline/kit/Title';

import { DrawerItemLabel } from '../entries/DrawerItemLabel';
import { DebugButton } from '../internalTools';
import { InternalToolsSection } from '../InternalToolsSection';

const PAGES: Record<string, [RootRouteName, RouteParams?]> = {
  'View Static Content Example': ['StaticContent', { target: 'style-example' }],
  'View Static Content Cluster Example': ['StaticContent', { target: 'static-content-cluster-example' }],
  'View Markdown Style Example': ['StaticContent', { target: 'style-markdown-example' }],
  'View Extra Markdown Rules Example': ['StaticContent', { target: 'extra-markdown-rules-example' }],
  'View Debug Card Page': ['DebugCards'],
  'View Debug Card With Analytics Page': ['DebugCardsWithAnalytics'],
  'View Debug Icons Page': ['DebugIcons'],
  'Debug Fonts': ['DebugFonts'],
};

const SIZES = ['large', 'medium', 'small'] as const;
const ALL_SIZES = [...SIZES, 'xSmall'] as const;
const nameOf = (size: string) => size.charAt(0).toUpperCase() + size.slice(1);

/** Where else to see how things look, and the newer texts. */
export function DesignReferences() {
  const { dispatch } = useNavigation();
  return (
    <>
      {Object.entries(PAGES).map(([labelText, [route, params]]) => (
        <DebugButton
          key={labelText}
          label={<DrawerItemLabel iconName="palette-outline" labelText={labelText} />}
          onPress={() => dispatch(CommonActions.navigate(route, params))}
        />
      ))}
      <InternalToolsSection sectionTitle="Typography V2">
        <View style={{ gap: 12, marginVertical: 12 }}>
          {ALL_SIZES.map((size) => <Heading key={size} size={size}>{`Heading ${nameOf(size)}`}</Heading>)}
          {SIZES.map((size) => <Title key={size} size={size}>{`Title ${nameOf(size)}`}</Title>)}
          {ALL_SIZES.map((size) => <Label key={size} size={size}>{`Label ${nameOf(size)}`}</Label>)}
          {ALL_SIZES.map((size) => <Paragraph key={size} size={size}>{`Paragraph ${nameOf(size)}`}</Paragraph>)}
        </View>
      </InternalToolsSection>
    </>
  );
}
