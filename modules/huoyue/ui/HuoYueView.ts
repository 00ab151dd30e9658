/*
 * Draws the day's activities, the progress bar with its chests, and the dialog of a single chest.
 * The view pulls everything from the module in `fill`, at first and again at each `refreshView`;
 * the cells then draw from the row or chest they are handed. Presses go the other way: a row calls
 * `module.go`, while a chest only opens the dialog. No progress is kept here.
 */
import { assign } from '#engine/assign';
import type { Picture } from '#engine/Picture';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { showFirst } from '#game/ui/buttonLooks';
import { type Chest, chestAhead, chestDialog, opensNow } from '#game/ui/chestDialog';
import { showAhead } from '#game/ui/showAhead';
import { StringUtils } from '#game/utils/StringUtils';
import { HuoYueAwardDialogUI } from '#layouts/huoyue/HuoYueAwardDialogUI';
import { HuoYueChestRenderUI } from '#layouts/huoyue/HuoYueChestRenderUI';
import { HuoYueRenderUI } from '#layouts/huoyue/HuoYueRenderUI';
import { HuoYueViewUI } from '#layouts/huoyue/HuoYueViewUI';
import type { HuoYueData } from '../HuoYueData';
import { HuoYueEName, huoYueModule as module } from '../HuoYueModule';
import { HuoYueStringTable as T } from '../HuoYueStringTable';

const { format } = StringUtils;
const [ENOUGH, NONE] = ['#6bff1b', '#ff0000'];
/**
 * In pixels, as is `CHEST`, the width of one chest cell; `fill` works out the places of the chests
 * from both.
 */
const BAR = { x: 140, width: 800 };
const CHEST = 72;

/** The day's activities, and the chests that they open. */
export class HuoYueView extends HuoYueViewUI {
  /** The chest that it was opened for. */
  data?: unknown;
  private readonly rows = this.__list.of(HuoYueRender);
  private readonly chests = this.__chests.of(HuoYueChestRender);

  protected override onEnable(): void {
    super.onEnable();
    // Gives back both lists and the hotspot registered below, so that none of them outlives the
    // showing.
    this.whileShown(() => {
      this.rows.release();
      this.chests.release();
      Common.hotSpotManager.unregisterHotspot(this.__labPoints);
    });
    Common.hotSpotManager.registerHotspot('huoyue_text_guide', this.__labPoints, '', 2, this, { rot: 0 });
    this.listen(HuoYueEName.refreshView, this.fill);
    this.keepDrawn(this.fill);
    // Opened without a chest this is NaN, which like 0 clears the shared index and opens no
    // dialog.
    const chest = Number(this.data);
    Logics.commonLogic.huoyueBoxIndex = chest || undefined;
    // It stands above the hall, which is only just opening.
    if (chest) this.after(1, () => openChest(chest));
  }

  private fill(): void {
    const { huoyuePoint } = Logics.commonLogic;
    const { chests } = module;
    // The steps rise, so the last chest names the day's most; without chests it is 0.
    const most = chests.at(-1)?.need ?? 0;
    this.__labPoints.text = format(T.progress, huoyuePoint, most);
    // `most &&` keeps 0 from becoming a divisor, and the cap keeps the bar in its frame: 80 of 400
    // gives 800 × 0.2 = 160.
    this.__imgBar.width = BAR.width * Math.min(1, most && huoyuePoint / most);
    // The last one stands at the end of the bar.
    const step = BAR.width / Math.max(1, chests.length);
    // Each chest is centred on its own step. With five, a step is 160: x = 140 + 160 - 36 = 264,
    // the gap is 160 - 72 = 88 and the width 800 - 160 + 72 = 712, so the last centre lies at 940,
    // the bar's end.
    assign(this.__chests, { repeatX: chests.length, x: BAR.x + step - CHEST / 2, spaceX: step - CHEST, width: BAR.width - step + CHEST });
    this.chests.array = chests;
    // What is done stands at the end, what is still closed before it.
    const order = (data: HuoYueData): number => (isClosed(data) ? 1 : 2 * data.state);
    // Sorts a copy, as the module's array is shared. Open rows give 0, closed ones 1 even when
    // done, and other done ones at least 2; equal rows keep the table's order.
    this.rows.array = [...module.rows].sort((a, b) => order(a) - order(b));
  }
}

