import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { SilenceViewUI } from '#layouts/loading/SilenceViewUI';

const LOOKS_MS = 500;
/** Between the icons and the role's name. */
const ABOVE = -200;

/** Says above everything that the server says nothing, for as long as that lasts. */
export class SilenceView extends SilenceViewUI {
  constructor() {
    super();
    Common.layoutMgr.register(this, { x: 0, y: ABOVE }, 'abs', 'c', 'c');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.every(LOOKS_MS, () => { if (Game.server?.isSilent === false) this.removeSelf(); });
  }
}
