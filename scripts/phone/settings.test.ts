/*
 * Tests `phoneSettings` for one edition, as a real build and as a sandbox build. The real build is
 * first tried with nothing set; `answer` then turns the names in its error into values for a
 * second try. So a setting newly read through `told` is covered without a change here, unless its
 * value must be JSON.
 */
import { pageSettings } from '../../sandbox/pageSettings.ts';
import { editions } from '../../src/config/editions.ts';
import { phoneSettings } from './settings.ts';

const texts = (value: unknown): string[] =>
  typeof value === 'object' && value !== null ? Object.values(value).flatMap(texts) : [String(value)];

/** Values for the missing settings that an error names: an address where one is needed. */
function answer(problem: string): Record<string, string> {
  const names = problem.replace(/.* needs /, '').split(', ');
  const links = names.flatMap(name => (/ in LINKS$/.exec(name) ? [name.replace(' in LINKS', '')] : []));
  const own = names.filter(name => !name.endsWith(' in LINKS'));
  // IOS_STORE_IDS comes after the spread to replace the address made for it, which `JSON.parse`
  // would refuse.
  return {
    ...Object.fromEntries(own.map(name => [name, `https://${name}.example`])),
    IOS_STORE_IDS: '{"novaren":"1"}',
    LINKS: JSON.stringify(Object.fromEntries(links.map(name => [name, `https://${name}.example`]))),
  };
}

function problemOf(env: Record<string, string>): string {
  try {
    phoneSettings(editions.novaren, env);
    return '';
  } catch (error) {
    return String(error);
  }
}

test('a build for the real services names what it was not told, and takes nothing from the sandbox', () => {
  const real = { IS_PRODUCTION_SERVER: 'true' };
  const problem = problemOf(real);
  expect(problem).toMatch(/CHAT_HOST.*CONTACT_PASSPHRASE.*terms in LINKS/);
  const told = { ...real, ...answer(problem) };
  // `notices` stays out of the comparison, because a real build starts from the sandbox's notices
  // too.
  const { FLAVOR, IS_PRODUCTION_SERVER, notices, ...sandbox } = pageSettings(editions.novaren, 'http://127.0.0.1:8080');
  // Short texts such as "true" could match by chance.
  const secrets = new Set(texts(sandbox).filter(text => text.length > 5));
  expect(texts(phoneSettings(editions.novaren, told)).filter(text => secrets.has(text))).toEqual([]);
  expect(problemOf({ ...told, WALLET_HOST: 'http://wallet.example' })).toMatch(/https/);
});

test('any other build leads to the sandbox that it is told', () => {
  const { hosts, contactPassphrase } = phoneSettings(editions.novaren, {
    SERVICES: 'http://192.168.1.2:8080',
    CHAT_HOST: '',
  });
  // STAGING_CHAT_HOST isn't set, so this is the sandbox's production chat address.
  expect(hosts.staging.chat).toBe('http://192.168.1.2:8080/service/chat');
  expect(contactPassphrase).not.toBe('');
});
