import { assign } from '#engine/assign';
import { turnBySwipe } from '#engine/swipe';
import { claim, type Offer } from '#game/activity/claim';
import { calls, isWaiting } from '#game/activity/CommonActivityRewardData';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import type { Beside, Line } from '#game/activity/contentTypes';
import { Item } from '#game/items/Item';
import { Showcase } from '#game/looks/Showcase';
import { showSkill } from '#game/looks/ui/showSkill';
import { isFirst, showLook } from '#game/ui/buttonLooks';
import { isBetterPiece, showCentered } from '#game/ui/cell/showRewards';
import { PartTab } from '#game/ui/PartTab';
import { ifThere, showInstead } from '#game/ui/showInstead';
import { ActivityPackRenderUI } from '#layouts/activity/ActivityPackRenderUI';
import { PackSkillRenderUI } from '#layouts/activity/PackSkillRenderUI';
import { ActivityPacksViewUI } from '#layouts/activity/ActivityPacksViewUI';
import { buttonLook, buttonText, isAhead, isAwaited, isGiven, LATER, TITLE } from './ActivityRowRender';
import { partTabs } from './partTabs';

/** So many stand there at once; of more than that fewer, between arrows. */
const [ALL, SOME] = [4, 3];
/** Up to three that have the whole room are so much larger. */
const FEW = { most: 3, scale: 1.14 };
/** Between tabs and a button they are so much smaller. */
const BETWEEN = 0.88;
const CARD = { width: 236, gap: 14 };
/** How what lies in a pack stands in the same room: the less there is, the larger is its best thing, and the more room have words below. */
const GRIDS = [
  { most: 0, best: 1.45, grid: {}, note: { y: 262, height: 62 } },
  { most: 3, best: 1.1, grid: { y: 180, repeatX: 3, repeatY: 1, scaleX: 1, scaleY: 1 }, note: { y: 246, height: 78 } },
  { most: 6, best: 0.8, grid: { y: 146, repeatX: 3, repeatY: 2, scaleX: 0.84, scaleY: 0.84 }, note: { y: 268, height: 54 } },
  { most: 15, best: 0.68, grid: { y: 132, repeatX: 5, repeatY: 3, scaleX: 0.6, scaleY: 0.6 }, note: { y: 268, height: 54 } },
];

interface Packs {
  /** The first that is still ahead, on whichever page. */
  next?: Line;
}

/** A pack; its record is a line. */
export class ActivityPackRender extends ActivityPackRenderUI<Line> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => claim(this.dataSource.parts[0]));
  }

  override draw(): void {
    super.draw();
    const { words, note = '', calls = true, parts: [part], skins } = this.dataSource;
    const [best, ...others] = part.items;
    this.__name.innerHTML = words;
    this.__note.innerHTML = note;
    this.__imgGround.skin = ifThere(skins?.ground);
    this.__imgTag.skin = ifThere(skins?.tag);
    showInstead(this.__imgThing, skins?.thing, this.__imgLight);
    showInstead(this.__imgTitle, skins?.title, this.__name, TITLE);
    const item = best && Item.fromTypeId(best.item, best.num);
    this.__best.showItem(item, { isShowUpTag: item !== undefined && isBetterPiece(item) });
    const { best: size, grid, note: room } = GRIDS.find(({ most }) => others.length <= most) ?? GRIDS.at(-1)!;
    // What the tables do not name its words tell.
    assign(this.__best, { scale: size, x: (CARD.width - size * this.__best.width) / 2, visible: item !== undefined });
    assign(this.__items, grid);
    assign(this.__note, room);
    showCentered(this.__items, others, CARD.width / 2);
    const isGone = part.isGone === true;
    this.__btn.visible = !isGone && part.send !== undefined;
    this.__imgDone.visible = isGone;
    const isLoud = !isGiven(this.dataSource) || isFirst(this, isGiven);
    assign(this.__btn, buttonLook(part as Offer, isLoud), { label: buttonText(part as Offer) });
    this.__imgwarning.visible = !isGone && calls && isWaiting(part);
    const isNext = (this.owner as Packs | null)?.next === this.dataSource;
    this.alpha = this.__btn.visible && isAwaited(part as Offer) && !isNext ? LATER : 1;
  }
}

/** A skill of who stands beside the packs. */
export class PackSkillRender extends PackSkillRenderUI<{ skill: number }> {
  override draw(): void {
    super.draw();
    showSkill(this.__skill, this.dataSource.skill, true, { hideLevelTxt: true });
  }
}
const SKILL = { width: 40, gap: 4 };

/** Below the tabs of a page. */
const TABS = 52;
/** Where somebody stands, from the corner of his panel. */
const FIGURE = { x: 118, y: 190, size: 0.75, room: { width: 170, height: 140 } };
/** Where the arrows stand: beside the packs, or over them where somebody has taken that room. */
const ARROWS = { beside: { left: 20, right: 926, y: 172 }, over: { left: 252, right: 942, y: 214 } };

/** What an activity offers as packs side by side. Begins with the first that can still be had, and goes on with each that is bought. */
export class ActivityPacksView extends ActivityPacksViewUI {
  private readonly packs = this.__list.of(ActivityPackRender);
  private readonly tabs = this.__tabs.of(PartTab, 'selectable');
  private readonly skills = this.__besideSkills.of(PackSkillRender);
  private showcase: Showcase | undefined;
  private beside: Beside | undefined;
  /** The page that is shown, and the one that it began with. */
  private page = 0;
  private open: number | undefined;
  private begun: CommonActivityMainData | undefined;

