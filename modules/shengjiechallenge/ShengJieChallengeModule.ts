/*
 * Answers for the daily boss challenge, line by line: which lines are open, how many fights are
 * left, and which stage is next, locked or ready to be swept. Dungeon progress and changes of
 * token, GM level, card or realm all run through changed(), which tells the dots and raises
 * refresh; publish hears that event and copies the totals into commonLogic for other features.
 * Presses go the other way: toFight and toBuyPrize check first, ask the player where something is
 * to be paid, and only then send.
 */
import { CoreEName } from '#core/EName';
import { realmName } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { missedIsWorth } from '#game/data/missedWorth';
import { Game } from '#game/Game';
import { type Dungeon, dungeon, DungeonEName } from '#game/dungeon/dungeon';
import { typeOf } from '#game/dungeon/dungeonTables';
import { fightChecks, goFight } from '#game/dungeon/goFight';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { hub } from '#game/module/hub';
import { ticketGoods } from '#game/shop/UnrushInfo';
import { ModuleBase } from '#game/module/ModuleBase';
import { askPlayer } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { can, heldAmount, type Refusal, shortOf } from '#game/shop/costs';
import { remindInTracker, TipKind } from '#game/task/trackerLines';
import { StringUtils } from '#game/utils/StringUtils';
import { dailyFights, doubleWipeCost, LINES, missedLines, THIRD_CARD, TOKEN_BONUS } from './rules';
import { DlgTabNames, ShengJieChallengeStringTable as T } from './ShengJieChallengeStringTable';

const FUN = GameFunNumber.SHENGJIECHALLENGE;
/**
 * Stars that master a stage; lockOf, suggested and canWipe all compare with it.
 */
const FULL = 3;
/**
 * Keys that tell the two questions apart, so that silencing the one about tickets does not silence
 * the one about KNB.
 */
const ASK = { ticket: 10_000 * FUN + 1, double: 10_000 * FUN + 5 } as const;

export const ShengJieEName = {
  /** Chances, stars, tokens or dots have changed. */
  refresh: CoreEName.getNext(),
};

/** Four lines of bosses, one each for mount, weapon, wings and clothes. Three stars open a line's next stage. */
export class ShengJieChallengeModule extends ModuleBase {
  protected override readonly icon = FUN;

  /**
   * Set while a run is still going on, and used up by the next change of map.
   */
  private opensNext = false;
  readonly lines: ReadonlyMap<number, Dungeon> = new Map(LINES.map((type) => [type, dungeon(type, {
    asks: ['toQueryDuplicate'],
    trace: 'shengjiechallenge.ShengJieChallengeTracePanel',
    exit: 'own',
    won: { view: 'shengjiechallenge.ShengJieChallengeSuccessView' },
    lost: { view: 'shengjiechallenge.ShengJieChallengeFailView' },
    swept: 'shengjiechallenge.ShengJieChallengeSuccessView',
  })]));
  /**
   * A line has a dot exactly while checkNotifyByType holds for it; the hub pages read the same
   * list.
   */
  override readonly dots = new Dots(FUN, { lines: () => LINES.filter((line) => this.checkNotifyByType(line)) }, ShengJieEName.refresh);
  readonly hub = hub(FUN, LINES.map((line, i) => ({
    name: DlgTabNames[i], page: 'shengjiechallenge.ShengJieLineView', data: line, when: () => this.isLineOpen(line), dot: () => this.dots.has('lines', line),
  })));

