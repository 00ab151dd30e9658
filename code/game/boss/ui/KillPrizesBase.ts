import type { EName } from '#core/EName';
import { assign } from '#engine/assign';
import { turnBySwipe } from '#engine/swipe';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { claim } from '#game/activity/claim';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import type { Line } from '#game/activity/contentTypes';
import { configboss, monstertype } from '#game/actors/actorTables';
import { bossType } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { Showcase } from '#game/looks/Showcase';
import { Logics } from '#game/Logics';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { mapTable } from '#game/map/mapTables';
import { showLook } from '#game/ui/buttonLooks';
import { showRewards } from '#game/ui/cell/showRewards';
import { KillPrizesViewUI } from '#layouts/fightboss/KillPrizesViewUI';
import { PrizeBossRenderUI } from '#layouts/fightboss/PrizeBossRenderUI';
import { PrizeGroupRenderUI } from '#layouts/fightboss/PrizeGroupRenderUI';
import { PrizeLineRenderUI } from '#layouts/fightboss/PrizeLineRenderUI';

/** A boss whose fall brings something. */
export interface PrizeBoss {
  /** The boss's row. */
  id: number;
  isKilled: boolean;
  /** Who was first, or that nobody was. */
  killer: string;
  killerColor?: string;
  /** Below the boss's name in place of its map. */
  note?: { text: string; color: string };
  go(): void;
}
/** Bosses that stand side by side, and the prizes of them all or of the chosen one. */
export interface PrizeSet {
  bosses: readonly PrizeBoss[];
  lines(boss: PrizeBoss): readonly Line[];
  /** Each boss has prizes of its own. */
  each?: boolean;
}
export interface PrizeGroup {
  name: string;
  note: string;
  sets: readonly PrizeSet[];
}

const MOST = 4;
/** Where the bosses stand: as wide and high as the room between the arrows, and above the prizes, allows. */
const FIELD = { middle: 608, width: 664, top: 14, foot: 544, gap: 8, widest: 290 };
/** A boss's card as its layout has it, and from when on its name is written larger. */
const [NARROW, WIDE] = [160, 200];
/** A prize with the gap below it, and how many are seen. */
const [LINE, MOST_LINES] = [76, 3];
/** What a boss's name above it and the button below take from its card. */
const [HEAD, FOOT] = [66, 74];

interface Card { width: number; height: number }

const linesOf = (set: PrizeSet): Line[] => set.bosses.flatMap((boss) => [...set.lines(boss)]);
const waits = (lines: readonly Line[]): boolean => lines.some(({ parts }) => parts.some(isWaiting));
const setWaits = (set: PrizeSet): boolean => waits(linesOf(set));
/** Its prizes were taken; where each boss has its own, of which some are for others, all were beaten. */
const isOver = (set: PrizeSet): boolean =>
  set.each ? set.bosses.every(({ isKilled }) => isKilled) : linesOf(set).every(({ parts }) => parts.every(({ isGone }) => isGone));
/** Who stands there, who was beaten and what was taken. */
const stateOf = (groups: readonly PrizeGroup[]): string =>
  groups
    .flatMap(({ sets }) => sets)
    .flatMap((set) => set.bosses.map((boss) => [boss.id, boss.isKilled, ...set.lines(boss).flatMap(({ parts }) => parts.map(({ isGone }) => isGone))].join()))
    .join('|');

/** Bosses and the prizes of their fall. A feature gives the groups, and says what is heard when they change. */
export abstract class KillPrizesBase extends KillPrizesViewUI {
  protected abstract readonly changed: EName<[]>;
  protected abstract groups(): readonly PrizeGroup[];
  /** A line below, each second. */
  protected time(): string { return ''; }

  /** With each boss and prize it leads on to the group where the next one waits; else it stays in the chosen one. */
  protected readonly leadsOn: boolean = false;

  /** Where the guide points: at the prize, and at the way to the chosen boss. */
  protected readonly spots: { claim: string; go: string } | undefined;

