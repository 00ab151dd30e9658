import { assign } from '#engine/assign';
import { configboss, monstertype } from '#game/actors/actorTables';
import { bossType } from '#game/boss/bossReturn';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Channel } from '#game/chat/channels';
import { Common } from '#game/Common';
import { duplicates } from '#game/dungeon/dungeonTables';
import { goFight } from '#game/dungeon/goFight';
import { FightTarget } from '#game/fight/FightTarget';
import { goAfter } from '#game/fight/goAfter';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { MapIdConst } from '#game/map/MapIdConst';
import { mapTable } from '#game/map/mapTables';
import { isBound } from '#game/map/stay';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { JOINSEEKHELPRESULT as Result, WESTERNHEAVENPROXY } from '#game/net/commands/teamActs';
import type { SeekHelp, WesternHeavenGangInfo } from '#game/net/FeatureRecords';
import { once } from '#game/net/once';
import type { OtherBaseInfoAction } from '#game/net/OtherRecords';
import { StringUtils } from '#game/utils/StringUtils';
import { TeamStringTable as T } from './TeamStringTable';
import type { TeamHelpView } from './ui/TeamHelpView';

/** A member of the guild against a boss, or one whose carriage was robbed. */
export type HelpCall = SeekHelp | WesternHeavenGangInfo;
export const isEscort = (call: HelpCall): call is WesternHeavenGangInfo => 'idKey' in call;

const { GONGGAO } = T;
const { format } = StringUtils;
const GUILD_BOSS = 125;
/** On such maps nobody leaves to help others. */
const KEEPS = 128;

/** Members of the guild who ask for help against a boss, and who goes there. */
export class TeamLogic extends LogicBase {
  /** By when they called. */
  helpInfo: SeekHelp[] = [];
  /** A long list, until its last part has come. */
  private coming: SeekHelp[] = [];
  private escorts: WesternHeavenGangInfo[] = [];
  /** Whom the player has come to help, from another map. */
  private cameFor = 0;
  /** The helping team that the player is in; 0 for none. */
  teamPower = 0;
  private timesLeft = 0;
  /** Calls of those who are not known as members, by who calls: the caller's own record decides. */
  private readonly pending = new Map<number, SeekHelp>();
  private readonly notice = new SingleView<TeamHelpView>('common', 'TeamHelpView', (view) => Logics.mainScreenLogic.addViewClean(view));
  private readonly result = new SingleView('common', 'TeamResultView', (view) => Logics.mainScreenLogic.addViewClean(view));

  get helpTimes(): number { return this.timesLeft; }
  set helpTimes(count: number) {
    this.timesLeft = count;
    Common.evtMgr.dispatch(ModuleEvent.helpChanged);
  }

  override loginOk(): void {
    if (!this._isLoginOk) {
      Common.evtMgr.listen(ModuleEvent.otherPlayerInfo, this, this._onOtherPlayerInfo);
      Common.evtMgr.listen(ModuleEvent.XianMengName, this, this.ask);
      Common.evtMgr.listen(ModuleEvent.westernHelpDelete, this, (key) => this.onEscortCalls(this.escorts.filter(({ idKey }) => idKey !== key)));
    }
    this.ask();
  }

  protected override newDay(): void { Game.commander.team.queryHelpNum(); }

  override onMapChanged(): void {
    const call = this.helpInfo.find(({ teamId }) => teamId === this.teamPower);
    if (call && call.mapId !== Logics.mapLogic.mapId) this.teamPower = 0;
    this.updateView();
  }

  /** Without a guild nobody is heard. The list that comes holds all calls, also of those who were asked about. */
  private ask(): void {
    this.coming = [];
    this.pending.clear();
    if (Logics.commonLogic.xianmengName) return Game.commander.team.queryHelp();
    this.escorts = [];
    this.onHelpList([]);
  }

  // ---- questions

  /** The player helps somebody already, or goes with others, for a dungeon or in a troop. One of these (`without`) may be helped all the same. */
  isInTeam(without = 0): boolean {
    return this.teamPower > 0 || (this.isMate(Game.player.id) && !this.isMate(without));
  }
  /** Somebody is in the player's troop, or in his team for a dungeon. */
  isMate(id: number): boolean {
    const { commonLogic: { myTroopInfoMap }, teamUpLogic: { teamUpInfo } } = Logics;
    return id in myTroopInfoMap || (teamUpInfo?.memberInfos.some((member) => member.id === id) ?? false);
  }
  isOwn({ captainId, teamId }: SeekHelp): boolean { return captainId === Game.player.id || (teamId > 0 && teamId === this.teamPower); }

