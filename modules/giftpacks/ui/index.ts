/*
 * Makes a window class for each key of packWindows by passing that key to hubWindow, and exports
 * it under the dialog name listed there. Most classes differ in nothing but the key, so a new pack
 * window needs an entry in packWindows and a matching export here. WuKuGiftPackDialog alone adds
 * behaviour when it is enabled.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { hubWindow } from '#game/ui/hubWindow';

export const OpenGiftPackDialog = hubWindow('OPENGIFTPACK');
export const LoopGiftPackDialog = hubWindow('LOOPGIFTPACK');
export const FaBaoGiftPackDialog = hubWindow('FABAOGIFTPACK');
export const KerunHeavenGiftDialog = hubWindow('KERUNHEAVENGIFT');
export const LongFengGiftDialog = hubWindow('LONGFENGIFT');
export const ChaoShenZhiGouActDialog = hubWindow('CHAOSHENZHIGOUACT');
export const ChaoZhiLingYuDialog = hubWindow('CHAOZHILINGYU');
export const SpecialPacksDialog = hubWindow('SPECIALPACKS');
export const ZhenBaoFlashBuyDialog = hubWindow('ZHENBAOFLASHBUY');
export const KRIflashbuyDialog = hubWindow('KRIFLASHBUY');
export const KerunBuyOutDialog = hubWindow('KERUNBUYOUT');
export const CoreKrActiveDialog = hubWindow('COREKRACTIVE');
export const FaBaoSuiPianDialog = hubWindow('FABAOSUIPIAN');
export const FaBaoNormalSkillDialog = hubWindow('FABAO_NORMAL_SKILL');
export const FaBaoSpeSkillDialog = hubWindow('FABAO_SPE_SKILL');

/** It asks anew what was bought whenever it is opened. */
export class WuKuGiftPackDialog extends hubWindow('WUKUGIFTPACK') {
  protected override onEnable(): void {
    super.onEnable();
    // Runs after the base class has done its own enabling; with no record running, nothing is
    // asked.
    for (const record of Logics.funnyActLogic.running(GameFunNumber.WUKUGIFTPACK)) record.queryInfo();
  }
}
