/// <reference lib="dom.iterable" />
import italic from '@fontsource-variable/inter/files/inter-latin-wght-italic.woff2';
import upright from '@fontsource-variable/inter/files/inter-latin-wght-normal.woff2';
import { useEffect, useState } from 'react';

const MAX_WAIT = 3000;
const ALL_WEIGHTS = '100 900';

/**
 * The italic file is registered twice: as the italic style of Inter and as a family of its own,
 * for text that names `Inter-Italic`.
 */
const faces = [
  new FontFace('Inter', `url(${upright})`, { weight: ALL_WEIGHTS }),
  new FontFace('Inter', `url(${italic})`, { weight: ALL_WEIGHTS, style: 'italic' }),
  new FontFace('Inter-Italic', `url(${italic})`, { weight: ALL_WEIGHTS, style: 'italic' }),
];

const loadFaces = async () => {
  // Added to the document before loading, so that a face that comes after the time limit is still
  // used.
  faces.forEach((face) => document.fonts.add(face));
  await Promise.all(faces.map((face) => face.load()));
};

const giveUp = new Promise<void>((resolve) => setTimeout(resolve, MAX_WAIT));

let areFontsReady = false;

/** Fonts that take too long are given up: text then shows in the browser's own font until they come. */
const fontsReady = Promise.race([loadFaces().catch(() => {}), giveUp]).then(() => {
  areFontsReady = true;
});

export const useFontsReady = () => {
  // Components that mount after the fonts have settled start with true and skip the unready first
  // draw.
  const [isReady, setIsReady] = useState(areFontsReady);
  useEffect(() => {
    void fontsReady.then(() => setIsReady(true));
  }, []);
  return isReady;
};
