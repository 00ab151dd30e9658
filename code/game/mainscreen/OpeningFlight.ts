import { Ease } from '#engine/Ease';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

const IN_MS = 300;
const STAY_MS = 2000;
const OUT_MS = 1000;
/** So much of their time while others wait: many can open at once. */
const HURRY = 0.3;
const SMALL = 0.3;

/** How a function that has opened is shown: it pops up in the middle, stands, and flies into its button. */
export class OpeningFlight {
  private task = -1;

  constructor(private readonly view: Sprite, private readonly ended: () => void) {}

  private get pace(): number {
    return Logics.distributeLogic.isMoreToShow ? HURRY : 1;
  }

  /** The view stands where it belongs. */
  start(functionId: number): void {
    const { view } = this;
    Tween.from(view, { x: Game.viewWidth / 2, y: Game.viewHeight / 2, scaleX: 0, scaleY: 0 }, IN_MS, Ease.backOut, () => {
      this.task = Common.timMgr.setTimeout(this, () => this.flyOut(functionId), STAY_MS * this.pace);
    });
  }

  stop(): void {
    Common.timMgr.clearTask(this.task);
    this.task = -1;
    Tween.clearAll(this.view);
    this.view.scale = 1;
  }

  /** A function without a button on the screen shrinks where it stands. */
  private flyOut(functionId: number): void {
    this.stop();
    const { view } = this;
    const button = Common.hotSpotManager.getHotSpotTargetById(`distribute_open${functionId}`)?.target;
    const target = button?.onStage ? button : view;
    const centre = target.localToGlobal({ x: target.width / 2, y: target.height / 2 });
    const end = { scaleX: SMALL, scaleY: SMALL, x: centre.x - (SMALL * view.width) / 2, y: centre.y - (SMALL * view.height) / 2 };
    Tween.to(view, end, OUT_MS * this.pace, Ease.strongIn, this.ended);
  }
}
