import { attributeName } from '#game/data/attributeNames';
import { StringTable } from '#game/data/StringTable';
import type { Item } from '#game/items/Item';
import { setPellets } from '#game/items/growthSteps';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { suits } from '#game/items/suits';
import { Logics } from '#game/Logics';
import { beastSet, godPelletLook, pillKindOf } from '../pills';
import { basics, coloured, type Part, percent, plus, tone, valueOf } from '../said';

/** What the pills of the kind eaten so far give. */
const flat: Part = (item) => {
  const kind = pillKindOf(item);
  if (!kind) return undefined;
  const count = kind.eaten(item) || 0;
  const each = typeof kind.each === 'function' ? kind.each(item) : (kind.each ?? basics.map((type) => valueOf(item.typeData, type)));
  const names = item.isShanHaiPellet() || item.isShanHaiGodEquipPellet() ? StringTable.SHANHAI_PROPERTY_SPECIAL : undefined;
  return {
    title: 'Đã nhận',
    lines: basics.map((type, i) => [names?.[type].name ?? attributeName(type), plus(count * each[i]), each[i] ? `(mỗi viên ${plus(each[i])})` : '']),
  };
};

/** The percentage that they give besides. */
const share: Part = (item) => {
  const kind = pillKindOf(item);
  const each = typeof kind?.share === 'function' ? kind.share(item) : kind?.share;
  if (!kind || !each) return undefined;
  const count = kind.eaten(item) || 0;
  const value = coloured(`+${percent(count * each)}`, tone.percent);
  const raised = kind.raises ? [kind.raises(item)] : basics.map(attributeName);
  return {
    title: `Tăng ${typeof kind.of === 'function' ? kind.of(item) : kind.of}`,
    lines: raised.map((name) => [name, value, `(mỗi viên +${percent(each)})`]),
    text: kind.also?.(item, count),
  };
};

interface Tiers {
  /** The sets of the line, in order. */
  first: number;
  last: number;
  /** The highest set that is reached; 0 for none, -1 while not even all places are filled. */
  reached(item: Item): number;
  /** The colour of what is still to be reached. */
  ahead?: string;
  /** What stands below the first set: its name and how many pills it allows. */
  below?: readonly [name: string, cap: number];
}

/** Which set decides how many may be eaten: the present one between its neighbours. */
const tiers = ({ first, last, reached, below, ahead = tone.off }: Tiers): Part => (item) => {
  const set = reached(item);
  const lowest = below ? first - 1 : first;
  const now = set > 0 ? set : set === 0 ? lowest : lowest - 1;
  const lines = [now - 1, now, now + 1].filter((tier) => tier >= lowest && tier <= last).map((tier) => {
    const [name, cap] = tier < first ? below! : [suits.row(tier)?.name ?? `Bộ ${tier}`, setPellets(tier)];
    const isReached = below ? tier <= now : tier <= set;
    const colour = isReached ? tone.good : ahead;
    return [coloured(name, colour), coloured(`tối đa ${cap} viên`, colour)] as const;
  });
  return { title: 'Giới hạn theo bộ trang bị', lines };
};

/** The lowest set among the pieces of some places. */
function lowestSet(first: number, last: number): number {
  let lowest = Infinity;
  for (let position = first; position <= last; position++) {
    const piece = Logics.itemLogic.itemEquip.get(position);
    if (!piece) return -1;
    lowest = Math.min(lowest, piece.equipsetid1);
  }
  return lowest;
}

const lookCap: Part = (item) => {
  const most = pillKindOf(item)?.most?.(item);
  return most && godPelletLook(item) >= 0 ? { title: 'Giới hạn', text: `Trang bị ngoại hình đang mặc cho dùng tối đa ${most} viên.` } : undefined;
};

/** What pills say of those that were eaten. */
export const eatenParts = {
  TPartKerunPelletBaseProPerty: flat,
  TPartKerunPelletPrecentProPerty: share,
  TPartKerunPellettaozhuangProPerty: tiers({ first: 169, last: 194, reached: beastSet }),
  TParFabaoPellettaozhuangProPerty: tiers({
    first: 201, last: 225, reached: () => lowestSet(P.ITEMPOSITION_FABAOEQUIP_START, P.ITEMPOSITION_FABAOEQUIP_END), below: ['Đủ mọi vị trí', 2],
    ahead: tone.bad,
  }),
  TPartJinShenPelletProPerty: flat,
  TPartLegendPillBaseProPerty: flat,
  TPartLegendPillPrecentProPerty: share,
  TpartBawangBaseproperty: flat,
  TPartMinikerunPelletBaseProPerty: flat,
  TPartMinikerunPelletPrecentProPerty: share,
  TPartSnakePelletBaseProPerty: flat,
  TPartSnakePelletPrecentProPerty: share,
  TPartShanHaiPelletBaseProPerty: flat,
  TPartShanHaiPelletPrecentProPerty: share,
  TPartWaiGuanComPelletBaseProPerty: flat,
  TPartWaiGuanGodPelletBaseProPerty: flat,
  TPartWaiGuanGodPelletPrecentProPerty: share,
  TPartWaiGuanGodPellettaozhuangProPerty: lookCap,
} satisfies Record<string, Part>;
