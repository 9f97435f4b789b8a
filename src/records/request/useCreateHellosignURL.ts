import { trackError } from '#/analytics/errors';
import { apiClient } from '#/base/api/apiClient';
import { useSyncMutation } from '#/base/queries/useSyncMutation';

import { readPreparedSignature, signaturePageAddress } from '../signature/signaturePage';
import type { SignatureFields } from './signatureFields';

/** Prepares the form for signing and gives the address of the page where that is done. */
export function useCreateHellosignURL(onSuccess: (address: string) => void) {
  return useSyncMutation<string, SignatureFields>(
    async (fields) => {
      const { data: body } = await apiClient.post('/hello-sign/signature', fields);
      return signaturePageAddress(readPreparedSignature(body?.data));
    },
    { onSuccess, onError: (error) => trackError(error) },
  );
}
