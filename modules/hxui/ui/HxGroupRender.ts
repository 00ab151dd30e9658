import { HxGroupRenderUI } from '#layouts/hxui/HxGroupRenderUI';
import { hxModule } from '../HXModule';

/** A group of looks: 1 to 3 of a part, and what it lists. */
export interface HxGroup {
  part: number;
  group: number;
  ids: readonly number[];
}

export class HxGroupRender extends HxGroupRenderUI {
  override draw(): void {
    super.draw();
    const { id, param0, data } = this.dataSource;
    const { part, group, ids } = data as HxGroup;
    this.__imgShow.visible = id === param0;
    this.__bg.skin = `hunhanghx/img_hx_zq${part}0${group}.png`;
    this.__btnwarn.visible = ids.some((look) => hxModule.waits(look));
  }
}
