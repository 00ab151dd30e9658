import { FightPowerConst } from '#game/data/FightPowerConst';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { pairsOf } from '#game/items/itemTables';
import { snakeBlessings } from '#game/items/lineTables';
import { Logics } from '#game/Logics';
import { basics, PROPERTY_ATK_PER, shares, valueOf } from './said';

export function snakeBlessing(): number {
  return snakeBlessings.row(200 + (Logics.commonLogic.snakeEquipSkillLev[1] || 0))?.effectvalue ?? 0;
}

/** How one piece turns into combat power; `share` is of the role's own value, in 1/10000. */
interface PowerRule {
  when(item: Item): boolean;
  share(item: Item, type: number): number;
  /** Raises the piece's own value, in 1/10000. */
  more?(): number;
}

/** The share of a percentage that counts for attack, defence or life. */
const ownShare = (item: Item, type: number): number => pairsOf(item.typeData).find(([kind]) => kind === shares[basics.indexOf(type)])?.[1] ?? 0;

/** First match wins. */
const rules: readonly PowerRule[] = [
  { when: (item) => item.isRingWraithsEquip(), share: (item) => item.typeData.param1 ?? 0 },
  {
    when: (item) => item.isYuanShenEquip(),
    share: () => 0,
    more: () => Logics.commonLogic.attributeMap[GameFunNumber.YUANSHENEQUIP]?.getAttribute(PROPERTY_ATK_PER) ?? 0,
  },
  { when: (item) => item.isSnakeEquip(), share: (item, type) => ownShare(item, type) * (1 + snakeBlessing() / 10_000) },
  { when: () => true, share: ownShare },
];

/** Combat power that an amount of an attribute is worth. */
export function worth(type: number, value: number): number {
  return (FightPowerConst.getAttrByType(value, type) * FightPowerConst.getFactor(type)) / 10_000;
}

/** What a piece brings of itself, without the growth of its place: so two pieces for one place can be compared. */
export function powerOf(item: Item): number {
  if (item.isLingShouEquip()) return item.showLingShouFight();
  const rule = rules.find(({ when }) => when(item))!;
  const role = Game.player?.playerBaseAttribute;
  let power = 0;
  for (const type of basics) {
    const own = valueOf(item.typeData, type) * (1 + (rule.more?.() ?? 0) / 10_000);
    power += Math.floor(worth(type, own + ((role?.getAttribute(type) ?? 0) * rule.share(item, type)) / 10_000));
  }
  // Crit and its like weigh by themselves; percentages of the three were counted above.
  for (const [type, value] of pairsOf(item.typeData)) power += Math.floor(worth(type, value));
  for (const { type, value } of item.randompropertyList) power += Math.floor(worth(type, value));
  return power;
}
