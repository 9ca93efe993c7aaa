import { textOf } from '@/translations/useText';
import { agreed } from '../agreed';

/** Asks before the wallet pays. Only "YES" goes on; a tap beside it decides nothing. */
export const isSure = (text: string) =>
  agreed({ title: textOf('MarketPlaceHome', 'areYouSure'), text, yes: 'YES', no: 'NO' });
