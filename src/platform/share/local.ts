import { showAlert } from '../alerts';
import { copyText } from '../clipboard';
import { readLocalFile } from '../files/local';
import type { OpenShareSheet, ShareAnswer } from './types';

/** Offers to copy a text and downloads a file: not every browser can hand things to other apps. */
export const openLocalShareSheet: OpenShareSheet = async (content) =>
  'url' in content ? download(content) : offerCopy(content);

function offerCopy({ message, title = 'Share' }: { message: string; title?: string }): Promise<ShareAnswer> {
  return new Promise((resolve, reject) =>
    showAlert({
      title,
      message,
      buttons: [
        { text: 'Cancel', style: 'cancel', onPress: () => reject(new Error('User did not share')) },
        {
          text: 'Copy',
          onPress: () => copyText(message).then(() => resolve({ success: true, message: 'copy' }), reject),
        },
      ],
    }),
  );
}

function download({ type, url }: { type: string; url: string }): ShareAnswer {
  const path = url.replace('file://', '');
  const content = readLocalFile(path);
  if (!content) throw new Error(`There is no file ${path}`);
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([content], { type }));
  link.download = path.slice(path.lastIndexOf('/') + 1);
  link.click();
  URL.revokeObjectURL(link.href);
  return { success: true, message: 'download' };
}
