import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';
import type { packWindows } from '../packWindows';

const windowOf = (name: keyof typeof packWindows) => class extends ActHubDialogUI {
  override readonly hub = actHub(name);
};

export const OpenGiftPackDialog = windowOf('OPENGIFTPACK');
export const LoopGiftPackDialog = windowOf('LOOPGIFTPACK');
export const FaBaoGiftPackDialog = windowOf('FABAOGIFTPACK');
export const WuKuGiftPackDialog = windowOf('WUKUGIFTPACK');
export const KerunHeavenGiftDialog = windowOf('KERUNHEAVENGIFT');
export const LongFengGiftDialog = windowOf('LONGFENGIFT');
export const ChaoShenZhiGouActDialog = windowOf('CHAOSHENZHIGOUACT');
export const ChaoZhiLingYuDialog = windowOf('CHAOZHILINGYU');
export const SpecialPacksDialog = windowOf('SPECIALPACKS');
export const ZhenBaoFlashBuyDialog = windowOf('ZHENBAOFLASHBUY');
export const KRIflashbuyDialog = windowOf('KRIFLASHBUY');
export const KerunBuyOutDialog = windowOf('KERUNBUYOUT');
export const CoreKrActiveDialog = windowOf('COREKRACTIVE');
export const FaBaoSuiPianDialog = windowOf('FABAOSUIPIAN');
export const FaBaoNormalSkillDialog = windowOf('FABAO_NORMAL_SKILL');
export const FaBaoSpeSkillDialog = windowOf('FABAO_SPE_SKILL');
