import { useSyncExternalStore } from 'react';
import type { Person } from '@/components/organism/people/person';
import type { FileAddress } from '@/platform/address';
import { emitter } from '@/platform/emitter';
import { dropPhoto } from '@/platform/photos';

/** A place as the maps suggest it. */
export type PlacePrediction = {
  description: string;
  structured_formatting: { main_text: string; secondary_text: string };
};

/** What users add to the pictures of a post. */
export type Draft = {
  /** Tells posts apart, so that none is shared twice. */
  id: number;
  caption: string;
  tagPeople: readonly Person[];
  tagLocation?: PlacePrediction;
  showComments: boolean;
};

const blank = (): Draft => ({ id: Date.now(), caption: '', tagPeople: [], showComments: true });

let draft = blank();
const changed = emitter();

/** The copies of photos that were made for the post. */
let copies: FileAddress[] = [];

export function changeDraft(change: Partial<Draft>) {
  draft = { ...draft, ...change };
  changed.send();
}

/**
 * The post that is being written. It outlives its page, so one can go back for another filter without losing a word.
 */
export const usePostDraft = () => useSyncExternalStore(changed.listen, () => draft);

/** Remembers a copy, so that it goes when the user is through with the post. */
export function dropLater<Copy extends { uri: FileAddress }>(copy: Copy): Copy {
  copies.push(copy.uri);
  return copy;
}

/** Begins a post; the returned function ends it, whether it was shared or not. */
export function beginPost() {
  changeDraft(blank());
  return () => {
    changeDraft(blank());
    for (const uri of copies) void dropPhoto(uri);
    copies = [];
  };
}
