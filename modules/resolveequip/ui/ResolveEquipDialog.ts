import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { popupManager } from '#engine/PopupManager';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { RisingGains } from '#game/floats/RisingGains';
import { bestOnBody } from '#game/items/AutoResolve';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import type { Reward } from '#game/items/rewards';
import { resolvesByItself, setAutoResolve } from '#game/items/setAutoResolve';
import { Logics } from '#game/Logics';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { askPlayer } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { isMoney } from '#game/shop/costs';
import { showRewards } from '#game/ui/cell/showRewards';
import { centerItems } from '#game/ui/centerItems';
import { ItemRecycleRender } from '#game/ui/ItemRecycleRender';
import { RenderData } from '#game/ui/RenderData';
import { StringUtils } from '#game/utils/StringUtils';
import { ResolveEquipDialogUI } from '#layouts/resolveequip/ResolveEquipDialogUI';
import { resolveEquipModule } from '../ResolveEquipModule';
import { ResolveEquipStringTable as T } from '../ResolveEquipStringTable';
import { chooseLevel, showLevel } from './levels';

/** Items come and go in bursts while much is melted. */
const REDRAW_MS = 150;
/** What is still there after so long was refused. */
const REFUSED_MS = 5000;
const MOST_SHOWN = 9;
/** Opened by a task, it is gone after so long when nobody touches it. */
const UNUSED_MS = 60_000;
/** With these tasks one learns it. */
const lessons: readonly number[] = [4201, 4222];
/** Types of this kind are asked about first. */
const ASKS = 2;
const GOLD = 5;
const FEW = 6;
const [bodyGear] = T.RESOLVE_SET;

/** What can be melted: what is of no use is chosen already, the player chooses the rest. */
export class ResolveEquipDialog extends ResolveEquipDialogUI<number | null | undefined> {
  override _closeOther = false;
  private readonly list = this.__list.of(ItemRecycleRender, 'selectable');
  private readonly chosen = new Set<number>();
  /** What is melting already: it is neither shown nor melted again while the server answers. */
  private readonly melting = new Set<number>();
  private items: readonly Item[] = [];
  private isWaiting = false;
  private readonly gains = this.addChild(new RisingGains());

