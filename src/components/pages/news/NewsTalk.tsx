/*
 * Ties the shared comments and likes pages to news: both routes pass talks.news and the activity
 * from their params, so the pages themselves need to know nothing about news.
 */
import { CommentsPage } from '@/components/organism/comments/CommentsPage';
import { LikesPage } from '@/components/organism/comments/LikesPage';
import { talks } from '@/components/organism/comments/talks';
import type { ScreenProps } from '@/navigation/go';

export const NewsFeedComments = ({ route: { params } }: ScreenProps<'NewsFeedComments'>) => (
  <CommentsPage talk={talks.news} post={params.activity} />
);

export const NewsFeedLikes = ({ route: { params } }: ScreenProps<'NewsFeedLikes'>) => (
  <LikesPage talk={talks.news} post={params.activity} />
);
