import { useReply } from '@/components/organism/loading/useReply';
import { drafts } from './drafts';

/** The draft that a form begins with: an empty record if nothing was kept, `undefined` until that is known. */
export const useKept = (name: string): Record<string, unknown> | undefined =>
  useReply(async () => (await drafts.read(name)) ?? {}, name).data;
