// Makes the script of the hidden page that signs, from its module and all modules that this one needs.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { transformSync } from '@babel/core';
import { inProject, keep } from './project.mjs';

const find = (name, from) =>
  name.startsWith('.') && !/\.js$/.test(name) ? join(dirname(from), `${name}.ts`) : createRequire(from).resolve(name);

/** A script with all modules that an entry needs, each as a function. */
function bundle(entry) {
  const modules = new Map();
  const add = path => {
    const known = modules.get(path);
    if (known) return known.id;
    const module = { id: modules.size };
    modules.set(path, module);
    const { code } = transformSync(readFileSync(path, 'utf8'), {
      filename: path,
      configFile: false,
      babelrc: false,
      compact: true,
      comments: false,
      presets: ['@babel/preset-typescript'],
      plugins: ['@babel/plugin-transform-modules-commonjs'],
    });
    module.code = code.replace(/\brequire\("([^"]+)"\)/g, (_call, name) => `require(${add(find(name, path))})`);
    return module.id;
  };
  add(entry);
  const parts = [...modules.values()].map(({ code }) => `function(require,exports){${code}\n}`);
  return `(function(parts){var made={};function require(id){if(!made[id]){made[id]={};parts[id](require,made[id])}return made[id]}require(0)})([${parts.join(',')}])`;
}

export function makeSigningPage() {
  const script = bundle(inProject('src/tracing/signingPage.ts'));
  if (/<\/script|<!--/i.test(script)) throw new Error('The script would end before its time');
  keep('pages/signing.json', JSON.stringify({ script }));
}
