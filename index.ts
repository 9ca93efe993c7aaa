import { registerRootComponent } from 'expo';
import { AppRoot } from './src/AppRoot';
import { publishDevice } from './src/platform/device';

publishDevice();
registerRootComponent(AppRoot);
