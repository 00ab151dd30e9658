/*
 * Carries the traffic about open-map bosses: requests to fly, leave or query go out, and boss
 * states and damage rankings come in. MSG_FIGHTBOSS answers are split by act and become events on
 * `Common.evtMgr`, with a few also or instead stored in `commonLogic`. MSG_DAMAGEPULL brings one
 * ranking row at a time, and its kind picks the event that carries it. `tellBossTimes` is exported
 * because the god island bosses report their return times in the same way.
 */
import { configboss } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { BossAct, BossRequest, bossLife, bossNumbers, bossOwner, bossRefresh, holyAward, rankRow, type BossTime } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives, tells } from '#game/net/FeatureHandler';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { int64, times, type ValueOf } from '#game/net/record';
import type { XByteArray } from '#game/net/XByteArray';
import { StatusType } from '#game/status/StatusType';

/**
 * Shown by `toFight` when a dead player tries to fly; it says to revive first.
 */
const IS_DEAD = 'Bạn đã gục ngã, hãy hồi sinh trước khi dịch chuyển!';

/** The bosses of the open maps: when they come back, how they fare, who hits them hardest, and the way there. */
export class FightBoss extends FeatureHandler {
  /** By act. */
  readonly _onFightBoss = byAct({
    [BossAct.monsterInfo]: gives(bossRefresh, tellBossTimes),
    [BossAct.prize]: tells(bossNumbers, FightBossNotify.BOSSPRIZE),
    [BossAct.xiuXianTime]: tells(bossNumbers, FightBossNotify.XIUXIANTIME),
    // The server's order to leave is met with a leave request marked 1, which tells it apart from
    // a leave the player chose.
    [BossAct.leave]: () => this.toLeave(true),
    [BossAct.life]: gives(bossLife, tellLife),
    [BossAct.holyLife]: gives(bossLife, tellLife),
    // Listeners get no arguments, since this act is a bare signal.
    [BossAct.refreshed]: () => Common.evtMgr.dispatch(FightBossNotify.CROSSBOSSREFRESH),
    [BossAct.extraName]: gives(bossOwner, ({ mapId, monsterType, playerId, name }) => {
      // The owner is stored before the event goes out, so a listener that asks `commonLogic` finds
      // it already informed.
      Logics.commonLogic._onOwnerInfo(mapId, monsterType, playerId, name);
      Common.evtMgr.dispatch(FightBossNotify.OWNERCHANGE, mapId, monsterType, playerId, name);
    }),
    [BossAct.demonBossNum]: gives(bossNumbers, ({ sort, value1, value2 }) => Common.evtMgr.dispatch(ModuleEvent.bossTimesInfo, sort, value1, value2)),
    [BossAct.bossNum]: tells(bossNumbers, ModuleEvent.onQueryBossNum),
    [BossAct.status]: tells(bossNumbers, FightBossNotify.BOSSSTATUS),
    [BossAct.openServerDay]: tells(int64, ModuleEvent.fightbossOpenServerDay),
    [BossAct.rareDig]: tells(int64, ModuleEvent.raredigbegin),
    [BossAct.todayKills]: gives(times(2, int64), ([kind, count]) => Logics.commonLogic.setTodayBossKillNum(kind, count)),
    [BossAct.reinBossNum]: gives(bossNumbers, ({ sort, value1, value2, text }) =>
      Common.evtMgr.dispatch(ModuleEvent.fourseasonquery, sort, value1, value2, text),
    ),
    // The body goes out undecoded, so the listener has to read the fields itself and in their
    // order.
    [BossAct.bigDrop]: (body) => Common.evtMgr.dispatch(ModuleEvent.onBigDrop, body),
    [BossAct.jyCount]: gives(times(2, int64), ([value, left]) => {
      // The second number is kept in `commonLogic` ahead of the event, which carries both.
      Logics.commonLogic.hasJyNum = left;
      Common.evtMgr.dispatch(ModuleEvent.onQueryJyCount, value, left);
    }),
    [BossAct.killTotal]: gives(times(2, int64), ([first, second]) => Common.evtMgr.dispatch(ModuleEvent.bosskillnum, first, second)),
    [BossAct.holyHall]: gives(bossNumbers, ({ value1, value2, text }) => Common.evtMgr.dispatch(FightBossNotify.SHENGSDIAN, value1, value2, text)),
    [BossAct.holyAward]: gives(holyAward, ({ text }) => Common.evtMgr.dispatch(FightBossNotify.SHENGSHOUBOSSAWARD, text)),
    [BossAct.holyNewAward]: gives(holyAward, ({ text }) => Common.evtMgr.dispatch(FightBossNotify.SHENGSHOUBOSSNEWAWARD, text)),
    // Undecoded like the big drop: reading the body is left to the listener.
    [BossAct.ticket]: (body) => Common.evtMgr.dispatch(ModuleEvent.noticeFlashBoss, body),
    [BossAct.yuanshen]: tells(times(3, int64), ModuleEvent.yuanshennum),
    [BossAct.chances]: tells(int64, ModuleEvent.onQueryRefreshBoss),
    [BossAct.swordFatigue]: tells(int64, ModuleEvent.swordbosspilao),
  });

