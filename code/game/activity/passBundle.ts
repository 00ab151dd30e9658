import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { openShared } from '#game/module/screens';
import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import type { Offer } from './claim';
import type { CommonActivityMainData } from './CommonActivityMainData';
import type { Step } from './contentTypes';

/** The boss passes in one purchase, until the end of the server's eighth day. */
export const BUNDLE = { product: 870, price: 188, passes: 5, each: 68, days: 8 } as const;

const T = {
  question: `<font color='#6bff1b'>Giá Gói ${BUNDLE.price}</font> siêu hời, có thể mở ${BUNDLE.passes} Chiến Lệnh cùng lúc, bạn có muốn tiếp tục <font color='#6bff1b'>Mua Ngay ${BUNDLE.each}K Xu</font> không?`,
  one: `Mua ${BUNDLE.each}K Xu`,
  all: `Mua ${BUNDLE.passes} ĐQ một lần`,
  button: `Mua ${BUNDLE.passes} ĐQ ${BUNDLE.price}K Xu`,
  price: `Mua ${BUNDLE.price}K Xu`,
  gone: 'Đã mua tất cả ĐQ',
  over: 'HĐ đã kết thúc',
} as const;

export const bundleEndsMs = (): number => Common.timMgr.getCurToServerTime(BUNDLE.days);

function bundleRefusal(): string | undefined {
  if (Logics.funnyActLogic.getDirectNum() >= BUNDLE.passes) return T.gone;
  return Common.timMgr.serverTime >= bundleEndsMs() ? T.over : undefined;
}

export function bundleOffer(): Offer {
  return { refusal: bundleRefusal(), money: { amount: BUNDLE.price, gift: BUNDLE.product, label: T.all }, send() {} };
}

/** Whether it costs less than the passes that the player lacks. */
export const isWorthIt = (): boolean => BUNDLE.each * (BUNDLE.passes - Logics.funnyActLogic.getDirectNum()) > BUNDLE.price;

/** Only then anybody speaks of it. */
export const isBundleCheaper = (): boolean => bundleOffer().refusal === undefined && isWorthIt();

const isOffered = ({ fun }: CommonActivityMainData): boolean => fun === GameFunNumber.ZHANLINGFLY && isBundleCheaper();

/** Beside each pass, as long as it is worth its price. */
export const bundleStep = (record: CommonActivityMainData): Step[] =>
  isOffered(record) && !record.isPast(bundleEndsMs()) ? [{ ...bundleOffer(), label: T.button }] : [];

/** Asks whoever buys one pass whether he would rather have all. */
export const bundleSuggested = (record: CommonActivityMainData): Offer['better'] =>
  isOffered(record)
    ? (pay) =>
        void openShared('PriceQuestionDialog', {
          content: T.question,
          type: 1,
          cancelstr: T.one,
          // The left button: the player keeps to the one pass.
          closeHandler: pay,
          okstr: T.price,
          okHandler: () => Logics.daBaoBiLogic.toCharge(BUNDLE.price, BUNDLE.product, T.all),
        } satisfies PriceQuestion)
    : undefined;
