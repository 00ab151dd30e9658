import { Logics } from '#game/Logics';
import { VipCardType } from '#game/player/VipCardType';

/** Whether it does now: it rests while the card is over, and goes on with the next one. */
export const resolvesByItself = (): boolean => Logics.hookLogic.hookSet.autoExtraction > 0 && Logics.vipCardLogic.hasCard(VipCardType.VIP_SILVER_CARD);

/** Weaker gear turns to materials as it comes: a comfort of the silver card. Who lacks it is told so. */
export function setAutoResolve(isOn: boolean): void {
  const { hookLogic, messageLogic, vipCardLogic } = Logics;
  if (isOn && !vipCardLogic.hasCard(VipCardType.VIP_SILVER_CARD)) messageLogic.showSystemTips('ĐQ Bạc được tự động dung luyện');
  else hookLogic.hookSet.autoExtraction = Number(isOn);
}
