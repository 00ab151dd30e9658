import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { SingleView } from '#game/module/screens';

const FROM_LEVEL = 150;
const HANGUPTIME = 600_000;

/** Notices that nobody is there: the screen darkens until somebody presses something. */
export class IdleWatch {
  /** The dark screen stands. */
  isHangUp = false;
  private lastClickTime = Infinity;
  private readonly screen = new SingleView('systemset', 'EcoTipsView', (view) => Game.guideSprite.addChild(view));

  /** Since the player has last pressed something; before he is watched, none. */
  get idleMs(): number { return Math.max(0, Common.timMgr.serverTime - this.lastClickTime); }

  start(): void {
    this.lastClickTime = Common.timMgr.serverTime;
    for (const event of [Events.mouseDown, Events.keyDown]) stage.on(event, this, this.onTouch);
    Common.timMgr.setInterval(this, this.onTimer, 1000);
  }

  private onTimer(): void {
    if (this.isHangUp || Game.player.level < FROM_LEVEL || this.idleMs < HANGUPTIME) return;
    this.screen.show();
  }

  private onTouch(): void {
    this.lastClickTime = Common.timMgr.serverTime;
    this.screen.close();
  }
}
