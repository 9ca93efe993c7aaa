import { CommentsPage } from '@/components/organism/comments/CommentsPage';
import { LikesPage } from '@/components/organism/comments/LikesPage';
import { talks } from '@/components/organism/comments/talks';
import type { ScreenProps } from '@/navigation/go';

export const CommentsDetails = ({ route: { params } }: ScreenProps<'CommentsDetails'>) => (
  <CommentsPage talk={talks.posts} post={params.activity} />
);

export const LikesDetails = ({ route: { params } }: ScreenProps<'LikesDetails'>) => (
  <LikesPage talk={talks.posts} post={params.activity} />
);
