import { useFormikContext } from 'formik';
import { useRef, useState } from 'react';

import { getQueryData, refetchQueries } from '#/base/queries/queryClient';
import type { UserProfileData } from '#/user/userProfile';
import { useUserProfile } from '#/user/useUserProfile';

import { formValuesOf, PROFILE_FIELDS, valueToSave, type ProfileField, type ProfileForm } from './profileForm';
import { useUpdateProfileMutation } from './useUpdateProfileMutation';

interface RunningSave {
  value: string;
  /** Whether it was stored. */
  outcome: Promise<boolean>;
}

/** Saves the fields of the surrounding form one by one, and knows what hasn't been saved. */
export function useUpdateProfileFormikSave() {
  const form = useFormikContext<ProfileForm>();
  const profile = useUserProfile();
  const { mutateAsync: update } = useUpdateProfileMutation();
  const running = useRef<Partial<Record<ProfileField, RunningSave>>>({});
  /** What follows a discard at once still sees the old values. */
  const isDiscarded = useRef(false);
  const [failedFields, setFailedFields] = useState<readonly ProfileField[]>([]);

  const isChanged = (field: ProfileField, from: Partial<UserProfileData>) =>
    valueToSave(field, form.values[field]) !== formValuesOf(from)[field];

  /** Resolves with whether the value was stored. The same value is sent once, and of two the later one last. */
  function save(field: ProfileField, value = form.values[field]): Promise<boolean> {
    const earlier = running.current[field];
    if (earlier?.value === value) return earlier.outcome;

    async function saveInTurn() {
      await earlier?.outcome;
      return update({ field, value, form }).then(
        () => true,
        () => false,
      );
    }
    const own: RunningSave = { value, outcome: saveInTurn() };
    running.current[field] = own;
    void own.outcome.then((isStored) => {
      if (running.current[field] !== own) return;
      delete running.current[field];
      setFailedFields((fields) => [...fields.filter((other) => other !== field), ...(isStored ? [] : [field])]);
    });
    return own.outcome;
  }

  /** A value that is being typed hasn't failed yet. */
  function startTyping(field: ProfileField) {
    isDiscarded.current = false;
    setFailedFields((fields) => fields.filter((other) => other !== field));
  }

  function discard() {
    isDiscarded.current = true;
    form.resetForm({ values: formValuesOf(storedProfile()) });
    void refetchQueries(['userProfile']);
  }

  async function saveIfChanged(field: ProfileField): Promise<boolean> {
    const isDue = !isDiscarded.current && (isChanged(field, storedProfile()) || running.current[field]);
    return isDue ? save(field) : true;
  }

  return {
    save,
    saveIfChanged,
    startTyping,
    discard,
    hasUnsavedChanges: PROFILE_FIELDS.some((field) => isChanged(field, profile) && (form.errors[field] || failedFields.includes(field))),
  };
}

/** The profile as it is now: what was drawn last may still show a value that has just failed. */
const storedProfile = () => getQueryData<UserProfileData | null>(['userProfile']) ?? {};
