import { CommentsPage } from '@/components/organism/talk/CommentsPage';
import { LikesPage } from '@/components/organism/talk/LikesPage';
import { talks } from '@/components/organism/talk/talks';
import type { ScreenProps } from '@/navigation/go';

export const CommentsDetails = ({ route: { params } }: ScreenProps<'CommentsDetails'>) => (
  <CommentsPage talk={talks.posts} post={params.activity} />
);

export const LikesDetails = ({ route: { params } }: ScreenProps<'LikesDetails'>) => (
  <LikesPage talk={talks.posts} post={params.activity} />
);
