import { MapCamera } from '#engine/world/MapCamera';

/** The camera on the map: it follows the role, and may look a little aside of him. */
export class GameCamera extends MapCamera {
  /** While set, the camera stays where it is although the role moves on: the arena pans it by hand. */
  singlecrossStopMove = false;

  /** So far beside whom it follows it looks, in the scene's units. */
  readonly aside = { x: 0, z: 0 };
  private readonly followed = { x: 0, z: 0 };
  private readonly looked = { x: 0, y: 0, z: 0 };

  override synchCamera({ x, z }: { x: number; y: number; z: number }): void {
    this.followed.x = x;
    this.followed.z = z;
    this.look();
  }

  lookAside(x: number, z: number): void {
    this.aside.x = x;
    this.aside.z = z;
    this.look();
  }

  private look(): void {
    if (this.singlecrossStopMove) return;
    const { followed, aside, looked } = this;
    looked.x = followed.x + aside.x;
    looked.z = followed.z + aside.z;
    super.synchCamera(looked);
  }
}
