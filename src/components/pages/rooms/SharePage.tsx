import { Contacts } from '@/components/organism/chat/Contacts';
import { type ScreenProps, usePage } from '@/navigation/go';

/** The sheet for sharing as a page of its own. It shares what is in the page's parameters. */
export const SharePage = ({ route }: ScreenProps<'Contacts'>) => {
  const page = usePage();
  return <Contacts {...route.params} hideModal={() => page.close()} />;
};
