interface Size {
  width: number;
  height: number;
}

/** The largest size of the same proportions that fits into the box, and no larger than the photo is. */
export function fittedSize(photo: Size, box: Size): Size {
  const scale = Math.min(1, box.width / photo.width, box.height / photo.height);
  return { width: Math.max(1, Math.round(photo.width * scale)), height: Math.max(1, Math.round(photo.height * scale)) };
}
