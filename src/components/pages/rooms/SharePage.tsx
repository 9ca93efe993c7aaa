import { Contacts } from '@/components/organism/chat/Contacts';
import { closePage, type ScreenProps } from '@/navigation/go';

/** Shares what the page was opened with. */
export const SharePage = (page: ScreenProps<'Contacts'>) => (
  <Contacts {...page.route.params} hideModal={() => closePage(page)} />
);
