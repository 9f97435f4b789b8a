/*
 * Lets the user pick a content group, then one of its versions, and opens that version on the
 * StaticContent route. Formik holds the values of the inputs and checks them on submit, while
 * ContentVersionPicker keeps its own copy of the group, which drives the versions query, and of
 * the version, which enables the view button. Choosing a group resets the version in both places.
 * The quick buttons bypass the form and open a version worked out from the sorted rows.
 */
import { useNavigation } from '@react-navigation/native';
import { Formik, useFormikContext } from 'formik';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { DividerComponent } from '#/design/DividerComponent';
import { ErrorToast } from '#/design/feedback/ErrorToast';
import { DefaultLoading } from '#/design/feedback/LoadingPage';
import { focusErrorOrSubmit } from '#/design/forms/focusError';
import { FormikDropDownInput } from '#/design/forms/FormikDropDownInput';
import { dynamicContentInternalToolsSchema } from '#/design/forms/validationSchemas';
import { MaterialCommunityIcon } from '#/design/icons/fonts';
import { COLORS } from '#/design/tokens/colors';
import { BodyLarge } from '#/design/typography';

import { InternalPage } from '../InternalPage';
import {
  quickVersionsOf,
  sortRows,
  useDynamicContentGroupNames,
  useDynamicContentVersions,
  type QuickVersionKey,
} from './contentVersions';

/** Route "DynamicContentInternalTools": opens any version of any page that editors have written. */
export function DynamicContentInternalTools() {
  return (
    <InternalPage testID="DynamicContentInternalTools" navBarTitle="Dynamic Content Tools" disableTopPadding>
      <ContentVersionPicker />
    </InternalPage>
  );
}

/**
 * Spread first into both drop-downs, so a prop written after it on one of them takes precedence.
 */
const DROP_DOWN = {
  matchHeightOfTextInput: true,
  closeWhenOtherDropdownsOpen: true,
  autoDismissKeyboard: true,
  maxNumberOfItemsVisible: 12,
};

function ContentVersionPicker() {
  const { navigate } = useNavigation();
  // Kept outside the form because the versions query runs in this component, above Formik, where
  // the form's values can't be read. While it is undefined, neither the loading sign nor the
  // version tools appear.
  const [group, setGroup] = useState<string>();
  // Decides only whether the view button is enabled. The version that gets opened is the one in
  // the form's versionName.
  const [version, setVersion] = useState<string>();
  const groupNames = useDynamicContentGroupNames();
  // Follows the chosen group: setting another one makes this hook run for the new name.
  const versions = useDynamicContentVersions(group);
  const error = useErrorMessage(groupNames, versions);

  // Shared by the form's submit, which passes the form's values, and the quick buttons, which pass
  // the group from state. Both ways thus report the same page name to analytics.
  const openVersion = (target: string, versionName: string) =>
    navigate('StaticContent', { target, versionName, analyticsPageName: analyticsPageNameOf(target) });

  return (
    <>
      <ErrorToast
        message={error.message}
        visible={error.message !== undefined}
        onDismiss={error.dismiss}
        wrapperStyle={styles.toast}
      />
      {groupNames.isFetching ? (
        <DefaultLoading />
      ) : (
        <Formik
          initialValues={{ contentGroupName: '', versionName: '' }}
          validationSchema={dynamicContentInternalToolsSchema}
          onSubmit={({ contentGroupName, versionName }) => openVersion(contentGroupName, versionName)}
        >
          <>
            <GroupPicker
              names={groupNames.data ?? []}
              onChoose={(name) => {
                setGroup(name);
                // Set together with the group, so that the view button is disabled until a version
                // of the new group has been chosen.
                setVersion(undefined);
              }}
            />
            <RefetchButton onPress={groupNames.refetch}>Refetch Content Group Names</RefetchButton>
            {group !== undefined && versions.isFetching && <DefaultLoading style={styles.loading} />}
            {group !== undefined && !versions.isFetching && versions.data && (
              <VersionTools
                rows={versions.data}
                canView={version !== undefined}
                onChoose={setVersion}
                onRefetch={versions.refetch}
                onOpen={(versionName) => openVersion(group, versionName)}
              />
            )}
          </>
        </Formik>
      )}
    </>
  );
}

function GroupPicker({ names, onChoose }: { names: readonly string[]; onChoose: (name: string) => void }) {
  // Reads the form from context, so this has to be rendered inside Formik.
  const { setFieldValue } = useFormikContext();
  return (
    <FormikDropDownInput
      {...DROP_DOWN}
      formKey="contentGroupName"
      testID="ContentGroupNameInput"
      label="Content Group Name"
      placeHolderText="Select a Content Group Name"
      items={names.map((name) => ({ label: name, value: name }))}
      onChangeValue={(name) => {
        // Validating now would check the group that was chosen before.
        void setFieldValue('versionName', '', false);
        // Hands the name up once the old version is cleared from the form; the parent then loads
        // the versions of the new group.
        onChoose(name);
      }}
    />
  );
}

interface VersionToolsProps {
  /**
   * Taken from the query hook, so it follows changes there. Null and undefined are removed because
   * the parent renders this only once there is data.
   */
  rows: NonNullable<ReturnType<typeof useDynamicContentVersions>['data']>;
  canView: boolean;
  onChoose: (versionName: string) => void;
  /**
   * Returning unknown lets a query's refetch be passed as it is, whatever it gives back.
   */
  onRefetch: () => unknown;
  onOpen: (versionName: string) => void;
}

