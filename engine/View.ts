import { buildScene } from './buildScene';
import { getScene, type SceneRecord } from './SceneRecord';
import { Sprite } from './Sprite';

/**
 * Root of every layout. The constructor builds the components, so a screen's own constructor finds its members.
 * Classes below must therefore `declare` their members: a field of their own would empty them again.
 */
export class View extends Sprite {
  /** Whether the components exist. */
  _viewCreated = false;
  /** Destroyed as soon as it is closed; the next opening makes a new one. */
  autoDestroyAtClosed = false;

  constructor() {
    super();
    this.createChildren();
  }

  /** Runs once, inside the constructor: flags of the classes below are not set yet. */
  protected createChildren(): void {}

  createView(record: SceneRecord): void {
    buildScene(this, record);
    this._viewCreated = true;
  }

  /** Builds the layout kept under a path. Layouts are in memory before their screens are made. */
  loadScene(path: string): void {
    const record = getScene(path);
    if (record) this.createView(record);
    else console.error(`${this.constructor.name}: there is no layout "${path}"`);
  }
}
