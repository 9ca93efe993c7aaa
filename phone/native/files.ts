/*
 * Gives the app's file package a real folder on this computer's disk and real downloads over HTTP.
 * The methods that take a callback answer through it, and the async ones by a promise that rejects
 * on failure. A download is kept in tasks from its start until its single final answer, which is
 * how cancelRequest finds it. Progress goes out separately, as events of the phone.
 */
import { createHash } from 'node:crypto';
import {
  appendFileSync,
  copyFileSync,
  createWriteStream,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { type ClientRequest, request as httpRequest } from 'node:http';
import { basename, dirname } from 'node:path';
import { list, record, text } from '../../src/api/read.ts';
import type { Phone } from './phone.ts';

/**
 * The first argument is an error or null, except in exists, which passes its answer there.
 */
type Done = (...answer: unknown[]) => void;

/** The package accepts plain paths and those behind "file://". It decodes nothing in them. */
const plain = (path: string) => path.replace(/^file:\/\//, '');

/**
 * The code is a property beside the message, so callers can tell ENOENT from EEXIST without
 * reading the text.
 */
const failure = (code: string, message: string) => Object.assign(new Error(message), { code });

/** Files and downloads, with the behaviour of ReactNativeBlobUtilFS and ReactNativeBlobUtilReq. */
export function files(phone: Phone) {
  const { os, disk, emit, note } = phone;
  const isIOS = os === 'ios';
  const tasks = new Map<string, ClientRequest>();
  // Creates the folder as well, so each path that getConstants hands out exists by the time the
  // app sees it.
  const folder = (name: string) => {
    mkdirSync(`${disk}/${name}`, { recursive: true });
    return `${disk}/${name}`;
  };
  const need = (path: string) => {
    if (!existsSync(plain(path))) throw failure('ENOENT', `No such file '${path}'`);
    return plain(path);
  };
  /** Moves or copies a file. An iPhone refuses if the target exists. */
  const bring = (work: (from: string, to: string) => void) => (from: string, to: string, done: Done) => {
    // The timer lets the call return before done runs, and the checks see the disk as it is then.
    // On Android an existing target is overwritten.
    setTimeout(() => {
      if (!existsSync(plain(from))) return done(`Source file at path \`${from}\` does not exist`);
      if (!existsSync(dirname(plain(to)))) return done("the destination directory doesn't exist");
      if (isIOS && existsSync(plain(to))) return done('an item with the same name already exists');
      work(plain(from), plain(to));
      done(null, true);
    });
  };

  function fetchBlob(
    options: unknown,
    taskId: string,
    method: string,
    url: string,
    headers: object,
    _body: unknown,
    done: Done,
  ) {
    const path = text(record(options).path);
    // The phone's line is the request's signal: losing it aborts the download, which then ends
    // through the error listener.
    const request = httpRequest(url, { method, headers: { ...headers }, signal: phone.line });
    tasks.set(taskId, request);
    // tasks.delete is true only the first time, so done runs once even if a broken download raises
    // errors on both the request and its answer.
    const end: Done = (...answer) => {
      if (tasks.delete(taskId)) done(...answer);
    };
    request.on('error', ({ message }) => end(message, null, null));
    // Any status counts as an answer: the body of a 404 is written to the path too, and the app
    // has to look at the status in info.
    request.on('response', answer => {
      const headers = Object.fromEntries(Object.entries(answer.headers).map(([name, value]) => [name, String(value)]));
      const info = { taskId, state: '2', status: answer.statusCode, headers, redirects: [url], respType: '' };
      emit('ReactNativeBlobUtilState', { ...info });
      mkdirSync(dirname(path), { recursive: true });
      const file = createWriteStream(path);
      let written = 0;
      answer.on('data', (piece: Buffer) => {
        written += piece.length;
        file.write(piece);
        // Without a content-length header the total is -1, meaning unknown.
        const total = Number(answer.headers['content-length'] ?? -1);
        emit('ReactNativeBlobUtilProgress', { taskId, written, total, chunk: '' });
      });
      // Answers only when the file has taken all its data, so the app can read it whole straight
      // away.
      answer.on('end', () => file.end(() => end(null, 'path', path, info)));
      answer.on('error', () => file.end(() => end('Download interrupted.', info)));
    });
    request.end();
  }

  return {
    getConstants: () => ({
      CacheDir: folder('cache'),
      DocumentDir: folder('files'),
      LibraryDir: isIOS ? folder('Library') : '',
      MainBundleDir: isIOS ? folder('Kavela.app') : disk,
      SDCardDir: isIOS ? '' : folder('external'),
      LegacyDownloadDir: isIOS ? '' : folder('Download'),
    }),
    fetchBlob,
    // If no answer has come yet, destroying the request raises its error event, and the done given
    // to fetchBlob gets "canceled". This method's own done succeeds even for an unknown or
    // finished task.
    cancelRequest(taskId: string, done: Done) {
      tasks.get(taskId)?.destroy(new Error('canceled'));
      done(null, taskId);
    },
    exists(path: string, done: Done) {
      const isThere = existsSync(plain(path));
      setTimeout(() => done(isThere, isThere && statSync(plain(path)).isDirectory()));
    },
    stat(path: string, done: Done) {
      setTimeout(() => {
        if (!existsSync(plain(path))) return done(`failed to stat path \`${path}\` because it does not exist`, null);
        // The size is passed as text: 2048 bytes become "2048".
        const size = String(statSync(plain(path)).size);
        done(null, { filename: basename(path), path: plain(path), type: 'file', size, lastModified: '0' });
      });
    },
    mv: bring(renameSync),
    cp: bring(copyFileSync),
    unlink(path: string, done: Done) {
      setTimeout(() => {
        if (!existsSync(plain(path))) return done(`Failed to delete '${path}'`, false);
        // Deletes a folder together with its content.
        rmSync(plain(path), { recursive: true });
        done(null, true);
      });
    },
    // Makes missing parent folders too, but rejects if the folder itself is there, so callers must
    // check first or accept EEXIST.
    async mkdir(path: string) {
      if (existsSync(plain(path))) throw failure('EEXIST', `Folder '${path}' already exists`);
      mkdirSync(plain(path), { recursive: true });
      return true;
    },
    ls: async (path: string) => readdirSync(need(path)),
    hash: async (path: string, kind: string) =>
      createHash(kind)
        .update(readFileSync(need(path)))
        .digest('hex'),
    readFile: async (path: string, encoding: string) =>
      readFileSync(need(path), encoding === 'base64' ? 'base64' : 'utf8'),
    // With the encoding "uri", data is the path of a file whose content is copied. The result
    // counts bytes and not characters: "é" written as utf8 gives 2.
    async writeFile(path: string, encoding: string, data: string, _transform: boolean, isAdded: boolean) {
      const bytes =
        encoding === 'uri' ? readFileSync(need(data)) : Buffer.from(data, encoding === 'base64' ? 'base64' : 'utf8');
      mkdirSync(dirname(plain(path)), { recursive: true });
      (isAdded ? appendFileSync : writeFileSync)(plain(path), bytes);
      return bytes.length;
    },
    async actionViewIntent(path: string, type: string) {
      // need() runs before note(), so a missing file rejects and leaves nothing in the log.
      note(`opened ${basename(need(path))} as ${type}`);
      return true;
    },
    /** As in the package, a question mark ends the name. */
    presentPreview: async (address: string) => note(`opened ${basename(need(address.replace(/\?.*/, '')))}`),
    async copyToMediaStore(file: unknown, kind: string, path: string) {
      note(`saved ${text(record(file).name)} among the phone's ${kind}s`);
      return `content://media/${basename(need(path))}`;
    },
    removeSession: (paths: unknown) => {
      // With force, files that are already gone are skipped without an error.
      for (const path of list(paths)) rmSync(plain(text(path)), { force: true });
    },
  };
}