/**
 * The order here is the order of the buttons. Each key also serves as the button's React key and
 * test ID, so the entries must have different ones.
 */
const QUICK_BUTTONS: Record<string, QuickVersionKey> = {
  'View Latest Draft': 'latestDraftVersion',
  'View Test': 'testVersion',
  'View Live': 'liveVersion',
};

function VersionTools({ rows, canView, onChoose, onRefetch, onOpen }: VersionToolsProps) {
  // Passed whole to focusErrorOrSubmit when the selected version is to be viewed. The quick
  // buttons don't use it, so they work with no version chosen in the form.
  const form = useFormikContext<Record<string, string>>();
  // Sorted before anything else, since the drop-down and quickVersionsOf both work from the sorted
  // rows.
  const sortedRows = sortRows(rows);
  const quickVersions = quickVersionsOf(sortedRows);
  return (
    <>
      <FormikDropDownInput
        {...DROP_DOWN}
        formKey="versionName"
        testID="VersionNamePicker"
        label="Version Name"
        placeHolderText="Select a Version Name"
        items={sortedRows.map(({ versionName, status }) => ({
          label: `${versionName} - ${status.toUpperCase()}`,
          value: versionName,
        }))}
        onChangeValue={onChoose}
      />
      <RefetchButton onPress={onRefetch}>Refetch Versions</RefetchButton>
      <DividerComponent style={styles.divider} />
      <View style={styles.buttons}>
        <PrimaryButton
          fullWidth
          testID="ViewSelectedVersion"
          disabled={!canView}
          style={styles.viewButton}
          onPress={() => focusErrorOrSubmit(form, ['contentGroupName'], {})}
        >
          View Selected Version
        </PrimaryButton>
        <BodyLarge style={styles.or}>OR</BodyLarge>
        {Object.entries(QUICK_BUTTONS).map(([label, key]) => {
          // Undefined when the group has no version of that kind, and the button is then disabled.
          // The second check in onPress also narrows the type, because onOpen accepts only a
          // string.
          const versionName = quickVersions[key];
          return (
            <PrimaryButton
              key={key}
              fullWidth
              styleVariant="outlined"
              testID={key}
              disabled={versionName === undefined}
              onPress={() => versionName !== undefined && onOpen(versionName)}
            >
              {label}
            </PrimaryButton>
          );
        })}
      </View>
    </>
  );
}

/**
 * The label doubles as the test ID, which is why children must be a string and why rewording a
 * button changes how tests find it. What onPress returns is dropped; a failed fetch shows up
 * through the query's error state instead.
 */
function RefetchButton({ children, onPress }: { children: string; onPress: () => unknown }) {
  return (
    <PrimaryButton
      styleVariant="text"
      testID={children}
      icon={() => <MaterialCommunityIcon name="refresh" size={20} color={COLORS.ZRV_ORANGE} />}
      onPress={() => void onPress()}
    >
      {children}
    </PrimaryButton>
  );
}

/**
 * The part of a query that the error message needs, so that both queries fit although their data
 * differ.
 */
interface Failing {
  isError: boolean;
  errorUpdatedAt: number;
}

/** What went wrong last, until it is dismissed: then only a later failure speaks again. */
function useErrorMessage(groupNames: Failing, versions: Failing) {
  // Holds the time of the last failure that was dismissed. Zero lies below the time of any real
  // failure, so the first one is shown.
  const [dismissedAt, setDismissedAt] = useState(0);
  // The comparison is strict, so a failure dismissed at its own time stays silent: after
  // dismissing one from 1000, 1000 is no longer news but 1500 is. The message also goes away
  // without a dismissal once isError turns false.
  const isNews = ({ isError, errorUpdatedAt }: Failing) => isError && errorUpdatedAt > dismissedAt;
  // Versions are checked first, so when both queries have failed, the toast speaks of the
  // versions.
  const message = isNews(versions)
    ? 'Error fetching version names.'
    : isNews(groupNames)
      ? 'Error fetching dynamic content group names.'
      : undefined;
  // Takes the later of the two times so that one dismissal covers both queries. With failures at
  // 1000 and 1500 it stores 1500; storing 1000 would leave the later message standing.
  return { message, dismiss: () => setDismissedAt(Math.max(groupNames.errorUpdatedAt, versions.errorUpdatedAt)) };
}

/** "Content-SampleGroup" for "sample-group". */
function analyticsPageNameOf(contentGroupName: string): string {
  // Raises only the first letter of each part and keeps the rest as written:
  // "her2Low-campaign-landing-page" ends up as "Content-Her2LowCampaignLandingPage". An empty
  // part, as between two hyphens in a row, adds nothing.
  const words = contentGroupName.split('-').map((word) => word.charAt(0).toUpperCase() + word.slice(1));
  return `Content-${words.join('')}`;
}

const styles = StyleSheet.create({
  toast: { position: 'relative' },
  loading: { marginTop: 15 },
  divider: { marginBottom: 8 },
  buttons: { gap: 8 },
  viewButton: { marginTop: 15 },
  or: { textAlign: 'center' },
});
