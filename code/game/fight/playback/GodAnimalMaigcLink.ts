/*
 * Lays a flat picture on the screen between joints of two 3D models. `playAttack` starts the blow
 * and hands over to `link`, which picks the joints, adds the picture and starts a frame loop. In
 * each frame `stretch` projects both joints anew, so the line follows moving actors and the
 * camera. A timer ends the playback, and `reset` takes down loop and picture.
 */
import type { Node3D } from '#engine/world/Node3D';
import { Vector3 } from 'three';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { MagicAttackBase } from './MagicAttackBase';

const LASTS_MS = 500;
const GROWS_MS = 200;
/** Length of its picture, and where it begins in it. */
const LENGTH = 230;
const MIDDLE = 50;
const ATLAS = 'godaniMagicLink';
const FRAME_MS = 10;
const LAST_FRAME = 5;

/**
 * These four are scratch space shared by all instances: `stretch` fills them before reading, and
 * nothing may be kept in them between calls.
 */
const from = new Vector3();
const to = new Vector3();
const screenFrom = { x: 0, y: 0 };
const screenTo = { x: 0, y: 0 };

/** A line of light from the caster to whom it strikes. */
export class GodAnimalMaigcLink extends MagicAttackBase {
  private line: MovieAnimation | null = null;
  private start: Node3D | null = null;
  private end: Node3D | null = null;
  /**
   * Milliseconds of growth so far, held at GROWS_MS at most.
   */
  private grown = 0;

  protected override playAttack(): void {
    const effect = this.magicEffect!;
    this._sponsor?.attack(effect.action);
    // This comes before the check below, so the hurt begins also when no effect is to be shown.
    effect.playing.tryBeginHurt();
    this.playShake();
    if (this.needPlayEffect()) this.link();
    else this.playEnd();
  }

  private link(): void {
    super.playEffect();
    const caster = this._sponsor;
    const target = this._target;
    if (!caster || !target) return this.playEnd();
    const spot = this.magicEffect!.magicEffectType?.patheffectspot;
    // The joint named by the effect's row goes first, then the wings, then the root as the last
    // resort.
    this.start = (spot && caster.awardJointPose(spot)) || caster.awardJointPose('back_wings') || caster.awardJointPose('root');
    this.end = target.awardJointPose('hurt') ?? target.awardJointPose('chest_effect');
    const line = new MovieAnimation('lan_', ATLAS, LAST_FRAME, true);
    line.interval = FRAME_MS;
    line.pivotY = MIDDLE;
    // No width until the first `stretch` has placed it, else it would show at full length in the
    // wrong spot.
    line.scaleX = 0;
    line.play();
    Game.blow3DSprite.addChild(line);
    this.line = line;
    this.grown = 0;
    frames.loop(this, this.stretch);
    // Of these 500 ms the line grows for 200 and stands at full length for the rest.
    this.after(LASTS_MS, this.playEnd);
  }

  private stretch(elapsedMs: number): void {
    const { line, start, end } = this;
    // A model may be destroyed while the line lasts; the picture then stays as last drawn until
    // the timer ends it.
    if (!line || !start || !end || start.destroyed || end.destroyed || !this._target) return;
    this.grown = Math.min(GROWS_MS, this.grown + elapsedMs);
    Common.mapCamera.projectToScreen(start.getWorldPosition(from), screenFrom);
    Common.mapCamera.projectToScreen(end.getWorldPosition(to), screenTo);
    const { x, y } = screenFrom;
    line.pos(x, y);
    line.rotation = Point2DUtils.getDirectionByUI(x, y, screenTo.x, screenTo.y);
    // With the joints 460 pixels apart the full scale is 460 / 230 = 2; after 100 of the 200 ms it
    // is 1.
    line.scaleX = (Math.hypot(screenTo.x - x, screenTo.y - y) / LENGTH) * (this.grown / GROWS_MS);
  }

  protected override get isUnderWay(): boolean { return this.line !== null; }

  override reset(): void {
    frames.clear(this, this.stretch);
    this.line?.removeSelf();
    this.line?.destroy();
    this.line = this.start = this.end = null;
    super.reset();
  }
}
