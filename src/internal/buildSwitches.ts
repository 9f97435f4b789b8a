import { getQueryData } from '#/base/queries/queryClient';
import { buildSettings } from '#/platform/buildSettings';

/** Test builds: forms start filled, and social sign-ins can be made to look as if the provider withheld something. */
export const isInLocalOrAlphaBuild = buildSettings.RN_RELEASE_TYPE === 'alpha';
export const enablePreFilledFormValues = isInLocalOrAlphaBuild;
export const enableSocialAuthDebugTools = isInLocalOrAlphaBuild;

export function getIncludeEmailInfo(fallback: boolean): boolean {
  return getQueryData<boolean>(['socialAuthDebugIncludeEmail']) ?? fallback;
}

export function getIncludeFirstNameInfo(fallback: boolean): boolean {
  return getQueryData<boolean>(['socialAuthDebugIncludeFirstName']) ?? fallback;
}

export function getIncludeLastNameInfo(fallback: boolean): boolean {
  return getQueryData<boolean>(['socialAuthDebugIncludeLastName']) ?? fallback;
}
