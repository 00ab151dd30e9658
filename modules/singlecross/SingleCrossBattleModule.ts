/*
 * Runs the arena of one against one, from queueing and sweeping to prizes, the shop and the
 * opening of a fight. A press first checks its refusal and then asks through the proxy; the
 * answers arrive in the methods that begin with "on", which store the numbers and have the views
 * refreshed. Goals, goods and dots are worked out from those numbers when read. The day's count of
 * fights is kept in commonLogic and not here. newDay() must set the season before champions are
 * asked for, since the range of seasons is reckoned from it.
 */
import { Tween } from '#engine/Tween';
import type { Offer } from '#game/activity/claim';
import { isReady } from '#game/activity/claim';
import { toldHours } from '#game/activity/eventHours';
import type { Goal } from '#game/activity/Occasion';
import { npcs } from '#game/actors/actorTables';
import { ArenaModule, gradeOf, isTaken, type PlacePrize } from '#game/arena/ArenaModule';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { maybeNum, maybeText, num, table, text } from '#game/data/table';
import { fightChecks, goFight } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { report } from '#game/main/report';
import { MapIdConst } from '#game/map/MapIdConst';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { askPlayer, openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { can, heldAmount, type Refusal } from '#game/shop/costs';
import { following, type Goods } from '#game/shop/UnrushInfo';
import { isPlayerNear } from '#game/task/isPlayerNear';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import {
  ACTIVITY_TYPE,
  FIGHTS_A_DAY,
  FIGHTS_BEFORE_SWEEP,
  FIRST_SCORE,
  GAP_MS,
  PARTICIPATE_NUM,
  READY_MS,
  SEASON_DAYS,
  seasonOf,
  SWEEP_TICKET,
  WIN_NUM_REWARD,
} from './rules';
import { SingleCrossBattleProxy } from './SingleCrossBattleProxy';
import { SingleCrossBattleStringTable as T } from './SingleCrossBattleStringTable';

const { format } = StringUtils;
const HERALD = 102;
/**
 * Used both for the check whether the player is already there and for the trigger on the way, so
 * the two agree on what counts as arrived.
 */
const REACH = 5;
const EVENT = 1;
/** Past seasons are asked for by so many. */
const SEASONS = 5;
/** After midnight the last champion may not be known yet: he is asked for once more. */
const CROWNS_MS = 60_000;

const athleticsgrade = table('athleticsgrade', { id: num, name: text, lev1: num, lev2: num, iconname: maybeText, award: maybeText });
const athleticsrank = table('athleticsrank', { id: num, name: text, award: text });
/** Prizes of the day, by the level from which they are for a player: four for fights, the last for wins. */
const athleticsday = table('athleticsday', { id: num, award1: text, award2: text, award3: text, award4: text, award5: text });
/** What a run of wins brings when it comes for the first time in a season. */
const athleticsfirst = table('athleticsfirst', { id: num, need: num, award: text });
/** The first row sells tickets for further fights. */
const athleticshoppingmall = table('athleticshoppingmall', {
  id: num,
  itemtype: num,
  num,
  price: num,
  needwinnum: maybeNum,
  needviptype: maybeNum,
  limitmode: maybeNum,
});

/** The best of a past season. */
export interface Champion {
  season: number;
  playerId: number;
  name: string;
  score: number;
}

/** One against one. */
export class SingleCrossBattleModule extends ArenaModule {
  readonly proxy = new SingleCrossBattleProxy(this);
  readonly prizeWindow = 'singlecross.ArenaPrizesDialog';
  protected override readonly icon = F.SINGLECROSS;
  readonly grades = athleticsgrade;
  readonly rules = T.rules;
  override readonly dots = new Dots(F.SINGLECROSS, {
    match: () => this.matchBubble, sweep: () => can(this.sweepRefusal()), prizes: () => this.hasPrize, shop: () => this.shopBubble,
  });

  season = 0;
  seasonScore = FIRST_SCORE;
  consecutiveNum = 0;
  todayWin = 0;
  /**
   * Taken prizes of the day, by position from 0.
   */
  dailyReward = 0;
  /**
   * Taken prizes of the grades, at position id - 1; firstReward is read the same way.
   */
  grandReward = 0;
  firstReward = 0;
  /** What the last fight has brought or cost. */
  lastScoreChangeValue = 0;
  /** Packed, as the server tells it; 0 for none. */
  lastMatchTime = 0;
  /**
   * Set by sweep() and cleared by match(), so it tells which of the two was started last.
   */
  isSweep = false;
  matchedInfo: { name: string; score: number; prof: number } | undefined;
  /** On which side the player stands: -1 left, 1 right. */
  playerDir = -1;
  /** The first three of the last season. */
  lastTop: readonly number[] = [];
  /**
   * Keyed by season, so an answer that comes twice overwrites its entries and does not inflate the
   * size, on which the further questions depend.
   */
  readonly champions = new Map<number, Champion>();

  /**
   * Without the tickets; leftMatchTime adds those.
   */
  private _leftMatchTime = FIGHTS_A_DAY;
  /**
   * Server time in milliseconds at which this client learned of its opponent.
   */
  private matchedAtMs = 0;
  private edge = -1;
  private readonly bought: Record<number, number> = {};
  /**
   * Ties the goods to the numbers they rest on: goodsOf() reads the key 'shop', while onShop() and
   * onAwardDayprzie() announce its changes.
   */
  private readonly shop = new Followed<'shop'>();
  private readonly timers: number[] = [];
  private pan: Tween | undefined;

  constructor() {
    super({
      fun: F.SINGLECROSS, prizes: F.SINGLECROSSAWARD, map: MapIdConst.SINGLE_CROSSBATTLE_MAP,
      ranking: { type: 113, hasStrangers: true, desc: T.score },
      // The id of a row is the place itself.
      placePrizes: () => athleticsrank.rows().map(({ id, name, award }): PlacePrize => ({ place: id, words: name, items: rewardsOf(award) })),
      further: { name: 'Thắng Liền', desc: 'Thắng liền nhiều trận thì nhận thưởng.', goals: () => this.firstGoals() },
      pages: [
        { name: 'Danh Vọng', page: 'singlecross.SingleCrossFameView' },
        {
          fun: F.SINGLECROSSAWARDSHOP,
          name: 'Cửa Hàng',
          page: 'common.GoodsView',
          data: { coin: ItemResource.SPECIAL_EMONEY, goods: () => this.goods() },
          dot: () => this.shopBubble,
        },
      ],
    });
  }

  protected override registerUI(): void {
    super.registerUI();
    DialogUtils.register(F.SINGLECROSS, 'singlecross.SingleCrossBattleDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.onRankFamedData, this.onRankFamedData);
    // A new level can lead to another row of day prizes in dailyGoals().
    this.listen(ModuleEvent.player_attribute_level_change, () => this.changed());
  }

  override loginOk(): void {
    this.proxy.toQueryState();
    this.fight.follow();
  }

  override midNight(): void {
    // The limits of the shop count by day, so the purchases start again from 0.
    for (const id of Object.keys(this.bought)) this.bought[Number(id)] = 0;
    Common.timMgr.setTimeout(this, this.askChampions, CROWNS_MS);
  }

  protected override newDay(): void {
    this.proxy.queryAwardFirstprize();
    this.proxy.queryAwardDayprzie();
    this.proxy.shopQuery();
    // Must come before askChampions(), which reckons its range from the season.
    this.season = seasonOf(Common.timMgr.openServerDay);
    Game.commander.crossServerUtilAction.singlecrossToQueryLastSeasonTop3();
    this.askChampions();
    this.followHours();
  }

  private askChampions(): void {
    // In season 8 this asks for 3 to 7. In the first seasons both ends are held at 1, so the range
    // does not fall below the first season.
    Game.commander.crossServerUtilAction.toQueryRankFamedData(Math.max(this.season - SEASONS, 1), Math.max(this.season - 1, 1));
  }

  // ---- questions

  get score(): number { return this.seasonScore; }
  /**
   * With 2 fights left and 3 tickets held this is 5, so tickets alone are enough to go on.
   */
  get leftMatchTime(): number { return this._leftMatchTime + this.tickets; }
  get leftText(): string { return format(T.left, this._leftMatchTime, this.tickets); }
  get todayJoin(): number { return Logics.commonLogic.singleCrossBattleTodayJoin; }
  get queueText(): string { return format(T.queue, this.todayJoin); }

  get seasonText(): string {
    // If a season had 7 days, day 9 would give 7 - (8 % 7) = 6: the days left, today included.
    // Holding the day at 1 or more keeps the remainder from going negative.
    const left = Common.timMgr.getTargetTime(SEASON_DAYS - ((Math.max(1, Common.timMgr.openServerDay) - 1) % SEASON_DAYS)) - Common.timMgr.serverTime;
    return format(T.season, this.season, TimeUtils.timeSecTostring(Math.floor(left / 1000)));
  }

  /** Sells further fights. */
  get ticket(): number { return athleticshoppingmall.row(1)?.itemtype ?? 0; }
  private get tickets(): number { return heldAmount(this.ticket); }
  private get isTop(): boolean { return this.grade?.id === this.grades.rows().at(-1)?.id; }

  /**
   * Filtered anew on each reading, so isOpen is that of the moment.
   */
  private get windows() { return Logics.actHallLogic.actDataArr.filter(({ config }) => config.type === ACTIVITY_TYPE); }

  /** Who is in the lowest grade finds somebody at any hour. */
  isInActivityTime(): boolean {
    return this.grade?.id === this.grades.rows()[0]?.id || this.windows.some(({ isOpen }) => isOpen);
  }

  /** A fight waits while the arena is open. */
  get matchBubble(): boolean {
    // Asks the windows and not isInActivityTime(): the lowest grade can fight at any hour but gets
    // the mark only while the arena is open.
    return !this.isMatching && this.leftMatchTime > 0 && this.windows.some(({ isOpen }) => isOpen);
  }

  /** The last match may have begun since the server told of one. */
  private get lastMatchMs(): number {
    // Math.max gives NaN as soon as one argument is NaN, so a time that cannot be parsed counts as
    // 0 and leaves the choice to matchedAtMs.
    return Math.max(this.matchedAtMs, TimeUtils.millSecondByTimeString(this.lastMatchTime, 'YYYYMMDDhhmmss') || 0);
  }

  matchRefusal(): string | undefined {
    const wait = this.lastMatchMs + GAP_MS - Common.timMgr.serverTime;
    // Rounded up: 12,300 ms still to wait are told as 13 seconds, and the text does not say 0
    // while the match is refused.
    if (wait > 0) return format(T.gap, Math.ceil(wait / 1000));
    if (!this.isInActivityTime()) return format(T.closed, toldHours(this.windows.map(({ config }) => config)));
    return this.leftMatchTime > 0 ? undefined : T.noFights;
  }

  sweepRefusal(): Refusal | undefined {
    // The top grade may sweep without having fought that day.
    if (this.todayJoin < FIGHTS_BEFORE_SWEEP && !this.isTop) return T.sweepEarly;
    if (this.leftMatchTime <= 0) return T.noFights;
    // Without a sweep ticket the refusal is a cost and not a sentence; with one, the bag must
    // still have room for a piece.
    return heldAmount(SWEEP_TICKET) ? fightChecks.room(1)() : { item: SWEEP_TICKET, num: 1 };
  }

  protected dailyGoals(): readonly Goal[] {
    // Takes the last row whose level the player has reached, so the rows must rise by id. With
    // rows for 1, 50 and 80, level 60 gets that of 50; a level below the first row gets no goals.
    const row = athleticsday.rows().findLast(({ id }) => Game.player.level >= id);
    if (!row) return [];
    const prizes = [row.award1, row.award2, row.award3, row.award4, row.award5];
    return prizes.map((prize, i) => {
      // The list of fights ends before the prizes do, so the prize beyond it falls back to the
      // number of wins.
      const need = PARTICIPATE_NUM[i] ?? WIN_NUM_REWARD;
      const counts = i < PARTICIPATE_NUM.length;
      return {
        words: format(counts ? T.fights : T.wins, need),
        have: counts ? this.todayJoin : this.todayWin,
        need,
        prize,
        isTaken: isTaken(this.dailyReward, i),
        // Sends the position from 0, unlike the prizes for runs and grades, which send the id of
        // their row.
        take: () => this.proxy.toAwardDayprzie(i),
      };
    });
  }

  private firstGoals(): readonly Goal[] {
    return athleticsfirst
      .rows()
      .map(({ id, need, award }) => ({
        words: format(T.run, need),
        have: this.consecutiveNum,
        need,
        prize: award,
        isTaken: isTaken(this.firstReward, id - 1),
        take: () => this.proxy.toAwardFirstprize(id),
      }));
  }

  protected isGradeTaken(id: number): boolean { return isTaken(this.grandReward, id - 1); }
  protected takeGrade(id: number): void { once(() => this.proxy.toGrandAward(id)); }

  // ---- presses

  match(): void {
    // A second press while queueing or fighting does nothing.
    if (this.isMatching || this.fight.isIn) return;
    goFight([fightChecks.alive, () => this.matchRefusal()], () => {
      // Cleared only when the checks have passed, so a refused press leaves the mark of an earlier
      // sweep as it was.
      this.isSweep = false;
      if (Logics.mapLogic.isMainCity()) return this.walkToHerald();
      // Away from the main city the player is asked first, and on yes the search starts on the
      // spot, without the walk.
      askPlayer(T.elsewhere, (yes) => void (yes && this.search()), { okLabel: T.go, cancelLabel: T.stay });
    });
  }

  /** The herald takes the names of those who want to fight. */
  private walkToHerald(): void {
    const row = npcs.row(HERALD);
    if (!row) return;
    if (isPlayerNear(row.posx, row.posy, REACH)) return this.search();
    Common.dlgMgr.closeAll();
    // Set before the run starts, so that coming within REACH of the herald begins the search.
    Logics.storyLogic.player?.rangeTrigger(this, this.search, REACH, row.posx, row.posy);
    Logics.mapLogic.autoRunToMpos(row.mapid, row.posx, row.posy);
  }

  private search(): void {
    // The trigger fires before the goal of the run is reached, so the player would otherwise walk
    // on while queueing.
    Logics.storyLogic.player?.stopMoving();
    Logics.autoFightLogic.stop();
    this.proxy.toSearch();
  }

  /** Wins a fight without fighting. */
  sweep(): void {
    if (!can(this.sweepRefusal(), 'tell')) return;
    const go = (): void => {
      this.isSweep = true;
      // A sweep that leaves the score as it was then shows 0 and not the change of the fight
      // before.
      this.lastScoreChangeValue = 0;
      once(() => this.proxy.toSweep());
    };
    // Only the top grade is asked to confirm, and the question can be silenced; others sweep at
    // once.
    if (this.isTop) askPlayer(T.sweepAtTop, (yes) => void (yes && go()), { key: F.SINGLECROSS + 1, canSilence: true });
    else go();
  }

  protected toCancelMatch(): void { this.proxy.toCancelMatch(); }
  toExit(): void { this.proxy.toExitMap(); }

  // ---- what the server tells

  onAwardFirstprize(score: number, consecutive: number, first: number, taken: number): void {
    // It is told during a fight too, as after a lost line: nothing has changed by then.
    if (score !== this.seasonScore) this.lastScoreChangeValue = score - this.seasonScore;
    // Must follow the comparison above: with 1200 held and 1185 told, the change is -15, and the
    // old score is lost from here on.
    this.seasonScore = score;
    this.consecutiveNum = consecutive;
    this.firstReward = first;
    this.grandReward = taken;
    this.changed();
  }

  onAwardDayprzie(joins: number, wins: number, taken: number, left: number): void {
    // Compares with the old count, so it must come before the new one is stored below. An answer
    // that repeats the same number reports nothing.
    if (joins > this.todayJoin) report('activity', EVENT);
    this.todayWin = wins;
    this.dailyReward = taken;
    this._leftMatchTime = left;
    Logics.commonLogic.singleCrossBattleTodayJoin = joins;
    // The day's wins open goods in the shop, so these change although nothing was bought.
    this.shop.changed('shop');
    this.changed();
  }

  onQueryState(last: number, start: number): void {
    this.lastMatchTime = last;
    // Called after the time is stored, so whatever follows from the queue's state already sees it.
    this.onQueue(start);
  }

  onMatchedPlayerInfo(score: number, prof: number, name: string): void {
    this.matchedInfo = { score, prof, name };
    // The gap before the next match counts from here, without waiting for the server to tell the
    // time of this one.
    this.matchedAtMs = Common.timMgr.serverTime;
    // Cleared at the start, so a fight that moves no score does not show the change of an earlier
    // one.
    this.lastScoreChangeValue = 0;
    // The fight has begun: closing the queue's window no longer cancels it.
    this.onQueue(0);
  }

  /**
   * Any number is brought to -1 or 1, as positions and angles are multiplied by it; 0 counts as
   * the right side.
   */
  updataRoleInfo(dir: number): void { this.playerDir = dir < 0 ? -1 : 1; }

  onResult(hasWon: boolean): void {
    // Marked before the window opens, so that what it shows can rely on the fight being decided.
    this.fight.isDecided = true;
    Common.dlgMgr.openByName('singlecross', 'SingleCrossBattleResultDialog', hasWon);
  }

  onLastSeasonTop3(players: readonly number[]): void {
    // Ids of 0 or below stand for nobody and are dropped.
    this.lastTop = players.filter((id) => id > 0);
    // Players whose data is already held are not asked for again.
    for (const id of this.lastTop) if (!Logics.profileLogic.otherPlayerBaseInfo[id]) Logics.profileLogic.requestStranger(id);
  }

  /** Champions by season; the older ones are asked for until all are known. */
  onRankFamedData(answer: string): void {
    // Records are parted by "<" and their fields by ">", as in "7>1001>A>1500<6>1002>B>1400". A
    // piece with a single field, such as an empty answer gives, is dropped.
    const records = answer.split('<').map((record) => record.split('>')).filter((fields) => fields.length > 1);
    for (const [season, playerId, name, score] of records)
      this.champions.set(Number(season), { season: Number(season), playerId: Number(playerId), name, score: Number(score) });
    // In season 13 the seasons 8 to 12 come first. Five are then known of 12, so 7 is the next end
    // and 3 to 7 are asked for, then 1 to 2. An answer with fewer than five records also ends the
    // asking, so gaps in the history cannot keep it going.
    if (this.champions.size < this.season - 1 && records.length >= SEASONS) {
      const to = Math.max(this.season - 1 - this.champions.size, 1);
      Game.commander.crossServerUtilAction.toQueryRankFamedData(Math.max(to - SEASONS + 1, 1), to);
    }
    this.changed();
  }

  // ---- the shop

  onShop(id: number, count: number): void {
    this.bought[id] = count;
    this.shop.changed('shop');
    this.dots.dataChanged();
  }

  private goods(): readonly Goods[] {
    return athleticshoppingmall.rows().map(({ id }) => following(() => this.goodsOf(id)));
  }

  private goodsOf(id: number): Goods {
    this.shop.read('shop');
    // Columns left empty become 0, which below means no wins needed, no card needed and no limit.
    const { itemtype, num: pieces, price, needwinnum = 0, needviptype = 0, limitmode = 0 } = athleticshoppingmall.row(id)!;
    // The gate names the card that is missing and leads to the window of cards.
    const gate: Offer['gate'] = needviptype
      ? { isMet: Logics.vipCardLogic.hasCard(needviptype), name: T.cards[needviptype], open: () => DialogUtils.show(F.VIP_CARD) }
      : undefined;
    // With a limit of 3 and one bought, 2 are left; without a limit it is undefined, which is not
    // the same as 0.
    const goods: Goods = {
      itemTypeId: itemtype,
      num: pieces,
      price: [{ item: ItemResource.SPECIAL_EMONEY, num: price }],
      gate,
      left: limitmode ? limitmode - (this.bought[id] ?? 0) : undefined,
      refusal: this.todayWin < needwinnum ? format(T.needWins, needwinnum) : undefined, send: (count) => this.proxy.shopBuy(id, count),
    };
    // Added in a second step because isReady() needs the finished goods. Goods that need no wins
    // do not call, or the dot would point at them from the start of the day.
    return { ...goods, calls: needwinnum > 0 && isReady(goods) };
  }

  /** What the day's wins have opened can be bought. */
  get shopBubble(): boolean { return this.goods().some(({ calls }) => calls); }

  // ---- on the map

  /** Both are seen, then the fight begins. */
  protected override begin(): void {
    // The timer is kept so that end() can stop it; otherwise a fight that ends early would still
    // switch on automatic fighting.
    this.timers.push(Common.timMgr.setTimeout(this, () => Logics.autoFightLogic.star(), READY_MS));
  }

  protected override showBoth(): void {
    const { matchedInfo, playerDir } = this;
    // Done before the check below, so the two face each other even when nothing is known about the
    // opponent.
    this.turn();
    if (!matchedInfo) return;
    const { playerName, profession } = Game.player;
    const own = { name: playerName, line: this.grade?.name ?? '', profession };
    // The opponent's grade is not told; it is found from the score.
    const foe = { name: matchedInfo.name, line: gradeOf(this.grades, matchedInfo.score)?.name ?? '', profession: matchedInfo.prof };
    // The first of the pair is whoever stands on the left.
    openShared('VersusDialog', playerDir < 0 ? [own, foe] : [foe, own]);
    this.showFoe();
  }

  protected override end(): void {
    // splice(0) empties the list as it hands over the timers, so the next fight starts with none
    // and no timer is cleared twice.
    for (const timer of this.timers.splice(0)) Common.timMgr.clearTask(timer);
    // The fight can end while the camera is still looking over.
    this.pan?.complete();
    // Otherwise the next fight could show the name of this opponent until its own is told.
    this.matchedInfo = undefined;
  }

  /** They face each other. */
  private turn(): void {
    const own = Logics.storyLogic.player;
    // Takes the first actor that is not the player, which relies on the map holding just the two.
    const foe = [...Logics.storyLogic.getAllActor().values()].find((actor) => actor !== own);
    if (!own || !foe) return;
    // For a player on the left, with -1, the foe turns to -90 and the player to 90.
    foe.rotationY = 90 * this.playerDir;
    own.rotationY = -90 * this.playerDir;
  }

  /** The camera looks over to the other side, and comes back. */
  private showFoe(): void {
    const camera = Common.mapCamera;
    const { camera: node } = camera;
    // Read before the camera is moved, as this is the position it returns to.
    const { localPositionX } = node;
    node.localPositionX = localPositionX - 5 * this.playerDir;
    // Stays set until the camera is back; the callback of the tween clears it.
    camera.singlecrossStopMove = true;
    this.pan = Tween.to(node, { localPositionX }, 250, null, () => {
      camera.singlecrossStopMove = false;
      this.pan = undefined;
    }, 1800);
  }

  /** The hours begin and end without a message. */
  private followHours(): void {
    const { timMgr } = Common;
    // newDay() calls this as well as the timer itself, so the former timer goes first and only one
    // is left waiting.
    timMgr.clearTask(this.edge);
    // Takes the nearest beginning or end still ahead: with 10:00, 11:00, 20:00 and 21:00 at half
    // past ten, that is 11:00. With none ahead Math.min gives Infinity, and no timer is set until
    // the next call.
    const next = Math.min(...this.windows.flatMap(({ window }) => window).filter((moment) => moment > timMgr.serverTime));
    // One millisecond later the moment has passed, so the next call does not pick it again.
    if (next < Infinity) this.edge = timMgr.setMoment(this, this.followHours, next + 1);
    this.changed();
  }
}

export const singleCrossModule = new SingleCrossBattleModule();
