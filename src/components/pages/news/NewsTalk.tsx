import { CommentsPage } from '@/components/organism/talk/CommentsPage';
import { LikesPage } from '@/components/organism/talk/LikesPage';
import { talks } from '@/components/organism/talk/talks';
import type { ScreenProps } from '@/navigation/go';

export const NewsFeedComments = ({ route: { params } }: ScreenProps<'NewsFeedComments'>) => (
  <CommentsPage talk={talks.news} post={params.activity} />
);

export const NewsFeedLikes = ({ route: { params } }: ScreenProps<'NewsFeedLikes'>) => (
  <LikesPage talk={talks.news} post={params.activity} />
);
