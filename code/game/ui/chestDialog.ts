import type { EName } from '#core/EName';
import type { Button } from '#engine/Button';
import type { Sprite } from '#engine/Sprite';
import { claim } from '#game/activity/claim';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import { type Goal, goal } from '#game/activity/Occasion';
import { isFirst, showReady } from './buttonLooks';
import { showRewards } from './cell/showRewards';
import { centerItems } from './centerItems';
import type { DialogBase } from './DialogBase';
import type { HTMLDivCustom } from './HTMLDivCustom';
import type { ItemList } from './ItemList';

/** One of several chests that open as something is counted. */
export interface Chest extends Goal {
  id: number;
}

/** What the layout piece `ChestDialog` has; some have a dot on the button. */
type ChestScreen = DialogBase<{ id: number }> & { __listAward: ItemList; __waits?: Sprite } & Record<'__txtTitle' | '__txtDesc', HTMLDivCustom> & {
  __btn: Button;
  __over: Sprite;
};

interface Chests {
  all(): readonly Chest[];
  /** Raised when something was counted or taken. */
  changed: EName;
  title(chest: Chest): string;
  /** "12/20", as it is told. */
  desc(chest: Chest): string;
}

/** The colour in which the guild's chests tell how much was counted. */
export const countColor = ({ have, need }: Chest): string => (have >= need ? '#01FF00' : '#FF0000');

export const opensNow = (chest: Chest): boolean => isWaiting(goal(chest).parts[0]);

const isShut = ({ have, need }: Chest): boolean => have < need;

/** How far ahead a chest is in its list: of those that are still shut the first is the next one. */
export function chestAhead(cell: { owner: unknown; dataSource: Chest }): number {
  if (!isShut(cell.dataSource)) return 0;
  return isFirst(cell, isShut) ? 1 : 2;
}

/** The dialog of one chest. When it was taken the next one that can be taken stands there, or the dialog closes. */
export function chestDialog(Layout: abstract new () => ChestScreen, { all, changed, title, desc }: Chests) {
  abstract class ChestDialog extends Layout {
    override _closeOther = false;
    /** It was taken already as it came into view: the player only wants to see what was in it. */
    private isOld = false;

    protected override onEnable(): void {
      super.onEnable();
      this.onClick(this.__btn, () => claim(goal(this.chest!).parts[0]));
      this.listen(changed, this.refresh);
      this.begin();
    }

    private begin(): void {
      this.isOld = this.chest?.isTaken ?? false;
      this.fill();
    }

    private get chest(): Chest | undefined {
      return all().find(({ id }) => id === this.data?.id);
    }

    private refresh(): void {
      if (this.chest && (this.isOld || !this.chest.isTaken)) return this.fill();
      const next = all().find((chest) => chest.id !== this.data?.id && opensNow(chest));
      if (!next) return this.close();
      this.data = { id: next.id };
      this.begin();
    }

    private fill(): void {
      const { chest } = this;
      if (!chest) return;
      this.__txtTitle.text = title(chest);
      this.__txtDesc.innerHTML = desc(chest);
      showRewards(this.__listAward, goal(chest).parts[0].items);
      centerItems(this.__listAward, this.width / 2);
      this.__over.visible = chest.isTaken;
      this.__btn.visible = !chest.isTaken;
      showReady(this.__btn, opensNow(chest));
      if (this.__waits) this.__waits.visible = opensNow(chest);
    }
  }
  return ChestDialog;
}
