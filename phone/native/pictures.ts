import { randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { granted, SharedObject } from './expoCore.ts';
import { kept } from './kept.ts';
import type { Phone } from './phone.ts';

/** The size of the plain picture that stands for every drawn one. */
const size = { width: 640, height: 480 };
const plain = await sharp({ create: { ...size, channels: 3, background: '#5a8fa0' } })
  .jpeg()
  .toBuffer();

/** The result of drawing a picture again. */
export const photo = plain.toString('base64');

/** Stores a photo in a folder, under a new name. */
function putPhoto(folder: string) {
  const path = `${folder}/${randomUUID()}.jpg`;
  mkdirSync(folder, { recursive: true });
  writeFileSync(path, plain);
  return `file://${path}`;
}

export type Held = {
  /** Photos, the newest first, by name. */
  photos: string[];
  document?: { name: string; mimeType?: string };
  /** Android closes the app to make room for its gallery, and keeps the picked photo for the next start. */
  isShortOfMemory?: boolean;
};

/** Each system's name for a photo of its library. Newer photos have higher numbers. */
const libraryNames = {
  android: (number: number) => `content://media/external/images/media/${number}`,
  ios: (number: number) => `ph://${number}/L0/001`,
};

/** Stores the plain photo, whatever was photographed. */
export function camera({ disk }: Phone) {
  const folder = `${disk}/cache/Camera`;
  return {
    getCameraPermissionsAsync: granted,
    requestCameraPermissionsAsync: granted,
    getMicrophonePermissionsAsync: granted,
    requestMicrophonePermissionsAsync: granted,
    ViewPrototypes: { ExpoCamera: { takePicture: async () => ({ uri: putPhoto(folder), ...size }) } },
  };
}

/** Pictures that are made smaller, cut or turned. */
export function manipulator({ os, disk }: Phone, held: Held) {
  const folder = `${disk}/cache/ImageManipulator`;
  const isThere = (source: string) =>
    source.startsWith('file:')
      ? existsSync(fileURLToPath(source))
      : held.photos.some((_, place) => source === libraryNames[os](place + 1));
  class Image extends SharedObject {
    width = size.width;
    height = size.height;
    async saveAsync({ base64 = false } = {}) {
      return { uri: putPhoto(folder), ...size, ...(base64 && { base64: photo }) };
    }
  }
  class Context extends SharedObject {
    source = '';
    resize = () => this;
    crop = () => this;
    rotate = () => this;
    flip = () => this;
    renderAsync = async () => {
      if (!isThere(this.source)) throw new Error(`Could not load the image: ${this.source}`);
      return new Image();
    };
  }
  return {
    Context,
    Image,
    manipulate(source: unknown) {
      if (typeof source !== 'string') throw new TypeError('Only the address of a picture can be opened');
      return Object.assign(new Context(), { source });
    },
  };
}

/** In milliseconds: the time until a picker has closed. */
const GOES = 400;

/** The phone's own photos. */
export function photoLibrary({ os, note }: Phone, held: Held) {
  class Query extends SharedObject {
    #from = 0;
    within = () => this;
    eq = () => this;
    orderBy = () => this;
    limit = () => this;
    offset = (from: number) => {
      this.#from = from;
      return this;
    };
    exeForMetadata = async () =>
      held.photos.slice(this.#from).map((filename, place) => ({
        id: libraryNames[os](held.photos.length - this.#from - place),
        filename,
        mediaType: 'image',
        ...size,
        duration: null,
      }));
  }
  class Asset extends SharedObject {
    static async create(address: string) {
      if (!existsSync(fileURLToPath(address))) throw new Error(`There is no file ${address}`);
      note(`saved ${basename(address)} among the photos`);
      return new Asset();
    }
  }
  return { Query, Asset, Album: class extends SharedObject {} };
}

/** The system's own gallery, where the user picks the newest photo. */
export function photoPicker({ os, disk }: Phone, held: Held) {
  const folder = `${disk}/cache/ImagePicker`;
  const pending = kept<object>(`${disk}/picked.json`);
  return {
    async launchImageLibraryAsync() {
      const [fileName] = held.photos;
      if (fileName === undefined) return { canceled: true, assets: null };
      const picked = { canceled: false, assets: [{ type: 'image', uri: putPhoto(folder), fileName, ...size }] };
      if (os === 'ios' || !held.isShortOfMemory) return picked;
      pending.set('picked', picked);
      process.exit();
    },
    async getPendingResultAsync() {
      const picked = pending.all.get('picked') ?? null;
      pending.drop(['picked']);
      return picked;
    },
  };
}

/** The document that the user picks; without one, they go back. */
export const documentPicker = ({ disk, showPicker }: Phone, held: Held) => ({
  async getDocumentAsync() {
    // The app gets its answer while the picker is still closing.
    showPicker(GOES);
    if (!held.document) return { canceled: true, assets: null };
    const { name, mimeType } = held.document;
    const folder = `${disk}/cache/DocumentPicker`;
    const path = `${folder}/${randomUUID()}${/\.\w+$/.exec(name)?.[0] ?? ''}`;
    const content = '%PDF-1.4\n1 0 obj\n<<>>\nendobj\ntrailer\n<<>>\n%%EOF';
    mkdirSync(folder, { recursive: true });
    writeFileSync(path, content);
    return {
      canceled: false,
      assets: [{ uri: `file://${encodeURI(path)}`, name, mimeType, size: content.length, lastModified: 0 }],
    };
  },
});
