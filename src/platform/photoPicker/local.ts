import type { PhotoPicker, PickingOutcome } from './types';

/** The browser's own file field. Asked for a photo of the camera, phones open theirs. */
export const localPhotoPicker: PhotoPicker = {
  takePhoto: () => pickFile({ capture: 'environment' }),
  choosePhoto: () => pickFile({}),
};

function pickFile(attributes: Record<string, string>): Promise<PickingOutcome> {
  const field = document.createElement('input');
  Object.entries({ type: 'file', accept: 'image/*', ...attributes }).forEach(([name, value]) => field.setAttribute(name, value));
  return new Promise((resolve, reject) => {
    field.onchange = () => {
      const file = field.files?.[0];
      if (file) readFile(file).then(resolve, reject);
      else resolve('cancelled');
    };
    field.oncancel = () => resolve('cancelled');
    field.click();
  });
}

async function readFile(file: File): Promise<PickingOutcome> {
  const address = await new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
  return { photo: { data: address.slice(address.indexOf(',') + 1), mime: file.type } };
}
