import type { UIScene3D } from '#engine/world/UIScene3D';
import { DisplayObject3DBox } from '#game/actors/DisplayObject3DBox';

/** What a figure is, by the codes of `DisplayObject3DBox`, and its id there. */
export interface Figure {
  code: number;
  id: number | string;
}

/** Scene units from the middle of a figure down to where it stands: mounts, weapons, wings, clothes. */
const below: Readonly<Record<number, number | undefined>> = { 2: 0.9, 3: 1.1, 4: 0.5, 5: 0.9 };

/** Shows one figure at a time round a place in a window, turns it, and frees it. */
export class Showcase {
  private readonly box = new DisplayObject3DBox();

  /** `x` and `y` are pixels of the scene. */
  constructor(private readonly scene: UIScene3D | null | undefined, private readonly x: number, private readonly y: number, private readonly size = 1) {}

  /** The figure before goes. `isOwned`: with the effects of its look. */
  show({ code, id }: Figure, isOwned = true): void {
    const { box, scene, size } = this;
    if (!scene) return;
    const { x, y } = scene.unprojectXZFromScreen(this.x, this.y);
    Object.assign(box, { scene3D: scene, pos: { x, y: y - (below[code] ?? 0) * size, z: 1 }, isNeedEffect: isOwned, isPlain: !isOwned });
    box.updateContent(code, id);
    if (box.shown && size !== 1) box.shown.scale *= size;
  }

  turn(degrees: number): void {
    const { shown } = this.box;
    if (shown) shown.rotationY += degrees;
  }

  clear(): void {
    this.box.dispose();
  }
}
