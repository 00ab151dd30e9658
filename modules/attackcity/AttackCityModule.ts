import { CoreEName } from '#core/EName';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { dungeon } from '#game/dungeon/dungeon';
import { fightChecks, goFight } from '#game/dungeon/goFight';
import { floatGain } from '#game/items/floatGain';
import { type Reward, rewardsOf, summed } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { confirm } from '#game/module/screens';
import type { ValueOf } from '#game/net/record';
import { levels } from '#game/player/levels';
import { bringsExp } from '#game/task/levelWays';
import { StringUtils } from '#game/utils/StringUtils';
import { AttackCityProxy } from './AttackCityProxy';
import type { cityProgress } from './AttackCityRecords';
import { AttackCityStringTable as T } from './AttackCityStringTable';
import { chapterOf, stagesOf, takecityprize } from './prizes';

const FUN = GameFunNumber.ATTACKCITY;
const TYPE = 20;
/** Of what a level asks for, what a monster of that level brings. */
const KILL_SHARE = 0.011;

export const AttackCityEnum = { updateUI: CoreEName.getNext() };

/** The way back to the city: stages in chapters of five, whose prizes grow by the hour once they are won. */
export class AttackCityModule extends ModuleBase {
  protected override readonly icon = FUN;
  readonly proxy = new AttackCityProxy(this);
  readonly stages = dungeon(TYPE, { asks: [() => this.proxy.toQueryInfo()], trace: 'attackcity.AttackCityTraceView', reopens: FUN });
  /** Units that wait at each stage. */
  private readonly grown = new Map<number, number>();
  minutes = 60;
  most = 0;
  override readonly dots = new Dots(FUN, {
    next: () => this.stages.cleared < this.stages.count && !this.stages.unmet(this.stages.next),
    grown: () => [...this.grown].flatMap(([stage, units]) => (units ? [stage] : [])),
  }, AttackCityEnum.updateUI);

  protected override registerUI(): void {
    this.stages.register();
  }

  protected override registerEvent(): void {
    // What the player will read is what one press brings.
    bringsExp(FUN, () => {
      const next = this.stages.cleared + 1;
      return next <= this.stages.count && !this.stages.unmet(next) ? this.worth(next) : 0;
    });
  }

  override loginOk(): void {
    this.proxy.toQueryInfo();
  }

  // ---- questions

  unitsAt(stage: number): number { return this.grown.get(stage) ?? 0; }
  get lastChapter(): number { return chapterOf(this.stages.count); }
  get chapter(): number { return chapterOf(Math.max(1, this.stages.next)); }

  /** The power that a stage advises. */
  powerFor(stage: number): number {
    return Logics.commonLogic.getVLFinishNum(conditionRows.row(this.stages.row(stage)?.debuffparam1 ?? 0));
  }

  /** About the experience that a stage brings: by whom one meets there. */
  private worth(stage: number): number {
    const { monstertype1: monster = 0, monstertypenum1: count = 0 } = this.stages.row(stage) ?? {};
    return Math.round(KILL_SHARE * count * (levels.row(monstertype.row(monster)?.level ?? 0)?.exp ?? 0));
  }

  /** What he lacks for a stage that he has not won, besides power: that is told by its number. */
  lacks(stage: number): string | undefined {
    const unmet = stage > this.stages.cleared ? this.stages.unmet(stage) : undefined;
    return unmet && unmet.id !== this.stages.row(stage)?.debuffparam1 ? unmet.desc.trim() : undefined;
  }

  /** All that waits in a chapter. */
  getAllPrize(chapter: number): Reward[] {
    return summed(stagesOf(chapter).flatMap((stage) => this.waiting(stage)));
  }

  // ---- presses

  /** Who is not as far as advised is asked, and may go all the same. */
  challenge(stage: number): void {
    const enter = (): boolean => goFight([
      () => (stage === this.stages.next && stage > this.stages.cleared ? undefined : T.notYet), fightChecks.alive, fightChecks.mayFly,
    ], () => this.stages.enter(stage));
    if (stage !== this.stages.next || !this.stages.unmet(stage)) return void enter();
    const lacks = this.lacks(stage);
    confirm(lacks ? StringUtils.format(T.remindOther, lacks) : T.remindstr, enter);
  }

  // ---- what the server tells

  onProgress({ cleared, minutes, most, grown }: ValueOf<typeof cityProgress>): void {
    this.minutes = minutes;
    this.most = most;
    this.grown.clear();
    for (const { stage, units } of grown) this.grown.set(stage, units);
    this.stages.onProgress([cleared]);
    this.dots.dataChanged();
    Common.evtMgr.dispatch(AttackCityEnum.updateUI);
  }

  getOneAwardBack(stage: number): void {
    const [gain] = this.waiting(stage, Math.max(1, this.unitsAt(stage)));
    if (gain) floatGain(gain.item, gain.num);
  }

  getChapterAwardBack(chapter: number): void {
    const won = stagesOf(chapter).flatMap((stage) => this.waiting(stage)).map(({ item, num }) => `${item}-${num}`);
    if (won.length) Common.dlgMgr.openByName('common', 'CommonAwardDialog', won);
  }

  private waiting(stage: number, units = this.unitsAt(stage)): Reward[] {
    const [unit] = rewardsOf(takecityprize.row(stage)?.takeprize ?? '');
    return unit && units ? [{ item: unit.item, num: unit.num * units }] : [];
  }
}

export const attackCityModule = new AttackCityModule();
