// Builds the edition in FLAVOR for a phone or its simulator, and starts it there.
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { install, root, run, whenChanged } from '../setUp.mjs';

const [platform, ...more] = process.argv.slice(2);
install();
const config = run('expo', ['config', '--json'], {}, { stdio: 'pipe' });
// Removes the native project of another edition: a new one is written only where there is none.
const remove = () => rmSync(join(root, platform), { recursive: true, force: true });
whenChanged(platform, ['assets/editions', 'scripts/phone', 'package-lock.json'], platform, remove, config);
run('expo', [`run:${platform}`, ...more]);
