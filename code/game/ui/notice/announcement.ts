import type { Button } from '#engine/Button';
import { Image } from '#engine/Image';
import { stage } from '#engine/Stage';
import { StringTable } from '#game/data/StringTable';
import type { DialogBase } from '#game/ui/DialogBase';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { StringUtils } from '#game/utils/StringUtils';

/** Which of its kind it announces, counted from 1. */
export interface Announced {
  type: number;
}

type Banner = DialogBase<Announced | undefined> & { __btn: Button; __txtTime: HTMLDivCustom };

/** Seconds that an announcement stays when nobody clicks it away. */
const SHOWN_SECONDS = 10;
/** The dark picture reaches beyond the screen, so that its soft edge is not seen. */
const EDGE = 100;

/** Base of announcements over a darkened screen: any click takes them away, and so does time. `Layout` is how one looks. */
export function announcement<Look extends Banner>(Layout: abstract new () => Look) {
  abstract class Announcement extends (Layout as abstract new () => Banner) {
    override _closeOther = false;

    abstract draw(type: number): void;

    protected override onEnable(): void {
      super.onEnable();
      const dark = this.darken();
      this.whileShown(() => dark.destroy());
      this.__btn.visible = false;
      for (const target of [this.__btn, this, dark]) this.onClick(target, () => this.close());
      this.draw(this.data?.type ?? 1);
      let left = SHOWN_SECONDS;
      this.every(1000, () => {
        if (left > 0) this.__txtTime.text = StringUtils.format(StringTable.OTHERSTRING[28], left);
        else this.close();
        left -= 1;
      });
    }

    /** Puts a dark picture over the whole screen, right below the announcement. */
    private darken(): Image {
      const dark = new Image();
      dark.skin = 'common/setdark.png';
      dark.sizeGrid = '8,14,10,14';
      const parent = this.parent!;
      const from = parent.globalToLocal({ x: 0, y: 0 });
      const to = parent.globalToLocal({ x: stage.width, y: stage.height });
      dark.pos(from.x - EDGE, from.y - EDGE).size(to.x - from.x + 2 * EDGE, to.y - from.y + 2 * EDGE);
      return parent.addChildAt(dark, parent.getChildIndex(this));
    }
  }
  return Announcement as unknown as abstract new () => Look & Announcement;
}
