import { FrameAnimation } from '#engine/FrameAnimation';
import type { Item } from '#game/items/Item';
import { MovieAnimation } from '#game/ui/MovieAnimation';

const ATLAS = 'items';

/** Animations by quality from orange on: 4 orange, gold, red, pink, rainbow, black, black-gold. */
const byQuality: readonly string[] = ['cheng_0000', 'jin_0000', 'hong_0000', 'fen_0000', 'cai_0000', 'hei_0000', 'heijin_0000'];
const FIRST_QUALITY = 4;
const valdor = byQuality.map((name) => `vlzb_${name}`);
const divine: Readonly<Record<number, string>> = { 5: 'srjxjin_0000', 6: 'srjxhong_0000', 7: 'srjxfen_0000' };
const heroes: Readonly<Record<number, string>> = { 6: 'fszb_hong_', 2: 'fszb_lan_', 5: 'fszb_jin_', 10: 'fszb_heijin_' };
/** By set of eight. */
const mountainSea = ['taotie_fang_0000', 'jingwei_fang_0000', 'zhulong_fang_0000', 'qiling_fang_0000'];
const MOUNTAIN_SEA_SET = 8;
const MOUNTAIN_SEA_FIRST = 682;

/** Which animation runs round a piece; the first row that fits counts. */
const effects: readonly { when(item: Item): boolean; name(item: Item): string | undefined }[] = [
  { when: (item) => !item.isEquip, name: () => undefined },
  { when: (item) => item.isShanHaiGodEquip(), name: (item) => mountainSea[Math.floor((item.equipposition - MOUNTAIN_SEA_FIRST) / MOUNTAIN_SEA_SET)] },
  { when: (item) => item.isFengShenEquip(), name: (item) => heroes[item.color] },
  { when: (item) => item.isGodWeaponEquip(), name: (item) => divine[item.color] },
  { when: (item) => item.isValdorEquip(), name: (item) => valdor[item.color - FIRST_QUALITY] },
  { when: () => true, name: (item) => byQuality[item.color - FIRST_QUALITY] },
];

export function effectOf(item: Item): string | undefined {
  return effects.find(({ when }) => when(item))?.name(item);
}

/** An animation as large as a cell, or nothing when the atlas does not have it. */
export function makeEffect(name: string, width: number, height: number): MovieAnimation | null {
  const movie = new MovieAnimation(name, ATLAS, 0, true, width, height);
  if (FrameAnimation.isShared(ATLAS + name)) return movie;
  movie.destroy();
  return null;
}
