// Builds the edition that FLAVOR names for a phone or its simulator, and starts it there.
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { install, root, run, whenChanged } from '../setUp.mjs';

const [platform, ...more] = process.argv.slice(2);
install();
const config = run('expo', ['config', '--json'], {}, { stdio: 'pipe' });
// A native project is written only where there is none, so one of another edition has to go.
const remove = () => rmSync(join(root, platform), { recursive: true, force: true });
whenChanged(platform, ['assets/editions', 'scripts/phone', 'package-lock.json'], platform, remove, config);
run('expo', [`run:${platform}`, ...more]);
