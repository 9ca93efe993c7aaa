/*
 * Draws single objects as pieces of SVG text, which callers join into a picture; whatever comes
 * later in the text lies on top. Most shapes are drawn around their own origin, and `at` then
 * scales them, turns them around that origin and moves it to the given point. Pictures made from
 * icons or marks go through `place` instead, which takes a corner and a side. `walletScreen` uses
 * the coordinates of the phone's display, so its result can be passed to `phone` as the screen. No
 * state is kept between calls.
 */
import { ink, place } from './kit.ts';
import { type IconName, icon } from './lineIcons.ts';
import { marks } from './marks.ts';

/** Objects for illustrations. As with the scenery, the middle of each one's lower edge is at (x, y). */

const at = (x: number, y: number, scale: number, content: string, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${content}</g>`;

/**
 * The ellipse is centred on the point and a tenth as high as it is wide, so `wide` is half its
 * width: 80 gives a shadow 160 by 16.
 */
export const shadow = (x: number, y: number, wide: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${wide}" ry="${wide * 0.1}" fill="#000" opacity=".14"/>`;

/**
 * Here (x, y) is the centre of the lower disc. The coin is drawn with radius 50, so a radius of 25
 * scales it by 0.5. The lighter face sits 4 higher and leaves a darker rim below; the mark's box
 * of 46 starts at (-23, -27) to be centred on that face.
 */
export const coin = (x: number, y: number, radius: number) =>
  at(
    x,
    y,
    radius / 50,
    `<circle r="50" fill="#e8a317"/><circle r="50" cy="-4" fill="#ffc93c"/><circle r="37" cy="-4" fill="none" stroke="#e8a317" stroke-width="5"/>${ink('#c98408', place(marks.novaren ?? '', -23, -27, 46))}`,
  );

/** An icon that floats on a disc. */
export const bubble = (x: number, y: number, radius: number, name: IconName, colour: string, ground = '#fff') =>
  `<circle cx="${x}" cy="${y + radius * 0.08}" r="${radius}" fill="#000" opacity=".1"/><circle cx="${x}" cy="${y}" r="${radius}" fill="${ground}"/>${place(icon(name, colour, { weight: 1.7 }), x - radius * 0.6, y - radius * 0.6, radius * 1.2, 24)}`;

/** An icon as a large picture: filled, with light lines. */
export const big = (x: number, y: number, side: number, name: IconName, colour: string, tint = 0.9) =>
  place(icon(name, colour, { weight: 0.8, tint }), x - side / 2, y - side / 2, side, 24);

/**
 * `screen` is drawn in the phone's own coordinates and cut to -62 to 62 across and -282 to -8
 * down. The clip's id comes from `x`, so phones in one picture need different values of it to have
 * ids of their own. The dark bar at the top is painted after the screen and stays visible.
 */
export const phone = (x: number, base: number, scale: number, screen: string, turn = 0) =>
  at(
    x,
    base,
    scale,
    `<rect x="-70" y="-290" width="140" height="290" rx="22" fill="#1f2733"/><clipPath id="screen${x}"><rect x="-62" y="-282" width="124" height="274" rx="15"/></clipPath><g clip-path="url(#screen${x})"><path d="M-62-282H62V-8H-62Z" fill="#fff"/>${screen}</g><rect x="-18" y="-276" width="36" height="7" rx="3.5" fill="#1f2733"/>`,
    turn,
  );

/** The wallet's page on a phone. */
export const walletScreen = (colour: string) =>
  `<path d="M-62-282H62V-180H-62Z" fill="${colour}"/><rect x="-48" y="-206" width="96" height="54" rx="10" fill="#fff"/><rect x="-38" y="-194" width="34" height="6" rx="3" fill="#b9c1cc"/><rect x="-38" y="-180" width="62" height="12" rx="4" fill="${colour}"/>` +
  [-32, 0, 32]
    .map(x => `<rect x="${x - 11}" y="-138" width="22" height="22" rx="7" fill="${colour}" opacity=".22"/>`)
    .join('') +
  [-100, -74, -48]
    .map(
      y =>
        `<circle cx="-40" cy="${y}" r="8" fill="#dfe4ea"/><rect x="-26" y="${y - 6}" width="50" height="5" rx="2.5" fill="#c8cfd8"/><rect x="-26" y="${y + 3}" width="32" height="4" rx="2" fill="#e3e7ec"/>`,
    )
    .join('');

/**
 * Two faces meet at the edge where x is 20, and the right one is darker to give depth. The golden
 * bands share the points at -130 and -108 on that edge, so both must change together. Only the
 * near corner touches `base`; the far ends lie 8 and 10 higher.
 */
export const kaaba = (x: number, base: number, scale: number) =>
  at(
    x,
    base,
    scale,
    `<path d="M-90-150 20-170 20 0-90-8Z" fill="#23262e"/><path d="M20-170 90-146V-10L20 0Z" fill="#14161c"/><path d="M-90-112 20-130V-108L-90-92Z" fill="#e0b23c"/><path d="M20-130 90-110V-90L20-108Z" fill="#b98f2a"/><path d="M-36-84-8-88V-2L-36-4Z" fill="#e0b23c" opacity=".85"/>`,
  );

/**
 * The handle comes first so that the body covers its lower ends. The grooves are faint black,
 * which suits any colour of case.
 */
export const suitcase = (x: number, base: number, scale: number, colour: string) =>
  at(
    x,
    base,
    scale,
    `<path d="M-26-150V-176A8 8 0 0 1-18-184H18A8 8 0 0 1 26-176V-150" fill="none" stroke="#3b4454" stroke-width="9"/><rect x="-62" y="-152" width="124" height="142" rx="18" fill="${colour}"/><path d="M-32-152V-10M0-152V-10M32-152V-10" stroke="#000" stroke-opacity=".13" stroke-width="6"/><circle cx="-40" cy="-5" r="9" fill="#2a313d"/><circle cx="40" cy="-5" r="9" fill="#2a313d"/>`,
  );

/**
 * The handle's ends reach just below the bag's top edge and are hidden by it. `turn` swings the
 * bag around the middle of its bottom.
 */
export const shoppingBag = (x: number, base: number, scale: number, colour: string, turn = 0) =>
  at(
    x,
    base,
    scale,
    `<path d="M-26-118V-136A26 26 0 0 1 26-136V-118" fill="none" stroke="#fff" stroke-width="8"/><path d="M-62-120H62L72 0H-72Z" fill="${colour}"/><path d="M-62-120H62L64-98H-64Z" fill="#000" opacity=".1"/><path d="M-24-80A24 24 0 0 0 24-80" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round"/>`,
    turn,
  );

/**
 * The darker band and the pale strip are see-through, so they follow whatever colour is given.
 */
export const box = (x: number, base: number, scale: number, colour = '#d9a066') =>
  at(
    x,
    base,
    scale,
    `<path d="M-60-90H60V0H-60Z" fill="${colour}"/><path d="M-60-90H60V-70H-60Z" fill="#000" opacity=".1"/><path d="M-14-90H14V-48H-14Z" fill="#fff" opacity=".5"/>`,
  );

/** A market stall under a striped awning. */
export const stall = (x: number, base: number, scale: number, colour: string) => {
  // Seven stripes of 40 fill the awning from -140 to 140. Even ones take the colour, so both outer
  // stripes match; stripe 2 runs from -60 to -20. Each ends in a half circle that hangs 20 lower.
  const stripes = Array.from(
    { length: 7 },
    (_, n) =>
      `<path d="M${-140 + n * 40}-190H${-100 + n * 40}V-140A20 20 0 0 1 ${-140 + n * 40}-140Z" fill="${n % 2 ? '#fff' : colour}"/>`,
  );
  // Five heaps of three, 52 apart, with the middle fruit 10 higher than its neighbours. The heap
  // at n = 2 has its fruit at -15, 0 and 15.
  const fruit = ['#f2994a', '#eb5757', '#6fcf97', '#f2c94c', '#9b51e0'].flatMap((hue, n) =>
    [0, 1, 2].map(
      m => `<circle cx="${-104 + n * 52 + (m - 1) * 15}" cy="${m === 1 ? -84 : -74}" r="10" fill="${hue}"/>`,
    ),
  );
  // The awning covers the tops of the posts, and the counter must follow the fruit because its top
  // at -68 hides the undersides of the outer ones.
  return at(
    x,
    base,
    scale,
    `<path d="M-128-150H-118V0H-128ZM118-150H128V0H118Z" fill="#8a6244"/>${stripes.join('')}<path d="M-140-190H140V-180H-140Z" fill="#000" opacity=".12"/>${fruit.join('')}<path d="M-130-68H130V0H-130Z" fill="#b98354"/><path d="M-130-68H130V-56H-130Z" fill="#000" opacity=".14"/>`,
  );
};

/**
 * The hull is painted after the mast and hides its foot. Only the larger sail on the right takes
 * the colour; the other stays white.
 */
export const boat = (x: number, base: number, scale: number, sail: string) =>
  at(
    x,
    base,
    scale,
    `<path d="M-3-150H3V-30H-3Z" fill="#5c4433"/><path d="M8-146 70-42H8Z" fill="${sail}"/><path d="M-8-130V-42H-52Z" fill="#fff"/><path d="M-80-32H86L62 0H-58Z" fill="#7c4f35"/><path d="M-80-32H86L80-22H-74Z" fill="#fff" opacity=".3"/>`,
  );

/**
 * Faces right: the colour goes to the cab and the stripe, while the cross keeps its own red. The
 * wheels come last, over the lower edge of the body.
 */
export const ambulance = (x: number, base: number, scale: number, colour: string) =>
  at(
    x,
    base,
    scale,
    `<path d="M-110-100A10 10 0 0 1-100-110H40V-18H-110Z" fill="#fff"/><path d="M40-84H78L104-50V-18H40Z" fill="${colour}"/><path d="M50-76H74L92-52H50Z" fill="#d9f0fb"/><path d="M-110-46H40V-34H-110Z" fill="${colour}"/><path d="M-44-96H-28V-84H-16V-68H-28V-56H-44V-68H-56V-84H-44Z" fill="#e5484d"/><circle cx="-66" cy="-14" r="17" fill="#262d38"/><circle cx="-66" cy="-14" r="7" fill="#c3cad4"/><circle cx="62" cy="-14" r="17" fill="#262d38"/><circle cx="62" cy="-14" r="7" fill="#c3cad4"/>`,
  );
