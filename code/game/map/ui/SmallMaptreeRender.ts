import { SmallMaptreeUI } from '#layouts/maptop/SmallMaptreeUI';

const names = ['Nhân vật', 'Cổng dịch chuyển', 'Quái vật'];

/** Heading of a group of places. */
export class SmallMaptreeRender extends SmallMaptreeUI {
  override draw(): void {
    super.draw();
    this.__txtName.text = names[this.dataSource.id ?? 0];
  }
}
