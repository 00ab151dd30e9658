import { claim, type Offer } from '#game/activity/claim';
import { calls, isWaiting } from '#game/activity/CommonActivityRewardData';
import { type Line, tabsOf } from '#game/activity/contentTypes';
import { Item } from '#game/items/Item';
import { showCentered } from '#game/ui/cell/showRewards';
import { PartTab } from '#game/ui/PartTab';
import { ActivityPackRenderUI } from '#layouts/activity/ActivityPackRenderUI';
import { ActivityPacksViewUI } from '#layouts/activity/ActivityPacksViewUI';
import { BUTTONS, buttonText } from './ActivityRowRender';

/** So many stand there at once; of more than that fewer, between arrows. */
const [ALL, SOME] = [4, 3];
const CARD = { width: 236, gap: 14 };

/** A pack; its record is a line. */
export class ActivityPackRender extends ActivityPackRenderUI<Line> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => claim(this.dataSource.parts[0] as Offer));
  }

  override draw(): void {
    super.draw();
    const { words, note = '', calls = true, parts: [part] } = this.dataSource;
    const [best, ...others] = part.items;
    this.__name.innerHTML = words;
    this.__note.innerHTML = note;
    this.__best.showItem(best && Item.fromTypeId(best.item, best.num));
    showCentered(this.__items, others, CARD.width / 2);
    const isGone = part.isGone === true;
    this.__btn.visible = !isGone && part.send !== undefined;
    this.__imgDone.visible = isGone;
    Object.assign(this.__btn, BUTTONS[part.money || isWaiting(part) ? 'ready' : 'later'], { label: buttonText(part as Offer) });
    this.__imgwarning.visible = !isGone && calls && isWaiting(part);
  }
}

/** Below the tabs of a page. */
const TABS = 52;

/** What an activity offers as packs side by side. Begins with the first that can still be had, and goes on with each that is bought. */
export class ActivityPacksView extends ActivityPacksViewUI {
  private readonly packs = this.__list.of(ActivityPackRender);
  private readonly tabs = this.__tabs.of(PartTab, true);
  private first = 0;
  private open: number | undefined;

  protected override onEnable(): void {
    this.open = undefined;
    this.tabs.array = [];
    super.onEnable();
    this.whileShown(() => this.packs.release());
    this.tabs.selectHandler = () => this.showPacks(true);
    this.onClick(this.__btnLeft, () => this.turn(-1));
    this.onClick(this.__btnRight, () => this.turn(1));
    this.onClick(this.__btnStep, () => { if (this.step) claim(this.step); });
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private get step() {
    return this.data.content.steps?.(this.data)[0];
  }

  private turn(by: number): void {
    this.first += by;
    this.showPacks();
  }

  private fill(): void {
    const { step, tabs } = this;
    const names = tabsOf(this.data.content);
    const lines = this.data.lines();
    this.__tabs.visible = names.length > 0;
    this.__list.y = names.length ? TABS : 0;
    if (tabs.array.length === names.length) tabs.refresh();
    else {
      tabs.array = names.map((name, tab) => ({ name, dot: () => this.data.lines().some((line) => line.tab === tab && line.calls !== false && line.parts.some(isWaiting)) }));
      tabs.selectedIndex = Math.max(0, lines.find(({ parts }) => !parts[0]?.isGone)?.tab ?? 0);
    }
    this.showPacks();
    this.__btnStep.visible = step !== undefined && !step.isGone;
    this.__btnStep.label = step?.label ?? '';
    this.__stepDot.visible = this.__btnStep.visible && calls(step!);
  }

  private showPacks(isNew = false): void {
    const { tabs } = this;
    const lines = this.data.lines().filter(({ tab = 0 }) => !tabs.array.length || tab === tabs.selectedIndex);
    const count = lines.length > ALL ? SOME : lines.length;
    const last = lines.length - count;
    const open = Math.max(0, lines.findIndex(({ parts }) => !parts[0]?.isGone));
    if (isNew || open !== this.open) this.first = open;
    this.open = open;
    this.first = Math.min(Math.max(0, this.first), last);
    const width = count * (CARD.width + CARD.gap) - CARD.gap;
    Object.assign(this.__list, { x: (this.width - width) / 2, width, repeatX: count });
    this.packs.array = lines.slice(this.first, this.first + count);
    this.__btnLeft.visible = this.first > 0;
    this.__btnRight.visible = this.first < last;
  }
}
