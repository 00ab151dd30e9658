import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

/** A gain of a currency or the like, by its item type, rises right of the middle of the page. */
export function floatGain(item: number, gain: number): void {
  const scale = Common.GLOBAL_UI_SCALE;
  Logics.mainScreenLogic.addEffectFontVir(item, `+${gain}`, (Game.viewWidth * 2) / 3 / scale, (Game.viewHeight / 2 + 40) / scale);
}
