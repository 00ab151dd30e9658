import { KerunGroupRenderUI } from '#layouts/kerunui/KerunGroupRenderUI';

/** A group of beasts, and why it cannot be opened yet. */
export interface BeastGroup {
  id: number;
  name: string;
  /** One of `KERUN_CLICKTYPE`. */
  access: number;
  waits: boolean;
}

export class KerunGroupRender extends KerunGroupRenderUI {
  override draw(): void {
    super.draw();
    const { id, param0, data } = this.dataSource;
    const { access, name, waits } = data as BeastGroup;
    this.__txt.text = name;
    this.__imgShow.visible = id === param0;
    this.__imgLock.visible = access > 0;
    this.__bg.gray = this.__txt.gray = access > 0;
    this.__btnwarn.visible = waits;
  }
}
