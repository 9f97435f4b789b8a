/*
 * Shows a form field as a button and, while open, a scrolling list of choices below it. The form
 * stores an item's value, and the label on the button is looked up from that value at each render.
 * Opening is reported to a shared context, whose subscribers may close their own lists in
 * response. Both closing and choosing mark the field as touched, but only choosing writes a value.
 * The list is mounted anew at each opening, which resets how many items it draws and brings the
 * chosen one into view.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  Keyboard,
  Pressable,
  ScrollView,
  StyleSheet,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { MaterialCommunityIcon } from '../icons/fonts';
import { Text } from '../kit';
import { useAppTheme } from '../theme';
import { COLORS } from '../tokens/colors';
import { FieldHelperTexts } from './FieldHelperTexts';
import { useFormPageStyles } from './formPageStyles';
import { useSharedDropDownContext } from './sharedDropDown';
import { useFormField } from './useFormField';

export interface DropDownItem {
  label: string;
  /**
   * Stored in the form and used as the row's React key, so it must be unique within the list; with
   * duplicates the first match would supply the label.
   */
  value: string;
}

export interface FormikDropDownInputProps {
  formKey: string;
  items: readonly DropDownItem[];
  label?: string;
  /** Shown while nothing is chosen and the list is closed. */
  placeHolderText?: string;
  infoHelperText?: string;
  disableErrorHelperText?: boolean;
  disabled?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Styles the closed field, the button itself; the opened list takes `dropDownContainerStyle`.
   */
  dropDownStyle?: StyleProp<ViewStyle>;
  dropDownContainerStyle?: StyleProp<ViewStyle>;
  arrowIconStyle?: StyleProp<TextStyle>;
  /**
   * Limits the list's height, not its length: the default of 4 gives 4 * 40 = 160, and the rest is
   * reached by scrolling.
   */
  maxNumberOfItemsVisible?: number;
  matchHeightOfTextInput?: boolean;
  autoDismissKeyboard?: boolean;
  /** Closes the list when another one opens or a text input gets the focus. */
  closeWhenOtherDropdownsOpen?: boolean;
  onChangeValue?: (value: string) => void;
}

/**
 * Serves as the minimum height of a row and as the unit of the list's maximum height. A label that
 * wraps makes its row taller, so fewer rows fit than the limit names.
 */
const ITEM_HEIGHT = 40;

/** So many items are drawn at once; more follow when the end of these comes near. */
const ITEMS_AT_ONCE = 50;

/** A choice from a list, bound to a field of the surrounding form. The list opens below the field, inside the page. */
export function FormikDropDownInput(props: FormikDropDownInputProps) {
  const { formKey, items, label, disabled = false, testID } = props;
  const { value, isInError, errorText, setValue, setTouched } = useFormField<string | null | undefined>(formKey);
  const { opening, reportDropDownOpen } = useSharedDropDownContext();
  const [isOpen, setIsOpen] = useState(false);
  const { colors } = useAppTheme();
  const formStyles = useFormPageStyles(isOpen, isInError);
  // Being open outranks an error, so the error colour returns to the frame only once the list is
  // closed.
  const frameColor = isOpen ? colors.primary : isInError ? colors.error : colors.inputBorder;
  const frame = { borderColor: frameColor, borderWidth: isOpen ? 2 : 1 };
  // Undefined also when the stored value matches no item; the field then looks as if nothing were
  // chosen.
  const chosen = items.find((item) => item.value === value);

  function open() {
    if (props.autoDismissKeyboard) Keyboard.dismiss();
    // Other fields learn of the opening by this key, and this field recognises its own report by
    // it.
    reportDropDownOpen(formKey);
    setIsOpen(true);
  }

  function close() {
    // Unlike in `choose`, the touch validates here, because no new value follows that would do so.
    // A required field left empty thus shows its error.
    void setTouched(true);
    setIsOpen(false);
  }

  function choose(next: string) {
    // The new value validates the field; validating it for the touch as well would check the old one last.
    void setTouched(true, false);
    void setValue(next);
    setIsOpen(false);
    // Runs on every press of an item, even the one already chosen, since the old and the new value
    // are not compared.
    props.onChangeValue?.(next);
  }

  // An effect event sees the props and the open state of the latest render, so the subscription
  // below need not be renewed when they change.
  const closeForAnother = useEffectEvent(() => {
    // Without this comparison a field could close itself in answer to its own opening.
    const isAnother = opening.get().lastDropDownOpened !== formKey;
    if (props.closeWhenOtherDropdownsOpen && isOpen && isAnother) close();
  });
  // The function that `subscribe` returns serves as the effect's cleanup and ends the subscription
  // on unmount.
  useEffect(() => opening.subscribe(() => closeForAnother()), [opening]);

  return (
    <View style={[props.style, styles.container]}>
      <Pressable
        testID={testID}
        accessibilityRole="button"
        accessibilityLabel={[label ?? props.placeHolderText, chosen?.label].filter(Boolean).join(', ')}
        aria-expanded={isOpen}
        disabled={disabled}
        onPress={isOpen ? close : open}
        style={[styles.field, frame, props.matchHeightOfTextInput && styles.asTextInput, props.dropDownStyle]}
      >
        <Text numberOfLines={1} ellipsizeMode="clip" style={[styles.text, styles.fieldText, { color: chosen ? colors.text : frameColor }]}>
          {chosen?.label ?? (isOpen ? '' : props.placeHolderText)}
        </Text>
        <MaterialCommunityIcon
          name={isOpen ? 'chevron-up' : 'chevron-down'}
          size={24}
          color={colors.icon}
          style={props.arrowIconStyle}
        />
      </Pressable>
      {label && (isOpen || chosen) ? <Text style={formStyles.pickerOrDropDownLabelStyle}>{label}</Text> : null}
      {isOpen ? (
        <ItemList
          items={items}
          value={value}
          onChoose={choose}
          style={[frame, { maxHeight: ITEM_HEIGHT * (props.maxNumberOfItemsVisible ?? 4) }, props.dropDownContainerStyle]}
        />
      ) : null}
      <FieldHelperTexts
        info={props.infoHelperText}
        error={disabled || props.disableErrorHelperText ? undefined : errorText}
        errorTestID={testID && `${testID}Error`}
      />
    </View>
  );
}

