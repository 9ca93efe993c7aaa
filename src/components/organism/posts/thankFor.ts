import { messageOf } from '@/api/outcome.ts';
import { toast } from '@/platform/notices';
import { wordOf } from '@/translations/words';
import { words } from './words';

/** Thanks the user for a report, in the service's words where it has some. */
export const thankFor = (reply: unknown) => void toast(messageOf(reply) || wordOf(words, 'thanks'), 'long');
