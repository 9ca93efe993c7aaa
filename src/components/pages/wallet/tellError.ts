import { tell } from '@/components/organism/wallet/tell';
import { textOf } from '@/translations/useText';

/** Without a text of its own, something simply went wrong. */
export const tellError = (text = textOf('viewContact', 'errorMsg')) => tell(textOf('viewContact', 'error'), text);
