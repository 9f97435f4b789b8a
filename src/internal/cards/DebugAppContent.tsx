/*
 * A page of three buttons, each of which pushes the debug page for one way of laying out cards.
 * DebugNav takes both the route and the button's test ID from dest, so the two can't drift apart.
 */
import { useNavigation } from '@react-navigation/native';

import { Button } from '#/design/buttons/Button';
import type { RootNavigation } from '#/navigation/routeTypes';

import { InternalPage } from '../InternalPage';

/** Route "DebugAppContent": the way to a sample of each kind of card page. */
export function DebugAppContent() {
  return (
    <InternalPage testID="DebugAppContent" navBarTitle="Debug App Content">
      <DebugNav name="Card Page" dest="DebugCardPage" />
      <DebugNav name="Card Page (Flat List)" dest="DebugCardPageFlatList" />
      <DebugNav name="Card Page (Section List)" dest="DebugCardPageSectionList" />
    </InternalPage>
  );
}

interface DebugNavProps {
  name: string;
  /**
   * Only the name is pushed, so a route added here has to work without params.
   */
  dest: 'DebugCardPage' | 'DebugCardPageFlatList' | 'DebugCardPageSectionList';
}

function DebugNav({ name, dest }: DebugNavProps) {
  // With push a new page goes on the stack even if that route is already there, where navigate may
  // reuse the existing one.
  const { push } = useNavigation<RootNavigation>();
  return (
    <Button testID={`DebugNav-${dest}`} onPress={() => push(dest)}>
      {name}
    </Button>
  );
}
