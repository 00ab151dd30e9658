/*
 * Builds the two list cells that show what a realm brings, one for the realm page and one for the
 * preview. Both come from one class factory that differs only in the layout it extends, so a
 * change to the press or the drawing reaches both. The data's link serves twice: it picks the icon
 * and names the source to follow.
 */
import type { Button } from '#engine/Button';
import type { Picture } from '#engine/Picture';
import { followSource, sources } from '#game/module/sources';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { RenderBase } from '#game/ui/RenderBase';
import { RealmBreakRenderUI } from '#layouts/realm/RealmBreakRenderUI';
import { RealmOpenRenderUI } from '#layouts/realm/RealmOpenRenderUI';
import type { Brought } from '../brings';

/** What a realm brings, in any form: a press on its picture leads there. */
function broughtCell(Layout: abstract new () => RenderBase<Brought> & { __btn: Button; __desc: HTMLDivCustom }) {
  // The cast makes the abstract layout extendable while InstanceType keeps its typed fields.
  return class extends (Layout as new () => InstanceType<typeof Layout>) {
    override _type = 'guideicon';

    protected override onEnable(): void {
      super.onEnable();
      this.onClick(this.__btn, () => {
        // A link without a row in sources still gets its picture, but pressing it does nothing.
        const way = sources.row(this.dataSource.link);
        if (way) followSource(way);
      });
    }

    override draw(): void {
      super.draw();
      const { link, desc } = this.dataSource;
      this.setIconSkin(link);
      this.__desc.text = desc;
    }

    override updateIconTxture(texture: Picture): void {
      this.__btn.skin = texture.url;
    }
  };
}

export class RealmBreakRender extends broughtCell(RealmBreakRenderUI<Brought>) {}
export class RealmOpenRender extends broughtCell(RealmOpenRenderUI<Brought>) {}
