import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import type { Better } from './EquipLine';
import { lineAt } from './equipLines';
import { ownGear } from './gearOf';
import type { Item } from './Item';
import { ItemStringTable } from './ItemStringTable';
import { placeRefusal } from './places';

/**
 * Whether an item is an improvement: gear that beats what is worn in its place, or something that an activation still needs.
 * Whether the player may wear it is another question: `wearRefusal`.
 */
export function isBetter(item: Item): boolean {
  return item.isEquip ? beatsWorn(item) : stillActivates(item);
}

const worth: Readonly<Record<Better, (item: Item) => number>> = {
  power: (item) => item.fightPower,
  base: (item) => item.calcBaseFromProperty(),
  rank: (item) => item.rank,
  grade: (item) => item.itemTypeId,
  type: (item) => item.fightPower,
};

function beatsWorn(item: Item): boolean {
  const { equipposition: position, typeData } = item;
  const { better = 'power', isIdleWhileClosed } = lineAt(position) ?? {};
  if (isIdleWhileClosed && placeRefusal(position, ownGear, typeData)) return false;
  const worn = ownGear.piece(position);
  const worthOf = worth[typeof better === 'function' ? better(position) : better];
  return !worn || worthOf(item) > worthOf(worn);
}

/** Whether an item is there to activate something. */
export const isActivating = (item: Item): boolean =>
  item.isEquipActivation() || item.isRealmEquipActivation() || item.isPutiEquipActItem() || item.isChuanShiFabaoClip();

/** Whether what it activates is still to come. */
export function stillActivates(item: Item): boolean {
  const { typeData } = item;
  const { commonLogic, gEquipActLogic, partLogic, reamlEquipActivationLogic } = Logics;
  if (item.isEquipActivation()) return gEquipActLogic.isWanted(item);
  if (item.isRealmEquipActivation()) return reamlEquipActivationLogic.isWanted(item);
  if (item.isPutiEquipActItem()) {
    // 100 x position + awakening; each awakening is a bit of the place's growth.
    const place = typeData.qualityorder ?? 0;
    const done = partLogic.getEquipPart(Math.floor(place / 100))?.param1 ?? 0;
    return !(done & (1 << ((place % 10) - 1)));
  }
  if (item.isChuanShiFabaoClip()) {
    const clip = typeData.param1 ?? 0;
    const treasure = commonLogic.fabaoCsTypeInfoArr[Math.floor(clip / 100)];
    return treasure !== undefined && !treasure.getClipIsActive((clip % 100) - 1);
  }
  return false;
}

/** Why the player may not wear a piece now, in its own place or in another that takes it; nothing when he may. */
export function wearRefusal(item: Item, position = item.equipposition): string | undefined {
  const { reqlevel = 0 } = item.typeData;
  const texts = ItemStringTable.WEAR_REFUSALS;
  if (!item.isEquip) return texts.notWorn;
  if (item.checkHasOutTime()) return texts.expired;
  if (Game.player.level < reqlevel) return StringUtils.format(texts.level, reqlevel);
  return (
    placeRefusal(position, ownGear, item.typeData) ?? (lineAt(position)?.follows?.(item.typeData, ownGear.worn(position)) === false ? texts.follows : undefined)
  );
}

/** What the player wears of the highest rank between two places; of two that are equally good the one at the higher place. */
export function bestWorn(first: number, last: number): Item | undefined {
  let best: Item | undefined;
  for (let position = last; position >= first; position--) {
    const worn = ownGear.piece(position);
    if (worn && worn.rank > (best?.rank ?? -1)) best = worn;
  }
  return best;
}

/** The order of two pieces of gear: better ones first, then by quality, then by place. */
export function gearOrder(a: Item, b: Item, isBetterA = isBetter(a), isBetterB = isBetter(b)): number {
  if (isBetterA !== isBetterB) return isBetterA ? -1 : 1;
  const byColour = (b.typeData.color ?? 0) - (a.typeData.color ?? 0);
  return byColour || (isBetterA ? 0 : a.equipposition - b.equipposition);
}