  /** One row of a ranking; listeners gather the rows. */
  readonly _onDamagePull = (body: XByteArray): void => {
    // The two leading bytes must be read in this order before the row, because each read moves the
    // position on. The row is then decoded in the same way for every kind; a kind without an entry
    // in `rankings`, such as 5, goes to `damage`.
    const kind = body.readUint8();
    const act = body.readUint8();
    (rankings[kind] ?? damage)(rankRow.read(body), act);
  };

  /**
   * Has to stay below `_onFightBoss` and `_onDamagePull`: class fields are set from top to bottom,
   * so placed higher it would take them while they are still undefined.
   */
  protected readonly answers: Answers = { [Commands.MSG_FIGHTBOSS]: this._onFightBoss, [Commands.MSG_DAMAGEPULL]: this._onDamagePull };

  /**
   * Flies to a boss, a row of `configboss`: 100000 x monster type + map. Tells whether it was asked; a refusal is told
   * to the player. `isChessBoard` keeps the chessboard's automatic task running.
   */
  toFight(bossRow: number, isChessBoard = false): boolean {
    // Row 300012 stands for monster type 3 on map 12. The checks run from the map to the player's
    // state, and nothing is sent to the server for the flight until all have passed.
    const { mapLogic, messageLogic, statusLogic, commonduplicateLogic } = Logics;
    // True when the bare call holds and the target row's map is a boss map too. A row missing from
    // the table is looked up as map -1.
    const isAmongBosses = mapLogic.isFightBossMap() && mapLogic.isFightBossMap(configboss.row(bossRow)?.refreshmap ?? -1);
    // Moving from one boss map to another skips the general flight check; any other flight needs
    // it.
    if (!isAmongBosses && !mapLogic.isCanFly(true)) return false;
    // Goes out before the death check, so the automatic task is told to stop even if the flight is
    // then refused because the player is dead.
    if (!isChessBoard) Common.evtMgr.dispatch(ModuleEvent.chessboard_autotask, false);
    if (statusLogic.hasStatus(Game.player.id, StatusType.dead)) {
      messageLogic.showSystemTips(IS_DEAD);
      return false;
    }
    // Reached when no check has refused, so a refused flight never triggers the dungeon exit.
    commonduplicateLogic.toExit();
    this.askBoss(BossRequest.fly, bossRow);
    // True means that the request was handed over, not that the server has granted the flight.
    return true;
  }

  /**
   * Sends the row without the map, flight and death checks that `toFight` makes; a caller that
   * needs them must make them first.
   */
  wildBoss_SameLayerFly(bossRow: number): void {
    this.askBoss(BossRequest.flyOnLayer, bossRow);
  }

  /** `isOrdered`: the server sends the player out. */
  toLeave(isOrdered = false): void {
    // The flag travels as a number: 0 for the player's own wish, 1 for the server's order.
    this.askBoss(BossRequest.leave, isOrdered ? 1 : 0);
  }

  /**
   * Narrows the question to one map, while `getMonsterInfoByType` asks for the whole sort under a
   * different act.
   */
  getMonsterInfo(sort: number, mapId: number): void {
    this.askBoss(BossRequest.monsterInfo, sort, mapId);
  }

  getMonsterInfoByType(sort: number): void {
    this.askBoss(BossRequest.monsterInfoBySort, sort);
  }

  toQueryMonsterMapShow(sort: number, mapId: number): void {
    this.askBoss(BossRequest.mapShow, sort, mapId);
  }

  queryBossKillNumTotal(sort: number): void {
    this.askBoss(BossRequest.killTotal, sort);
  }

  /**
   * The answer is stored through `setTodayBossKillNum` and raises no event in this class.
   */
  toQurtyTodayBossKillNum(sort: number): void {
    this.askBoss(BossRequest.todayKills, sort);
  }

  toQueryFreshBossChance(): void {
    this.askBoss(BossRequest.chances);
  }

