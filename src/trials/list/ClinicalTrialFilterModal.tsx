import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import { Pressable, ScrollView, StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ButtonLink } from '#/design/buttons/ButtonLink';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { Cover } from '#/design/modal/Cover';
import { COLORS } from '#/design/tokens/colors';
import { RADIUS, SPACING } from '#/design/tokens/spacing';
import { BodyLarge } from '#/design/typography';

import type { ClinicalTrialFilterKey } from '../trialSearch';
import { Checkbox } from './Checkbox';
import { FILTER_KEYS, FILTER_LABELS } from './filterOptions';

export interface FilterPaneHandle {
  closeFilterPane: () => void;
  /** Forgets what was ticked and not saved. */
  resetPendingFilters: () => void;
}

interface Props {
  /** The filters that the list goes by. */
  filters: ClinicalTrialFilterKey[];
  filterTrials: (filters: ClinicalTrialFilterKey[]) => void;
  ref?: Ref<FilterPaneHandle>;
}

interface Anchor {
  top: number;
  right: number;
}

/** The link "Filters" and, over the page, the pane that it opens. Nothing changes before "Save". */
export function ClinicalTrialFilterModal({ filters, filterTrials, ref }: Props) {
  const linkRef = useRef<View>(null);
  const [pending, setPending] = useState(filters);
  const [anchor, setAnchor] = useState<Anchor>();
  const { width: windowWidth } = useWindowDimensions();

  const resetPendingFilters = () => setPending(filters);
  function closeFilterPane() {
    setAnchor(undefined);
    resetPendingFilters();
  }
  useImperativeHandle(ref, () => ({ closeFilterPane, resetPendingFilters }));

  function open() {
    linkRef.current?.measureInWindow((x, y, width) => {
      resetPendingFilters();
      setAnchor({ top: y - PANE_PADDING, right: windowWidth - x - width });
    });
  }

  function save() {
    setAnchor(undefined);
    filterTrials([...pending]);
  }

  function toggle(key: ClinicalTrialFilterKey) {
    setPending((keys) => (keys.includes(key) ? keys.filter((one) => one !== key) : [...keys, key]));
  }

  return (
    <>
      <View ref={linkRef}>
        <ButtonLink title="Filters" accessibilityRole="button" onPress={open} testID="ClinicalTrialFilters" />
      </View>
      {anchor ? (
        <FilterPane anchor={anchor} pending={pending} toggle={toggle} onSave={save} onClose={closeFilterPane} />
      ) : null}
    </>
  );
}

interface PaneProps {
  anchor: Anchor;
  pending: ClinicalTrialFilterKey[];
  toggle: (key: ClinicalTrialFilterKey) => void;
  onSave: () => void;
  onClose: () => void;
}

function FilterPane({ anchor, pending, toggle, onSave, onClose }: PaneProps) {
  const insets = useSafeAreaInsets();
  return (
    <Cover>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close the filters"
        testID="ClinicalTrialFiltersBackdrop"
        onPress={onClose}
        style={[StyleSheet.absoluteFill, styles.backdrop]}
      />
      <View
        style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom + SPACING.TINY, right: anchor.right }]}
      >
        {/* Gives way where the pane needs the room. */}
        <View style={[styles.above, { height: anchor.top - insets.top }]} />
        <View style={styles.pane} testID="ClinicalTrialFiltersPane">
          <View style={styles.head}>
            <TouchableOpacity
              accessibilityRole="button"
              accessibilityLabel="Close"
              testID="ClinicalTrialFiltersDismiss"
              hitSlop={12}
              onPress={onClose}
            >
              <MaterialCommunityIcon name="close" size={20} color={COLORS.BLACK_60} />
            </TouchableOpacity>
            <ButtonLink title="Filters" accessibilityRole="button" onPress={onClose} testID="ClinicalTrialFiltersPaneLink" />
          </View>
          <ScrollView style={styles.options} contentContainerStyle={styles.optionList}>
            {FILTER_KEYS.map((key) => (
              <Pressable
                key={key}
                accessible={false}
                tabIndex={-1}
                testID={`Filter-${key}`}
                onPress={() => toggle(key)}
                style={styles.option}
              >
                <BodyLarge style={styles.label}>{FILTER_LABELS[key]}</BodyLarge>
                <Checkbox
                  answer={FILTER_LABELS[key]}
                  input={{ value: pending.includes(key), onChange: () => toggle(key) }}
                />
              </Pressable>
            ))}
          </ScrollView>
          <PrimaryButton onPress={onSave} style={styles.save} testID="ClinicalTrialFiltersSave">
            Save
          </PrimaryButton>
        </View>
      </View>
    </Cover>
  );
}

/** So that the pane's link lies on the one that opened it. */
const PANE_PADDING = SPACING.TINY;

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  screen: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: SPACING.TINY,
    alignItems: 'flex-end',
    pointerEvents: 'box-none',
  },
  above: { flexShrink: 1000, pointerEvents: 'none' },
  pane: {
    flexShrink: 1,
    minWidth: 240,
    padding: PANE_PADDING,
    borderRadius: RADIUS.STANDARD,
    backgroundColor: COLORS.WHITE,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  options: { flexGrow: 0, flexShrink: 1 },
  optionList: { paddingTop: SPACING.TINY },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: SPACING.SMALL,
    minHeight: 48,
    paddingHorizontal: SPACING.TINY,
  },
  label: { flexShrink: 1 },
  save: { marginTop: SPACING.TINY },
});
