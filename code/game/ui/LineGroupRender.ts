import { LineGroupRenderUI } from '#layouts/common/LineGroupRenderUI';

/** What a heading of a tree shows. */
export interface Heading {
  name: string;
  waits: boolean;
}

/** A group of a tree: its name, and whether something waits in it. */
export class LineGroupRender extends LineGroupRenderUI {
  override draw(): void {
    super.draw();
    const { id, param0, data } = this.dataSource;
    const { name, waits } = data as Heading;
    this.__imgShow.visible = id === param0;
    this.__txt.text = name;
    this.__btnwarn.visible = waits;
  }
}
