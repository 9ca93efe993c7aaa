import { SIZE } from './size';

const event = (video: HTMLVideoElement, name: string) =>
  new Promise((resolve, reject) => {
    video.addEventListener(name, resolve, { once: true });
    video.addEventListener('error', reject, { once: true });
  });

async function make(film: string): Promise<string> {
  const video = document.createElement('video');
  video.muted = true;
  video.preload = 'auto';
  video.crossOrigin = 'anonymous';
  video.src = film;
  try {
    await event(video, 'loadeddata');
    const canvas = document.createElement('canvas');
    canvas.width = SIZE;
    canvas.height = (SIZE * video.videoHeight) / video.videoWidth;
    canvas.getContext('2d')?.drawImage(video, 0, 0, canvas.width, canvas.height);
    return canvas.toDataURL('image/jpeg', 0.8);
  } finally {
    // Without this the browser goes on loading the film.
    video.removeAttribute('src');
    video.load();
  }
}

const stills = new Map<string, Promise<string>>();

/** A picture of a film's beginning, which is made once and kept as long as the page is open. */
export function filmStill(film: string): Promise<string> {
  const known = stills.get(film) ?? make(film);
  stills.set(film, known);
  known.catch(() => stills.delete(film));
  return known;
}

export const forgetStills = async (): Promise<void> => stills.clear();
