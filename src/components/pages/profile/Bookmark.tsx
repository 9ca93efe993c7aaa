import { call } from '@/api/call';
import { EmptyNote } from '@/components/organism/EmptyNote';
import type { PageSource } from '@/components/organism/loading/Pages';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { PostGrid } from '@/components/organism/people/PostGrid';
import { withBookmark } from '@/components/organism/posts/changes';
import { type FeedPost, readFeed } from '@/components/organism/posts/post';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { openPage } from '@/navigation/go';
import { useWords } from '@/translations/words';
import { words } from './words';

const SIZE = 18;

const savedPosts: PageSource<FeedPost> = {
  size: SIZE,
  key: ({ postId }) => postId,
  ask: (page, _, signal) => call('social.allBookMarkPosts', { query: { page, pageLimit: SIZE }, signal }),
  read: reply => readFeed(reply)?.map(post => withBookmark(post, true)),
  isLast: posts => posts.length <= 16,
};

/** The posts that the user has saved. */
export function Bookmark() {
  const w = useWords(words);
  const list = usePagedList(savedPosts);
  const { check } = list;
  useOnVisit(() => void list.visit(check));
  const change: typeof list.change = (postId, become) => {
    const post = list.items.find(item => item.postId === postId);
    // A post that isn't in this list may have been saved just now, even if its user pressed long ago.
    if (!post) void check();
    // A post that was taken out on its own page is gone from here, and from the service's pages.
    else if (!become(post).reactions.bookmark) list.remove(postId);
    else list.change(postId, become);
  };
  return (
    <PostGrid
      list={{ ...list, change }}
      empty={<EmptyNote text={w('noSaved')} />}
      onOpen={({ postId }) => openPage('UserPostsScreen', { postId, bookmark: true })}
    />
  );
}
