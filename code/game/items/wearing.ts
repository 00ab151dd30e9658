import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import type { Item } from './Item';
import { ItemConst } from './ItemConst';
import { ItemStringTable } from './ItemStringTable';
import { upLevels } from './itemTables';

/**
 * Whether an item is an improvement: gear that beats what is worn in its place, or something that an activation still needs.
 * Whether the player may wear it is another question: `wearRefusal`.
 */
export function isBetter(item: Item): boolean {
  return item.isEquip ? beatsWorn(item) : stillActivates(item);
}

function beatsWorn(item: Item): boolean {
  const { equipposition: position } = item;
  if (item.isFengShenEquip() && !Logics.commonLogic.checkFengShenEquipPosCanUse(position)) return false;
  const worn = Logics.itemLogic.itemEquip.get(position);
  if (!worn) return true;
  if (item.isEquipNormal() || item.isShenQiEquip()) return item.calcBaseFromProperty() > worn.calcBaseFromProperty();
  if (item.isSpeYuanShen() || item.isMiniKerunEquip() || item.isFengShenEquip()) return item.rank > worn.rank;
  return item.fightPower > worn.fightPower;
}

function stillActivates(item: Item): boolean {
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

/** Whether something is worn in every place of a range; `atTop`: and none of it can become a better piece. */
export function wearsAll(first: number, last: number, atTop = false): boolean {
  for (let position = first; position <= last; position++) {
    const worn = Logics.itemLogic.itemEquip.get(position);
    if (!worn || (atTop && upLevels.row(worn.itemTypeId))) return false;
  }
  return true;
}

/** Why the player may not wear a piece now, or nothing when he may. */
export function wearRefusal(item: Item): string | undefined {
  const { reqlevel = 0, realm = 0 } = item.typeData;
  const { commonLogic } = Logics;
  const texts = ItemStringTable.WEAR_REFUSALS;
  if (!item.isEquip) return texts.notWorn;
  if (item.checkHasOutTime()) return texts.expired;
  if (Game.player.level < reqlevel) return StringUtils.format(texts.level, reqlevel);
  if (item.isWuKuEquip() && commonLogic.getReinLevel() < realm) return StringUtils.format(texts.rebirth, realm);
  if (item.isRealmEquip() && commonLogic.realmlevel < realm) return StringUtils.format(texts.realm, realm);
  if (item.isReincarnationEquip() && commonLogic.reincarnationLevel < ItemConst.USEREINCARNATION) return StringUtils.format(texts.rebirth, ItemConst.USEREINCARNATION / 10);
  return undefined;
}

/** The order of two pieces of gear: better ones first, then by quality, then by place. */
export function gearOrder(a: Item, b: Item, isBetterA = isBetter(a), isBetterB = isBetter(b)): number {
  if (isBetterA !== isBetterB) return isBetterA ? -1 : 1;
  const byColour = (b.typeData.color ?? 0) - (a.typeData.color ?? 0);
  return byColour || (isBetterA ? 0 : a.equipposition - b.equipposition);
}
