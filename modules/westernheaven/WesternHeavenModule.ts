import { FightMap } from '#game/arena/FightMap';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { num, table, text } from '#game/data/table';
import { goFight } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared, showView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ValueOf } from '#game/net/record';
import { StringUtils } from '#game/utils/StringUtils';
import { digits } from '#game/utils/StringsCommonUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { doubleHours, ESCORT_MS, lootOf, ROBBERIES_A_DAY } from './rules';
import { WesternHeavenEName } from './WesternHeavenEName';
import { WesternHeavenProxy } from './WesternHeavenProxy';
import { EscortState, type escortUser, type robbed, type WesternHeavenLootInfo, WON } from './WesternHeavenRecords';
import { WesternHeavenStringTable as T } from './WesternHeavenStringTable';

/** An arrival is asked for so long after it, and again if the server does not know of it yet. */
const [ARRIVED_MS, AGAIN_MS] = [1000, 10_000];

/** What each quality of carriages brings; the best has a third thing. */
const carriages = table('qjshow', { id: num, showitem: text });

/** The window of the events at fixed hours, and its own event: carriages that others rob. */
export class WesternHeavenModule extends ModuleBase {
  protected override readonly icon = F.TIMEACTIVITIES;

  readonly proxy = new WesternHeavenProxy(this);
  readonly hub = hub(F.TIMEACTIVITIES, [{ fun: F.WESTERNHEAVEN, name: 'Áp Tiêu', page: 'westernheaven.WesternHeavenView' }]);
  override readonly dots = new Dots(F.WESTERNHEAVEN, { ready: () => this.check() }, WesternHeavenEName.refreshUI);

  /** The carriage that was rolled, 1 to 5; -1 for none. */
  prepareQuality = -1;
  startTime = 0;
  rollTime = 0;
  qiecuoTime = 0;
  state: number = EscortState.none;
  /** Other players' carriages, by their owners. */
  readonly lootInfos = new Map<number, WesternHeavenLootInfo>();
  selectInfo: WesternHeavenLootInfo | undefined;

  private arrival = -1;
  private clock = -1;
  /** The server has told how things stand. */
  private isKnown = false;
  private wasInvited = false;
  private isListAsked = false;
  private readonly fight = new FightMap({
    map: MapIdConst.WESTERNHEAVEN_MAP,
    leave: () => this.proxy.toExit(),
    come: () => Logics.autoFightLogic.star(),
    seen: () => this.showBoth(),
    // It has used up one of the day's robberies.
    gone: () => this.proxy.toQueryUser(),
  });

