import { PackOpenRenderUI } from '#layouts/pack/PackOpenRenderUI';

/** What a row of an action list offers. */
export interface ActionChoice {
  openType: number;
  name: string;
}

/** One button of a pop-up list of actions. */
export class PackOpenRender extends PackOpenRenderUI {
  override draw(): void {
    super.draw();
    const choice = this.dataSource?.param2 as ActionChoice | undefined;
    this.__btn.label = choice?.name ?? '';
    this.__imgWarn.visible = this.dataSource?.isShowUpTag ?? false;
  }
}