  /** Whether there is somebody to help: in a team the player knows of his own. */
  get isCalled(): boolean {
    const calls = this.getHelpArray();
    return calls.length > 1 || calls.some((call) => !this.isInTeam(isEscort(call) ? 0 : call.captainId));
  }

  /** The player's own team stands first. */
  getHelpArray(): HelpCall[] {
    const all: HelpCall[] = [...this.helpInfo, ...this.escorts];
    const own = all.findIndex((call) => !isEscort(call) && this.isOwn(call));
    if (own > 0) [all[0], all[own]] = [all[own], all[0]];
    return all;
  }

  /** Whether the player may go and help there; a refusal is told. */
  canJoinTeam(captainId: number, mapId = 0): boolean {
    const { distributeLogic, messageLogic } = Logics;
    const isSeason = mapId >= MapIdConst.FOURSEASON_BAIHU_START && mapId <= MapIdConst.FOURSEASON_XUANWU_END;
    const tooLow = isSeason && Game.player.level < (functionTable.row(GameFunNumber.FOURSEASON)?.openparam ?? 0);
    if (!tooLow && Math.floor(mapId / 100) === MapIdConst.XIANMENGBOSSMAP && !distributeLogic.isFunctionOpen(GameFunNumber.XIANMENGBOSS, 'tell')) return false;
    const refusal = tooLow ? T.tooLowForSeasons : this.helpRefusal(captainId);
    if (refusal) messageLogic.showSystemTips(refusal);
    return !refusal;
  }

  private helpRefusal(captainId: number): string | undefined {
    if (this.helpTimes <= 0) return T.noHelpLeft;
    if (this.isInTeam(captainId)) return T.inTeam;
    if (mapTable.row(Logics.mapLogic.mapId)?.type === KEEPS) return T.cannotLeaveHere;
    return this.helpInfo.some((call) => call.captainId === captainId) ? undefined : T.callExpired;
  }

  // ---- wishes

  /** Calls the guild to the boss on the player's map. */
  seekHelp(): void {
    const { mapId } = Logics.mapLogic;
    if (!Logics.commonLogic.xianmengName) Logics.messageLogic.showSystemTips(T.joinGuildFirst);
    else if (!bossOn(mapId)) Logics.messageLogic.showSystemTips(T.noBossHere);
    else Game.commander.team.seekHelp(mapId);
  }

  /** A row of the list, or a link of the chat, leads there. */
  onToHelpTeam(captainId: number, mapId: number): void {
    if (captainId === Game.player.id) return;
    if (this.isInTeam(captainId)) return Logics.messageLogic.showSystemTips(T.inTeam);
    if (!Logics.mapLogic.isCanFly(true) || !this.canJoinTeam(captainId, mapId)) return;
    const fly = (): boolean => {
      this.cameFor = mapId === Logics.mapLogic.mapId ? 0 : captainId;
      once(() => Game.commander.team.toJoinHelp(captainId));
      return true;
    };
    goAfter(FightTarget.anybody, { map: mapId, fly });
  }

  /** Fights whoever has robbed a member of the guild. */
  helpEscort({ idUser, idKey }: WesternHeavenGangInfo): void {
    if (!Logics.mapLogic.isCanFly(true)) return;
    goFight([], () => {
      Game.commander.team.westernHelp(WESTERNHEAVENPROXY.MXUANTIANGONGMGR_Help, idUser, idKey);
      Common.evtMgr.dispatch(ModuleEvent.westernHelpDelete, idKey);
    });
  }

  // ---- what the server tells

  onHelpList(calls: SeekHelp[], more = false): void {
    this.coming.push(...calls);
    if (more) return;
    this.helpInfo = this.coming;
    this.coming = [];
    this.teamPower = this.helpInfo.find((call) => this.isOwn(call))?.teamId ?? 0;
    this.updateView();
  }

  onEscortCalls(calls: WesternHeavenGangInfo[]): void {
    this.escorts = calls;
    this.updateView();
  }

  /** A new call. Members are known; for anybody else the caller's record is asked for. */
  onAddHelp(call: SeekHelp): void {
    if (call.captainId === Game.player.id || Logics.commonLogic.xianmengMember[call.captainId]) return this._onUpdateTeam(call);
    this.pending.set(call.captainId, call);
    Logics.profileLogic.requestOtherPlayerInfo(call.captainId);
  }

