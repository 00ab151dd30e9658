/*
 * Adds points and a light to the common hunt page, for the hunt in xunBaoLogic. When a draw is
 * told, its last prize is lit and the light goes out after a moment.
 */
import { Common } from '#game/Common';
import type { Hunt } from '#game/draws/Hunt';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { HuntView } from '#game/ui/draws/HuntView';

/**
 * How long the light stays on.
 */
const WON_MS = 1500;

/** The hunt that is always there. What it brought shines for a moment. */
export class XunBaoView extends HuntView {
  protected override get hunt(): Hunt {
    return Logics.xunBaoLogic.hunt;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__btnPoints.visible = this.__txtPoints.visible = true;
    this.onClick(this.__btnPoints, () => Common.dlgMgr.openByName('xunbao', 'XunBaoMallDialog'));
    this.listen(ModuleEvent.xunBaoDrawn, (drawn) => {
      const last = drawn.at(-1);
      // A draw that brought nothing leaves the light as it was.
      if (!last) return;
      this.lightUp(this.shown[last.index]);
      this.__light.visible = true;
      this.after(WON_MS, () => { this.__light.visible = false; });
    });
    this.updateAll();
  }

  protected override fill(): void {
    super.fill();
    this.__txtPoints.text = `Điểm: ${Logics.xunBaoLogic.scoreNum}`;
  }
}
