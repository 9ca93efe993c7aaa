import { useSyncExternalStore } from 'react';
import type { Person } from '@/components/organism/people/person';
import type { FileAddress } from '@/platform/address';
import { emitter } from '@/platform/emitter';
import { dropPhoto } from '@/platform/photos';

/** A place that the maps suggest. */
export type PlacePrediction = {
  description: string;
  structured_formatting: { main_text: string; secondary_text: string };
};

/** The texts and tags that the user adds to a post. */
export type Draft = {
  /** Tells posts apart, so that each is shared only once. */
  id: number;
  caption: string;
  tagPeople: readonly Person[];
  tagLocation?: PlacePrediction;
  showComments: boolean;
};

const blank = (): Draft => ({ id: Date.now(), caption: '', tagPeople: [], showComments: true });

let draft = blank();
const changed = emitter();

/** Copies of photos, made for this post. */
let copies: FileAddress[] = [];

export function changeDraft(change: Partial<Draft>) {
  draft = { ...draft, ...change };
  changed.send();
}

/**
 * The post that is being written. It stays when its page closes, so the user can go back for another filter without
 * losing a word.
 */
export const usePostDraft = () => useSyncExternalStore(changed.listen, () => draft);

/** Notes a copy, which is deleted when the post is finished or given up. */
export function dropLater<Copy extends { uri: FileAddress }>(copy: Copy): Copy {
  copies.push(copy.uri);
  return copy;
}

/** Begins a post. The returned function ends it, whether it was shared or not. */
export function beginPost() {
  changeDraft(blank());
  return () => {
    changeDraft(blank());
    for (const uri of copies) void dropPhoto(uri);
    copies = [];
  };
}
