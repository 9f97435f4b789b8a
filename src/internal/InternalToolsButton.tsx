import { StyleSheet } from 'react-native';

import type { HttpResponse } from '#/base/api/http';
import { useSyncMutation } from '#/base/queries/useSyncMutation';
import { useAppLoading } from '#/design/feedback/appLoading';
import { COLORS } from '#/design/tokens/colors';

import { ButtonWithDescription } from './ButtonWithDescription';
import { PlainText } from './PlainText';

interface Props<Body> {
  buttonText: string;
  description?: string;
  /** The call, with all that has to be over before the loading overlay goes. */
  onMutate: () => Promise<Pick<HttpResponse<Body>, 'data'>>;
  /** What a success says; nothing, if it gives an empty text. */
  onSuccessMessage?: (body: Body) => string;
  /** Brings up to date what the call has changed. */
  refetch?: () => Promise<unknown>;
}

/** Makes one call of the backend and says under the button how it went. */
export function InternalToolsButton<Body>({ buttonText, description, onMutate, onSuccessMessage, refetch }: Props<Body>) {
  const { setAppLoading } = useAppLoading();
  const call = useSyncMutation(async () => {
    setAppLoading(true);
    try {
      const { data } = await onMutate();
      void refetch?.();
      return onSuccessMessage ? onSuccessMessage(data) : 'Success!';
    } finally {
      setAppLoading(false);
    }
  });
  return (
    <ButtonWithDescription buttonText={buttonText} description={description} onPress={() => call.mutate()}>
      {call.error ? <PlainText style={[styles.result, styles.failure]}>{call.error.message || 'Error!'}</PlainText> : null}
      {call.data ? <PlainText style={[styles.result, styles.success]}>{call.data}</PlainText> : null}
    </ButtonWithDescription>
  );
}

const styles = StyleSheet.create({
  result: { marginTop: 10 },
  failure: { color: COLORS.DARK_RED },
  success: { color: 'green' },
});