  private readonly groupList = this.__listGroup.of(PrizeGroupRender, 'selectable');
  private readonly bossList = this.__listBoss.of(PrizeBossRender, 'selectable');
  private readonly lineList = this.__listLine.of(PrizeLineRender);
  private figures: readonly Showcase[] = [];
  private all: readonly PrizeGroup[] = [];
  private group = -1;
  private set = 0;
  private state = '';
  private shown = '';

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__listGroup.sheet = this.__groupSheet;
    this.groupList.selectHandler = (index: number) => void (index >= 0 && index !== this.group && this.chooseGroup(index));
    this.bossList.selectHandler = (index: number) => this.chooseBoss(index);
    this.whileShown(() => {
      for (const figure of this.figures) figure.clear();
      for (const list of [this.groupList, this.bossList, this.lineList]) list.release();
      this.group = -1;
      this.shown = '';
    });
    this.onClick(this.__btnLeft, () => this.chooseSet(this.set - 1));
    this.onClick(this.__btnRight, () => this.chooseSet(this.set + 1));
    this.whileShown(turnBySwipe(this, this.__btnLeft, this.__btnRight));
    this.listen(this.changed, this.fill);
    this.keepDrawn(this.fill);
    this.every(1000, this.tick);
    this.tick();
  }

  private tick(): void { this.__labTime.text = this.time(); }

  /** What is next is found anew when the player has beaten somebody or taken something. Whatever else changes, he goes on reading where he is. */
  private fill(): void {
    this.all = this.groups();
    this.groupList.array = [...this.all];
    const state = stateOf(this.all);
    const isSame = state === this.state && this.group >= 0;
    this.state = state;
    if (isSame) this.chooseSet(this.set, this.bossList.selectedIndex);
    else if (this.all.length)
      this.chooseGroup(
        this.all[this.group] && !this.leadsOn
          ? this.group
          : this.best(
              this.all,
              ({ sets }) => sets.some(setWaits),
              ({ sets }) => sets.every(isOver),
            ),
      );
  }

  /** Where something can be taken; else where something is still open. When all is over a page that leads on begins anew, others show their end. */
  private best<T>(all: readonly T[], isReady: (one: T) => boolean, isDone: (one: T) => boolean): number {
    const place = [all.findIndex(isReady), all.findIndex((one) => !isDone(one))].find((found) => found >= 0);
    return place ?? (this.leadsOn ? 0 : all.length - 1);
  }

  private chooseGroup(index: number): void {
    this.group = index;
    this.groupList.selectedIndex = index;
    this.chooseSet(this.best(this.all[index].sets, setWaits, isOver));
  }

  private chooseSet(index: number, boss = -1): void {
    const { sets } = this.all[this.group];
    const set = sets[index] as PrizeSet | undefined;
    this.set = index;
    this.__btnLeft.visible = index > 0;
    this.__btnRight.visible = index < sets.length - 1;
    this.__tispLeft.visible = sets.slice(0, Math.max(0, index)).some(setWaits);
    this.__tispRight.visible = sets.slice(index + 1).some(setWaits);
    const bosses = (set?.bosses ?? []).slice(0, MOST);
    const prizes = set && bosses.length ? Math.max(...bosses.map((boss) => set.lines(boss).length)) : 0;
    const card = this.placeCards(bosses.length, Math.min(MOST_LINES, prizes));
    const isEach = set?.each === true;
    // While nothing can be taken, the way to the chosen one is meant.
    const isNext = (boss: PrizeBoss): boolean => !setWaits(set!) && this.bossList.array[this.bossList.selectedIndex]?.boss === boss;
    this.bossList.array = bosses.map((boss) => ({ boss, waits: isEach && waits(set!.lines(boss)), isEach, isNext, card }));
    this.showFigures(bosses.map(({ id }) => bossType(id)), card);
    if (set && bosses.length) this.bossList.chooseAnew(bosses[boss] ? boss : this.best(bosses, (one) => waits(set.lines(one)), ({ isKilled }) => isKilled));
    else this.lineList.array = [];
  }

  /** The prizes lie at the foot, the bosses share what is left. */
  private placeCards(count: number, prizes: number): Card {
    const { middle, width, top, foot, gap, widest } = FIELD;
    const wide = Math.min(widest, Math.floor((width + gap) / Math.max(1, count)) - gap);
    const lines = foot - prizes * LINE;
    const high = lines - 8 - top;
    const { __listBoss: list, __listLine, __btnLeft, __btnRight } = this;
    list.x = middle - ((wide + gap) * count - gap) / 2;
    list.height = high;
    list.spaceX = wide + gap - NARROW;
    __listLine.y = lines;
    __btnLeft.y = __btnRight.y = top + high / 2 - 20;
    return { width: wide, height: high };
  }

  private showFigures(types: readonly number[], { width, height }: Card): void {
    const shown = [...types, width, height].join();
    if (this.shown === shown) return;
    this.shown = shown;
    for (const figure of this.figures) figure.clear();
    this.figures = types.map((id, i) => {
      const x = this.__listBoss.x + (width + FIELD.gap) * i + width / 2;
      const figure = Showcase.on(this, this.scene, { x, y: FIELD.top + height - FOOT });
      figure.room = { width: width - 16, height: height - HEAD - FOOT };
      figure.show({ code: 6, id });
      return figure;
    });
  }

  private chooseBoss(index: number): void {
    const entry = this.bossList.array[index];
    if (!entry) return;
    this.lineList.array = [...this.all[this.group].sets[this.set].lines(entry.boss)];
    this.bossList.refresh();
    if (this.spots) this.placeSpots(this.spots, this.lineList.getCell(0) as PrizeLineRender | null, this.bossList.getCell(index) as PrizeBossRender | null);
  }

  private placeSpots(spots: { claim: string; go: string }, line: PrizeLineRender | null, boss: PrizeBossRender | null): void {
    if (line) {
      const { guideLogic } = Logics;
      Common.hotSpotManager.registerHotspot(spots.claim, line.__btn, GuideStringTable.takeReward, 2, this, {
        rot: 0,
        ask: () => (guideLogic.currGuide && isWaiting(line.dataSource.parts[0]) ? line.__btn : null),
        autoCallback: () => claim(line.dataSource.parts[0]),
        autoCallbackTime: guideLogic.autoTime,
      });
    }
    if (boss) Common.hotSpotManager.registerHotspot(spots.go, boss.__btnGo, '', 2, this, { ask: () => (boss.__btnGo.visible ? boss.__btnGo : null) });
  }
}

