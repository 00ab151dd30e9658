import { FileTag } from '#core/FileTag';
import { Image } from '#engine/Image';
import { tilePath } from './loadMap';

/** One tile of a map's ground as a picture of the interface. For features that are added and show a piece of ground: none here does. */
export class MapMoveSprite extends Image {
  column = -1;
  row = -1;

  constructor(size: number) {
    super();
    this.size(size, size);
  }

  /** `isBack`: the ground itself, else what stands before it. */
  loadTile(rid: number, column: number, row: number, isBack = true): void {
    this.column = column;
    this.row = row;
    this.skin = tilePath(rid, column, row, isBack ? FileTag.jpg : FileTag.png);
  }

  reset(): void {
    this.removeSelf();
    this.skin = '';
  }
}
