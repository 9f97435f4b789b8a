import { CommonActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Platform, View } from 'react-native';

import { Divider } from '#/design/kit';
import { useTimeout } from '#/journeys/questionnaire/useTimeout';
import { useNamedActions } from '#/navigation/appActions';
import { useArePushNotificationsEnabled } from '#/notifications/permissions';

import { DebugButton, InternalTools } from '../internalTools';
import { DrawerItemLabel, useDrawerStyles } from './DrawerItemLabel';
import { ENTRY_GROUPS, type Entry } from './toolEntries';

/** The list that all internal screens are reached from. */
export function DrawerInternalTools() {
  return (
    <InternalTools>
      <Entries />
    </InternalTools>
  );
}

const SELECTION_DELAY_MS = 1000;

function Entries() {
  const { dispatch, navigate } = useNavigation();
  const namedActions = useNamedActions();
  const has = { pushes: useArePushNotificationsEnabled(), phone: Platform.OS !== 'web' };
  const { dividerMargin } = useDrawerStyles();
  const [isCrashing, setIsCrashing] = useState(false);
  const [isSelectionComing, setIsSelectionComing] = useState(false);

  const openCancerSelection = () => {
    setIsSelectionComing(false);
    navigate('CancerSelection');
  };
  useTimeout(openCancerSelection, isSelectionComing ? SELECTION_DELAY_MS : null);

  const press = (entry: Entry) => {
    if ('opens' in entry) return dispatch(CommonActions.navigate(entry.opens, entry.params));
    void entry.run({
      namedActions,
      crash: () => setIsCrashing(true),
      openCancerSelectionSoon: () => setIsSelectionComing(true),
    });
  };
  const isThere = (entry: Entry) => !('needs' in entry && entry.needs) || has[entry.needs];

  return (
    <>
      <Divider style={dividerMargin} />
      {ENTRY_GROUPS.map((entries, index) => (
        <View key={index}>
          {entries.filter(isThere).map((entry) => (
            <DebugButton
              key={entry.label}
              label={<DrawerItemLabel iconName={entry.icon} labelText={entry.label} />}
              onPress={() => press(entry)}
            />
          ))}
          <Divider style={dividerMargin} />
        </View>
      ))}
      {isCrashing && <Crash />}
    </>
  );
}

function Crash(): never {
  throw new Error('Zorvane Test Crash');
}
