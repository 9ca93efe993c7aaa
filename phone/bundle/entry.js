// The app as phones get it, and the way to open a page that lies deep in it.
import '../../index';
import { openPage } from '../../src/navigation/go';

globalThis.openPage = openPage;