interface ItemListProps extends Pick<FormikDropDownInputProps, 'items'> {
  value?: string | null;
  onChoose: (value: string) => void;
  style: StyleProp<ViewStyle>;
}

function ItemList({ items, value, onChoose, style }: ItemListProps) {
  const listRef = useRef<ScrollView>(null);
  // Counts from the chosen item, so that it is among the first rows drawn: index 150 gives 200
  // rows, and no match gives -1 + 50 = 49. The initializer runs once per mount, that is, once per
  // opening.
  const [drawnItems, setDrawnItems] = useState(() => items.findIndex((item) => item.value === value) + ITEMS_AT_ONCE);

  const drawMoreNearEnd = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    // True when less than one further window height remains below the visible part. With 49 rows
    // of 40 (1960) and a window of 160, that is past an offset of 1640.
    const isNearEnd = contentOffset.y + 2 * layoutMeasurement.height > contentSize.height;
    // The count may overshoot the list, which `slice` tolerates; the length check stops needless
    // renders once everything is drawn.
    if (isNearEnd && drawnItems < items.length) setDrawnItems(drawnItems + ITEMS_AT_ONCE);
  };

  return (
    <ScrollView
      ref={listRef}
      onScroll={drawMoreNearEnd}
      scrollEventThrottle={100}
      accessibilityRole="radiogroup"
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      style={[styles.list, style]}
    >
      {items.slice(0, drawnItems).map((item) => {
        const isChosen = item.value === value;
        return (
          <Pressable
            key={item.value}
            accessibilityRole="radio"
            aria-checked={isChosen}
            onPress={() => onChoose(item.value)}
            onLayout={({ nativeEvent }) => {
              // The row's position is known only after layout, so the scroll happens here. It is
              // not animated, so the list does not visibly travel to the choice.
              if (isChosen) listRef.current?.scrollTo({ y: nativeEvent.layout.y, animated: false });
            }}
            style={styles.item}
          >
            <Text style={[styles.text, isChosen && styles.chosenText]}>{item.label}</Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  container: { zIndex: 2, marginVertical: 10 },
  field: { flexDirection: 'row', alignItems: 'center', minHeight: 50, paddingHorizontal: 10, borderRadius: 8, backgroundColor: COLORS.WHITE },
  asTextInput: { minHeight: 58, marginTop: 0.5, borderRadius: 5 },
  list: { top: -2, flexGrow: 0, borderRadius: 8, backgroundColor: COLORS.WHITE },
  item: { minHeight: ITEM_HEIGHT, justifyContent: 'center', paddingHorizontal: 10 },
  text: { padding: 4, fontSize: 16 },
  fieldText: { flex: 1 },
  chosenText: { fontWeight: '600' },
});
