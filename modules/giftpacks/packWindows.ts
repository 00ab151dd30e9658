import type { HubWindows } from '#game/activity/hubWindows';

/** Functions whose window shows packs alone, and what the window is called. */
export const packWindows = {
  OPENGIFTPACK: 'OpenGiftPackDialog',
  LOOPGIFTPACK: 'LoopGiftPackDialog',
  FABAOGIFTPACK: 'FaBaoGiftPackDialog',
  WUKUGIFTPACK: 'WuKuGiftPackDialog',
  KERUNHEAVENGIFT: 'KerunHeavenGiftDialog',
  LONGFENGIFT: 'LongFengGiftDialog',
  CHAOSHENZHIGOUACT: 'ChaoShenZhiGouActDialog',
  CHAOZHILINGYU: 'ChaoZhiLingYuDialog',
  SPECIALPACKS: 'SpecialPacksDialog',
  ZHENBAOFLASHBUY: 'ZhenBaoFlashBuyDialog',
  KRIFLASHBUY: 'KRIflashbuyDialog',
  KERUNBUYOUT: 'KerunBuyOutDialog',
  COREKRACTIVE: 'CoreKrActiveDialog',
  FABAOSUIPIAN: 'FaBaoSuiPianDialog',
  FABAO_NORMAL_SKILL: 'FaBaoNormalSkillDialog',
  FABAO_SPE_SKILL: 'FaBaoSpeSkillDialog',
} as const satisfies HubWindows;
