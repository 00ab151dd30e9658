/*
 * Makes a window class for each function in saleWindows, all from one factory. When a window is
 * enabled, it first does what hubWindow does and then tells the module that the function of its
 * hub was seen.
 */
import { hubWindow } from '#game/ui/hubWindow';
import { module } from '../index';
import type { saleWindows } from '../saleWindows';

/**
 * The key type ties each call to saleWindows: a function that is not listed there does not
 * compile.
 */
const windowOf = (name: keyof typeof saleWindows) => class extends hubWindow(name) {
  protected override onEnable(): void {
    super.onEnable();
    module.seen(this.hub.fun);
  }
};

/**
 * Each class is exported under the very name that saleWindows gives its function; change both
 * together.
 */
export const ExpFlashBuyDialog = windowOf('EXPFLASHBUY');
export const BaoZhuXianShiDialog = windowOf('BAOZHUXIANSHI1');
export const BaoZhuXianShi2Dialog = windowOf('BAOZHUXIANSHI2');
export const ChanceBuyDialog = windowOf('CHANCEBUY');
export const HeavenPowerGiftDialog = windowOf('HEAVENPOWERGIFT');
export const GiveSkillBookDialog = windowOf('GIVESKILLBOOK');
export const CuteAnimalComeDialog1 = windowOf('CUTEANICOME1');
export const CuteAnimalComeDialog2 = windowOf('CUTEANICOME2');
export const CuteAnimalComeDialog3 = windowOf('CUTEANICOME3');
export const CuteAnimalComeDialog4 = windowOf('CUTEANICOME4');
export const CuteAnimalComeDialog5 = windowOf('CUTEANICOME5');
export const CuteAnimalComeDialog6 = windowOf('CUTEANICOME6');
export const CuteAnimalComeDialog7 = windowOf('CUTEANICOME7');
export const CuteAnimalComeDialog8 = windowOf('CUTEANICOME8');
export const FirstJinShenActDialog1 = windowOf('FIRSTJINSHENACT1');
export const FirstJinShenActDialog2 = windowOf('FIRSTJINSHENACT2');
export const FirstJinShenActDialog3 = windowOf('FIRSTJINSHENACT3');
export const FirstJinShenActDialog4 = windowOf('FIRSTJINSHENACT4');
