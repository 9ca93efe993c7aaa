import { randomUUID } from 'node:crypto';
import { mkdirSync, writeFileSync } from 'node:fs';
import sharp from 'sharp';
import type { ExpoCore } from './expoCore.ts';
import type { Phone } from './phone.ts';

/** No picture is drawn: a plain one of this size stands for each. */
const size = { width: 640, height: 480 };
const plain = await sharp({ create: { ...size, channels: 3, background: '#5a8fa0' } })
  .jpeg()
  .toBuffer();

/** What drawing a picture anew hands out. */
export const photo = plain.toString('base64');

/** Photos that the phone holds, the newest first, by name. */
export type Held = { photos: string[]; document?: { name: string; mimeType?: string } };

/** Pictures that are made smaller, cut or turned. */
export function manipulator({ disk }: Phone, { SharedObject }: ExpoCore) {
  const folder = `${disk}/cache/ImageManipulator`;
  class Image extends SharedObject {
    width = size.width;
    height = size.height;
    async saveAsync({ base64 = false } = {}) {
      const path = `${folder}/${randomUUID()}.jpg`;
      mkdirSync(folder, { recursive: true });
      writeFileSync(path, plain);
      return { uri: `file://${path}`, ...size, ...(base64 && { base64: photo }) };
    }
  }
  class Context extends SharedObject {
    resize = () => this;
    crop = () => this;
    rotate = () => this;
    flip = () => this;
    renderAsync = async () => new Image();
  }
  return {
    Context,
    Image,
    manipulate(source: unknown) {
      if (typeof source !== 'string') throw new TypeError('Only the address of a picture can be opened');
      return new Context();
    },
  };
}

/** The phone's own photos. */
export function photoLibrary({ os }: Phone, { SharedObject }: ExpoCore, held: Held) {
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
        id: os === 'android' ? `content://media/external/images/media/${place + 1}` : `ph://${place + 1}/L0/001`,
        filename,
        mediaType: 'image',
        ...size,
        duration: null,
      }));
  }
  return { Query, Asset: class extends SharedObject {}, Album: class extends SharedObject {} };
}

/** The document that the user picks; none, and they go back. */
export const documentPicker = ({ disk }: Phone, held: Held) => ({
  async getDocumentAsync() {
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