  _onOtherPlayerInfo({ playerId, gangName }: OtherBaseInfoAction): void {
    const call = this.pending.get(playerId);
    if (!call) return;
    this.pending.delete(playerId);
    if (!gangName || gangName !== Logics.commonLogic.xianmengName) return;
    const known = this.helpInfo.find(({ captainId }) => captainId === playerId);
    if (known) assign(known, { teamId: call.teamId, teamType: call.teamType });
    else this.helpInfo.push(call);
    this.updateView();
  }

  _onUpdateTeam(call: SeekHelp): void {
    if (Logics.mapLogic.isinHePingJingYingMap()) return;
    const { captainId, name, sex, mapId, count } = call;
    const known = this.helpInfo.find((one) => one.captainId === captainId);
    if (known) assign(known, { name, sex, mapId, count });
    else this.helpInfo.push(call);
    if (captainId === Game.player.id) this.teamPower = call.teamId;
    const boss = bossOn(mapId);
    const words = format(
      GONGGAO[Number(boss?.sort === GUILD_BOSS)],
      name,
      boss?.name ?? mapTable.row(mapId)?.name ?? '',
      captainId,
      mapId,
      GameFunNumber.XIANMENGBOSS,
    );
    Logics.messageLogic.post({ channel: Channel.guild, text: words, senderName: name, needMarqueeText: false });
    this.updateView();
  }

  onDeleteHelp(captainId: number): void {
    this.pending.delete(captainId);
    const over = this.helpInfo.find((call) => call.captainId === captainId);
    if (!over) return;
    this.helpInfo = this.helpInfo.filter((call) => call !== over);
    if (this.isOwn(over)) this.teamPower = 0;
    this.updateView();
  }

  /** The boss has fallen: whoever has helped is thanked. Who came for that alone does not wait for its return, where his story leads him on. */
  onHelpWon(captainId: number): void {
    const call = this.helpInfo.find((one) => one.captainId === captainId);
    if (call && captainId !== Game.player.id && this.isOwn(call)) {
      this.result.show();
      const isThere = call.mapId === Logics.mapLogic.mapId;
      if (captainId === this.cameFor && Logics.autoTaskLogic.leadsOn) {
        // By now he may have gone on to a boss of his own, and await that one.
        if (Logics.autoTaskLogic.callOff(call.mapId) || isThere) Logics.driverLogic.isDone = true;
        if (isThere) Logics.autoFightLogic.stop();
      }
    }
    this.onDeleteHelp(captainId);
  }

  onJoinHelp(captainId: number, result: number): void {
    if (result === Result.JOINSEEKHELPRESULT_Sucess) {
      this.teamPower = this.helpInfo.find((call) => call.captainId === captainId)?.teamId ?? 0;
      Game.commander.team.queryHelpNum();
    }
    if (result === Result.JOINSEEKHELPRESULT_NoSeekHelp || result === Result.JOINSEEKHELPRESULT_NostSameGang) this.onDeleteHelp(captainId);
    const refusal = refusals[result];
    if (refusal) Logics.messageLogic.showSystemTips(refusal);
    this.updateView();
  }

  /** The notice stands while others call and the player can leave. */
  updateView(): void {
    if (this.isCalled && !isBound()) {
      if (!this.notice.shown) this.notice.show();
    } else {
      this.notice.close();
    }
    Common.evtMgr.dispatch(ModuleEvent.helpChanged);
  }
}

const refusals: Readonly<Record<number, string | undefined>> = {
  [Result.JOINSEEKHELPRESULT_NotOnline]: T.leaderAway,
  [Result.JOINSEEKHELPRESULT_NoSeekHelp]: T.nobodyNeedsHelp,
  [Result.JOINSEEKHELPRESULT_Full]: T.teamFull,
  [Result.JOINSEEKHELPRESULT_NotExist]: T.teamGone,
  [Result.JOINSEEKHELPRESULT_NostSameGang]: T.otherGuild,
  [Result.JOINSEEKHELPRESULT_InTeam]: T.inTeam,
};

/** Whom one fights on a map: a boss of the field or of a family with a table of its own, or one of a dungeon. */
function bossOn(mapId: number) {
  const [row = configboss.rows().find(({ refreshmap }) => refreshmap === mapId)] = [...Logics.fightBossLogic.families.values()].flatMap((family) =>
    family.bossesOn(mapId),
  );
  return monstertype.row(row ? bossType(row.id) : (duplicates.rows().find(({ mapid }) => mapid === mapId)?.monstertype1 ?? 0));
}
