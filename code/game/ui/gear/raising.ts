import type { Button } from '#engine/Button';
import type { Clip } from '#engine/Clip';
import type { Sprite } from '#engine/Sprite';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { SystemConst } from '#game/data/SystemConst';
import type { Item } from '#game/items/Item';
import { growingAttribute } from '#game/looks/growing';
import type { Cost } from '#game/shop/costs';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import type { ItemImgRender } from '#game/ui/ItemImgRender';
import type { ItemList } from '#game/ui/ItemList';
import { numbered } from '#game/ui/numbered';
import type { ViewBase } from '#game/ui/ViewBase';
import { digits } from '#game/utils/StringsCommonUtils';
import { isFurther } from './gearValues';

type Texts = Record<
  '__labAtk' | '__labDef' | '__labLife' | '__labAtkUp' | '__labDefUp' | '__labLifeUp' | '__txtNow' | '__txtNext' | '__txtDesc',
  HTMLDivCustom
>;
type Others = Record<
  `__line${1 | 2 | 3}` | '__selectBox' | '__boxInfo' | '__imgWarn2' | '__imgTipTop' | '__imgNone' | '__imgUp1' | '__imgUp2' | '__imgUp3',
  Sprite
>;
/** What the layout piece `RaisePage` has, beside its places. */
export type RaiseLayout = ViewBase & Texts & Others & Record<'__btnRun' | '__btnExit', Button> & Record<'__item' | '__itemNeed1', ItemIconRender> & {
  // Only some have these.
  __btnGroup?: Button;
  __pages?: ItemList;
};

/** Levels come in groups. Their layout has `stars`, and a second button goes on to the end of the group where it has `group`. */
export const GROUP = 10;

const STARS = { middle: 768, pitch: 30 };
const COSTS = { middle: 774, step: 140 };
/** Lines of attack, defence and life. */
const LINES = { middle: 223, height: 34 };
const basics = ['atk', 'def', 'life'] as const;
export type Gains = Partial<Record<(typeof basics)[number], number>>;

/** The group of the next level, its done levels lit: all at the top. */
export function showStars(page: RaiseLayout, isThere: boolean, isTop: boolean, { grade: size, lit }: { grade: number; lit: number }): void {
  numbered<Clip>(page, '__star').forEach((star, i) => {
    star.visible = isThere && i < size;
    star.x = STARS.middle + STARS.pitch * (i - size / 2);
    star.index = isTop || i < lit ? 1 : 0;
  });
}

export function showPrice(page: RaiseLayout, price: readonly Cost[], isThere: boolean): void {
  numbered<ItemImgRender>(page, '__imgItem').forEach((cell, i) => {
    cell.showCost(isThere ? price[i] : undefined);
    cell.x = COSTS.middle + COSTS.step * (i - price.length / 2);
  });
}

/** What a level gives and the next one adds. What stays nothing has no line. */
export function showGains(page: RaiseLayout, now: Gains | undefined, next: Gains | undefined): void {
  const [values, gains, arrows, lines] = [
    [page.__labAtk, page.__labDef, page.__labLife],
    [page.__labAtkUp, page.__labDefUp, page.__labLifeUp],
    [page.__imgUp1, page.__imgUp2, page.__imgUp3],
    [page.__line1, page.__line2, page.__line3],
  ];
  basics.forEach((key, i) => {
    const growth = next && now ? (next[key] ?? 0) - (now[key] ?? 0) : 0;
    values[i].text = now ? digits(now[key] ?? 0) : '';
    gains[i].text = growth ? `+${digits(growth)}` : '';
    arrows[i].visible = growth > 0;
    lines[i].visible = Boolean(now?.[key] || growth);
  });
  const shown = lines.filter(({ visible }) => visible);
  shown.forEach((line, i) => { line.y = LINES.middle + LINES.height * (i - shown.length / 2); });
}

/** What bars the next level. */
export const barText = (bar: string | undefined): string[] => (bar ? [`<font color='${SystemConst.SYSTEM_COLOR_RED_STRING}'>${bar}</font>`] : []);

/** Points of Bá Thể, where levels bring them. */
export const bodyTexts = (now: number, next = 0): string[] =>
  now || next ? growingAttribute(PropertyEnum.ROLE_PROPERTY_BATI, now, next || undefined) : [];

/** What a piece gives besides attack, defence and life, and what the next one adds. */
export function furtherTexts(now: Item, next: Item | undefined): string[] {
  const types = new Set<number>();
  for (const piece of [now, next]) piece?.forEach(null, (type) => { if (isFurther(type)) types.add(type); });
  return [...types].flatMap((type) => growingAttribute(type, now.getAttribute(type), next?.getAttribute(type)));
}