  protected override registerUI(): void {
    this.hub.register('shengjiechallenge.ShengJieChallengeDialog');
    for (const line of this.lines.values()) line.register();
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.openShengjieChallengeBoss, this.openDlg);
    for (const [id, line] of missedLines) missedIsWorth(id, () => Logics.commonLogic.sjsl_awardNumByType[line] ?? 0);
    this.listen(ModuleEvent.shengjieChallenge_refreshHighYieldToken, () => this.changed());
    this.listen(ModuleEvent.shengjieChallenge_BuyPrize, () => Logics.messageLogic.showSystemTips(T.doubled));
    this.listen(DungeonEName.progress, (type) => {
      // Progress is told for other dungeons too; only types that are among the lines matter here.
      if (this.lines.has(type)) this.changed();
    });
    // More fights a day, or another stage that is next.
    for (const name of [ModuleEvent.gmLevChange, ModuleEvent.vipCardInfoChange, ModuleEvent.realmchange]) this.listen(name, () => this.changed());
    // As publish hangs on refresh, the totals in commonLogic follow whenever the views are told to
    // redraw.
    this.listen(ShengJieEName.refresh, this.publish);
    // Returning undefined at zero fights leaves no reminder to show.
    remindInTracker(TipKind[FUN]!, () => (Logics.commonLogic.sjslTimes > 0 ? { url: T.tip, funID: FUN, count: Logics.commonLogic.sjslTimes } : undefined));
  }

  protected override newDay(): void {
    // Nothing is set back by hand: the state of each line is asked for again.
    for (const line of this.lines.values()) line.query();
  }

  openDlg(): void {
    DialogUtils.show(FUN);
  }

  /** Back where he came from, the player sees what is next. */
  openAfterRun(): void {
    // Opening at once would put the window over the dungeon he is still in, so the wish is kept
    // until the map changes.
    if (Logics.commonduplicateLogic.isRunning) this.opensNext = true;
    else this.openDlg();
  }

  override onMapChanged(): void {
    if (!this.opensNext) return;
    // Cleared before opening, so that later map changes open nothing.
    this.opensNext = false;
    this.openDlg();
  }

  // ---- questions

  isLineOpen(line: number): boolean {
    return Logics.distributeLogic.isFunctionOpen(GameFunNumber.WAIGUAN_RIDE + line - 1);
  }

  get chancePerDay(): number {
    const { commonLogic, vipCardLogic } = Logics;
    return dailyFights(this.lines.get(1)?.row(1)?.times, commonLogic.gmlev, vipCardLogic.hasCard(THIRD_CARD));
  }

  get ticket(): number { return this.lines.get(1)?.row(1)?.needitem ?? 0; }
  fightsOf(line: number): number { return Logics.commonduplicateLogic.duplicateFightTimes[line] ?? 0; }
  /**
   * Held at zero, since the fights already made can outnumber the chances.
   */
  getFightChanceCount(line: number): number { return Math.max(0, this.chancePerDay - this.fightsOf(line)); }

  /** How many of them need no ticket: the first of a day. */
  getFreeChallengeCount(line: number): number {
    // With no chance left there is no free fight either; otherwise it is 1 before the first fight
    // and 0 after it.
    return Math.min(this.getFightChanceCount(line), this.fightsOf(line) ? 0 : 1);
  }

  /**
   * Zero stands both for a stage never won and for a line that is not known.
   */
  stars(line: number, stage: number): number { return this.lines.get(line)?.values.get(stage) ?? 0; }

  /** Why a stage is still closed. */
  lockOf(line: number, stage: number): string | undefined {
    // A stage past the end has no row and so counts as locked, which suggested and canWipe rely on
    // at the last stage. Missing stars are named before a missing realm; undefined means open.
    const row = this.lines.get(line)?.row(stage);
    if (!row) return T.conditionError;
    if (stage > 1 && this.stars(line, stage - 1) < FULL) return T.needStars;
    const { enterparam: realm = 0 } = row;
    return Logics.commonLogic.realmlevel < realm ? StringUtils.format(T.realm, realmName(realm)) : undefined;
  }

  /** The stage to fight next: the highest one reached, or behind it once it is mastered. */
  suggested(line: number): number {
    // With stage 2 reached at three stars and stage 3 open the answer is 3; with two stars, or
    // stage 3 locked, it stays 2.
    const reached = this.lines.get(line)?.cleared ?? 0;
    if (!reached) return 1;
    return this.stars(line, reached) === FULL && !this.lockOf(line, reached + 1) ? reached + 1 : reached;
  }

  /** Mastered, and nothing opens behind it: it is won again without a fight. */
  canWipe(line: number, stage: number): boolean {
    // Three stars on stage 1 are not enough while stage 2 is open: then the player is to move on
    // instead.
    return this.stars(line, stage) === FULL && this.lockOf(line, stage + 1) !== undefined;
  }

  /** Whether a fight is left today for which the player's realm is high enough, whatever it costs. */
  checkNotifyByType(line: number): boolean {
    // A fully mastered line still counts, because suggested then names its last stage, which can
    // be swept.
    return this.isLineOpen(line) && this.getFightChanceCount(line) > 0 && !this.lockOf(line, this.suggested(line));
  }

  // ---- presses

  /** Fights a stage, or wins it so many times without a fight. */
  toFight(line: number, stage: number, isWipe = false, times = 1): void {
    const { commonduplicateLogic } = Logics;
    // Five fights with the free one still there need four tickets. A single free fight gives 0,
    // which asks no question.
    const tickets = times - this.getFreeChallengeCount(line);
    // The ticket check stands last because it opens the shop when it refuses; a fight barred for
    // another reason should not lead there. A sweep of 0 times is measured as 1, so with no
    // chances left it is refused instead of being sent.
    goFight([
      () => this.lockOf(line, stage),
      fightChecks.room(1),
      () => (this.getFightChanceCount(line) < Math.max(1, times) ? T.noChance : undefined),
      fightChecks.mayFly,
      () => (!isWipe && this.stars(line, stage) === FULL ? T.perfactFinishCanFight : undefined),
      () => this.ticketRefusal(tickets),
    ], () => this.ask(ASK.ticket, tickets > 0 ? StringUtils.format(T.askTickets, tickets) : '', () => {
      // The same checks and the same question serve both ways; only the order sent differs.
      if (isWipe) commonduplicateLogic.toQuickfight(line, stage, times, false);
      else this.lines.get(line)!.enter(stage);
    }));
  }

  /** What the last fights have brought, once more for KNB. */
  toBuyPrize(id: number, times: number): void {
    // Three fights cost 3 * 200 = 600 KNB, and all of it must be at hand before the question is
    // asked.
    const num = doubleWipeCost * times;
    if (!can(shortOf([{ item: ItemResource.SPECIAL_EMONEY, num }]), 'tell')) return;
    // Only the type of the dungeon id is sent, not its stage. The order goes through once, so a
    // double press pays a single time.
    this.ask(ASK.double, StringUtils.format(T.askDouble, num), () => once(() => Game.commander.duplicate.toBuyPrize(typeOf(id), times)));
  }

  /** Too few tickets: the mall sells them. */
  private ticketRefusal(num: number): Refusal | undefined {
    // Zero or fewer always passes, which covers the free fight. Otherwise this does more than
    // answer: it opens the shop as well.
    if (num <= heldAmount(this.ticket)) return undefined;
    Logics.shopLogic.open(ticketGoods);
    return T.noTicket;
  }

  private ask(key: number, text: string, go: () => void): void {
    // An empty text means that there is nothing to agree to, so the action runs at once; otherwise
    // it runs only on a yes.
    if (!text) go();
    else askPlayer(text, (yes) => void (yes && go()), { key, canSilence: true });
  }

  // ----

  private changed(): void {
    // Every change of state ends here; dispatching refresh brings both publish and the open line
    // view up to date.
    this.dots.dataChanged();
    Common.evtMgr.dispatch(ShengJieEName.refresh);
  }

  /** What other features show: the fights left, and what a missed one is worth. */
  private publish(): void {
    const { commonLogic } = Logics;
    const open = LINES.filter((line) => this.isLineOpen(line));
    commonLogic.sjslTimes = open.reduce((sum, line) => sum + this.getFightChanceCount(line), 0);
    // Unlike the sum, the worth is given for closed lines too.
    commonLogic.sjsl_awardNumByType = Object.fromEntries(LINES.map((line) => [line, this.amountOf(line)]));
    Common.evtMgr.dispatch(ModuleEvent.bossNumRefresh);
  }

  /** What a fight of a line brings as things stand. */
  amountOf(line: number, stage = this.suggested(line)): number {
    const ladder = this.lines.get(line);
    // Without a single win nothing can be measured, so even a token adds nothing.
    if (!ladder?.cleared) return 0;
    // The next stage may not have been won yet; then the one before it tells what a fight brings.
    // If stage 3 has no stars, the reward for the stars of stage 2 counts.
    const last = this.stars(line, stage) ? stage : stage - 1;
    const stars = this.stars(line, last);
    // The reward set depends on the stars won, and only the smallest amount of its first entry is
    // taken.
    const [fall] = stars ? Logics.commonduplicateLogic.getPriceInMonsterFallJson(ladder.row(last)?.[`star${stars as 1 | 2 | 3}setid`]) : [];
    return (fall?.mindrop ?? 0) + (Logics.commonLogic.highYieldToken[line] ? TOKEN_BONUS : 0);
  }
}

export const shengJieModule = new ShengJieChallengeModule();
