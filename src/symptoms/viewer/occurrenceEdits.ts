import { isSameMinute } from 'date-fns';

import { isPicked, isStored, type PhotoListItem } from '../photos/photo';

export interface OccurrenceFields {
  time: Date;
  /** 0 for none. */
  severity: number;
  note: string;
  photos: PhotoListItem[];
}

/** What the person has changed since the server last heard of it. */
export function findEdits(shown: OccurrenceFields, saved: OccurrenceFields) {
  const keys = shown.photos.filter(isStored).map(({ imageKey }) => imageKey);
  const newPhotos = shown.photos.filter(isPicked);
  const removedPhotos = saved.photos.filter(isStored).filter(({ imageKey }) => !keys.includes(imageKey));
  return {
    isTimeChanged: !isSameMinute(shown.time, saved.time),
    isSeverityChanged: shown.severity !== saved.severity,
    isNoteChanged: shown.note.trim() !== saved.note.trim(),
    newPhotos,
    removedPhotos,
    arePhotosChanged: newPhotos.length + removedPhotos.length > 0,
  };
}
