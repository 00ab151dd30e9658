/*
 * Sets the caster down on the cell held in the effect's dwParam, then goes on with the usual turn,
 * strike and effect from there. It hooks in at moveTo, so it jumps just for premode 1.
 */
import { runHandler } from '#engine/Handler';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { nodePoint } from '#game/map/nodePoint';
import { destinationOf, takePlace } from './MagicAssault';
import { MagicAttackBase } from './MagicAttackBase';

/** A blink: gone here, there at once. */
export class MagicAttackFlashMove extends MagicAttackBase {
  protected override moveTo(): void {
    const actor = this._sponsor;
    const to = destinationOf(this.magicEffect!.dwParam);
    if (actor && to) {
      const isOwn = actor === Logics.storyLogic.player;
      const place = nodePoint(to.column, to.row);
      // Turned while the actor still stands at its old place: the angle is measured from its
      // position, and on the cell itself no direction would be left.
      this.oppositeWithPosition(to.column, to.row);
      actor.stopMoving(false);
      if (isOwn) takePlace(to.column, to.row);
      actor.nodeX = to.column;
      actor.nodeY = to.row;
      actor.flashTo(place);
      if (isOwn) {
        if (Logics.mapLogic.mapId !== MapIdConst.FIRST_MAP) Common.mapCamera.synchCamera(place);
        runHandler(actor.movingHandler, actor.position);
      }
    }
    this.play();
  }
}
