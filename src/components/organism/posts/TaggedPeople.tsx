/*
 * Lists the people tagged in a post in a bottom sheet, each with a button to follow or unfollow.
 * The sheet is open as long as `post` is set, and both taps are passed on to `actions`.
 */
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { BottomSheet } from '../BottomSheet';
import { PersonRow } from '../people/PersonRow';
import type { PostKind } from './kinds';
import type { FeedPost } from './post';
import type { CardActions } from './usePostActions';
import { words } from './words';

type Props = {
  /** `undefined` closes the sheet. */
  post: FeedPost | undefined;
  kind: PostKind;
  me: string;
  actions: CardActions;
  onDismiss: () => void;
};

/** The people who are tagged in a picture. */
export function TaggedPeople({ post, kind, me, actions, onDismiss }: Props) {
  const t = useText('kavelaFeed');
  const w = useWords(words);
  return (
    <BottomSheet isVisible={post !== undefined} onDismiss={onDismiss} label={w('tagged')}>
      {post?.taggedUser.map(person => {
        const { username, isFollowing } = person;
        // The user's own row gets neither a button nor a way to the profile.
        if (username === me) return <PersonRow key={username} person={person} />;
        // The button offers the opposite of the present state. Its title comes from `kind`, if
        // that has one, else from the general texts.
        const offer = isFollowing ? 'unFollow' : 'follow';
        return (
          <PersonRow
            key={username}
            person={person}
            onPress={() => {
              // Closes the sheet before the visit; following leaves it open.
              onDismiss();
              actions.visit(person);
            }}
            button={{
              title: kind.following?.[offer] ?? t(offer),
              isQuiet: isFollowing,
              onPress: () => actions.follow(person),
            }}
          />
        );
      })}
    </BottomSheet>
  );
}
