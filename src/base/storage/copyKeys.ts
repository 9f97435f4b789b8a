/** Where the device's copies of a user's data lie. */
export const COPY_KEYS = {
  profile: 'last-fetched-profile-data',
  initialData: 'last-fetched-initial-data',
  appActions: 'last-fetched-app-actions-data',
};

/** When a copy was made. */
export const copiedAtKey = (copy: keyof typeof COPY_KEYS) => `${COPY_KEYS[copy]}-at`;
