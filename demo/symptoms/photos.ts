import { randomUUID } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { record } from '../input';
import { notFound, Refusal } from '../refusal';
import { drawingPrefix, type Photo } from './symptomsData';

interface StoredPhoto {
  type: string;
  bytes: Buffer;
}

const smallWidth = 110;

/** The photos of the log: uploaded ones are kept until the backend stops, those of the samples are drawn. */
export class Photos {
  private readonly uploaded = new Map<string, StoredPhoto>();
  private readonly drawn = new Map<string, Buffer>();

  keep(photo: StoredPhoto): string {
    const key = randomUUID();
    this.uploaded.set(key, photo);
    return key;
  }

  find(key: string): StoredPhoto {
    const photo = this.uploaded.get(key);
    if (!photo) throw notFound('photo');
    return photo;
  }

  /** Where anyone who knows the key can see it in full. */
  addressOf(key: string, origin: string): string {
    return key.startsWith(drawingPrefix)
      ? `${origin}/media/${key.slice(drawingPrefix.length)}`
      : `${origin}/api/symptom-occurrences/photos/${encodeURIComponent(key)}`;
  }

  /** As lists show it. */
  async listed(photo: Photo, origin: string): Promise<string | { base64String: string; imageKey: string }> {
    if (photo.isPlainAddress) return this.addressOf(photo.imageKey, origin);
    const { imageKey } = photo;
    return { imageKey, base64String: photo.base64String ?? (await this.draw(imageKey, smallWidth)).toString('base64') };
  }

  async bytesOf({ imageKey }: Photo): Promise<Buffer> {
    return imageKey.startsWith(drawingPrefix) ? this.draw(imageKey, 640) : this.find(imageKey).bytes;
  }

  private async draw(key: string, width: number): Promise<Buffer> {
    const file = join(__dirname, '..', 'media', `${key.slice(drawingPrefix.length)}.svg`);
    if (!/^[\w-]+$/.test(key) || !existsSync(file)) throw notFound('photo');
    const name = `${key} ${width}`;
    const { Resvg } = await import('@resvg/resvg-js');
    const drawing =
      this.drawn.get(name) ?? new Resvg(readFileSync(file), { fitTo: { mode: 'width', value: width } }).render().asPng();
    this.drawn.set(name, drawing);
    return drawing;
  }
}

interface UploadedFile extends StoredPhoto {
  name: string;
}

/** The files that a form carries under one field. */
export async function filesOf(body: unknown, field: string): Promise<UploadedFile[]> {
  const files = [record(body) ? body[field] : undefined].flat().filter((entry) => entry instanceof File);
  if (files.length === 0) throw new Refusal(400, `A form with files under "${field}" is expected.`);
  return Promise.all(
    files.map(async (file) => ({ name: file.name, type: file.type, bytes: Buffer.from(await file.arrayBuffer()) })),
  );
}
