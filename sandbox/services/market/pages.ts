/*
 * Answers the calls for what surrounds the goods on the market's pages: category lists, banners,
 * partner malls and stores. The answers are put together for each request from fixed tables and
 * the first shops, and no state is kept here. Sub-categories and the short tile of a category are
 * joined into a full record, which the category lists and the stores share, while the mall page
 * gets by with the tiles.
 */
import { pictureAt, thingAt } from '../../drawings.ts';
import { firstShops } from '../../firstShops.ts';
import { idFrom } from '../../ids.ts';
import type { Sandbox } from '../../sandbox.ts';
import { categoriesOf } from './editions.ts';
import { type CategoryName, categories, colours, isCategory, kinds } from './kinds.ts';

const food: readonly CategoryName[] = ['Makanan', 'Minuman', 'Sembako'];

/** The picture of a thing, in the colour of its first sort. */
const iconOf = (origin: string, thing: string) =>
  thingAt(origin, thing, Object.values(kinds.find(kind => kind.thing === thing)?.sorts ?? colours)[0] ?? '');

/** The sub-categories, each with the picture of its first kind. */
const subsOf = (category: CategoryName) => {
  // A sub-category takes its place in the list and its picture from the first kind that names it,
  // so the order of kinds matters.
  const own = kinds.filter(kind => kind.category === category);
  return [...new Set(own.map(({ sub }) => sub))].map(name => [name, own.find(({ sub }) => sub === name)?.thing ?? '']);
};

/** A category as the apps read it. */
const tileOf = (origin: string, name: CategoryName) => {
  const { icon, color } = categories[name];
  return { _id: idFrom('category', name), name, icon: iconOf(origin, icon), color };
};

/** A category's record, with its sub-categories. */
const recordOf = (origin: string, name: CategoryName) => ({
  ...tileOf(origin, name),
  subCategories: subsOf(name).map(([sub = '', thing = '']) => ({
    name: sub,
    categoryName: name,
    icon: iconOf(origin, thing),
    type: 'food',
  })),
});

const banners = ['harvest', 'batik', 'kitchen', 'prayer', 'school'];
/** The first banner of a mall or an edition. */
const firstBanner: Record<string, string> = {
  pariwisata: 'souvenirs',
  koperasiSabrel: 'members',
  trevik: 'gadgets',
  kelmar: 'school',
  orvane: 'prayer',
  vendaro: 'kitchen',
};

/** The banners of a mall; the last one is shown between the sections. */
function bannersOf(origin: string, mall: string) {
  // The mall's own banner goes first, the Set drops its second mention, and four names remain:
  // three above and one below. For kelmar these are school, harvest and batik, then kitchen; an
  // unlisted mall starts with harvest.
  const names = [...new Set([firstBanner[mall] ?? 'harvest', ...banners])].slice(0, 4);
  const address = (name: string, format: string) => pictureAt(origin, `banners/${name}_${format}.webp`);
  return {
    upperBannerUrls: names.slice(0, 3).map(name => address(name, 'mall')),
    lowerBannerUrls: names.slice(3).map(name => address(name, 'mall_low')),
  };
}

/** The surroundings of the goods on each edition's market pages: categories, banners and stores. */
export function pages({ answer }: Sandbox) {
  const categoryLists = (origin: string, edition: string) => {
    const names = categoriesOf(edition);
    // Each category that isn't food gives its first sub-category only, and the type set last
    // replaces the one from recordOf.
    const express = names
      .filter(name => !food.includes(name))
      .flatMap(name => recordOf(origin, name).subCategories.slice(0, 1))
      .map(sub => ({ ...sub, type: 'minimart' }));
    return {
      success: true,
      categories: names.map(name => recordOf(origin, name)),
      foodCategories: names.filter(name => food.includes(name)).map(name => recordOf(origin, name)),
      expressCategories: [
        ...express,
        { name: 'Kirim Paket', categoryName: 'Kirim Paket', icon: iconOf(origin, 'bicycle'), type: 'express' },
      ],
    };
  };
  answer('market.category', ({ origin, edition }) => categoryLists(origin, edition));
  // An empty forApp also falls back to the caller's edition.
  answer('market.openCategory', ({ origin, edition, query }) => categoryLists(origin, query.forApp || edition));

  answer('market.mallPageDetails', ({ origin, edition, query }) => {
    const partners = [...firstShops.values()].filter(({ mallName }) => mallName !== undefined);
    // Undefined if the query names no partner mall; then the edition's categories are shown. A
    // partner that is found keeps its own list, even if isCategory leaves nothing in it.
    const those = partners.find(({ mallName }) => mallName === query.mallName)?.sells;
    return {
      success: true,
      details: {
        ...bannersOf(origin, query.forApp || edition),
        malls: partners.map(({ mallName = '' }) => ({ mallName, ...bannersOf(origin, mallName) })),
      },
      categories: (those?.filter(isCategory) ?? categoriesOf(query.forApp || edition)).map(name =>
        tileOf(origin, name),
      ),
    };
  });

  // Shops with a mallName are left out here; mallPageDetails lists those as malls.
  answer('market.getStores', ({ origin }) => ({
    success: true,
    shops: [...firstShops.values()]
      .filter(({ shopFor, mallName }) => shopFor === 'mall' && !mallName)
      .map(({ name, sells }) => ({
        name,
        categories: sells.filter(isCategory).map(category => recordOf(origin, category)),
      })),
  }));
}
