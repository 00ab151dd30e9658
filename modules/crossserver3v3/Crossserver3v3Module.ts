import { CoreEName } from '#core/EName';
import { toldHours, toldTimes } from '#game/activity/eventHours';
import type { Goal } from '#game/activity/Occasion';
import { PlayerRole } from '#game/actors/PlayerRole';
import { ArenaModule, isTaken, type PlacePrize } from '#game/arena/ArenaModule';
import { Channel } from '#game/chat/channels';
import { wasSaid } from '#game/chat/ChatLogic';
import type { ChatBigViewInfo } from '#game/chat/ChatRecords';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { maybeNum, maybeText, num, table, text } from '#game/data/table';
import { fightChecks, goFight } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { MapNode } from '#game/map/MapNode';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { StatusAct } from '#game/net/WorldRecords';
import { StatusType } from '#game/status/StatusType';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { Crossserver3v3Proxy } from './Crossserver3v3Proxy';
import { BattlePhase, type arenaInfo, type Crossserver3v3Info, type dayInfo, readCamps, readKills } from './Crossserver3v3Records';
import { Crossserver3v3StringTable as T } from './Crossserver3v3StringTable';
import { BATTLE_MS, FIGHTS_A_DAY, POINT, pointsFor, READY_MS, starts } from './rules';

const { format } = StringUtils;
/** In the hall of the day's events. */
const HALL_ENTRIES = [9, 10];
const NO_TELEPORT_MS = 100_000;
/** So often whoever has nobody in reach looks somewhere else. */
const SEEKS_MS = 3000;

const acrossmparealev = table('acrossmparealev', { id: num, name: text, lev1: num, lev2: num, award: maybeText });
/** What so many battles of a day bring. */
const acrossmpareaday = table('acrossmpareaday', { id: num, need: num, award: text });
/** What places bring: each row from the place behind the row before. */
const acrossmpareaseaprize = table('acrossmpareaseaprize', {
  id: num,
  needrank: num,
  prize1: maybeNum,
  prizenum1: maybeNum,
  prize2: maybeNum,
  prizenum2: maybeNum,
  prize3: maybeNum,
  prizenum3: maybeNum,
  prize4: maybeNum,
  prizenum4: maybeNum,
});

export const Crossserver3v3EName = {
  /** The camps have scored. */
  scores: CoreEName.getNext<[gain: number]>(),
  /** The time of the show before the battle is known. */
  countdown: CoreEName.getNext(),
};

/** Three against three, each with three lives. */
export class Crossserver3v3Module extends ArenaModule {
  readonly proxy = new Crossserver3v3Proxy(this);
  readonly prizeWindow = 'crossserver3v3.ArenaPrizesDialog';
  protected override readonly icon = F.CROSSSERVER3v3;
  readonly grades = acrossmparealev;
  readonly rules = T.rules;
  override readonly queueCovers = true;
  override readonly dots = new Dots(F.CROSSSERVER3v3, { prizes: () => this.hasPrize });

  integral = 0;
  levAwardMash = 0;
  equipNo = 0;
  dayTimes = 0;
  dayWimTimes = 0;
  dayAwardMash = 0;
  readonly timesMax = FIGHTS_A_DAY;
  /** Server time in ms before which nobody may ask again; 0 for none. */
  nextMatchingTime = 0;
  /** A choice at the end of a battle: look for the next one at once. */
  exitMatching = false;
  /** Of the latest battle, whose result may be read after it is left. */
  campInfoArrs: readonly Crossserver3v3Info[] = [];
  crossserver3v3Kill: ReadonlyMap<number, number> = new Map();
  resultData = { isWin: false, num: 0, mvpId: 0 };
  /** Server time in ms at which the show before the battle ends, and the battle itself. */
  endBattleShow = 0;
  endsAtMs = 0;
  phase: number = BattlePhase.over;
  /** The grade reached, from 0; -1 before the first answer. */
  levNum = -1;
  /** The latest change of grade led upwards. */
  hasRisen = false;

  /** What camp 1 and camp 2 have scored: it may be told before the camps are. */
  private counted: readonly [one: number, two: number] = [0, 0];
  /** The grade changed during a battle: it is shown afterwards. */
  private _mapChangeUpdate = false;
  /** Where the role has looked for foes last, by the places that camps run to. */
  private sought = 0;
  private readonly topTips = new SingleView('crossserver3v3', 'Crossserver3v3TopTips', (view) => Logics.mainScreenLogic.addViewClean(view));

  constructor() {
    super({
      fun: F.CROSSSERVER3v3, prizes: F.CROSSSERVER3V3AWARD, map: MapIdConst.CROSSSERVER3V3, hasClock: true,
      gradePictures: 'crossserver3v3up/img_dw_%1.png',
      ranking: { type: 154, hasStrangers: true, desc: T.score }, placePrizes,
    });
  }

