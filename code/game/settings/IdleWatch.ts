/*
 * Once started, polls every second and shows one view on the guide sprite when player level, time
 * since start and isAway all allow it; a mouse or key press closes that view again.
 */
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { SingleView } from '#game/module/screens';
import { isAway } from '#game/task/presence';

const FROM_LEVEL = 150;
const HANGUPTIME = 600_000;

/** Notices that nobody is there: the screen darkens until somebody presses something. */
export class IdleWatch {
  /** The dark screen stands. */
  isHangUp = false;
  private sinceMs = 0;
  private readonly screen = new SingleView('systemset', 'EcoTipsView', (view) => Game.guideSprite.addChild(view));

  start(): void {
    this.sinceMs = frames.time;
    for (const event of [Events.mouseDown, Events.keyDown]) stage.on(event, this, () => this.screen.close());
    Common.timMgr.setInterval(this, this.onTimer, 1000);
  }

  private onTimer(): void {
    // sinceMs is set only in start, so the screen stays away for HANGUPTIME after it, whatever
    // isAway says.
    if (this.isHangUp || Game.player.level < FROM_LEVEL || frames.time - this.sinceMs < HANGUPTIME || !isAway(HANGUPTIME)) return;
    this.screen.show();
  }
}