  protected override onEnable(): void {
    super.onEnable();
    const { hookSet } = Logics.hookLogic;
    // The settings may have been kept before he wore this.
    hookSet.selectedResolve = bestOnBody()?.rank ?? hookSet.selectedResolve;
    this.__txtAbout.text = T.about;
    this.list.pressHandler = (index: number) => this.press(index);
    this.whileShown(() => {
      this.list.release();
      this.gains.clear();
    });
    this.onClick(this.__btnResolve, this.melt);
    this.onClick(this.__btnSet, () => Common.dlgMgr.openByName('resolveequip', 'ResolveSetDialog', () => this.updateEquipsList()));
    this.onClick(this.__btnRank, () => chooseLevel(this.__btnRank, this, bodyGear, hookSet.selectedResolve, (rank) => {
      hookSet.selectedResolve = rank;
      Logics.hookLogic.save();
      this.updateEquipsList();
    }));
    this.hear(this.__cbAuto, Events.change, (isOn: boolean) => {
      setAutoResolve(isOn);
      Logics.hookLogic.save();
    });
    this.listen(ModuleEvent.hookSetChange, this.showSettings);
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, this.redrawSoon);
    if (this.isLearning([18, 27])) this.point('resolve_btn', this.__btnResolve, GuideStringTable.smelt, this.melt);
    this.isWaiting = false;
    this.melting.clear();
    this.showSettings();
    this.updateEquipsList();
    this.goWithTask();
  }

  /** A task that opened it (its id is the `data`) takes it along; so does the player's silence. */
  private goWithTask(): void {
    // A link without a page says "0".
    const task = Number(this.data);
    if (!task) return;
    // The task goes on without it where he has nothing old to melt, and where it is over: the first time the window's script comes late.
    if (!this.chosen.size || Logics.taskLogic.isTaskFinished(task)) return void this.callLater(() => popupManager.close(this, undefined, true));
    this.listen(ModuleEvent.task_complete, ({ id }) => { if (id === task) this.close(); });
    let isUsed = false;
    this.onClick(this, () => { isUsed = true; });
    this.after(UNUSED_MS, () => { if (!isUsed) this.close(); });
  }

  /** Looks at the pack again; with fresh ticks, or as the player has set them. */
  updateEquipsList(isFresh = true): void {
    if (!this.isPopup) return;
    const before = new Set(this.chosen);
    this.items = resolveEquipModule.items().filter(({ id }) => !this.melting.has(id));
    this.chosen.clear();
    for (const item of this.items) if (isFresh ? resolveEquipModule.isChosenFirst(item) : before.has(item.id)) this.chosen.add(item.id);
    RenderData.releaseList(this.list);
    this.list.array = this.items.map((item) => assign(RenderData.request(), {
      id: item.itemTypeId, data: item, isSelected: this.chosen.has(item.id), isShowUpTag: resolveEquipModule.isBetter(item), notClickTips: true,
    }));
    this.__none.text = this.items.length ? '' : T.none;
    this.__none.visible = !this.items.length;
    this.showYield();
  }

  private get picked(): Item[] {
    return this.items.filter(({ id }) => this.chosen.has(id));
  }

  private redrawSoon(): void {
    if (this.isWaiting) return;
    this.isWaiting = true;
    this.after(REDRAW_MS, () => {
      this.isWaiting = false;
      this.updateEquipsList(false);
    });
  }

  private showSettings(): void {
    this.__cbAuto.selected = resolvesByItself();
    showLevel(this.__btnRank, bodyGear, Logics.hookLogic.hookSet.selectedResolve);
  }

  private showYield(): void {
    const rewards = resolveEquipModule.yieldOf(this.picked).slice(0, MOST_SHOWN);
    showRewards(this.__listAward, rewards);
    centerItems(this.__listAward, this.width / 2);
    this.__btnResolve.disabled = !this.chosen.size;
    this.__imgWarn.visible = rewards.length > 0;
    resolveEquipModule.checkItemNum(this.items.filter(({ id }) => !this.chosen.has(id)));
  }

  /** Ticks a piece, or takes the tick away; what is precious is asked about first. */
  private press(index: number): void {
    const item = this.items[index];
    if (!item) return;
    const { name, typeData, color } = item;
    // Each of these questions can be silenced on its own.
    const questions: readonly (readonly [applies: boolean, text: string])[] = [
      [typeData.resolvetype === ASKS, StringUtils.format(T.ask, name)],
      [color === GOLD && item.isWaiGuanUpLevelEquip(), T.askGold],
      [color === GOLD && item.isTouXianEquip(), T.askGold],
    ];
    const asked = this.chosen.has(item.id) ? -1 : questions.findIndex(([applies]) => applies);
    if (asked < 0) this.tick(item);
    else askPlayer(questions[asked][1], (yes) => void (yes && this.tick(item)), { key: GameFunNumber.RESOLVE_EQUIP + asked, canSilence: true });
  }

  private tick(item: Item): void {
    const record = this.list.array.find(({ data }) => data === item);
    if (!record) return;
    record.isSelected = !this.chosen.delete(item.id);
    if (record.isSelected) this.chosen.add(item.id);
    this.list.refresh();
    this.showYield();
  }

  private melt(): void {
    const { picked } = this;
    // There may have been nothing to melt: the guide goes on all the same.
    if (this.isLearning([18, 26, 27])) this.point('dialog_close_btn', this.__frame.closeButton, GuideStringTable.close, this.close);
    if (!picked.length) return;
    this.showGains(resolveEquipModule.yieldOf(picked));
    resolveEquipModule.melt(picked);
    for (const { id } of picked) this.melting.add(id);
    this.after(REFUSED_MS, () => {
      for (const { id } of picked) this.melting.delete(id);
      this.updateEquipsList(false);
    });
    this.updateEquipsList(false);
  }

  /** What comes out rises from where it was announced: a few pieces one by one, more of them together, and money always. */
  private showGains(rewards: readonly Reward[]): void {
    const { y } = this.__listAward;
    for (const { item, num } of rewards) {
      const isFew = num <= FEW && !isMoney(item);
      for (let i = 0; i < (isFew ? num : 1); i++) this.gains.add(item, isFew ? 1 : num, this.width / 2, y);
    }
  }

  /** The guide points here, and goes on by itself after a while. */
  private point(id: string, button: typeof this.__btnResolve, text: string, press: () => void): void {
    Common.hotSpotManager.registerHotspot(id, button, text, 2, this, { autoCallback: press, autoCallbackTime: Logics.guideLogic.autoTime });
    this.whileShown(() => Common.hotSpotManager.unregisterHotspot(button));
  }

  /** Whether the player is being shown how to melt: by one of these guides, or a task, be it the story's or a favour that has opened it. */
  private isLearning(guides: readonly number[]): boolean {
    const { guideLogic, taskLogic } = Logics;
    return guides.includes(guideLogic.currGuide?.id ?? 0) || lessons.some((task) => task === this.data || task === taskLogic.currentMainTask?.id);
  }
}
