import type { HubWindows } from '#game/activity/hubWindows';

/** Functions of sales with times of their own, and what the window of each is called. */
export const saleWindows = {
  EXPFLASHBUY: 'ExpFlashBuyDialog',
  BAOZHUXIANSHI1: 'BaoZhuXianShiDialog',
  BAOZHUXIANSHI2: 'BaoZhuXianShi2Dialog',
  CHANCEBUY: 'ChanceBuyDialog',
  HEAVENPOWERGIFT: 'HeavenPowerGiftDialog',
  GIVESKILLBOOK: 'GiveSkillBookDialog',
  CUTEANICOME1: 'CuteAnimalComeDialog1',
  CUTEANICOME2: 'CuteAnimalComeDialog2',
  CUTEANICOME3: 'CuteAnimalComeDialog3',
  CUTEANICOME4: 'CuteAnimalComeDialog4',
  CUTEANICOME5: 'CuteAnimalComeDialog5',
  CUTEANICOME6: 'CuteAnimalComeDialog6',
  CUTEANICOME7: 'CuteAnimalComeDialog7',
  CUTEANICOME8: 'CuteAnimalComeDialog8',
  FIRSTJINSHENACT1: 'FirstJinShenActDialog1',
  FIRSTJINSHENACT2: 'FirstJinShenActDialog2',
  FIRSTJINSHENACT3: 'FirstJinShenActDialog3',
  FIRSTJINSHENACT4: 'FirstJinShenActDialog4',
} as const satisfies HubWindows;
