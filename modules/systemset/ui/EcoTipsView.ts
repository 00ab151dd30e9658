import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { darken } from '#game/ui/darken';
import { EcoTipsViewUI } from '#layouts/ecotipsui/EcoTipsViewUI';

/** Two pictures a second are enough while nobody looks. */
const REST_MS = 500;

/** Nobody is there: the client rests until somebody presses something. */
export class EcoTipsView extends EcoTipsViewUI {

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.gameResizeChange, this.arrange);
    this.arrange();
    const dark = darken(this);
    Common.hotKeyMgr.disableAll();
    this.rest(true);
    Common.evtMgr.dispatch(ModuleEvent.StartAutoHang);
    this.whileShown(() => {
      // The key that woke him is no shortcut.
      frames.once(1, null, () => Common.hotKeyMgr.enableAll());
      dark.destroy();
      this.rest(false);
    });
  }

  private rest(isOn: boolean): void {
    Logics.systemSetLogic.isHangUp = isOn;
    if (Common.world) Common.world.pictureMs = isOn ? REST_MS : 0;
    Common.evtMgr.dispatch(ModuleEvent.onHangUpChange);
  }

  private arrange(): void {
    this.pos(Math.floor((Game.scaleWidth - this.width) / 2), Math.floor((Game.scaleHeight - this.height) / 2));
  }
}
