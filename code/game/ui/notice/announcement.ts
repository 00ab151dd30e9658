import type { Button } from '#engine/Button';
import { popupManager } from '#engine/PopupManager';
import { StringTable } from '#game/data/StringTable';
import { darken } from '#game/ui/darken';
import type { DialogBase } from '#game/ui/DialogBase';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { StringUtils } from '#game/utils/StringUtils';

/** Which of its kind it announces, counted from 1. */
export interface Announced {
  type: number;
}

type Banner = DialogBase<Announced | undefined> & { __btn: Button; __txtTime: HTMLDivCustom };

/** Seconds that an announcement stays when nobody clicks it away. */
const STAYS_S = 10;

/** Base of announcements over a darkened screen: any click takes them away, and so does time. `Layout` is how one looks. */
export function announcement<Look extends Banner>(Layout: abstract new () => Look) {
  abstract class Announcement extends (Layout as abstract new () => Banner) {
    override _closeOther = false;

    abstract draw(type: number): void;

    protected override onEnable(): void {
      super.onEnable();
      const dark = darken(this);
      this.whileShown(() => dark.destroy());
      this.__btn.visible = false;
      // Beside it lies what darkens all behind windows.
      for (const target of [this.__btn, this, popupManager.mask]) this.onClick(target, () => this.close());
      this.reOpen();
    }

    /** Reminders reach through a window: what the player used there has brought something else. */
    reOpen(): void {
      this.draw(this.data?.type ?? 1);
      this.countSeen(STAYS_S, (left) => {
        this.__txtTime.text = StringUtils.format(StringTable.AUTO_CLOSE_IN_SECONDS, left);
        if (!left) this.close();
      });
    }
  }
  return Announcement as abstract new () => Look & Announcement;
}