  /**
   * The answer to this act reaches listeners as a raw body under `noticeFlashBoss`.
   */
  toUseBossRefreshTicket(sort: number, bossId: number): void {
    this.askBoss(BossRequest.ticket, sort, bossId);
  }

  /**
   * Takes map nodes, as the parameter names have it, and checks neither range nor reachability
   * here.
   */
  toshunyi(nodeX: number, nodeY: number): void {
    this.askBoss(BossRequest.blink, nodeX, nodeY);
  }

  /**
   * The argument is ignored; the request is the same for true and false.
   */
  toEnterShenshou(_flag = true): void {
    this.askBoss(BossRequest.enterHolyTemple);
  }

  getXiuXianTime(): void {
    this.askBoss(BossRequest.xiuXianTime);
  }

  openBox(id: number): void {
    this.askBoss(BossRequest.openBox, id);
  }

  toQueryOpenServerDay(): void {
    this.askBoss(BossRequest.openServerDay);
  }

  /**
   * Every MSG_FIGHTBOSS request of this class passes through here, with the act first and its
   * values in the order given.
   */
  private askBoss(act: number, ...values: number[]): void {
    this.ask(Commands.MSG_FIGHTBOSS, act, ...values);
  }
}

/**
 * Derived from the record, so a field changed in `rankRow` shows up as a type error in the
 * functions below.
 */
type RankRow = ValueOf<typeof rankRow>;

/** Act 1 is the player's own row of a damage ranking, act 2 one of the best. */
function damage({ name, score, rank, playerId, extra }: RankRow, act: number): void {
  // The player's own row goes out without `extra`. A row with an act other than 1 or 2 is dropped
  // silently.
  if (act === 1) Common.evtMgr.dispatch(FightBossNotify.DAMAGERANKINFOMINE, name, score, rank, playerId);
  else if (act === 2) Common.evtMgr.dispatch(FightBossNotify.DAMAGERANKINFO, name, score, rank, playerId, extra);
}

/**
 * Serves both as the key in `rankings` and as the last argument of the event, so listeners can
 * tell the kind.
 */
const CAMP_WARFARE = 43;

/** Rankings that have listeners of their own, by their kind. Those of all others are told alike. */
const rankings: Readonly<Record<number, (row: RankRow, act: number) => void>> = {
  // Kinds 35 to 37 do not look at the act, so each of their rows raises the same event.
  35: ({ name, score, rank, playerId }) => Common.evtMgr.dispatch(FightBossNotify.MOZUNBOSSROLEINFO, name, score, rank, playerId),
  36: ({ name, score, rank, playerId }) => Common.evtMgr.dispatch(FightBossNotify.MOZUNBOSSXIANMENGINFO, name, score, rank, playerId),
  37: ({ name, score, rank, playerId, extra }) => Common.evtMgr.dispatch(ModuleEvent.abilitiesboss_rankInfo, name, score, rank, playerId, extra),
  [CAMP_WARFARE]: (row, act) => {
    const { name, score, rank, playerId } = row;
    // Act 2 takes the camp event; an act 1 row falls back to `damage` and arrives as
    // `DAMAGERANKINFOMINE`.
    if (act === 2) Common.evtMgr.dispatch(FightBossNotify.BATTLE_ACTION_CAMPWARFARE, name, score, rank, playerId, CAMP_WARFARE);
    else damage(row, act);
  },
  // Passes the act on, leaving it to the listener to tell the player's own row from the others.
  44: ({ name, score, rank, playerId }, act) => Common.evtMgr.dispatch(FightBossNotify.BATTLE_ACTION_SLAYTHEDRAGON, name, score, rank, playerId, act),
};

/**
 * Shared by the `life` and `holyLife` acts, so listeners cannot tell from the event which of the
 * two came.
 */
function tellLife({ monsterId, life, maxLife }: ValueOf<typeof bossLife>): void {
  Common.evtMgr.dispatch(FightBossNotify.BOSSLIFE, monsterId, life, maxLife);
}

/** Tells when each boss of a list comes back. */
export function tellBossTimes(bosses: readonly BossTime[]): void {
  // The order is the whole list, then each boss, then one closing event. An empty list still
  // raises the first and the last.
  Common.evtMgr.dispatch(FightBossNotify.MONSTERINFO, bosses);
  for (const { monsterId, refreshTime } of bosses) Common.evtMgr.dispatch(ModuleEvent.setBossRefreshTime, monsterId, refreshTime);
  // Comes after the loop so that a listener redrawing on it finds every single time already
  // announced.
  Common.evtMgr.dispatch(ModuleEvent.bossTimeRefresh);
}
