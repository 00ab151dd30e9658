import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import { ItemResource } from '#game/items/ItemResource';
import type { Cost } from '#game/shop/costs';

/** Asks for a kind's skill book; under this number the price is no part of the request. */
export const BUY_BOOK = 13_480;

const knb = (num: number): readonly Cost[] => [{ item: ItemResource.SPECIAL_EMONEY, num }];
/** What a book costs with the silver card, and without. */
export const bookPrice = knb(300);
export const fullBookPrice = knb(500);

/** What he is asked who lacks the card. */
export const bookQuestion: Partial<PriceQuestion> = {
  content: `Chưa kích hoạt Thẻ ĐQ Bạc cần giá gốc <font color='#6bff1b'>${fullBookPrice[0].num}</font> KNB<br><br>Kích hoạt Thẻ Bạc tiết kiệm ngay <font color='#6bff1b'>${fullBookPrice[0].num - bookPrice[0].num}</font> KNB! <br><br>Đạo Hữu đâu cần tốn tiền oan làm gì!`,
  okstr: 'Đến kích hoạt', cancelstr: 'Mua giá gốc', btndownstr: 'Cần kích hoạt Thẻ Bạc', type: 1,
};
