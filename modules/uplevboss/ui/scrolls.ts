/*
 * Two windows around scrolls: one lets the player use a scroll on a box, the other shows an item
 * that a box held beside the prizes for further boxes. The first sends a query for its scroll type
 * and closes without waiting for the answer. The second builds its rows from its own `data` and
 * the step prizes of the open land. Each row then works out for itself, from its position, whether
 * its step is reached.
 */
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import type { Reward } from '#game/items/rewards';
import { once } from '#game/net/once';
import { heldAmount } from '#game/shop/costs';
import { isBetterPiece } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { BoxAwardDialogUI } from '#layouts/uplevboss/BoxAwardDialogUI';
import { BoxAwardRenderUI } from '#layouts/uplevboss/BoxAwardRenderUI';
import { JuanzhouOpenDialogUI } from '#layouts/uplevboss/JuanzhouOpenDialogUI';
import { LANDS } from '../lands';
import { stepPrizes } from '../scrolls';
import { uplevBossModule as module } from '../UplevBossModule';
import { UpLevbossStringTable as T } from '../UpLevbossStringTable';

const [REACHED, MISSED] = ['#6bff1b', '#FF0000'];

/** Opens a box with a scroll. `data`: the scroll's type. */
export class JuanOpenDialog extends JuanzhouOpenDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const scroll = this.data!;
    this.__item.showItem(Item.fromTypeId(scroll, heldAmount(scroll)));
    // A scroll type with no count recorded yet reads as 0 opened.
    this.__txtHas.text = StringUtils.format(T.opened, module.mijuanInfo[scroll] ?? 0);
    this.onClick(this.__cancelBtn, () => this.close());
    this.onClick(this.__okBtn, () => {
      once(() => Game.commander.msgAction.toQueryMijuanShow(scroll));
      this.close();
    });
  }
}

interface Box extends Reward {
  /** 0: it was in the box. */
  position: number;
}

/** What a box has held, and what comes with further ones. `data`: the item and how many. */
export class BoxAwardDialog extends BoxAwardDialogUI<readonly [item: number, num: number]> {
  override _closeOther = false;
  private readonly boxes = this.__list.of(BoxAwardRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.boxes.release());
    this.onClick(this.__okBtn, () => this.close());
    this.fill();
  }

  /**
   * Fills the list again from the present `data`, without registering the button handlers a second
   * time.
   */
  reOpen(): void { this.fill(); }

  private fill(): void {
    const [item, num] = this.data!;
    // Land 0 borrows the prizes of land 1. The item itself comes first with position 0, and the
    // prizes are numbered from 1, as `isComlete` expects: three prizes give positions 0, 1, 2 and
    // 3.
    this.boxes.array = [{ item, num, position: 0 }, ...stepPrizes(module.land || 1).map((prize, i) => ({ ...prize, position: i + 1 }))];
  }
}

export class BoxAwardRender extends BoxAwardRenderUI<Box> {
  override draw(): void {
    super.draw();
    const { item: type, num, position } = this.dataSource;
    const item = Item.fromTypeId(type, num);
    // Position 0 is no step, so the item from the box counts as reached without asking the module.
    const isReached = !position || module.isComlete(module.land, position);
    this.__item.showItem(item, { isShowUpTag: isBetterPiece(item) });
    this.__txtName.text = item.name;
    // Lands count from 1 and `LANDS` from 0. With land 0 the index is -1, and the name falls back
    // to an empty text.
    this.__txtStep.text = position ? StringUtils.format(T.step, LANDS[module.land - 1]?.name ?? '', position) : '';
    this.__txtStep.color = isReached ? REACHED : MISSED;
    this.__lock.visible = !isReached;
    this.__item.gray = !isReached;
  }
}
