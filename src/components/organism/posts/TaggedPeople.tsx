import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { BottomSheet } from '../BottomSheet';
import { Button } from '../Button';
import { Avatar } from '../chat/Avatar';
import { ListRow } from '../ListRow';
import type { FeedPost } from './post';
import type { CardActions } from './usePostActions';
import { words } from './words';

type Props = {
  /** Without one the sheet is closed. */
  post: FeedPost | undefined;
  me: string;
  actions: CardActions;
  onDismiss: () => void;
};

/** Who is in a picture. */
export function TaggedPeople({ post, me, actions, onDismiss }: Props) {
  const t = useText('kavelaFeed');
  const w = useWords(words);
  return (
    <BottomSheet isVisible={post !== undefined} onDismiss={onDismiss} label={w('tagged')}>
      {post?.taggedUser.map(person => {
        const { username, data, isFollowing } = person;
        const isMe = username === me;
        const visit = () => {
          onDismiss();
          actions.visit(person);
        };
        return (
          <ListRow
            key={username}
            title={data.name}
            left={<Avatar uri={data.profileImage} />}
            onPress={isMe ? undefined : visit}
            right={
              !isMe && (
                <Button
                  title={t(isFollowing ? 'unFollow' : 'follow')}
                  look={isFollowing ? 'quiet' : 'filled'}
                  onPress={() => actions.follow(post, username)}
                />
              )
            }
          />
        );
      })}
    </BottomSheet>
  );
}
