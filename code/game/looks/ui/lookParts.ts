import type { Button } from '#engine/Button';
import type { Clip } from '#engine/Clip';
import { listOf } from '#engine/counts';
import type { FontClip } from '#engine/FontClip';
import type { ProgressBar } from '#engine/ProgressBar';
import type { Sprite } from '#engine/Sprite';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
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
  | '__maxstar'
  | '__desc',
  HTMLDivCustom
>;
type Stars = Record<`__star${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9}`, Clip>;
type Buttons = Record<'__liftbtn' | '__rightbtn' | '__goact' | '__ural' | '__upstarbtn', Button>;
type Others = Record<'__powerWords' | '__imgUp1' | '__imgUp2' | '__imgUp3' | '__btnwarn' | '__upstar' | '__upstar2', Sprite>;

/** What the layout piece `LookPage` has. */
export type LookLayout = ViewBase &
  Texts &
  Stars &
  Buttons &
  Others & { __tree: TreeList; __treeSheet?: Sprite; __fightnum: FontClip; __item1: ItemIconRender; __item2: ItemIconRender; __bar: ProgressBar };

const MOST_STARS = 9;
/** What has more of them shows five at a time, in three colours one after the other. */
const IN_COLOUR = 5;
const COLOURS = 3;
const STARS = { middle: 467, pitch: 30, width: 260 };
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

/** What one gives and what its next star adds. `worth`: all that counts for it, where that is more than its star says. */
export function showGains(page: LookLayout, collected: Collected, id: number, power: number, worth?: readonly (BaseAttribute | undefined)[]): void {
  const own = collected.own(id);
  const next = collected.isTheirs ? undefined : collected.next(id);
  const now = attributesOf(own ? broughtBy(collected.form, id, own.star) : []);
  const then = attributesOf(broughtBy(collected.form, id, own ? own.star + 1 : firstStar(collected.form, id)));
  const sum = (key: (typeof basics)[number]): number => worth!.reduce((all, one) => all + (one?.[key] ?? 0), 0);
  [page.__labAtk, page.__labDef, page.__labLife].forEach((text, i) => { text.text = digits(worth && own ? sum(basics[i]) : now[i]); });
  [page.__labAtkAdd, page.__labDefAdd, page.__labLifeAdd].forEach((text, i) => { text.text = next ? `+${digits(then[i] - now[i])}` : ''; });
  for (const arrow of [page.__imgUp1, page.__imgUp2, page.__imgUp3]) arrow.visible = next !== undefined;
  page.__fightnum.visible = page.__powerWords.visible = own !== undefined;
  page.__fightnum.value = String(power);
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
  if (second) showCost(page.__item2, page.__upstardesc2, second);
}

/** Attack, defence and life among what something gives. */
export function attributesOf(gains: readonly Gain[]): number[] {
  return attributes.map((wanted) => gains.reduce((sum, [type, value]) => (type === wanted ? sum + value : sum), 0));
}
