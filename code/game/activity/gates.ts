import { conditionRows } from '#game/data/conditions';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import type { Cost } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { ActivitiesStringTable } from './ActivitiesStringTable';
import { GIDFCONDITIONTYPE } from './activityKinds';
import type { Gate } from './claim';

const { GATES } = ActivitiesStringTable;

const cards: Readonly<Record<number, number | undefined>> = { [GIDFCONDITIONTYPE.type1]: 1, [GIDFCONDITIONTYPE.type3]: 2, [GIDFCONDITIONTYPE.type4]: 3 };

/** What a row asks for in its `giftcondition`: a privilege card, or so much recharged today. Nothing, when it asks for nothing. */
export function gateOf({ giftcondition, giftcondition2 }: { giftcondition?: string; giftcondition2?: string }, fullPrice?: readonly Cost[]): Gate | undefined {
  const card = cards[Number(giftcondition)];
  if (card)
    return {
      isMet: Logics.vipCardLogic.hasCard(card),
      name: GATES.cards[card],
      fullPrice,
      open: () => void DialogUtils.show(GameFunNumber.VIP_CARD),
    };
  if (Number(giftcondition) !== GIDFCONDITIONTYPE.type5) return undefined;
  const need = Number(giftcondition2) || 0;
  const { dailyRechargeRMB2: today } = Logics.rechargeLogic;
  return {
    isMet: today >= need,
    name: StringUtils.format(GATES.recharge, need),
    counted: StringUtils.format(GATES.counted, today, need),
    progress: StringUtils.format(GATES.today, today, need),
    fullPrice,
    open: () => Logics.commonLogic.toOpenRechargeDialog(),
  };
}

export const NOT_YET = 'Chưa đạt điều kiện';

/** Whether a condition that a row names is complete; no condition is. */
export const isMet = (condition: string | number): boolean => !Number(condition) || Logics.commonLogic.isCompeletVL(Number(condition));

/** What a condition asks for that is not complete yet. */
export const lacksOf = (condition: string | number): string | undefined =>
  isMet(condition) ? undefined : conditionRows.row(Number(condition))?.desc || NOT_YET;
