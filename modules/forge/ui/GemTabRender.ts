import { GemTabRenderUI } from '#layouts/forge/GemTabRenderUI';

export interface GemTab {
  id: number;
  name: string;
  isOpen: boolean;
  waits: boolean;
}

/** A page of gems; one that is still closed is grey. */
export class GemTabRender extends GemTabRenderUI<GemTab> {
  override draw(): void {
    super.draw();
    const { isOpen, name, waits } = this.dataSource;
    this.__btn.label = name;
    this.__btn.gray = !isOpen;
    this.__tisp.visible = waits;
  }
}
