import type { Button } from '#engine/Button';
import type { Clip } from '#engine/Clip';
import { listOf } from '#engine/counts';
import type { FontClip } from '#engine/FontClip';
import type { ProgressBar } from '#engine/ProgressBar';
import type { Sprite } from '#engine/Sprite';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { SkillUtils } from '#game/fight/SkillUtils';
import { heldFor } from '#game/shop/costs';
import { showCost } from '#game/ui/cell/showCost';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { numbered } from '#game/ui/numbered';
import type { TreeList } from '#game/ui/TreeList';
import type { ViewBase } from '#game/ui/ViewBase';
import { digits } from '#game/utils/StringsCommonUtils';
import type { Collected } from '../Collected';
import { broughtBy, firstStar, priceOf } from '../collection';

type Texts = Record<
  | '__name'
  | '__labAtk'
  | '__labDef'
  | '__labLife'
  | '__labAtkAdd'
  | '__labDefAdd'
  | '__labLifeAdd'
  | '__actdesc'
  | '__upstardesc'
  | '__upstardesc2'
  | '__labProcess'
  | '__skillName'
  | '__maxstar'
  | '__desc',
  HTMLDivCustom
>;
type Stars = Record<`__star${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9}`, Clip>;
type Buttons = Record<'__liftbtn' | '__rightbtn' | '__goact' | '__ural' | '__upstarbtn', Button>;
type Others = Record<'__topSheet' | '__footSheet' | '__powerWords' | '__imgUp1' | '__imgUp2' | '__imgUp3' | '__btnwarn' | '__upstar' | '__upstar2', Sprite>;

/** What the layout piece `LookPage` has. */
export type LookLayout = ViewBase &
  Texts &
  Stars &
  Buttons &
  Others & { __tree: TreeList; __treeSheet?: Sprite; __fightnum: FontClip; __item1: ItemIconRender; __item2: ItemIconRender; __bar: ProgressBar };

/** How high one price is, and two. */
const PRICES = { one: 68, two: 136 };
const MOST_STARS = 9;
/** What has more of them shows five at a time, in three colours one after the other. */
const IN_COLOUR = 5;
const COLOURS = 3;
const STARS = { middle: 467, pitch: 30, width: 260 };
/** The column at the right: its middle, where the gains end, where the buttons stand, and what the sheets keep clear. */
const COLUMN = { middle: 828, gains: 122, buttons: 497, foot: 555, bottom: 571, gap: 10, edge: 14 };
const attributes = [P.PROPERTY_ATK, P.PROPERTY_PHYDEF, P.PROPERTY_LIFE];
const basics = ['atk', 'def', 'life'] as const;

/** The stars in view, each by its frame: 0 for a dark one. */
export function starFrames(top: number, star: number): number[] {
  const shown = top > MOST_STARS ? IN_COLOUR : top;
  const round = Math.ceil(star / shown);
  const colourOf = (lit: number): number => (lit > 0 ? ((lit - 1) % COLOURS) + 1 : 0);
  return listOf(shown, (i) => colourOf(star > shown * (round - 1) + i ? round : round - 1));
}

export function showStars(page: LookLayout, frames: readonly number[]): void {
  numbered<Clip>(page, '__star').forEach((clip, i) => {
    clip.visible = i < frames.length;
    clip.x = Math.round(STARS.middle + (i - frames.length / 2) * Math.min(STARS.pitch, STARS.width / frames.length));
    clip.index = frames[i] ?? 0;
  });
}

/**
 * What stands in the column at the right, from the top: below the gains (last its skills), above the buttons, and those. What is
 * hidden takes no room.
 */
export interface Column {
  top: readonly Sprite[];
  foot: readonly Sprite[];
  buttons: readonly Sprite[];
}

export function arrange(page: LookLayout, { top, foot, buttons }: Column): void {
  const seen = (parts: readonly Sprite[]): Sprite[] => parts.filter(({ visible, height }) => visible && height > 0);
  let y = COLUMN.gains;
  for (const part of seen(top)) {
    part.y = y + COLUMN.gap;
    y = part.y + part.height;
  }
  page.__skillName.y = top[top.length - 1].y;
  page.__topSheet.height = y + COLUMN.edge - page.__topSheet.y;

  const row = seen(buttons);
  let x = COLUMN.middle - (row.reduce((sum, { width }) => sum + width, 0) + COLUMN.gap * (row.length - 1)) / 2;
  for (const button of row) {
    button.x = Math.round(x);
    x += button.width + COLUMN.gap;
  }
  const stack = seen(foot);
  y = row.length ? COLUMN.buttons : COLUMN.foot;
  for (const part of stack.toReversed()) {
    part.y = y - part.height;
    y = part.y - COLUMN.gap;
  }
  page.__footSheet.visible = row.length + stack.length > 0;
  page.__footSheet.y = y - (stack.length ? COLUMN.edge - COLUMN.gap : 0);
  page.__footSheet.height = COLUMN.bottom - page.__footSheet.y;
}

