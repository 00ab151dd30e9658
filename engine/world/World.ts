import { animate } from './live';
import { GroundMarks } from './GroundMarks';
import { MapCamera } from './MapCamera';
import { Overlay } from './Overlay';
import { Picker } from './Picker';
import { Scene3D } from './Scene3D';

/*
 * The measures of the world.
 *
 * Map position: x, y in map units, counted from the map's upper left corner, y towards the viewer. One unit is 100
 * pixels of the painted ground; a node of the walk grid is 0.32 units, a ground tile 5.12.
 *
 * Scene point: x as on the map, y up, z towards the viewer. The camera is orthographic and looks down by 40 degrees,
 * so the ground is stretched in depth to show the painting pixel for pixel: scene = (x, height, y / sin 40°).
 * `MapCamera` turns one into the other; nobody else should.
 *
 * Turns are degrees about the upright axis: 0 looks at the viewer, 90 to the right.
 *
 * Screen: stage pixels, from the upper left.
 *
 * Light is painted on: there are no lamps, so figures on the map and in windows are drawn by the same programs.
 */

/** The world on the map: its scene, its camera, what lies flat on the ground and what floats above heads. */
export class World {
  readonly scene3D = new Scene3D('world');
  readonly mapCamera = this.makeCamera();
  readonly picker = new Picker<unknown>(this.mapCamera, this.scene3D.stage);
  readonly marks = new GroundMarks(this.scene3D.stage);
  readonly overlay = new Overlay();

  constructor() {
    // `animate` keeps all places up to date, because names hang on them; drawing need not do it again.
    this.scene3D.stage.matrixWorldAutoUpdate = false;
    this.scene3D.stage.add(this.marks.mesh);
  }

  protected makeCamera(): MapCamera { return new MapCamera(); }

  /** Size of the stage in stage pixels. */
  resize(width: number, height: number): void {
    this.mapCamera.resize(width, height);
    this.overlay.resize(width, height);
  }

  /** Moves the figures on. Whoever follows a joint reads it after this. */
  animate(elapsedMs: number): void {
    animate(elapsedMs);
    this.scene3D.stage.updateMatrixWorld();
  }

  /** Last step before drawing: what lies under and floats over the figures goes to where they are now. */
  settle(elapsedMs: number): void {
    this.marks.update(elapsedMs);
    this.overlay.update(elapsedMs);
  }
}
