import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { type EventBoss, eventMap, EventMapEName } from '#game/eventmap/EventMap';
import { goToBoss } from '#game/eventmap/goToBoss';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { isBound } from '#game/map/stay';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import type { Driver } from '#game/task/DriverLogic';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { placePrizes, prizeOfRank } from './prizes';
import { WorldBossProxy } from './WorldBossProxy';
import { WorldBossAct as Act } from './WorldBossRecords';
import { WorldBossString, WorldBossTabString as T } from './WorldBossStringTable';

const OPEN = [2, 3];
const OVER = 4;
/** Among the bosses' states that of the great one stands behind those of his guards. */
const GREAT = 3;
const [FALLEN, ALIVE] = ['0', '1'];
/** Who has done less than a thousandth of the boss's life stands in no ranking. */
const LEAST = 0.001;
/** Its place among the targets of the paid assistant. */
const HELPED = 8;

/** The world boss: players of all servers fight three guards and their lord. */
export class WorldBossModule extends ModuleBase {
  readonly proxy = new WorldBossProxy(this);
  /** "boss-state" of each, joined by "|": 0 has fallen, 1 lives, 2 is still to come. */
  bossState = '';
  private boss: EventBoss | undefined;

  readonly event = eventMap({
    fun: F.WORLDBOSS, maps: 'isWorldBossMap', open: OPEN,
    rankings: { players: { rows: FightBossNotify.DAMAGERANKINFO, least: () => LEAST * (this.boss?.maxLife ?? 0) } },
    prizes: { table: 'worldbosspointawards', claim: () => this.proxy.query(Act.claim) },
    boss: () => this.boss, words: () => this.words, goals: { [T.fight]: () => goToBoss(this.boss) },
    info: { rules: () => StringUtils.format(T.RULE_TXT, this.event.hoursText), places: () => placePrizes() },
    // The boss may have fallen long before the hours are over.
    closed: () => (this.isOver && (this.event.window?.[0] ?? 0) <= Common.timMgr.serverTime ? T.over : undefined),
    ask: () => this.ask(), again: () => this.askFigures(), enter: () => this.proxy.query(Act.join),
    // All servers fight there: the way out leads home.
    leave: () => Game.commander.crossServer.backUserServer(),
  });

  override readonly dots = new Dots(F.WORLDBOSS, { open: () => this.event.isOpen });

  protected override registerUI(): void {
    Logics.worldbossLogic = this;
    this.event.register();
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.toFightWorldBoss, this.fight);
    this.listen(EventMapEName.changed, (fun) => { if (fun === F.WORLDBOSS) this.callHelper(); });
  }

  /** The event's card leads there, and the paid assistant, who calls nobody out of another fight. */
  private fight(by?: Driver): void {
    if (this.event.isStayInMap) goToBoss(this.boss);
    else if (by !== 'assistant' || !isBound()) this.event.enter(by);
  }

  /** While it is open, it is one of the assistant's targets. */
  private callHelper(): void {
    const { commonLogic } = Logics;
    const targets = this.event.isOpen ? [F.WORLDBOSS] : [];
    if ((commonLogic.helperBossArr[HELPED]?.length ?? 0) !== targets.length) commonLogic.helperBossArr = { ...commonLogic.helperBossArr, [HELPED]: targets };
  }

  private ask(): void {
    this.proxy.query(Act.state);
    if (this.event.isStayInMap) this.askFigures();
  }

  /** Who lives, and the own points. */
  private askFigures(): void {
    for (const act of [Act.bosses, Act.figures]) this.proxy.query(act);
  }

  // ---- questions

  /** It has been fought out for today. */
  get isOver(): boolean { return this.event.state === OVER; }

  private get states(): string[] { return this.bossState.split('|').map((entry) => entry.slice(entry.indexOf('-') + 1)); }

  /** The guards have fallen: their lord can be fought. */
  getWorldBossState(): boolean { return this.states.filter((state) => state === FALLEN).length >= GREAT; }

  private get words(): string {
    if (!this.bossState || this.isOver) return '';
    const guards = this.states.slice(0, GREAT).filter((state) => state === ALIVE).length;
    return this.getWorldBossState() ? T.awake : StringUtils.format(T.guards, guards);
  }

  // ---- what the server tells

  updateBossState(state: number, endsAt: number): void {
    const wasOver = this.isOver;
    this.event.setState(state, endsAt && TimeUtils.millSecondByTimeString(endsAt, 'YYYYMMDDhhmmss'));
    // Not everybody is told a result.
    if (this.isOver && !wasOver) this.event.leaveSoon();
  }

  updateBossResult(damage: number, rank: number): void {
    const text = StringUtils.format(WorldBossString.WORLDBOSS_RESULT_COUNT, StringUtils.formatScore(damage), rank || WorldBossString.unranked);
    this.event.finish(text, prizeOfRank(Number(this.bossState.split('|')[GREAT]?.split('-')[0]), rank));
  }

  updateAllBossState(states: string): void {
    this.bossState = states;
    this.event.dataChanged();
  }

  updateBlood(boss: EventBoss): void {
    this.boss = monstertype.row(boss.type) ? boss : undefined;
    this.event.dataChanged();
    if (this.boss && this.event.isStayInMap) this.goOn(this.boss);
  }

  /** Whoever has set out for a boss that has fallen goes on to the next one. */
  private goOn(next: EventBoss): void {
    const { autoFightLogic, battleLogic, fightersLogic } = Logics;
    const { autoFighting, autoFighttarget: aim } = autoFightLogic;
    if (autoFighting && aim > 0 && aim !== next.type && !fightersLogic.checkFighter(battleLogic.targetEnemy)) goToBoss(next);
  }
}

export const worldBossModule = new WorldBossModule();
