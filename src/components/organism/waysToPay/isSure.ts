import { alert } from '@/platform/notices';
import { textOf } from '@/translations/useText';

/** Asks before the wallet pays. Only "YES" goes on; a tap beside it decides nothing. */
export const isSure = (text: string) =>
  new Promise<boolean>(decide =>
    alert(
      textOf('MarketPlaceHome', 'areYouSure'),
      text,
      [
        { text: 'NO', style: 'cancel', onPress: () => decide(false) },
        { text: 'YES', onPress: () => decide(true) },
      ],
      { cancelable: false },
    ),
  );
