/*
 * Shows a chain of trades on the shared recipe page. Each row carries all its steps and the one it
 * stands at; `displacing.isMade` on that step decides between the trade button and the finished
 * mark, and the step cells draw from the same answer.
 */
import { Item } from '#game/items/Item';
import { recipePage } from '#game/ui/recipes/recipePage';
import { DisplaceStepRenderUI } from '#layouts/compose/DisplaceStepRenderUI';
import { DisplaceViewUI } from '#layouts/compose/DisplaceViewUI';
import { type Displacement, displacing } from '../displacing';
import type { Exchange } from '../exchanges';

/** A step on the way, with what it brings. */
export class DisplaceStepRender extends DisplaceStepRenderUI<{ step: Exchange; isNext: boolean }> {
  override draw(): void {
    super.draw();
    const { step, isNext } = this.dataSource;
    this.__item.showItem(Item.fromTypeId(step.itemtype, step.itemnum || 1));
    this.__imgNext.visible = isNext;
    this.__imgDone.visible = displacing.isMade(step);
    // The last two digits of the id number the step: 1203 would read as 3.
    this.__note.text = `Bước ${step.id % 100}`;
  }
}

/** What the player has too much of is traded here, step by step for better things. */
export class DisplaceView extends recipePage(DisplaceViewUI) {
  protected readonly book = displacing.book;
  private readonly steps = this.__steps.of(DisplaceStepRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.steps.release());
  }

  protected override showRecipe(): void {
    super.showRecipe();
    const row = this.row as Displacement | undefined;
    this.__btnSyn.visible = row !== undefined && !displacing.isMade(row.step);
    this.__imgOver.visible = row !== undefined && !this.__btnSyn.visible;
    // Compared by identity, so `row.step` must be one of the objects in `row.steps`. The button's
    // visibility has to be set before this line.
    this.steps.array = (row?.steps ?? []).map((step) => ({ step, isNext: step === row!.step && this.__btnSyn.visible }));
    if (row) this.__icon.showItem(Item.fromTypeId(row.itemtype, row.step.itemnum || 1));
  }
}
