/*
 * Draws a row of the level list from its own level and the player's: at VIP 3 the row of level 4
 * has the lock.
 */
import { Logics } from '#game/Logics';
import { VipTabRenderUI } from '#layouts/vip/VipTabRenderUI';

/** One VIP level in the list. */
export class VipTabRender extends VipTabRenderUI<{ level: number }> {
  override draw(): void {
    super.draw();
    const { vipLogic } = Logics;
    const { level } = this.dataSource;
    this.__fontFight.value = this.__sFontFight.value = `VIP${level}`;
    this.__imgLock.visible = level > vipLogic.vipLevel;
    this.__imgWarning.visible = vipLogic.checkIsHasAward(level);
  }

  selected(flag: boolean): void {
    this.__btn.selected = flag;
    // `draw` gives both numbers the same text; only this one is switched with the choice.
    this.__fontFight.visible = !flag;
  }
}
