import { setQueryData } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { useQuery } from '#/base/queries/useQuery';

/** What test builds take over from a social account; the sign-in reads it with the functions of `buildSwitches`. */
export function useSocialAuthDebug() {
  const [includeEmail, setIncludeEmailInfo] = useSwitch(['socialAuthDebugIncludeEmail']);
  const [includeFirstName, setIncludeFirstNameInfo] = useSwitch(['socialAuthDebugIncludeFirstName']);
  const [includeLastName, setIncludeLastNameInfo] = useSwitch(['socialAuthDebugIncludeLastName']);
  return {
    includeEmail,
    setIncludeEmailInfo,
    includeFirstName,
    setIncludeFirstNameInfo,
    includeLastName,
    setIncludeLastNameInfo,
  };
}

/** A switch is on again whenever the cache asks anew, so that no tester forgets one that is off. */
function useSwitch(queryKey: AppQueryKeys) {
  const { data: isOn = true } = useQuery(queryKey, () => true, { initialData: true });
  return [isOn, (next: boolean) => void setQueryData<boolean>(queryKey, next)] as const;
}
