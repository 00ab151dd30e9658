/*
 * Shows the effect, and a second later the hurt together with the pull; the playback ends when the
 * pull's time is over, 1800 ms after its start.
 */
import { Common } from '#game/Common';
import { MoveActor } from '#game/actors/MoveActor';
import { Logics } from '#game/Logics';
import { nodePoint } from '#game/map/nodePoint';
import { takePlace } from './MagicAssault';
import { MagicHurtBase } from './MagicHurtBase';

const WAIT_MS = 1000;
const PULL_MS = 800;

/** Drags everybody whom it hits to a cell that the server has chosen. */
export class LegendaryLordBingHurtkBase extends MagicHurtBase {
  protected override play(): void {
    this.playEffect();
    this.after(WAIT_MS, () => {
      this.playHurt();
      for (const { roleId, posX, posY } of this.magicEffect!.effects) this.pull(roleId, posX, posY);
      this.after(PULL_MS, this.playEnd);
    });
  }

  private pull(roleId: number, column: number, row: number): void {
    const actor = Logics.storyLogic.getActorById(roleId);
    // Column and row both 0 mean that no cell was given; a single 0 still counts. Who already
    // stands on the cell is left alone.
    if (!(actor instanceof MoveActor) || !(column || row) || (actor.nodeX === column && actor.nodeY === row)) return;
    const goal = nodePoint(column, row);
    actor.stopMoving(false);
    if (actor === Logics.storyLogic.player) {
      // The walk logic must hold the new cell before the slide begins, or the role's old place
      // could still be reported.
      takePlace(column, row);
      this.oppositeWithPosition(column, row, actor);
      Common.mapCamera.synchCamera(goal);
    }
    // The actor counts as being on the new cell at once, while its body slides there for 800 ms.
    actor.nodeX = column;
    actor.nodeY = row;
    actor.forceMove(goal.x, 0, goal.z, PULL_MS);
  }
}