/**
 * The icon's number is also the function asked about. A row with an NPC or without an icon is
 * never closed.
 */
const isClosed = ({ row }: HuoYueData): boolean => !row.npcid && Boolean(row.icon) && !Logics.distributeLogic.isFunctionOpen(row.icon!);
/** Whether it can be done now, and counts. */
const isLeft = (data: HuoYueData): boolean => data.left > 0 && !isClosed(data) && (data.row.npcid !== undefined || data.row.linktype !== undefined);
const openChest = (id: number): void => void Common.dlgMgr.openByName('huoyue', 'HuoYueAwardDialog', { id });

export class HuoYueRender extends HuoYueRenderUI<HuoYueData> {
  override _type = 'icon';

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnGo, () => {
      const hall = Common.dlgMgr.getDialogByName('daily', 'DailyDialog');
      // `go` stands first, so the player is led on even when no daily window is open.
      if (module.go(this.dataSource) && hall) Common.dlgMgr.close(hall);
    });
  }

  override draw(): void {
    super.draw();
    const { row: { icon, tag, name, desc, exp, npcid, linktype }, left, times, id, isChallenge, counts } = this.dataSource;
    const closed = isClosed(this.dataSource);
    this.setIconSkin(icon ?? 0);
    this.__labTag.text = tag ?? '';
    this.__labName.text = name;
    this.__labDesc.text = desc ?? '';
    this.__labExp.innerHTML = format(T.activityEach, exp);
    this.__labExp.visible = counts;
    const color = left > 0 ? ENOUGH : NONE;
    this.__labTimes.innerHTML = isChallenge ? format(T.timesLeft, times, color) : format(T.timesLeftOf, left, times, color);
    // Comes after the times so as to replace them. A closed row has an icon, so the lookup has a
    // key; a missing text leaves it blank.
    if (closed) this.__labTimes.innerHTML = `<font color='${NONE}'>${functionTable.row(icon!)?.error ?? ''}</font>`;
    // A closed row is not marked as done, even with nothing left.
    this.__imgYwc.visible = left <= 0 && !closed;
    // Some things are done everywhere.
    this.__btnGo.visible = !this.__imgYwc.visible && (npcid !== undefined || linktype !== undefined);
    // The first thing left to do stands out.
    showFirst(this, this.__btnGo, isLeft);
    this.__bubble.visible = module.getButtonBubble(id);
  }

  override updateIconTxture({ url }: Picture): void {
    this.__icon.skin = url;
  }
}

export class HuoYueChestRender extends HuoYueChestRenderUI<Chest> {
  protected override onEnable(): void {
    super.onEnable();
    // A press takes nothing yet; the taking is left to the dialog.
    this.onClick(this, () => openChest(this.dataSource.id));
  }

  override draw(): void {
    super.draw();
    const { isTaken, need } = this.dataSource;
    this.__imgShut.visible = !isTaken;
    this.__imgOpen.visible = isTaken;
    this.__labNeed.text = String(need);
    // Marks a chest that can be taken now, not one that is merely still shut.
    this.__tisp.visible = opensNow(this.dataSource);
    showAhead(this, chestAhead(this));
  }
}

/**
 * `all` is a function, so after each `refreshView` the dialog can read fresh chests instead of
 * those it was opened with.
 */
export class HuoYueAwardDialog extends chestDialog(HuoYueAwardDialogUI, {
  all: () => module.chests,
  changed: HuoYueEName.refreshView,
  title: ({ id }) => format(T.chest, id),
  // Red as long as the points fall short; at exactly `need` it is already the other colour, in
  // step with `checkCanGain`.
  desc: ({ have, need }) => `<font color='${have < need ? NONE : '#a6dfff'}'>${format(T.needsActivity, need)}</font>`,
}) {}
