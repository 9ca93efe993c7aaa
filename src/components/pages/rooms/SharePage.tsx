import { Contacts } from '@/components/organism/chat/Contacts';
import { type ScreenProps, usePage } from '@/navigation/go';

/** Shares what the page was opened with. */
export const SharePage = ({ route }: ScreenProps<'Contacts'>) => {
  const page = usePage();
  return <Contacts {...route.params} hideModal={() => page.close()} />;
};
