import { call, change } from '@/api/call';
import { once } from '@/api/once/once';
import { isSame } from '@/api/once/same';
import { at } from '@/api/read';
import { wordOf } from '@/translations/words';
import { type PostAction, type PostActionName, postActions } from './actions';
import { readNewsPost } from './newsPost';
import { tellPages } from './postEvents';
import { words } from './words';

/** What a user wants done, as it can be sent again. */
type Said = { name: PostActionName; postId: string; wanted: ReturnType<PostAction['wants']> };

const actionOf = ({ name }: Said): PostAction => postActions[name];

/** The last word on it counts, however late the one before arrives. */
export const actOnPost = once<Said>({
  name: 'postAction',
  what: said => wordOf(words, actionOf(said).called(said.wanted)),
  subject: ({ name, postId }) => `${name} ${postId}`,
  repeat: 'sets',
  send: said => change(actionOf(said).by, { body: said.wanted }),
  async look(said) {
    const { shownBy: [endpoint, field] = [] } = actionOf(said);
    return endpoint && field && at(await call(endpoint, { query: { postId: said.postId } }), field);
  },
  says(record, said) {
    const becomes = actionOf(said).becomes(said.wanted);
    if (typeof becomes === 'string') return at(record, 'isRemoved') === true;
    const post = readNewsPost(record);
    return post !== undefined && isSame(becomes(post), post);
  },
  arrived: said => tellPages(said.postId, actionOf(said).becomes(said.wanted)),
});