  protected override registerUI(): void {
    this.hub.register('westernheaven.WesternHeavenDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.openworldboss, () => DialogUtils.show(F.WORLDBOSS));
    // He goes to fight the robber of somebody else, not whom he robbed last.
    this.listen(ModuleEvent.westernHelpDelete, () => { this.selectInfo = undefined; });
  }

  override loginOk(): void {
    this.askCarriages();
    this.fight.follow();
  }

  override midNight(): void { this.wasInvited = false; }

  protected override newDay(): void {
    this.proxy.toQueryUser();
    this.followClock();
  }

  override onMapChanged(): void {
    this.fight.follow();
  }

  // ---- questions

  get isOnTheWay(): boolean { return this.state === EscortState.onTheWay; }
  get endsAtMs(): number { return arrivesAtMs(this); }
  get robberiesLeft(): number { return Math.max(0, ROBBERIES_A_DAY - this.qiecuoTime); }
  get needsToken(): boolean { return this.rollTime > 0; }

  /** Robbed carriages pay double now. */
  isActivityTime(): boolean {
    const { serverTime } = Common.timMgr;
    return hours().some(([from, to]) => serverTime >= from && serverTime <= to);
  }

  /** The day's first escort waits, or carriages that pay double. */
  check(): boolean {
    if (!this.isKnown) return false;
    if (!this.isOnTheWay && !this.needsToken) return true;
    return this.robberiesLeft > 0 && this.isActivityTime() && this.getSortInfo().length > 0;
  }

  rewardsOf(quality: number): Reward[] { return rewardsOf(carriages.row(quality)?.showitem ?? ''); }

  lootFrom({ quality, blessflag }: WesternHeavenLootInfo): Reward[] {
    return lootOf(this.rewardsOf(quality), { isBlessed: blessflag === 1, isDouble: this.isActivityTime() });
  }

  /** Carriages that can be robbed, the best first. */
  getSortInfo(): WesternHeavenLootInfo[] {
    return [...this.lootInfos.values()]
      .filter((one) => one.quality > 0)
      .sort((a, b) => b.quality - a.quality || b.blessflag - a.blessflag || a.playerFightpower - b.playerFightpower);
  }

  // ---- what the server tells

  onQueryUser({ quality, startTime, rollTime, qiecuoTime, state }: ValueOf<typeof escortUser>): void {
    this.prepareQuality = quality || -1;
    this.startTime = startTime;
    this.rollTime = rollTime;
    this.qiecuoTime = qiecuoTime;
    this.state = state;
    const { timMgr } = Common;
    timMgr.clearTask(this.arrival);
    const { endsAtMs } = this;
    const asksAt = endsAtMs > timMgr.serverTime ? endsAtMs + ARRIVED_MS : timMgr.serverTime + AGAIN_MS;
    if (this.isOnTheWay) this.arrival = timMgr.setMoment(this, () => this.proxy.toQueryUser(), asksAt);
    this.isKnown = true;
    this.changed();
    this.invite();
  }

  onPrepareQuality(quality: number): void {
    this.prepareQuality = quality || -1;
    Common.evtMgr.dispatch(WesternHeavenEName.rolled);
  }

  /** What is not told again has arrived: how long each takes the server knows. */
  askCarriages(): void {
    this.isListAsked = true;
    this.proxy.toQueryInfo();
  }

  /** `isList`: all there are, in one or more packets; else single ones that have changed. */
  onQueryLootList(all: readonly WesternHeavenLootInfo[], isList = false): void {
    if (isList && this.isListAsked) this.lootInfos.clear();
    if (isList) this.isListAsked = false;
    for (const one of all) if (one.playerID !== Game.player.id) this.lootInfos.set(one.playerID, one);
    this.followClock();
  }

  onRobberResult({ result, quality, isBlessed, isDouble }: ValueOf<typeof robbed>): void {
    this.fight.isDecided = true;
    if (result !== WON) return this.onShowFailView();
    const rewards = lootOf(this.rewardsOf(quality), { isBlessed: isBlessed === 1, isDouble: isDouble !== 0 });
    Common.dlgMgr.openByName('westernheaven', 'WesternDupoverSuccessPanel', rewards);
    this.changed();
  }

  onShowFailView(): void {
    Common.dlgMgr.openByName('westernheaven', 'WesternDupoverFailPanel');
  }

  // ----

  private changed(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(WesternHeavenEName.refreshUI);
  }

  /** The double hours begin and end without a message. */
  private followClock(): void {
    const { timMgr } = Common;
    timMgr.clearTask(this.clock);
    const moments = hours().flatMap(([from, to]) => [from, to + 1000]);
    const next = Math.min(...moments.filter((moment) => moment > timMgr.serverTime));
    if (next < Infinity) this.clock = timMgr.setMoment(this, this.followClock, next);
    this.changed();
    this.invite();
  }

  /** Once a day, while carriages are worth most. */
  private invite(): void {
    if (!this.isKnown || this.wasInvited || this.needsToken || this.isOnTheWay || !this.isActivityTime()) return;
    this.wasInvited = true;
    showView('westernheaven', 'WesternHeavenTipsView');
  }

  /** Who meets whom. */
  private showBoth(): void {
    const { selectInfo } = this;
    const { fightPower, playerName, profession } = Game.player;
    if (!selectInfo) return;
    const line = (power: number): string => StringUtils.format(T.power, digits(power));
    openShared('VersusDialog', [
      { name: playerName, line: line(fightPower), profession },
      { name: selectInfo.playerName, line: line(selectInfo.playerFightpower), profession: selectInfo.sex },
    ]);
  }

  /** Robs a carriage. */
  toRobbery(target: WesternHeavenLootInfo): void {
    goFight([], () => {
      this.selectInfo = target;
      this.proxy.toRobbery(target.playerID);
    });
  }
}

const arrivesAtMs = ({ startTime }: { startTime: number }): number => TimeUtils.millSecondByTimeString(startTime, 'YYYYMMDDhhmmss') + ESCORT_MS;

const hours = (): [from: number, to: number][] =>
  doubleHours.map(([from, to]) => [TimeUtils.millSecondByTimeString(from, 'hhmmss'), TimeUtils.millSecondByTimeString(to, 'hhmmss')]);

export const westernHeavenModule = new WesternHeavenModule();
