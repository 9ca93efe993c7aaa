import { change } from '@/api/call';
import { once } from '@/api/once/once';
import type { SetRow } from '@/api/once/row';
import { isSame } from '@/api/once/same';
import { wordOf } from '@/translations/words';
import { type PostAction, type PostActionName, postActions } from './actions';
import { readNewsPost } from './newsPost';
import { tellPages } from './postEvents';
import { postNow } from './postNow';
import { unsendPost } from './sharePost';
import { words } from './words';

/** A user's action on a post, as data that can be sent again. */
type Said = {
  name: PostActionName;
  postId: string;
  wanted: ReturnType<PostAction['wants']>;
  /** Only for a post that is to be deleted: finds copies of it that are still on their way. */
  origin?: string;
};

const actionOf = ({ name }: Said): PostAction => postActions[name];

const common = {
  what: said => wordOf(words, actionOf(said).called(said.wanted)),
  subject: ({ name, postId }) => `${name} ${postId}`,
  repeat: 'sets',
  send: said => change(actionOf(said).by, { body: said.wanted }),
  arrived(said) {
    tellPages(said.postId, actionOf(said).becomes(said.wanted));
    return said.origin && unsendPost(said.origin);
  },
} satisfies Partial<SetRow<Said, unknown>>;

const changePost = once<Said>({
  ...common,
  name: 'postAction',
  isOwn: true,
  async look(said: Said) {
    const { shownBy } = actionOf(said);
    if (!shownBy) throw new Error('Nobody shows it');
    return postNow(shownBy, said.postId);
  },
  says(now, said) {
    const becomes = actionOf(said).becomes(said.wanted);
    if (typeof becomes === 'string') return now === becomes;
    const post = readNewsPost(now);
    return post !== undefined && isSame(becomes(post), post);
  },
});

/** Hides or reports a post. No service shows whether that is done, so there is nothing to look up. */
const tellOfPost = once<Said>({ ...common, name: 'postTold' });

/** Carries out an action on a post. The last one counts, however late an earlier one arrives. */
export const actOnPost = (said: Said) => (actionOf(said).shownBy ? changePost : tellOfPost)(said);
