import { useReply } from '@/components/organism/loading/useReply';
import { drafts } from './drafts';

/** What a form begins with: an empty record where nothing was kept, and nothing until that is known. */
export const useKept = (name: string): Record<string, unknown> | undefined =>
  useReply(async () => (await drafts.read(name)) ?? {}, name).data;