  protected override registerUI(): void {
    super.registerUI();
    DialogUtils.register(F.CROSSSERVER3v3, 'crossserver3v3.Crossserver3v3Dialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.player_walking, this.lookForFoes);
    this.listen(ModuleEvent.server_time_init, this.leavesLate);
    this.listen(wasSaid, this.hearCompanion);
  }

  /** Whoever hunts on a phone has the words of a companion who waits for him before his eyes for a moment only: the event's card stays. */
  private hearCompanion({ channel, playerId, content }: ChatBigViewInfo): void {
    if (channel === Channel.team && playerId !== Game.player.id && content.includes(`dlg,,${F.CROSSSERVER3v3}`))
      Logics.actHallLogic.callAgain(F.CROSSSERVER3v3);
  }

  override loginOk(): void {
    this.proxy.queryMatching();
    this.fight.follow();
  }

  protected override newDay(): void { this.askAll(); }

  /** Points, and what the day has brought. */
  askAll(): void {
    this.proxy.query();
    this.proxy.queryDayInfo();
  }

  // ---- questions

  get score(): number { return this.integral; }
  get leftText(): string { return format(T.left, this.dayTimes, this.timesMax, this.dayWimTimes); }
  get queueText(): string { return format(T.queue, this.dayTimes); }

  get seasonText(): string {
    const open = this.entries.find(({ isOpen }) => isOpen);
    return open
      ? format(T.open, TimeUtils.formatTimeSec2(open.endOverTime))
      : format(T.hours, this.entries.map(({ config }) => toldTimes(config)[0]).join(' và '));
  }

  private get entries() { return HALL_ENTRIES.flatMap((id) => Logics.actHallLogic.actDataMap[id] ?? []); }
  isActivityTime(): boolean { return this.entries.some(({ isOpen }) => isOpen); }
  /** Scores of the own camp and of the other. */
  get leftNum(): number { return POINT * this.counted[this.isMyCamp(1) ? 0 : 1]; }
  get rightNum(): number { return POINT * this.counted[this.isMyCamp(1) ? 1 : 0]; }
  /** Who has fallen rises again. */
  get hasLives(): boolean { return (Logics.statusLogic.getStatus(Game.player.id, StatusType.lives)?.value ?? 0) > 0; }
  isMyCamp(camp: number): boolean { return Logics.commonLogic.crossserver3v3Camp.get(Game.player.id) === camp; }

  protected dailyGoals(): readonly Goal[] {
    return acrossmpareaday
      .rows()
      .map(({ id, need, award }) => ({
        words: format(T.fights, need),
        have: this.dayTimes,
        need,
        prize: award,
        isTaken: isTaken(this.dayAwardMash, id - 1),
        take: () => this.proxy.awardDayPrize(id),
      }));
  }

  protected isGradeTaken(id: number): boolean { return isTaken(this.levAwardMash, id - 1); }
  protected takeGrade(id: number): void { once(() => this.proxy.awardLevPrize(id)); }

  // ---- presses

  private get isUsedUp(): boolean { return this.dayTimes >= this.timesMax; }

  matchRefusal(): string | undefined {
    if (this.isUsedUp) return T.usedUp;
    const waits = this.nextMatchingTime - Common.timMgr.serverTime;
    if (waits >= 0) return format(T.coolDown, Math.max(1, Math.ceil(waits / 1000)));
    return this.isActivityTime() ? undefined : format(T.closed, toldHours(this.entries.map(({ config }) => config)));
  }

  /** Waits for a battle; from elsewhere the player comes to town first. */
  match(): void {
    if (this.isMatching || this.fight.isIn) return;
    const isHere = Logics.mapLogic.isMainCity();
    goFight([() => (isHere || this.isUsedUp ? this.matchRefusal() : undefined), fightChecks.alive], () => {
      if (isHere) this.proxy.sendMatching();
      else Logics.actHallLogic.transFly(() => this.match());
    });
  }

  protected toCancelMatch(): void { this.proxy.cancelMatching(); }
  toExit(): void { this.proxy.onExit(); }

  // ---- what the server tells

  onInfo({ points, gradeMask, suit }: ValueOf<typeof arenaInfo>): void {
    this.integral = points;
    this.levAwardMash = gradeMask;
    this.equipNo = suit || 1;
    Common.evtMgr.dispatch(ModuleEvent.crossserver3v3_equipsuit, this.equipNo);
    const reached = (this.grade?.id ?? 1) - 1;
    const isNew = this.levNum >= 0 && reached > 0 && reached !== this.levNum;
    this.hasRisen = reached > this.levNum;
    this.levNum = reached;
    if (isNew && this.fight.isIn) this._mapChangeUpdate = true;
    else if (isNew) this.showGrade();
    this.changed();
  }

  onDay({ battles, wins, mask }: ValueOf<typeof dayInfo>): void {
    this.dayTimes = battles;
    this.dayWimTimes = wins;
    this.dayAwardMash = mask;
    this.changed();
  }

  onMatching(next: number, start: number): void {
    this.nextMatchingTime = TimeUtils.millSecondByTimeString(next, 'YYYYMMDDhhmmss');
    this.onQueue(start);
  }

  protected override changed(): void {
    Logics.commonLogic.crossServer3v3IsMatching = this.isMatching;
    super.changed();
  }

  onCamps(text: string): void {
    this.campInfoArrs = readCamps(text);
    // What they did in the battle before is no news of this one; its own result comes behind this.
    this.crossserver3v3Kill = new Map();
    Logics.commonLogic.crossserver3v3Camp = new Map(this.campInfoArrs.map(({ playerId, campId }) => [playerId, campId]));
    for (const id of Logics.storyLogic.getAllActor().keys()) this.showLives(id);
    Common.evtMgr.dispatch(Crossserver3v3EName.scores, 0);
    // Back in a battle that is on, there is nothing to wait for.
    if (this.phase !== BattlePhase.fight) this.openShow();
  }

  _onSynchroState(phase: number, endsAt: number): void {
    this.phase = phase;
    if (endsAt) this.endsAtMs = TimeUtils.millSecondByTimeString(endsAt, 'YYYYMMDDhhmmss');
    this.showScores();
    if (this.fight.isIn && phase === BattlePhase.fight) this.startBattle();
  }

  /** The other camp has nobody left: he strikes no more. */
  _onWin(): void { Logics.autoFightLogic.stop(); }

  private openShow(): void {
    const { fight } = this;
    // Who comes back behind its end reads how it has ended.
    if (fight.isIn)
      Logics.mapLogic.whenSeen(() => {
        if (fight.isIn && !fight.isDecided) Common.dlgMgr.openByName('crossserver3v3', 'BattleShowDialog');
      }, 3000);
  }

  onScores(one: number, two: number): void {
    const before = this.leftNum;
    this.counted = [one, two];
    Common.evtMgr.dispatch(Crossserver3v3EName.scores, this.leftNum - before);
  }

  onResult(camp: number, mvpId: number, kills: string): void {
    this.fight.isDecided = true;
    const isWin = this.isMyCamp(camp);
    this.crossserver3v3Kill = readKills(kills);
    this.resultData = { isWin, mvpId, num: pointsFor(isWin, mvpId === Game.player.id) };
    this.askAll();
    Common.dlgMgr.openByName('crossserver3v3', 'Crossserver3v3ResultDialog');
  }

  // ---- on the map

  protected override begin(): void {
    const { actHallLogic, autoFightLogic, commonLogic, statusSimulatorLogic } = Logics;
    if (this.leavesLate()) return;
    // The player follows the call, and wants to fight, whatever he has stopped while he waited for it.
    actHallLogic.came(F.CROSSSERVER3v3);
    autoFightLogic.strikesBack = true;
    commonLogic.crossServer3v3IsMatching = false;
    commonLogic.crossserver3v3prepare = this.phase !== BattlePhase.fight;
    if (commonLogic.crossserver3v3prepare) statusSimulatorLogic.addStatus(Game.player.id, StatusType.noTeleport, NO_TELEPORT_MS);
    this.showScores();
    Common.timMgr.setInterval(this, this.seekFoes, SEEKS_MS);
  }

  /** Whoever comes back in the middle of it fights on, also where no foe is near yet. */
  protected override showBoth(): void { if (this.phase === BattlePhase.fight) Logics.autoFightLogic.star(); }

  /** A battle that has begun goes on behind the hours, but not for ever. Who has loaded the page anew in it learns only there how late it is. */
  private leavesLate(): boolean {
    const { openServerTime, serverTime } = Common.timMgr;
    const isOn = this.entries.some(({ window: [from, to] }) => from <= serverTime && serverTime < to + READY_MS + BATTLE_MS);
    if (!this.fight.isIn || !openServerTime || isOn) return false;
    this.toExit();
    return true;
  }

  /** They stand until the player leaves; the time beside them, where the server tells it. */
  private showScores(): void {
    const { endsAtMs: endTime, topTips } = this;
    if (topTips.shown) Object.assign(topTips.shown, { endTime });
    else if (this.fight.isIn) topTips.show({ endTime } as object);
  }

  /** The show is over: whoever stands at a start runs to the middle, and fights. */
  startBattle(): void {
    if (!this.fight.isIn) return;
    Logics.commonLogic.crossserver3v3prepare = false;
    Logics.statusSimulatorLogic.removeStatus(StatusType.noTeleport, Game.player.id);
  }

  protected override end(): void {
    const { commonLogic, statusLogic, storyLogic, statusSimulatorLogic } = Logics;
    const { dlgMgr } = Common;
    this.topTips.close();
    Common.timMgr.clear(this, this.seekFoes);
    // Whoever leaves during the show does not run to the middle of the town.
    const show = dlgMgr.getDialogByName('crossserver3v3', 'BattleShowDialog');
    if (show) dlgMgr.close(show);
    statusSimulatorLogic.removeStatus(StatusType.noTeleport, Game.player.id);
    // Nobody stays fallen outside, though the server may say so only later: he may want the next battle at once.
    statusLogic.onStatusAction({ id: StatusAct.remove, roleId: Game.player.id, infos: [[StatusType.dead]] });
    this.counted = [0, 0];
    this.endBattleShow = 0;
    this.endsAtMs = 0;
    this.phase = BattlePhase.over;
    commonLogic.crossserver3v3prepare = true;
    commonLogic.crossserver3v3Camp = new Map();
    storyLogic.player?.actor2dName?.crossServer3v3Remove();
    if (this.exitMatching) this.match();
    this.exitMatching = false;
  }

  protected override back(): void {
    if (this._mapChangeUpdate) this.showGrade();
    this._mapChangeUpdate = false;
  }

  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    if (!this.fight.isIn) return;
    const { autoFightLogic, statusLogic } = Logics;
    if (changedIDs.includes(StatusType.lives)) this.showLives(roleID);
    if (roleID !== Game.player.id) return;
    const countdown = changedIDs.includes(StatusType.countdown) && statusLogic.getStatus(roleID, StatusType.countdown);
    if (countdown) {
      this.endBattleShow = Common.timMgr.serverTime + countdown.keep;
      Common.evtMgr.dispatch(Crossserver3v3EName.countdown);
    }
    if (!changedIDs.includes(StatusType.dead)) return;
    // Back to life, the player fights on.
    if (statusLogic.hasStatus(roleID, StatusType.dead)) autoFightLogic.stop();
    else autoFightLogic.star();
  }

