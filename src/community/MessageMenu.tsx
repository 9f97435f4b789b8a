/*
 * Shows a button that opens a menu to copy a message and, for its author, to edit or delete it.
 * The measured position of the button doubles as the open state: setting it mounts the menu there,
 * clearing it removes the menu. Each choice runs through `choose`, which closes, logs and then
 * acts.
 */
import { useRef, useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Menu } from '#/design/kitForms';
import { scaledTextStyle } from '#/design/scaledTextStyle';
import { useToast } from '#/design/toast/toastContext';
import { COLORS } from '#/design/tokens/colors';
import { copyText } from '#/platform/clipboard';

import { isOwnId } from './patientStreamId';

interface Props {
  /** "Ann L's post", for those who don't see where the button stands. */
  message: string;
  text: string;
  /** People change and delete only what they have written themselves. */
  authorId: string;
  /**
   * Called on the choice itself, before its outcome is known: a copy that fails has been logged
   * too.
   */
  logAction: (action: 'Copy' | 'Edit' | 'Delete') => void;
  onEdit: () => void;
  onDelete: () => void;
}

/** What can be done with a post or a comment. */
export function MessageMenu({ message, text, authorId, logAction, onEdit, onDelete }: Props) {
  const buttonRef = useRef<View>(null);
  const [position, setPosition] = useState<{ x: number; y: number }>();
  // `isOwnId` is asked only while the menu is open, not for each closed card in a list.
  const isOwn = position !== undefined && isOwnId(authorId);
  const { displayToast } = useToast();

  function copy() {
    // The error handler is the second argument of `then`, so it gets failures of the copying and
    // not those of the toast.
    copyText(text).then(() => displayToast('Message copied to clipboard!'), trackError);
  }

  function open() {
    // The menu hangs from the button's lower right corner: a button at 300, 100 that measures 24
    // by 24 gives 324, 124. Nothing opens until the measurement arrives.
    buttonRef.current?.measureInWindow((x, y, width, height) => setPosition({ x: x + width, y: y + height }));
  }
  const close = () => setPosition(undefined);

  // Returns the handler instead of running it. Closing comes first, so the menu is already on its
  // way out when `act` starts an edit or a deletion.
  const choose = (action: 'Copy' | 'Edit' | 'Delete', act: () => void) => () => {
    close();
    logAction(action);
    act();
  };

  return (
    <>
      <TouchableOpacity
        ref={buttonRef}
        testID="MessageOtherOptionsButton"
        accessibilityRole="button"
        accessibilityLabel={`More options for ${message}`}
        hitSlop={12}
        onPress={open}
        style={styles.button}
      >
        <MaterialCommunityIcon name="dots-horizontal" size={24} color={COLORS.BLACK_60} />
      </TouchableOpacity>
      {/* A closed one takes the focus on each card that comes into view. */}
      {position ? (
        <Menu testID="MessageOptionsMenu" visible anchor={position} onDismiss={close} contentStyle={styles.menu}>
          <View role="menu">
            <MenuItem action="Copy" icon="content-copy" onPress={choose('Copy', copy)} />
            {isOwn ? <MenuItem action="Edit" icon="pencil" onPress={choose('Edit', onEdit)} /> : null}
            {isOwn ? <MenuItem action="Delete" icon="trash-can-outline" color={COLORS.RED} onPress={choose('Delete', onDelete)} /> : null}
          </View>
        </Menu>
      ) : null}
    </>
  );
}

interface MenuItemProps {
  action: string;
  icon: string;
  color?: string;
  onPress: () => void;
}

/**
 * The action's name makes both the title and the test id: "Copy" gives "Copy Message" and
 * "MessageOptionsMenu-Copy".
 */
function MenuItem({ action, icon, color = COLORS.BLACK_87, onPress }: MenuItemProps) {
  return (
    <Menu.Item
      testID={`MessageOptionsMenu-${action}`}
      title={`${action} Message`}
      leadingIcon={icon}
      theme={{ colors: { text: color } }}
      titleStyle={scaledTextStyle({ fontSize: 16, color })}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  button: { marginLeft: 16 },
  menu: { backgroundColor: COLORS.WHITE },
});
