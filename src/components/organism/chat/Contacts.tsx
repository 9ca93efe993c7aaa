import { FlatList, StyleSheet } from 'react-native';
import { directRoom } from '@/chat/search';
import { type SharedCard, shareCard } from '@/chat/shareCard';
import { Waiting } from '@/components/Layout/Waiting';
import { color, space, type } from '@/config/theme';
import { AppDatabase } from '@/database/AppDatabase';
import { useLiveQuery } from '@/database/useLiveQuery';
import { useHeldText } from '@/platform/dialog';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { BottomSheet, SheetScroll } from '../BottomSheet';
import { LoadFailure } from '../LoadFailure';
import { useReply } from '../loading/useReply';
import { PersonRow } from '../people/PersonRow';
import { SearchBox } from '../SearchBox';
import { Text } from '../Text';
import { useBusy } from '../useBusy';
import { postCard, productCard, type SharedPost, type SharedProduct } from './cards';
import { friendsOf } from './contactList';
import { DatabaseGate } from './DatabaseGate';
import { chatRooms } from './roomLook';
import { type ShareTarget, shareTargets } from './shareTargets';
import { tellRefusal } from './tellRefusal';
import { useRoomsRead } from './useRoomsRead';
import { WaitingForRooms } from './WaitingForRooms';

type Props = {
  post?: SharedPost;
  /** Shared in place of `post`, if both are given. */
  product?: SharedProduct;
  productsFrom?: string;
  /** Called when something was shared, or the user has closed the sheet. */
  hideModal: () => void;
};

/** The sheet that shares something from the app into a chat. It is closed while there is nothing to share. */
export function Contacts({ post, product, productsFrom, hideModal }: Props) {
  const t = useText('app');
  const card = product ? productCard(product, productsFrom) : post && postCard(post);
  return (
    <BottomSheet isVisible={card !== undefined} isTall onDismiss={hideModal} label={t('share')}>
      <DatabaseGate>{card && <Opened card={card} hideModal={hideModal} />}</DatabaseGate>
    </BottomSheet>
  );
}

type OpenedProps = { card: SharedCard; hideModal: () => void };

/** Shows the chats on this phone at once. Only a user without any waits for the server's. */
function Opened(props: OpenedProps) {
  const own = useAppSelector(({ userData }) => userData.user.username);
  const known = useLiveQuery('subscriptions', { ...chatRooms(own), columns: ['rid'], limit: 1 });
  const isRead = useRoomsRead();
  return isRead || known?.length ? <Targets {...props} /> : <WaitingForRooms />;
}

/** Read once: in a list that moves by itself, things would go to the wrong people. */
async function readTargets(own?: string) {
  const [rooms, contacts] = await Promise.all([
    AppDatabase.active.fetch('subscriptions', chatRooms(own)),
    AppDatabase.active.fetch('contacts', friendsOf(own)),
  ]);
  return { rooms, contacts };
}

function Targets({ card, hideModal }: OpenedProps) {
  const t = useText('kavela');
  const { busy, busyWith } = useBusy();
  const [sought, seek] = useHeldText('sought');
  const own = useAppSelector(({ userData }) => userData.user.username);
  const { data, hasFailed, reload } = useReply(() => readTargets(own));
  if (!data) return hasFailed ? <LoadFailure ground="light" onRetry={reload} /> : <Waiting />;

  const share = ({ id, isFriend }: ShareTarget) =>
    busy(async () => {
      try {
        await shareCard(isFriend ? await directRoom(id) : id, card);
        alert(t('success'), t('successMsg'), [{ text: 'OK', onPress: hideModal }], { cancelable: false });
      } catch (error) {
        tellRefusal(error);
      }
    }, id);

  return (
    <>
      <SearchBox start={sought} onTextChanged={seek} />
      <FlatList
        data={shareTargets(data, sought)}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <PersonRow
            person={{ username: item.id, data: { name: item.title, profileImage: item.image } }}
            button={{ title: t('send'), isBusy: busyWith.includes(item.id), onPress: () => share(item) }}
          />
        )}
        renderScrollComponent={props => <SheetScroll {...props} />}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={<Text style={styles.nobody}>{t('noContacts')}</Text>}
      />
    </>
  );
}

const styles = StyleSheet.create({
  nobody: { ...type.body, padding: space.xl, color: color.muted, textAlign: 'center' },
});
