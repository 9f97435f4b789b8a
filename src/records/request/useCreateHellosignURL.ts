import { apiClient } from '#/base/api/apiClient';

import { readPreparedSignature, signaturePageAddress } from '../signature/signaturePage';
import { useFormToSign } from '../signature/useFormToSign';
import type { SignatureFields } from './signatureFields';

/** Prepares the form for signing. `onSuccess` leads to it, with the address of the page where that is done. */
export function useCreateHellosignURL(onSuccess: (address: string) => unknown) {
  const { isPreparing, prepareAndOpen } = useFormToSign();

  async function create(fields: SignatureFields): Promise<string> {
    const { data: body } = await apiClient.post('/hello-sign/signature', fields);
    return signaturePageAddress(readPreparedSignature(body?.data));
  }
  return { isPending: isPreparing, mutate: (fields: SignatureFields) => void prepareAndOpen(() => create(fields), onSuccess) };
}
