import { numbers } from '#game/data/numbers';
import { ActionId, answeredAs } from '#game/net/ActionId';

/** Asks how the offers of EXP pearls stand; the answer tells which were bought, and the end of each. */
export const PearlAction = numbers.giftPacks.action;
answeredAs(ActionId.toBuyBaoZhuXianShi, PearlAction);
