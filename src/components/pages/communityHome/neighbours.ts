/*
 * Holds the fixed names, pictures and icons that the board draws. The pictures are required by
 * literal paths, because the bundler has to find them at build time.
 */
import type { ImageSourcePropType } from 'react-native';
import type { IconName } from '@/components/organism/Icon';

/** The sample neighbourhood that the home shows until communities have a service of their own. */

export type Neighbour = { name: string; picture: ImageSourcePropType };

export const group: Neighbour = { name: 'Morning Walkers', picture: require('@/resource/rasmol/group.webp') };

/**
 * The board's sentence about new members has the word "Four" written out, so it must be changed
 * together with the length of this list.
 */
export const newMembers: readonly Neighbour[] = [
  { name: 'Agus', picture: require('@/resource/rasmol/agus.webp') },
  { name: 'Fitri', picture: require('@/resource/rasmol/fitri.webp') },
  { name: 'Joko', picture: require('@/resource/rasmol/joko.webp') },
  { name: 'Maya', picture: require('@/resource/rasmol/maya.webp') },
];

/**
 * `satisfies` checks the entries against Neighbour but keeps the exact keys, so a misspelt author
 * is a compile error in the board.
 */
export const authors = {
  lestari: { name: 'Lestari', picture: require('@/resource/rasmol/lestari.webp') },
  hasan: { name: 'Hasan', picture: require('@/resource/rasmol/hasan.webp') },
  rina: { name: 'Rina', picture: require('@/resource/rasmol/rina.webp') },
} satisfies Record<string, Neighbour>;

/**
 * Labels must differ, since the board uses them as keys; icons may repeat. One label is taken from
 * `group`, which therefore has to be declared above.
 */
export const services: readonly { label: string; icon: IconName }[] = [
  { label: 'SOS', icon: 'alert-outline' },
  { label: 'Forum', icon: 'chat-plus-outline' },
  { label: group.name, icon: 'chat-plus-outline' },
  { label: 'Kompas', icon: 'map-marker-outline' },
  { label: 'Media', icon: 'television-play' },
  { label: 'Activities', icon: 'calendar-month-outline' },
  { label: 'Complaints', icon: 'chat-plus-outline' },
  { label: 'Parking', icon: 'chat-plus-outline' },
];

const forSale = [
  { name: 'Sofa', picture: require('@/resource/rasmol/sofa.webp') },
  { name: 'Bicycle', picture: require('@/resource/rasmol/bicycle.webp') },
  { name: 'Lamp', picture: require('@/resource/rasmol/lamp.webp') },
];
/**
 * Three goods become six entries, with each name twice, so a name can't serve as a key.
 */
export const classified = [...forSale, ...forSale];