export class PrizeGroupRender extends PrizeGroupRenderUI<PrizeGroup> {
  override draw(): void {
    super.draw();
    const { name, note, sets } = this.dataSource;
    this.__labName.text = name;
    this.__labNote.text = note;
    this.__tisp.visible = sets.some(setWaits);
  }
}

export class PrizeBossRender extends PrizeBossRenderUI<{ boss: PrizeBoss; waits: boolean; isEach: boolean; isNext(boss: PrizeBoss): boolean; card: Card }> {
  private readonly plain = this.__labKiller.color;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnGo, () => this.dataSource.boss.go());
  }

  override draw(): void {
    super.draw();
    const { boss, waits: isReady, isEach, isNext, card } = this.dataSource;
    const { id, isKilled, killer, killerColor = this.plain, note } = boss;
    this.fit(card);
    // Where the prizes are for all, none of them is chosen.
    this.__imgSelect.alpha = Number(isEach);
    this.__labName.text = monstertype.row(bossType(id))?.name ?? '';
    this.__labPlace.text = mapTable.row(configboss.row(id)?.refreshmap ?? 0)?.name ?? '';
    if (note) assign(this.__labPlace, note);
    assign(this.__labKiller, { text: killer, color: killerColor });
    this.__imgDone.visible = isKilled;
    this.__btnGo.visible = !isKilled;
    showLook(this.__btnGo, isNext(boss) ? 'gold' : 'quiet');
    this.__tisp.visible = isReady;
  }

  private fit(card: Card): void {
    const { width, height } = card;
    if (this.width === width && this.height === height) return;
    for (const sheet of [this, this.__sheet, this.__imgSelect]) Object.assign(sheet, card);
    this.__labName.fontSize = width > WIDE ? 20 : 16;
    for (const text of [this.__labName, this.__labPlace, this.__labKiller]) text.width = width - 16;
    for (const below of [this.__imgDone, this.__btnGo]) below.x = (width - below.width) / 2;
    this.__foot.y = height - FOOT + 6;
    this.__tisp.x = width - 22;
  }
}

export class PrizeLineRender extends PrizeLineRenderUI<Line> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => claim(this.dataSource.parts[0]));
  }

  override draw(): void {
    super.draw();
    const { words, parts: [part] } = this.dataSource;
    const isReady = isWaiting(part);
    this.__labDesc.innerHTML = words;
    showRewards(this.__list, part.items);
    this.__btn.visible = !part.isGone;
    this.__imgwarning.visible = isReady;
    this.__imgHasGain.visible = part.isGone === true;
  }
}
