/*
 * Works out the red dot of an item's cell from the item, its record and the live state in
 * `Logics`. `bubbleOf` asks the rules in turn: `undefined` passes the item on, while `false` ends
 * the search just as `true` does. Their order therefore matters: an unpaid gift bag is refused
 * before the rule for usable items could light it. If no rule answers, `undefined` goes back to
 * the caller.
 */
import { Common } from '#game/Common';
import { maybeNum, table } from '#game/data/table';
import type { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { isNeedlessKey } from '#game/items/quickUse';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { costs, shortOf } from '#game/shop/costs';
import type { RenderData } from '#game/ui/RenderData';

const giftBags = table('configuregiftbag', { recharge: maybeNum });

const inPack = (item: Item): boolean => item.position === P.ITEMPOSITION_NORMALPACK;
const MEDICINES = 6;
const USABLE = 2;

/** Whether an item's cell shows the red dot. A rule that has no say answers nothing; the first answer counts. */
const rules: readonly ((item: Item, record: RenderData) => boolean | undefined)[] = [
  (item) => (item.isGmTitle() && inPack(item) ? true : undefined),
  (item, record) => (item.isPlayerEquip() && !inPack(item) ? canBeAwakened(item, record) : undefined),
  (item) => (item.isEquipActivation() && inPack(item) ? hasEnoughToAwaken(item) : undefined),
  giftBagIsPaid,
  (item, record) => (record.showUsePoint ? canBeUsed(item) : undefined),
  (item) => (item.isLingShouEquip() && inPack(item) ? true : undefined),
];

export function bubbleOf(item: Item, record: RenderData): boolean | undefined {
  for (const rule of rules) {
    const answer = rule(item, record);
    if (answer !== undefined) return answer;
  }
  return undefined;
}

/** Worn gear tells it on the character panel only. */
function canBeAwakened(item: Item, record: RenderData): boolean {
  if (record.param1 === -1) return false;
  // A range check: it takes in every position number between the two ends.
  if (item.position >= P.ITEMPOSITION_DEPUTYBODYEQUIPB && item.position <= P.ITEMPOSITION_DEPUTYBODYEQUIPE) return false;
  return Common.dlgMgr.getDialogByName('profile', 'ProfileDialog')?.isPopup === true && Logics.gEquipActLogic.checkIsUp(item);
}

function hasEnoughToAwaken(item: Item): boolean {
  const { gEquipActLogic } = Logics;
  const row = gEquipActLogic.getItemIdInfo[item.itemTypeId];
  // Gear without a row or at its last stage has no next row, and so no dot.
  const next = row && gEquipActLogic.nextRow(gEquipActLogic.placeOf(row));
  return next !== undefined && !shortOf(costs(next));
}

/** A gift bag that needs a recharge waits for it. */
function giftBagIsPaid(item: Item): boolean | undefined {
  const recharge = giftBags.row(item.itemTypeId)?.recharge;
  if (!recharge) return undefined;
  // This one bag may also be satisfied by the recharge that the card logic counts, whatever was
  // recharged today.
  if (item.itemTypeId === SPECIALITEM.SHOUCHONGDALI_REDPACK && Logics.vipCardLogic.recharge >= recharge) return true;
  // Enough recharge does not light the dot by itself: at 100 needed, 60 answers `false`, while 100
  // leaves the decision to the later rules.
  return recharge > Logics.rechargeLogic.dailyRecharge ? false : undefined;
}

function canBeUsed(item: Item): boolean | undefined {
  const { itemLogic, commonLogic } = Logics;
  if (item.isXiuweiDan() && (item.typeData.attrnum ?? 0) <= commonLogic.getReinLevel()) return true;
  // Medicines end in this branch and do not reach the check of `sort` below.
  if (item.clientSort === MEDICINES) {
    if (item.isExpMedecine() && itemLogic.isCanFastUseMedecine(item) && itemLogic.expUseNum < ItemConst.EXP_USENUM) return true;
    if (itemLogic.isExpPointItem(item)) return true;
    return undefined;
  }
  // `sort` is tested by its bit: 2 and 3 pass, 4 does not.
  if (!(item.sort & USABLE)) return undefined;
  return isNeedlessKey(item) || itemLogic.isOpenedToday(item.itemTypeId) ? undefined : true;
}
