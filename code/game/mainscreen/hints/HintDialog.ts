/*
 * Shows the list of growth hints above the button that hintAnchor finds. On opening it ties its
 * listeners and fills itself; later changes of the hints run fill again, which reads
 * HintMiniLogic, makes one record per hint and sizes the dialog around the rows, while a move of
 * the button runs just place. It closes at a press outside itself and its button, or when another
 * dialog opens.
 */
import { assign } from '#engine/assign';
import { Events, type PointerEvent } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { RenderData } from '#game/ui/RenderData';
import { hintDialogUI } from '#layouts/mainscreen/hintDialogUI';
import { hintAnchor } from './anchor';
import { HintRender } from './HintRender';

const ROW = 65;
const BETWEEN = 5;
/** Left and right of the title: within the menu the marks would cover words. */
const MARKS = [{ x: 12, y: -20 }, { x: 188, y: -20 }] as const;
const MOST_HEIGHT = 255;
/** Title above the list, edge below it. */
const HEAD = 42;
const FOOT = 12;
const OFFER = 62;
const GAP = 8;

/** All that the player can improve now. */
export class HintDialog extends hintDialogUI {
  override _closeOther = false;
  override isModal = false;
  override isPopupCenter = false;
  override _isneedEffect = false;
  override _dragEnable = false;
  private readonly hints = this.__list.of(HintRender);

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__tehui, () => DialogUtils.show(Fun.SECONDRECHARGE));
    this.listen(ModuleEvent.qmzzallgiftisbuy, this.fill);
    this.listen(ModuleEvent.hintDialogPositionChange, this.place);
    // A press on the button is left to the button: were the list closed here first, a toggle there
    // would open it again.
    this.hear(stage, Events.mouseDown, ({ target }: PointerEvent) => { if (!this.contains(target) && !hintAnchor()?.contains(target)) this.close(); });
    // Whoever speaks closes no window, and is to be read.
    this.listen(ModuleEvent.opendlg, (opened) => { if (opened !== this) this.close(); });
    this.whileShown(() => this.__list.release());
    this.hints.marksAt = MARKS;
    this.fill();
    Common.evtMgr.dispatch(ModuleEvent.hintInfoChange);
    // Heard only after the dispatch above, or the dialog would at once fill itself a second time.
    this.listen(ModuleEvent.hintInfoChange, this.fill);
  }

  fill(): void {
    if (!this.isPopup) return;
    const hints = Logics.hintMiniLogic.getData();
    this.__list.release();
    this.hints.array = hints.map((data, id) => assign(RenderData.request(), { id, data }));
    // getData leaves SECONDRECHARGE out of the rows, so this button is its way in. Set before the
    // edges, which count its room.
    this.__tehui.visible = !Logics.commonLogic.qmzzGiftIsBuy && DialogUtils.leadsSomewhere(Fun.SECONDRECHARGE);
    const edges = HEAD + FOOT + (this.__tehui.visible ? OFFER : 0);
    // No row is cut in two.
    const rows = Math.min(hints.length, Math.floor((Math.min(MOST_HEIGHT, roomAbove(hintAnchor()) - edges) + BETWEEN) / ROW));
    // With 5 hints, ample room and no offer, (255 + 5) / 65 gives 4 rows and a height of 255.
    // Without hints or room it stays at 0.
    const height = Math.max(0, rows * ROW - BETWEEN);
    this.__list.height = height;
    this.__tehui.y = HEAD + height + FOOT;
    this.height = this.__imgbg.height = height + edges;
    this.place();
  }

  /** Above its button, whole on the screen. */
  private place(): void {
    const anchor = hintAnchor();
    if (anchor) Common.layoutMgr.register(this, { x: 0, y: -GAP }, 'abs', 'b', 't', anchor);
  }
}

/** On phones the button stands high. */
const roomAbove = (anchor: Sprite | undefined): number => (anchor ? anchor.localToGlobal({ x: 0, y: 0 }).y / Common.GLOBAL_UI_SCALE - GAP : Infinity);
