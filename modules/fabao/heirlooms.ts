import { numbersFrom } from '#engine/counts';
import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import type { CollectionForm, Owned } from '#game/looks/collection';
import { MathUtils } from '#game/utils/MathUtils';
import { FabaoStringTable as TEXTS } from '#game/looks/FabaoStringTable';

/** Heirlooms: each has six fragments. */
export const heirlooms = table('inheritedtreasurestype', {
  id: num, name: maybeText,
  /** What leads to the first of its fragments. */
  item: maybeNum,
});
/** Fragments, by 100 x heirloom + fragment. */
const fragments = table('inheritedtreasures', { id: num, needitem: num, neednum: num, attrtype: maybeNum, attr: maybeNum });

export const CLIPCOUNT = 6;
export const WHOLE = (1 << CLIPCOUNT) - 1;

/** `star` holds a bit for each fragment that is lit. */
export type Heirloom = Owned;

export const fragmentOf = (heirloom: number, fragment: number): RowOf<typeof fragments> | undefined => fragments.row(100 * heirloom + fragment);
export const isLit = (own: Heirloom | undefined, fragment: number): boolean => ((own?.star ?? 0) & (1 << (fragment - 1))) !== 0;
export const isWhole = (own: Heirloom | undefined): boolean => ((own?.star ?? 0) & WHOLE) === WHOLE;
export const litOf = (own: Heirloom | undefined): number => numbersFrom(1, CLIPCOUNT).filter((fragment) => isLit(own, fragment)).length;

/** Each opens when the one before it is whole. */
export const opens = (heirloom: number, ownOf: (heirloom: number) => Heirloom | undefined): boolean => heirloom === 1 || isWhole(ownOf(heirloom - 1));

/** What raises the damage of the second heirloom besides its own days: a share of the skills, and others. */
interface DamageShare {
  times: number;
  share: number;
}
const DAMAGE_OF_A_DAY = 25;
/** The one whose days strengthen treasures. */
export const OF_DAYS = 2;

/** `damage`: what the second one counts. */
export const heirloomsWith = (damage: () => DamageShare): CollectionForm<RowOf<typeof heirlooms>, Heirloom> => ({
  rows: heirlooms,
  colour: () => 5,
  brings: (heirloom, lit) => gainsOfLit(heirloom, lit),
  adds(add, heirloom, { star }) {
    for (const [type, value] of gainsOfLit(heirloom, star)) add(type, value);
    if (heirloom !== OF_DAYS) return;
    const { times, share } = damage();
    add(P.ROLE_PROPERTY_MAGICWEAPONHRUT, Math.floor(MathUtils.raised(DAMAGE_OF_A_DAY * times, share)));
  },
});

function gainsOfLit(heirloom: number, lit: number): Gain[] {
  return numbersFrom(1, CLIPCOUNT).flatMap((fragment): Gain[] => {
    const row = isLit({ star: lit }, fragment) ? fragmentOf(heirloom, fragment) : undefined;
    return row?.attrtype ? [[row.attrtype, row.attr ?? 0]] : [];
  });
}

export function fragmentRefusal(heirloom: number, fragment: number, ownOf: (heirloom: number) => Heirloom | undefined): string | undefined {
  if (!fragmentOf(heirloom, fragment)) return 'Không có mảnh này';
  if (!opens(heirloom, ownOf)) return TEXTS.notItsTurn;
  return isLit(ownOf(heirloom), fragment) ? 'Mảnh này đã được thắp sáng' : undefined;
}
