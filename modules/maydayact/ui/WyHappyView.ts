/*
 * Shows each goal as a tab with its prizes, and claims the one that the player picked. updateAll
 * fills the tabs and then draws the selected goal, while a change of tab or pick redraws the goal
 * alone. The pick stays on the page in ownPick until the button sends it. Goals are worked out
 * from the record at each read, so they follow what the server told last.
 */
import { claim, isReady, type Offer } from '#game/activity/claim';
import type { Line } from '#game/activity/contentTypes';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import { Item } from '#game/items/Item';
import { PartTab } from '#game/ui/PartTab';
import { digits } from '#game/utils/StringsCommonUtils';
import { WyHappyViewUI } from '#layouts/maydayact/WyHappyViewUI';
import { goalLines } from '../contents';

const RIM = 6;

/** Goals for the day's recharge, a tab each. Of the prizes of a goal the player picks one. */
export class WyHappyView extends WyHappyViewUI {
  private readonly tabs = this.__tabs.of(PartTab, 'selectable');
  private readonly cells = [
    { ground: this.__ground1, icon: this.__item1, name: this.__name1 },
    { ground: this.__ground2, icon: this.__item2, name: this.__name2 },
    { ground: this.__ground3, icon: this.__item3, name: this.__name3 },
    { ground: this.__ground4, icon: this.__item4, name: this.__name4 }, { ground: this.__ground5, icon: this.__item5, name: this.__name5 },
  ];
  /** Where he has not picked any yet, it is the one that he chose before. */
  private ownPick: number | undefined;

  private get lines(): readonly Line[] {
    return goalLines(this.data);
  }

  private get line(): Line | undefined {
    // A negative index, with no tab selected, falls back to the first goal; without goals there is
    // no line.
    return this.lines[Math.max(0, this.tabs.selectedIndex)];
  }

  private get picked(): number {
    // Where nothing was chosen findIndex gives -1, which becomes 0, the first prize.
    return this.ownPick ?? Math.max(0, this.line?.parts.findIndex(({ isChosen }) => isChosen) ?? 0);
  }

  protected override onEnable(): void {
    // Empty tabs are what tells fill that the page has just been opened, so that it selects a tab
    // anew.
    this.tabs.array = [];
    this.ownPick = undefined;
    super.onEnable();
    this.tabs.selectHandler = () => {
      // The pick is a place among the prizes of one goal; carried over, it would mark a prize of
      // another goal.
      this.ownPick = undefined;
      this.showLine();
    };
    this.cells.forEach(({ ground, icon }, i) => {
      for (const part of [ground, icon]) this.onClick(part, () => this.pick(i));
    });
    this.onClick(this.__btn, () => claim(this.line!.parts[this.picked]));
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private pick(place: number): void {
    // All parts of a goal are gone together once its prize is taken, and from then on the choice
    // stands.
    if (this.line?.parts.some(({ isGone }) => isGone)) return;
    this.ownPick = place;
    this.showLine();
  }

  private fill(): void {
    const { lines, tabs } = this;
    // Has to be read before the array is filled, or no opening would count as new and the player's
    // tab would not be told from the first one.
    const isNew = !tabs.array.length;
    tabs.array = lines.map(({ words }, i) => ({ name: words, dot: () => this.lines[i]?.parts.some(isWaiting) ?? false }));
    // It begins where something waits.
    if (isNew) tabs.selectedIndex = Math.max(0, lines.findIndex(({ parts }) => parts.some(isWaiting)));
    this.showLine();
  }

  private showLine(): void {
    const { line } = this;
    if (!line) return;
    const { parts, target = 0, value = 0 } = line;
    const isTaken = parts.some(({ isGone }) => isGone);
    const { picked } = this;
    this.cells.forEach(({ ground, icon, name }, i) => {
      // Cells beyond the number of prizes are hidden: with three prizes the fourth and fifth stay
      // empty.
      const [prize] = parts[i]?.items ?? [];
      for (const part of [ground, icon, name]) part.visible = prize !== undefined;
      if (!prize) return;
      const item = Item.fromTypeId(prize.item, prize.num);
      icon.showItem(item, { notClickTips: true });
      name.text = item.name;
      for (const part of [icon, name]) part.alpha = isTaken && !parts[i].isChosen ? 0.35 : 1;
    });
    // Once taken, the light stands on the prize that the record names, whatever was picked on the
    // page before.
    const { ground } = this.cells[Math.max(0, isTaken ? parts.findIndex(({ isChosen }) => isChosen) : picked)];
    this.__light.visible = true;
    this.__light.pos(ground.x - RIM, ground.y - RIM);
    // A target of 0 shows a full bar instead of dividing by zero, and 17 of 10 stops at 1.
    this.__progress.value = target ? Math.min(1, value / target) : 1;
    this.__labProcess.text = `${digits(Math.min(value, target))} / ${digits(target)}`;
    this.__btn.visible = !isTaken;
    this.__imgOver.visible = isTaken;
    // A part without send cannot be claimed. That test comes first, as the cast to Offer rests on
    // it.
    this.__btn.gray = parts[picked]?.send === undefined || !isReady(parts[picked] as Offer);
    this.__warning.visible = !isTaken && !this.__btn.gray;
  }
}
