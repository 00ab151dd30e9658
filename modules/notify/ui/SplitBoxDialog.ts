/*
 * Lets the player choose a count by typing or by the two step buttons, and hands it to
 * closeHandler with the answer. Whatever the source, the count passes through choose, which keeps
 * field, buttons and number in step.
 */
import { Events } from '#engine/Events';
import type { Item } from '#game/items/Item';
import { SplitBoxDialogUI } from '#layouts/notify/SplitBoxDialogUI';

interface Split {
  message: string;
  item: Item;
  /** Gets 1 to split, 2 to leave it. It closes the dialog. */
  closeHandler(answer: 1 | 2, item: Item, count: number): void;
}

/** Takes some of a stack into a cell of its own; at least one stays. */
export class SplitBoxDialog extends SplitBoxDialogUI<Split | undefined> {
  override _dragEnable = false;
  override _closeOther = false;
  private count = 1;

  protected override onEnable(): void {
    super.onEnable();
    const { data } = this;
    if (!data) return;
    this.__txtDesc.innerHTML = data.message;
    this.choose(this.most);
    for (const done of [Events.blur, Events.enter]) this.hear(this.__textInput, done, () => this.choose(Number(this.__textInput.text)));
    this.onClick(this.__btnAdd, () => this.choose(this.count + 1));
    this.onClick(this.__btnReduce, () => this.choose(this.count - 1));
    this.onClick(this.__btnOK, () => {
      // Reads the field once more, so that a number typed without blur or enter counts too.
      this.choose(Number(this.__textInput.text));
      data.closeHandler(1, data.item, this.count);
    });
    this.onClick(this.__btnCancel, () => data.closeHandler(2, data.item, this.count));
  }

  private get most(): number {
    // Never below 1, so the lower bound cannot pass the upper one.
    return Math.max(1, (this.data?.item.amount ?? 0) - 1);
  }

  private choose(count: number): void {
    // With a stack of 10 the most is 9: "12" gives 9, "2.7" gives 2, and "abc" or "0" gives 1.
    this.count = Math.min(this.most, Math.max(1, Math.floor(count) || 1));
    this.__textInput.text = this.count;
    this.__btnAdd.disabled = this.count >= this.most;
    this.__btnReduce.disabled = this.count <= 1;
  }
}
