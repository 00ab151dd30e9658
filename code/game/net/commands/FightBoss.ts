import { configboss } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusType } from '#game/status/StatusType';
import { BossAct, BossRequest, bossLife, bossNumbers, bossOwner, bossRefresh, rankRow } from '../BossRecords';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { FightBossNotify } from '../FightBossNotify';
import type { ValueOf } from '../record';
import type { XByteArray } from '../XByteArray';

const CANNOT_FLY = 'Bản đồ hiện tại không thể dịch chuyển!';
const IS_DEAD = 'Bạn đang trong trạng thái tử vong, không thể dịch chuyển!';

/** The bosses of the open maps: when they come back, how they fare, who hits them hardest, and the way there. */
export class FightBoss extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_FIGHTBOSS, Commands.MSG_DAMAGEPULL];

  execute(command: number, body: XByteArray): void {
    if (command === Commands.MSG_FIGHTBOSS) this._onFightBoss(body);
    else this._onDamagePull(body);
  }

  _onFightBoss(body: XByteArray): void {
    const { evtMgr } = Common;
    const act = body.readUint8();
    switch (act) {
      case BossAct.monsterInfo: {
        const { refresh, alive } = refreshTexts(bossRefresh.read(body));
        evtMgr.dispatch(FightBossNotify.MONSTERINFO, refresh);
        if (alive) evtMgr.dispatch(FightBossNotify.COMMONSTATUSCHANGE, alive);
        break;
      }
      case BossAct.prize:
        evtMgr.dispatch(FightBossNotify.BOSSPRIZE, bossNumbers.read(body));
        break;
      case BossAct.xiuXianTime:
        evtMgr.dispatch(FightBossNotify.XIUXIANTIME, bossNumbers.read(body));
        break;
      case BossAct.leave:
        this.toLeave(true);
        break;
      case BossAct.life:
      case BossAct.holyLife: {
        const { monsterId, life, maxLife } = bossLife.read(body);
        evtMgr.dispatch(FightBossNotify.BOSSLIFE, monsterId, life, maxLife);
        break;
      }
      case BossAct.refreshed:
        evtMgr.dispatch(FightBossNotify.CROSSBOSSREFRESH);
        break;
      case BossAct.extraName: {
        const { mapId, monsterType, playerId, name } = bossOwner.read(body);
        evtMgr.dispatch(FightBossNotify.OWNERCHANGE, mapId, monsterType, playerId, name);
        break;
      }
      case BossAct.demonBossNum: {
        const { sort, value1, value2 } = bossNumbers.read(body);
        evtMgr.dispatch(ModuleEvent.bossTimesInfo, sort, value1, value2);
        break;
      }
      case BossAct.bossNum:
        evtMgr.dispatch(ModuleEvent.onQueryBossNum, bossNumbers.read(body));
        break;
      case BossAct.status:
        evtMgr.dispatch(FightBossNotify.BOSSSTATUS, bossNumbers.read(body));
        break;
      case BossAct.openServerDay:
        evtMgr.dispatch(ModuleEvent.fightbossOpenServerDay, body.readInt64());
        break;
      case BossAct.rareDig:
        evtMgr.dispatch(ModuleEvent.raredigbegin, body.readInt64());
        break;
      case BossAct.todayKills: {
        const kind = body.readInt64();
        Logics.commonLogic.setTodayBossKillNum(kind, body.readInt64());
        break;
      }
      case BossAct.reinBossNum: {
        const { sort, value1, value2, text } = bossNumbers.read(body);
        evtMgr.dispatch(ModuleEvent.fourseasonquery, sort, value1, value2, text);
        break;
      }
      case BossAct.bigDrop:
        evtMgr.dispatch(ModuleEvent.onBigDrop, body);
        break;
      case BossAct.jyCount: {
        const value = body.readInt64();
        const left = body.readInt64();
        Logics.commonLogic.hasJyNum = left;
        evtMgr.dispatch(ModuleEvent.onQueryJyCount, value, left);
        break;
      }
      case BossAct.killTotal: {
        const first = body.readInt64();
        evtMgr.dispatch(ModuleEvent.bosskillnum, first, body.readInt64());
        break;
      }
      case BossAct.holyHall: {
        const { value1, value2, text } = bossNumbers.read(body);
        evtMgr.dispatch(FightBossNotify.SHENGSDIAN, value1, value2, text);
        break;
      }
      case BossAct.holyAward:
      case BossAct.holyNewAward: {
        body.skip(24);
        const name = act === BossAct.holyAward ? FightBossNotify.SHENGSHOUBOSSAWARD : FightBossNotify.SHENGSHOUBOSSNEWAWARD;
        evtMgr.dispatch(name, body.readUTFBytes());
        break;
      }
      case BossAct.ticket:
        evtMgr.dispatch(ModuleEvent.noticeFlashBoss, body);
        break;
      case BossAct.yuanshen:
        evtMgr.dispatch(ModuleEvent.yuanshennum, [body.readInt64(), body.readInt64(), body.readInt64()]);
        break;
      case BossAct.chances:
        evtMgr.dispatch(ModuleEvent.onQueryRefreshBoss, body.readInt64());
        break;
      case BossAct.swordFatigue:
        evtMgr.dispatch(ModuleEvent.swordbosspilao, body.readInt64());
        break;
    }
  }

  /** One row of a ranking; listeners gather the rows. */
  _onDamagePull(body: XByteArray): void {
    const kind = body.readUint8();
    const act = body.readUint8();
    switch (kind) {
      case 3: case 25: case 32: case 38: case 39: case 40: case 41: case 42:
        if (act === 1) this._onDamageInfoMy(body);
        else if (act === 2) this._onDamageInfoTop(body);
        break;
      case 35:
        this._onMozunBossRoleInfo(body);
        break;
      case 36:
        this._onMozunBossXianmengInfo(body);
        break;
      case 37:
        this._onAbilitiesBossRankInfo(body);
        break;
      case 43:
        if (act === 1) this._onDamageInfoMy(body);
        else if (act === 2) this._onCampwareInfo(body);
        break;
      case 44:
        this._onSlayTheDragonInfo(body, act);
        break;
    }
  }

  _onDamageInfoMy(body: XByteArray): void {
    const { name, score, rank, playerId } = rankRow.read(body);
    Common.evtMgr.dispatch(FightBossNotify.DAMAGERANKINFOMINE, name, score, rank, playerId);
  }

  _onDamageInfoTop(body: XByteArray): void {
    const { name, score, rank, playerId, extra } = rankRow.read(body);
    Common.evtMgr.dispatch(FightBossNotify.DAMAGERANKINFO, name, score, rank, playerId, extra);
  }

  _onMozunBossRoleInfo(body: XByteArray): void {
    const { name, score, rank, playerId } = rankRow.read(body);
    Common.evtMgr.dispatch(FightBossNotify.MOZUNBOSSROLEINFO, name, score, rank, playerId);
  }

  _onMozunBossXianmengInfo(body: XByteArray): void {
    const { name, score, rank, playerId } = rankRow.read(body);
    Common.evtMgr.dispatch(FightBossNotify.MOZUNBOSSXIANMENGINFO, name, score, rank, playerId);
  }

  _onAbilitiesBossRankInfo(body: XByteArray): void {
    const { name, score, rank, playerId, extra } = rankRow.read(body);
    Common.evtMgr.dispatch(ModuleEvent.abilitiesboss_rankInfo, name, score, rank, playerId, extra);
  }

  _onCampwareInfo(body: XByteArray): void {
    const { name, score, rank, playerId } = rankRow.read(body);
    Common.evtMgr.dispatch(FightBossNotify.BATTLE_ACTION_CAMPWARFARE, name, score, rank, playerId, 43);
  }

  _onSlayTheDragonInfo(body: XByteArray, act: number): void {
    const { name, score, rank, playerId } = rankRow.read(body);
    Common.evtMgr.dispatch(FightBossNotify.BATTLE_ACTION_SLAYTHEDRAGON, name, score, rank, playerId, act);
  }

  /**
   * Flies to a boss, a row of `configboss`: 100000 x monster type + map. Tells whether it was asked; a refusal is told
   * to the player. `isChessBoard` keeps the chessboard's automatic task running.
   */
  toFight(bossRow: number, isChessBoard = false): boolean {
    const { mapLogic, messageLogic, statusLogic, commonduplicateLogic } = Logics;
    const mayFly = mapLogic.isCanFly()
      || (mapLogic.isFightBossMap() && mapLogic.isFightBossMap(configboss.row(bossRow)?.refreshmap ?? -1));
    if (!mayFly) {
      messageLogic.showSystemTips(CANNOT_FLY);
      return false;
    }
    if (!isChessBoard) Common.evtMgr.dispatch(ModuleEvent.chessboard_autotask, false);
    if (statusLogic.hasStatus(Game.player.id, StatusType.dead)) {
      messageLogic.showSystemTips(IS_DEAD);
      return false;
    }
    commonduplicateLogic.toExit();
    this.askBoss(BossRequest.fly, bossRow);
    return true;
  }

  wildBoss_SameLayerFly(bossRow: number): void {
    this.askBoss(BossRequest.flyOnLayer, bossRow);
  }

  /** `isOrdered`: the server sends the player out. */
  toLeave(isOrdered = false): void {
    this.askBoss(BossRequest.leave, isOrdered ? 1 : 0);
  }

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

  toQurtyTodayBossKillNum(sort: number): void {
    this.askBoss(BossRequest.todayKills, sort);
  }

  toQueryFreshBossChance(): void {
    this.askBoss(BossRequest.chances);
  }

  toUseBossRefreshTicket(sort: number, bossId: number): void {
    this.askBoss(BossRequest.ticket, sort, bossId);
  }

  toshunyi(nodeX: number, nodeY: number): void {
    this.askBoss(BossRequest.blink, nodeX, nodeY);
  }

  toEnterShenshou(_flag = true): void {
    this.askBoss(BossRequest.enterHolyTemple);
  }

  getXiuXianTime(): void {
    this.askBoss(BossRequest.xiuXianTime);
  }

  toQueryOpenServerDay(): void {
    this.askBoss(BossRequest.openServerDay);
  }

  private askBoss(act: number, ...values: number[]): void {
    this.ask(Commands.MSG_FIGHTBOSS, act, ...values);
  }
}

/** The two texts of a boss list: all bosses with their return, and those that live. */
export function refreshTexts(bosses: ValueOf<typeof bossRefresh>): { refresh: string; alive: string } {
  return {
    refresh: bosses.map((b) => `${b.monsterId}-${b.refreshTime}-${b.killerId}-${b.killerName}`).join('|'),
    alive: bosses.map((b) => (b.refreshTime === 0 ? `${b.monsterId}-0` : '')).join('|'),
  };
}
