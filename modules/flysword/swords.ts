import { skinunreal } from '#game/actors/actorTables';
import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import { type CollectionForm, type Owned, stepOf } from '#game/looks/collection';

/** Swords to fly on, by type: their model, and its size in the window. */
const feijiantype = table('feijiantype', { id: num, name: maybeText, type: maybeNum, rid: num, scale: maybeNum });
export type SwordRow = RowOf<typeof feijiantype>;

/** Their stars, by 100 x type + star. `attrtype` and `attrnum`: the attribute that is the sword's own, in hundredths of a percent. */
const feijianupstar = table('feijianupstar', {
  id: num, needitem: maybeNum, neednum: maybeNum, addatk: maybeNum, adddef: maybeNum, addlife: maybeNum, attrtype: maybeNum, attrnum: maybeNum,
  /** Owning it takes so many open maps of the villa, times 10000. */
  needlandprogress: maybeNum,
});
export type SwordStar = RowOf<typeof feijianupstar>;

/** The skill of each suit, from 1 on, and the star that all its swords must have. */
export const suitSkills = table('feijiansuitmagic', { id: num, skill: num, needstar: num });
export const suits: readonly { name: string; swords: readonly number[] }[] = [
  { name: 'Kiếm Canh Khuya', swords: [2, 3, 4, 5] },
  { name: 'Kiếm Rạng Đông', swords: [6, 7, 8] },
];

/** With so many stars a sword carries its owner, and the next one shows itself. */
export const FLIES_FROM = 5;

export const swords: CollectionForm<SwordRow, Owned> = {
  rows: feijiantype,
  steps: feijianupstar,
  wearFrom: () => FLIES_FROM,
  listed({ id }, _isOwned, ownOf) {
    const place = suits[suitOf(id) - 1]?.swords.indexOf(id);
    return place === 0 || (place !== undefined && (ownOf(id - 1)?.star ?? 0) >= FLIES_FROM);
  },
  brings(id, star) {
    const { addatk = 0, adddef = 0, addlife = 0, attrtype = 0, attrnum = 0 } = starOf(id, star) ?? {};
    const gains: Gain[] = [[P.PROPERTY_ATK, addatk], [P.PROPERTY_PHYDEF, adddef], [P.PROPERTY_LIFE, addlife], [attrtype, attrnum]];
    return gains.filter(([type, value]) => type && value);
  },
};

export const starOf = (id: number, star: number): SwordStar | undefined => stepOf(swords, id, star) as SwordStar | undefined;

/** What a sword asks of its owner before it comes to him: so many of the villa's maps must be open. */
export function barOf(sword: number, own: Owned | undefined, openMaps: number): string | undefined {
  const needed = own ? 0 : (starOf(sword, 0)?.needlandprogress ?? 0) / 10_000;
  return openMaps < needed ? `Cần mở ${needed} bản đồ Kiếm Trang` : undefined;
}

/** The look under which the world knows a sword that somebody flies on, and the sword of a look; 0 for none. */
export const lookOf = (sword: number): number =>
  skinunreal.rows().find(({ mountaction, rid3d }) => mountaction && rid3d === feijiantype.row(sword)?.rid)?.id ?? 0;
export function swordOf(look: number): number {
  const row = skinunreal.row(look);
  return (row?.mountaction && feijiantype.rows().find(({ rid }) => rid === row.rid3d)?.id) || 0;
}

/** The number of a sword's suit, from 1 on; 0 for none. */
export const suitOf = (sword: number): number => 1 + suits.findIndex(({ swords: members }) => members.includes(sword));

/** How many swords of a suit have the star that its skill needs; `isWhole`: all of them. */
export function suitState(suit: number, ownOf: (id: number) => Owned | undefined): { ready: number; isWhole: boolean } {
  const { swords: members } = suits[suit - 1];
  const ready = members.filter((id) => (ownOf(id)?.star ?? -1) >= (suitSkills.row(suit)?.needstar ?? Infinity)).length;
  return { ready, isWhole: ready === members.length };
}