  protected override onEnable(): void {
    this.open = this.beside = this.begun = undefined;
    this.whileShown(() => this.showcase?.clear());
    super.onEnable();
    this.whileShown(() => this.packs.release());
    this.tabs.selectHandler = () => this.showPacks(true);
    this.onClick(this.__btnLeft, () => this.turn(-1));
    this.onClick(this.__btnRight, () => this.turn(1));
    this.whileShown(turnBySwipe(this, this.__btnLeft, this.__btnRight));
    this.onClick(this.__btnStep, () => { if (this.step) claim(this.step); });
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private get step() {
    return this.data.content.steps?.(this.data)[0];
  }

  private turn(by: number): void {
    this.page += by;
    this.showPacks();
  }

  private fill(): void {
    const { step, tabs } = this;
    const entries = partTabs(this.data.content, () => this.data.lines());
    const lines = this.data.lines();
    this.__tabs.visible = entries.length > 0;
    this.__list.y = entries.length ? TABS : 0;
    // Activities of one window share the page.
    const isNew = this.begun !== this.data;
    this.begun = this.data;
    if (!isNew && tabs.array.length === entries.length) tabs.refresh();
    else {
      tabs.array = entries;
      const last = entries.length - 1;
      const { part = lines.find(({ parts }) => !parts[0]?.isGone)?.tab ?? 0 } = this;
      tabs.selectedIndex = this.data.content.packs?.opensLastTab ? last : Math.min(last, part);
    }
    this.__btnStep.visible = step !== undefined && !step.isGone;
    this.__btnStep.label = step?.label ?? '';
    // What the page itself gives comes first.
    showLook(this.__btnStep, lines.some(isGiven) ? 'jade' : 'gold');
    this.__stepDot.visible = this.__btnStep.visible && calls(step!);
    this.showPacks(isNew);
  }

  /** Who belongs to the packs behind a tab. */
  private showBeside(tab: number): boolean {
    const { data, scene3D, __boxBeside: box, __besideSkills: list } = this;
    const beside = data.content.packs?.beside?.(data, tab);
    box.visible = beside !== undefined;
    box.y = this.__list.y;
    const isSame = beside && this.beside?.look.code === beside.look.code && this.beside.look.id === beside.look.id;
    this.beside = beside;
    if (!beside) {
      this.showcase?.clear();
      return false;
    }
    const { name, power = 0, skills = [] } = beside;
    this.__besideName.text = name;
    this.__boxPower.visible = power > 0;
    assign(this.__besidePower, { value: String(power), align: 'center' });
    list.x = (box.width - skills.length * (SKILL.width + SKILL.gap) + SKILL.gap) / 2;
    this.skills.array = skills.map((skill) => ({ skill }));
    if (!isSame) {
      this.showcase?.clear();
      this.showcase = new Showcase(scene3D, this.x + box.x + FIGURE.x, this.y + box.y + FIGURE.y, FIGURE.size);
      this.showcase.room = FIGURE.room;
      this.showcase.show(beside.look);
    }
    return true;
  }

  /** What is good to know of the only pack, and the room that it takes. */
  private showTold(): number {
    const told = this.data.content.packs?.tells?.(this.data);
    if (!told) return 0;
    this.__toldName.text = told.name;
    this.__told.innerHTML = told.lines.join('<br/>');
    return this.__boxTold.width + CARD.gap;
  }

  private showPacks(isNew = false): void {
    const { tabs } = this;
    const lines = this.data.lines().filter(({ tab = 0 }) => !tabs.array.length || tab === tabs.selectedIndex);
    const taken = this.showBeside(Math.max(0, tabs.selectedIndex)) ? CARD.width + CARD.gap : 0;
    const { data } = this;
    const { endsAtLast, pages: pagesOf, turnsByOne } = data.content.packs ?? {};
    const pages = pagesOf?.(data);
    const count = pages?.size ?? (lines.length > (taken ? SOME : ALL) ? SOME : lines.length);
    const stride = turnsByOne ? 1 : Math.max(1, count);
    const last = pages ? pages.open - 1 : Math.ceil((lines.length - count) / stride);
    const next = lines.findIndex(({ parts }) => !parts[0]?.isGone);
    const open = pages || (next < 0 && endsAtLast) ? last : Math.min(last, Math.floor(Math.max(0, next) / stride));
    if (isNew || open !== this.open) this.page = open;
    this.open = open;
    this.page = Math.min(Math.max(0, this.page), last);
    const width = count * (CARD.width + CARD.gap) - CARD.gap;
    const told = count === 1 && !taken ? this.showTold() : 0;
    const hasStep = this.__btnStep.visible;
    const isFew = count <= FEW.most && !taken && !tabs.array.length && !hasStep;
    const scale = isFew ? FEW.scale : tabs.array.length && hasStep ? BETWEEN : 1;
    assign(this.__list, { x: taken + (this.width - taken - scale * (width + told)) / 2, width, scale, repeatX: count });
    this.__boxTold.visible = told > 0;
    assign(this.__boxTold, { x: this.__list.x + scale * (width + CARD.gap), y: this.__list.y, scale });
    const arrows = ARROWS[taken ? 'over' : 'beside'];
    this.__btnLeft.pos(arrows.left, arrows.y);
    this.__btnRight.pos(arrows.right, arrows.y);
    assign(this.packs as Packs, { next: lines.find(isAhead) });
    this.packs.array = lines.slice(this.page * stride, this.page * stride + count);
    this.__btnLeft.visible = this.page > 0;
    this.__btnRight.visible = this.page < last;
  }
}
