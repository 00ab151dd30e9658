/*
 * Sends one phantom up to three times from the caster's place to a point ahead, then lets the
 * hurts show and ends. The loaded mesh starts the first run and the stop handler each further one,
 * so runs do not overlap. The phantom belongs to this playback, which destroys it on reset.
 */
import { Mount } from '#game/actors/Mount';
import { Common } from '#game/Common';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { MagicAttackBase } from './MagicAttackBase';

const MOST_RUNS = 3;
const NEXT_MS = 100;
const DISTANCE = 4;
const SPEED = 6;
const RESOURCE = 1;
const SKIN = 100;

/** Phantoms of a mount rush ahead from the caster, one after another. */
export class MountRushAttackBase extends MagicAttackBase {
  private phantom: Mount | null = null;

  protected override playAttack(): void {
    const effect = this.magicEffect!;
    const caster = this._sponsor;
    caster?.attack(effect.action);
    if (!caster || !this.needPlayEffect()) {
      effect.playing.tryBeginHurt();
      return this.playEnd();
    }
    // Level 2 gives two runs, level 5 gives three.
    let runs = Math.min(MOST_RUNS, effect.level);
    // Start, direction and goal are fixed now, so later runs take the same way even if the caster
    // has moved or turned.
    const start = caster.position.clone();
    const { mapX, mapY, rotationY } = caster;
    const goal = Point2DUtils.getAnglePoint(mapX, mapY, 90 - rotationY, DISTANCE);
    const phantom = new Mount();
    this.phantom = phantom;
    phantom.addSpeed = SPEED;
    const run = (): void => {
      runs -= 1;
      phantom.position = start;
      phantom.turn(rotationY, true);
      phantom.visible = true;
      phantom.runTo(goal.x, goal.y);
    };
    phantom.moveStopHandler = () => {
      phantom.visible = false;
      // The end goes through a timer too: playEnd leads to a reset that destroys the phantom, and
      // this keeps that out of the phantom's own stop handler.
      if (runs > 0) this.after(NEXT_MS, run);
      else this.after(0, () => {
        effect.playing.tryBeginHurt();
        this.playEnd();
      });
    };
    // Listened for before the reload, so that a mesh which is ready at once is not missed.
    phantom.once(phantom.MESH_OK_EVENT, this, run);
    phantom.reload(RESOURCE, null, SKIN);
    phantom.visible = false;
    Common.scene3D.addChild(phantom.mesh);
  }

  override reset(): void {
    if (this.phantom) {
      // Cleared before the destroy, so that a stop raised by it cannot set new timers on a
      // playback being given back.
      this.phantom.moveStopHandler = null;
      this.phantom.destroy();
    }
    this.phantom = null;
    super.reset();
  }
}
