import { textOf } from '@/translations/useText';
import { confirm } from '../confirm';

/** Asks before the wallet pays. Only "YES" goes on. */
export const isSure = (text: string) =>
  confirm({ title: textOf('MarketPlaceHome', 'areYouSure'), text, yes: 'YES', no: 'NO' });
