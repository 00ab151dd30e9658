import { Ease } from '#engine/Ease';
import { runHandler } from '#engine/Handler';
import { Tween } from '#engine/Tween';
import { Logics } from '#game/Logics';
import { nodePoint } from '#game/map/nodePoint';
import { MagicAttackBase } from './MagicAttackBase';

const START_MS = 500;
const DASH_MS = 150;

/** The cell that a dash or blink leads to, or nothing. */
export function destinationOf(packed: number): { column: number; row: number } | null {
  return packed ? { column: Math.floor(packed / 1000), row: packed % 1000 } : null;
}

/** The own role's place is the new one at once: what the server hears next must not lead back. */
export function takePlace(column: number, row: number): void {
  const { walkLogic } = Logics;
  walkLogic.keepPosition(column, row);
  walkLogic.onSetLastSentXY(column, row);
}

/** A dash: the caster draws back, then shoots ahead to another cell. */
export class MagicAssault extends MagicAttackBase {
  private slide: Tween | null = null;
  /** How much of the slide is done, 0 to 1. */
  way = 0;

  protected override moveTo(): void {
    const actor = this._sponsor;
    const to = destinationOf(this.magicEffect!.dwParam);
    if (!actor || !to || (actor.nodeX === to.column && actor.nodeY === to.row)) return this.play();
    const isOwn = actor === Logics.storyLogic.player;
    actor.stopMoving(false);
    if (isOwn) takePlace(to.column, to.row);
    const from = actor.position.clone();
    const goal = nodePoint(to.column, to.row);
    const place = from.clone();
    this.playPrepare();
    this.strike();
    this.oppositeWithPosition(to.column, to.row);
    this.way = 0;
    let isOwnStep = false;
    // Whom the server places elsewhere meanwhile stays there.
    const onPlaced = (): void => {
      if (isOwnStep || this.slide !== slide) return;
      this.endSlide();
      this.playEnd();
    };
    // The view goes along with the own role.
    const slide = Tween.to(this, { way: 1 }, DASH_MS, Ease.linear, () => {
      this.slide = null;
      actor.nodeX = to.column;
      actor.nodeY = to.row;
      if (isOwn) runHandler(actor.movingHandler, actor.position);
      this.playEnd();
    }, START_MS, () => {
      isOwnStep = true;
      actor.flashTo(place.lerpVectors(from, goal, this.way));
      isOwnStep = false;
      actor.untilPlaced(onPlaced);
    });
    this.slide = slide;
    actor.untilPlaced(onPlaced);
  }

  private endSlide(): void {
    this.slide?.clear();
    this.slide = null;
  }

  /** All that a blow shows, without an end of its own: that is where the slide ends. */
  private strike(): void {
    const effect = this.magicEffect!;
    this._sponsor!.attack(effect.action);
    this.playEffect();
    this.playShake();
    effect.playing.tryBeginHurt();
  }

  protected override get isUnderWay(): boolean { return this.slide !== null; }

  override reset(): void {
    this.endSlide();
    super.reset();
  }
}
