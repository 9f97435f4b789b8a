import { useQuery } from '#/base/queries/useQuery';
import { files } from '#/platform/files';

/** The document at a web address as a data URI; none when there is no address. */
export function useFetchPDF(pdfUri?: string) {
  return useQuery(['pdfData', pdfUri], async () => {
    if (!pdfUri) return { uri: undefined };
    return { uri: `data:application/pdf;base64,${await files.fetchAsBase64(pdfUri)}` };
  });
}
