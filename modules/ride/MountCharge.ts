/*
 * Lets a riderless copy of the player's mount run at an actor and removes it where it stops. One
 * runs at a time: a new charge ends the one before it, through the same `end` that the stop calls.
 */
import { skinunreal } from '#game/actors/actorTables';
import { EnumAction } from '#game/actors/EnumAction';
import { Mount } from '#game/actors/Mount';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { Point2DUtils } from '#game/map/Point2DUtils';

/** Charges when no mount is chosen. */
const STRAY = 504;
const REACH = 10;
const SPEED = 5;

/** The mount's own charge: without its rider it runs through somebody. */
export class MountCharge {
  private mount: Mount | undefined;

  showMount(victim: number): void {
    const { player } = Logics.storyLogic;
    const target = Logics.storyLogic.getActorById(victim);
    const look = skinunreal.row(Logics.rideLogic.unrealType) ?? skinunreal.row(STRAY);
    if (!player || !target || !look) return;
    this.end();
    const mount = (this.mount = new Mount());
    const goal = Point2DUtils.getNodePointByDistance(player.mapX, player.mapY, target.mapX, target.mapY, REACH);
    mount.addSpeed = SPEED;
    mount.moveStopHandler = () => this.end();
    // The mount can be placed and sent off only when its mesh is there. It starts where the player
    // stands by then, but its goal is from the time of the call.
    mount.once(mount.MESH_OK_EVENT, this, () => {
      mount.position = player.position;
      mount.turn(player.rotationY, true);
      mount.playAction(EnumAction.ACTION_RRUN);
      mount.runTo(goal.x, goal.y);
    });
    mount.reload(look.rid3d, null, look.id);
    Common.scene3D.addChild(mount.mesh);
  }

  private end(): void {
    const { mount } = this;
    this.mount = undefined;
    if (!mount) return;
    // Taken off first, so that destroying the mount cannot call `end` again.
    mount.moveStopHandler = null;
    mount.destroy();
  }
}