  /** Pips over somebody's name. */
  private showLives(roleId: number): void {
    const role = Logics.storyLogic.getActorById(roleId);
    const lives = Logics.statusLogic.getStatus(roleId, StatusType.lives);
    if (lives && role instanceof PlayerRole && role.actor2dName) role.actor2dName.crossServer3v3 = lives.value;
  }

  /** Who comes upon somebody fights. */
  private lookForFoes(): void {
    const { autoFightLogic, commonLogic, fightersLogic, hookLogic } = Logics;
    if (!this.fight.isIn || commonLogic.crossserver3v3prepare || autoFightLogic.autoFighting) return;
    if (fightersLogic.getFighterInRange(hookLogic.hookRange)) autoFightLogic.star();
  }

  /**
   * Whoever has come to the middle before his foes fights all the same, unless the player has stopped him. Has he nobody in reach,
   * he looks round elsewhere: the last foe may be at the other end, with his companions.
   */
  private seekFoes(): void {
    const { autoFightLogic, fightersLogic, hookLogic, storyLogic } = Logics;
    if (this.phase !== BattlePhase.fight || this.fight.isDecided || storyLogic.player?.moving !== false) return;
    if (!autoFightLogic.autoFighting && autoFightLogic.strikesBack) autoFightLogic.star();
    if (!autoFightLogic.autoFighting || fightersLogic.getFighterInRange(hookLogic.hookRange)) return;
    this.sought = (this.sought + 1) % starts.length;
    const { column, row } = starts[this.sought].to;
    const node = MapNode.fromNode(column, row);
    autoFightLogic.onMapClick(node.mapX, node.mapY, column, row);
    MapNode.release(node);
  }

  private showGrade(): void {
    Common.dlgMgr.openByName('crossserver3v3', 'Crossserver3v3UpDialog');
  }
}

function placePrizes(): PlacePrize[] {
  const rows = acrossmpareaseaprize.rows();
  return rows.map((row, i): PlacePrize => ({
    place: row.id, words: format(T.rank, (rows[i - 1]?.needrank ?? 0) + 1, row.needrank),
    items: ([2, 3, 4, 1] as const).flatMap((n) => (row[`prize${n}`] ? [{ item: row[`prize${n}`]!, num: row[`prizenum${n}`] ?? 1 }] : [])),
  }));
}

export const crossserver3v3Module = new Crossserver3v3Module();
