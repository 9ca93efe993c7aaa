import { mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';

/** The app's own files, stored on the disk so that they outlast a killed process. */

const folder = `${process.env.DATABASES}/files`;
mkdirSync(folder, { recursive: true });

const placeOf = (path: string) => `${folder}/${encodeURIComponent(path)}`;
const keys = async () =>
  readdirSync(folder)
    .filter(name => !name.endsWith('.new'))
    .map(decodeURIComponent);

export const privateDisk = {
  keys,
  async get(path: string) {
    return (await keys()).includes(path) ? new Blob([readFileSync(placeOf(path))]) : undefined;
  },
  async set(path: string, content: Blob) {
    writeFileSync(`${placeOf(path)}.new`, await content.bytes());
    renameSync(`${placeOf(path)}.new`, placeOf(path));
  },
  remove: async (path: string) => rmSync(placeOf(path), { force: true }),
};
