import { useFormikContext } from 'formik';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { inTurn } from '#/base/api/inTurn';
import { getQueryData } from '#/base/queries/queryClient';
import type { UserProfileData } from '#/user/userProfile';
import { useUserProfile } from '#/user/useUserProfile';

import { formValuesOf, PROFILE_FIELDS, valueToSave, type ProfileField, type ProfileForm } from './profileForm';
import { useUpdateProfileMutation } from './useUpdateProfileMutation';

interface RunningSave {
  value: string;
  /** Whether it was stored. */
  outcome: Promise<boolean>;
}

/**
 * Saves the fields of the surrounding form one by one, and knows what hasn't been stored. The other fields follow the profile,
 * which may be changed on another phone.
 */
export function useUpdateProfileFormikSave() {
  const form = useFormikContext<ProfileForm>();
  const profile = useUserProfile();
  const { mutateAsync: update } = useUpdateProfileMutation();
  const running = useRef<Partial<Record<ProfileField, RunningSave>>>({});
  /** What people have typed, or emptied, since the field was last stored. */
  const [typed, setTyped] = useState<Partial<ProfileForm>>({});

  const followProfile = useEffectEvent(() => {
    const values = { ...formValuesOf(profile), ...typed };
    if (PROFILE_FIELDS.some((field) => form.values[field] !== values[field])) void form.setValues(values);
  });
  useEffect(() => followProfile(), [profile, typed]);

  /** Who has gone on typing meanwhile has something new to store. */
  function forgetTyped(field: ProfileField, stored: string) {
    setTyped((current) => {
      const { [field]: latest, ...others } = current;
      return latest === stored ? others : current;
    });
  }

  /** Resolves with whether the value was stored. The same value is sent once, and of two the later one last. */
  async function save(field: ProfileField, value: string): Promise<boolean> {
    const earlier = running.current[field];
    if (earlier?.value === value) return earlier.outcome;

    const outcome = inTurn([`profile form ${field}`], () => update({ field, value, form })).then(
      () => true,
      () => false,
    );
    const own: RunningSave = { value, outcome };
    running.current[field] = own;
    const isStored = await own.outcome;
    if (running.current[field] === own) {
      delete running.current[field];
      if (isStored) forgetTyped(field, value);
    }
    return isStored;
  }

  async function saveIfChanged(field: ProfileField): Promise<boolean> {
    const value = typed[field];
    if (value === undefined) return true;
    if (running.current[field] || valueToSave(field, value) !== storedValue(field)) return save(field, value);
    forgetTyped(field, value);
    return true;
  }

  return {
    save,
    saveIfChanged,
    keepTyped: (field: ProfileField, text: string) => setTyped((others) => ({ ...others, [field]: text })),
    hasUnsavedChanges: Object.keys(typed).length > 0,
  };
}

/** From the profile as it is now: what was drawn last may still show a value that has just failed. */
const storedValue = (field: ProfileField) =>
  formValuesOf(getQueryData<UserProfileData | null>(['userProfile']) ?? {})[field];
