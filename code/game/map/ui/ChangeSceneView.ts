import { assign } from '#engine/assign';
import { Ease } from '#engine/Ease';
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { isLooking } from '#game/task/presence';
import { ChangeSceneLeftView } from './ChangeSceneLeftView';
import { ChangeSceneRightView } from './ChangeSceneRightView';

const MOVE_MS = 350;
/** So long it stays at least, and at most when the map does not come. */
const LEAST_MS = 1600;
const MOST_MS = 20_000;
/** The ground of a map that stands is not waited for long: the game goes on meanwhile. */
const MOST_GROUND_MS = 4000;
const LOOK_MS = 100;
const OVERLAP = 4;
/** The name stands below the figure. */
const TITLE = 0.8;

/**
 * Two halves that meet before the world while a map loads, and part again when it stands. Whoever looks at a window meanwhile, while the
 * role travels by itself, keeps it before him.
 */
export class ChangeSceneView extends Sprite {
  /** Called once, when the cover is gone. */
  finshHander: (() => void) | null = null;
  private readonly left = this.addChild(new ChangeSceneLeftView());
  private readonly right = this.addChild(new ChangeSceneRightView());
  private readonly title = this.addChild(new Label());
  private readonly beganAt = Common.timMgr.serverTime;
  private timer = -1;

  /** Where the journey goes: its name, and its picture. */
  constructor(name: string, picture: string) {
    super();
    this.left.place = this.right.place = picture;
    const { scaleWidth: width, scaleHeight: height } = Game;
    this.size(width, height);
    // The left one reaches a little over the seam, so that no gap shows between them.
    const half = width / 2;
    this.left.fit(half + OVERLAP, height, half);
    this.right.fit(half, height, 0);
    this.left.x = -half - OVERLAP;
    this.right.x = width;
    Tween.to(this.left, { x: 0 }, MOVE_MS, Ease.strongOut);
    Tween.to(this.right, { x: half }, MOVE_MS, Ease.strongOut);
    assign(this.title, {
      text: name,
      fontSize: 44,
      weight: 800,
      color: '#f8e7b6',
      stroke: 5,
      strokeColor: '#0b0e14',
      align: 'center',
      width,
      y: height * TITLE,
      alpha: 0,
    });
    Tween.to(this.title, { alpha: 1 }, MOVE_MS, null, null, MOVE_MS);
    this.cover();
    this.timer = Common.timMgr.setInterval(this, this.look, LOOK_MS);
  }

  /** What guides and tells lies above it: it is hidden only as long as the cover is seen. */
  private cover(): void {
    this.visible = !isLooking();
    Game.guideSprite.visible = !this.visible;
  }

  private look(): void {
    this.cover();
    // The server may have put the clock right meanwhile, back as well.
    const stood = Math.abs(Common.timMgr.serverTime - this.beganAt);
    const { mapLogic } = Logics;
    if (stood < LEAST_MS || (mapLogic.changeMaping && stood < MOST_MS)) return;
    this.stopLooking();
    if (mapLogic.changeMaping) this.part();
    else mapLogic.whenSeen(() => this.part(), MOST_GROUND_MS);
  }

  private part(): void {
    if (this.destroyed) return;
    const { scaleWidth: width } = Game;
    Tween.clearAll(this.title);
    this.title.visible = false;
    Tween.to(this.left, { x: -this.left.width }, MOVE_MS, Ease.strongIn);
    Tween.to(this.right, { x: width }, MOVE_MS, Ease.strongIn, () => {
      const done = this.finshHander;
      this.finshHander = null;
      done?.();
    });
  }

  private stopLooking(): void {
    Common.timMgr.clearTask(this.timer);
    this.timer = -1;
  }

  override destroy(destroyChildren = true): void {
    this.stopLooking();
    Game.guideSprite.visible = true;
    super.destroy(destroyChildren);
  }
}