/** Shows the row of its skills; a single one is called by its name beside it. */
export function tellSkills(page: LookLayout, list: Sprite, ids: readonly number[]): void {
  list.visible = ids.length > 0;
  page.__skillName.visible = ids.length === 1;
  page.__skillName.text = (ids.length === 1 && SkillUtils.getSkillById(ids[0])?.name) || '';
}

/** What one gives and what its next star adds. `worth`: all that counts for it, where that is more than its star says. */
export function showGains(page: LookLayout, collected: Collected, id: number, power: number, worth?: readonly (BaseAttribute | undefined)[]): void {
  const own = collected.own(id);
  const next = collected.isTheirs ? undefined : collected.next(id);
  const now = attributesOf(own ? broughtBy(collected.form, id, own.star) : []);
  const then = attributesOf(broughtBy(collected.form, id, own ? own.star + 1 : firstStar(collected.form, id)));
  const sum = (key: (typeof basics)[number]): number => worth!.reduce((all, one) => all + (one?.[key] ?? 0), 0);
  [page.__labAtk, page.__labDef, page.__labLife].forEach((text, i) => {
    text.text = told(worth && own ? sum(basics[i]) : now[i], next !== undefined || collected.isTheirs);
  });
  [page.__labAtkAdd, page.__labDefAdd, page.__labLifeAdd].forEach((text, i) => { text.text = next ? `+${digits(then[i] - now[i])}` : ''; });
  for (const arrow of [page.__imgUp1, page.__imgUp2, page.__imgUp3]) arrow.visible = next !== undefined;
  showPower(page.__fightnum, own ? power : 0, page.__powerWords);
}

/** Where there is nothing yet, what comes next says enough. */
export const told = (value: number, grows: boolean): string => (value || !grows ? digits(value) : '');

interface Growth {
  values: readonly HTMLDivCustom[];
  gains: readonly HTMLDivCustom[];
  arrows?: readonly Sprite[];
}

/** Attack, defence and life as they are now, and what comes next adds to them. At the top there is no `then`. */
export function tellGrowth({ values, gains, arrows = [] }: Growth, now: readonly number[], then: readonly number[] | undefined): void {
  values.forEach((text, i) => { text.text = told(now[i], then !== undefined); });
  gains.forEach((text, i) => { text.text = then ? `+${digits(then[i] - now[i])}` : ''; });
  for (const arrow of arrows) arrow.visible = then !== undefined;
}

/** What all is worth in the fight, with what stands around that figure. Nobody needs to read that there is nothing yet. */
export function showPower(figure: FontClip, power: number, ...around: readonly Sprite[]): void {
  figure.value = String(power);
  for (const part of [figure, ...around]) part.visible = power > 0;
}

/** What the next star takes, or why there is none. */
export function showPrice(page: LookLayout, collected: Collected, id: number): void {
  const own = collected.own(id);
  const next = collected.next(id);
  const [price, second] = collected.isTheirs ? [] : priceOf(collected.form, id, own);
  // What costs nothing has its button all the same.
  const isFree = !collected.isTheirs && ((!own && collected.form.isFree?.(id) === true) || (next !== undefined && collected.form.mayHidePrice === true));
  page.__upstar.visible = price !== undefined;
  page.__maxstar.text = collected.atTop;
  page.__maxstar.visible = own !== undefined && !next && collected.top(id) > 0;
  page.__desc.visible = !own && !price && !isFree && id > 0 && !collected.isTheirs;
  page.__upstarbtn.visible &&= price !== undefined || isFree;
  if (!price) return;
  showCost(page.__item1, page.__upstardesc, price);
  page.__bar.value = Math.min(1, heldFor(price) / price.num);
  page.__upstar2.visible = second !== undefined;
  page.__upstar.height = second ? PRICES.two : PRICES.one;
  if (second) showCost(page.__item2, page.__upstardesc2, second);
}

/** Attack, defence and life among what something gives. */
export function attributesOf(gains: readonly Gain[]): number[] {
  return attributes.map((wanted) => gains.reduce((sum, [type, value]) => (type === wanted ? sum + value : sum), 0));
}
