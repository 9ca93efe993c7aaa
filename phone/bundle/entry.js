// The app's entry for phones, with a way to open a page that lies deep in it.
import '../../index';
import { openPage } from '../../src/navigation/go';

globalThis.openPage = openPage;
