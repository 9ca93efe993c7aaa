import { useEdition } from '@/config/edition';
import { usePage } from '@/navigation/go';
import { toast } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { IconButton } from '../IconButton';
import { isUnread } from './balance';
import { words } from './words';

/** Asks for the balance again. If it can't be read, the old one stays, so the user is told. */
export function RefreshBalance({ refresh }: { refresh: () => Promise<unknown> }) {
  const t = useText('app');
  const w = useWords(words);
  const page = usePage();
  const { themeColor } = useEdition();
  const press = async () => {
    await refresh();
    if (isUnread() && page.isInFront()) toast(w('unread'), 'long');
  };
  return (
    <IconButton icon="refresh" label={t('refreshBalance')} size={20} color={themeColor} onPress={() => void press()} />
  );
}
