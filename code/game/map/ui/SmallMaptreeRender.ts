import { SmallMaptreeUI } from '#layouts/maptop/SmallMaptreeUI';

/** Heading of a group of places. */
export class SmallMaptreeRender extends SmallMaptreeUI {
  override draw(): void {
    super.draw();
    this.__txtName.text = (this.dataSource.data as { name: string }).name;
  }
}
