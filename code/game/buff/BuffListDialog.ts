/*
 * Lists the statuses handed over at opening. Each time the dialog is enabled it gives its rows
 * back, builds them anew and takes their height; only the first time, and not on a phone, does it
 * also move to the pointer. On a phone, presses on the stage decide whether it closes.
 */
import { assign } from '#engine/assign';
import { Events, type PointerEvent } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { RenderData } from '#game/ui/RenderData';
import { BuffListDialogUI } from '#layouts/buff/BuffListDialogUI';
import { BuffListRender } from './BuffListRender';

const ROW = 70;

/** The statuses of an actor in full; opened with them, the kind of their icons, and what opens and closes the list. */
export class BuffListDialog extends BuffListDialogUI<
  readonly [entries: readonly (RenderData | null)[], icontype?: string, openers?: readonly Sprite[]] | undefined
> {
  override _closeOther = false;
  override isModal = false;
  override isPopupCenter = stage.onMobile;
  override _isneedEffect = false;
  private readonly lines = this.__list.of(BuffListRender);
  private isFirstOpen = true;

  protected override onEnable(): void {
    super.onEnable();
    this.refresh();
    // On a phone it lies over the role.
    if (stage.onMobile) this.hear(stage, Events.mouseDown, this.closeOutside);
    this.whileShown(() => this.__list.release());
  }

  private closeOutside({ target }: PointerEvent): void {
    // The openers count as inside, so that a press on one leaves the closing to it.
    if (![this, ...(this.data?.[2] ?? [])].some((part) => part.contains(target))) this.close();
  }

  private refresh(): void {
    const entries = this.data?.[0] ?? [];
    this.__list.release();
    // A null entry still takes a row, but one without a status.
    this.lines.array = entries.map((entry, i) => assign(RenderData.request(), { id: entry ? i : 0, param2: entry?.param2 }));
    // What has no room scrolls.
    const height = Math.min(ROW * entries.length, Game.scaleHeight);
    this.height = this.__imgbg.height = this.__list.height = height;
    if (!this.isFirstOpen) return;
    this.isFirstOpen = false;
    if (stage.onMobile) return;
    const { x, y } = stage.pointer;
    // Opens upward where it would pass the bottom: with 600 to fill, a pointer at 500 and three
    // rows (210) it starts at 290.
    this.pos(Math.min(x, Game.scaleWidth - this.width), y + height > Game.scaleHeight ? Math.max(0, y - height) : y);
  }
}
