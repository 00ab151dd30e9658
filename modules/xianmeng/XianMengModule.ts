import { LanderInfoCheakAPI } from '#core/LanderInfoCheakAPI';
import { assign } from '#engine/assign';
import { Channel } from '#game/chat/channels';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { NotifyBubbleType } from '#game/mainscreen/NotifyBubbleType';
import { MapIdConst } from '#game/map/MapIdConst';
import { DialogUtils } from '#game/module/DialogUtils';
import { hub, type HubPage } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { namedScreen } from '#game/module/ScreenName';
import { confirm } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import type { ValueOf } from '#game/net/record';
import type { XianmengMemberInfo, XianmengMemberListInfo } from '#game/net/XianmengMemberListInfo';
import { TextVerdict } from '#game/player/TextVerdict';
import { StringUtils } from '#game/utils/StringUtils';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { BangRedPackModule } from './BangRedPackModule';
import { GuildBoss } from './GuildBoss';
import { GuildBoxes } from './GuildBoxes';
import { GuildMarket } from './GuildMarket';
import { GuildMerge } from './GuildMerge';
import type { GuildPart } from './GuildPart';
import { GuildSign } from './GuildSign';
import { GuildWarehouse } from './GuildWarehouse';
import { guildMay, isFull, isPostFull, joinRefusal, nameRefusal, noticeRefusal } from './rules';
import { XianmengEName } from './XianmengEName';
import { XianmengProxy } from './XianmengProxy';
import { FOUND_KNB, FOUND_LEVEL, type GangInfo, type GangResult, type invitation, JOIN, JoinMode, Post, Renaming, type XianmengInfo } from './XianmengRecords';
import { XianmengStringTable as T } from './XianmengStringTable';

const { XIANMENG_POST } = T;
const { format } = StringUtils;

/** What a burst of records changes is drawn once. */
const GATHER_MS = 300;
/** Who presses twice means it once. */
const PAUSE_MS = 1000;
/** In its first days nobody is sent away from a guild of the system, and the last one stays. */
const PROTECTED_MS = 2 * DAY_MS;
const LEADER_AWAY_MS = 3 * DAY_MS;

/** What the publisher is asked about. */
const Text = { name: 1, notice: 2 } as const;

/** The player's guild: who is in it, and what its members may do. */
export class XianMengModule extends ModuleBase {
  protected override readonly icon = F.XIANMENG;

  readonly proxy = new XianmengProxy(this);
  readonly bangRedPack = new BangRedPackModule();
  readonly sign = new GuildSign();
  readonly boxes = new GuildBoxes();
  readonly boss = new GuildBoss();
  readonly warehouse = new GuildWarehouse();
  readonly market = new GuildMarket();
  readonly merging = new GuildMerge();
  readonly parts: readonly GuildPart[] = [this.sign, this.boxes, this.boss, this.warehouse, this.market, this.merging, this.bangRedPack];
  /** 0 for none. */
  myXianmengId = 0;
  myMemberInfo: XianmengInfo | null = null;
  myXianmengMembers: Record<number, XianmengMemberInfo> = {};
  /** All guilds, in the order in which they came. */
  xianMengList: XianmengInfo[] = [];
  private readonly told = new Set<number>();
  /** The guild's events by their number, and how many there are. */
  gangResult: Record<number, GangResult> = {};
  eventCount = 0;

  private readonly verdicts = { create: new TextVerdict(), rename: new TextVerdict(), notice: new TextVerdict() };
  /** Who has come since the members were asked for. Those who left while the line was down are gone when all others are there. */
  private heard: Set<number> | undefined;
  private actedAtMs = 0;
  /** The player has asked to go himself. */
  private readonly ownExit = new AwaitedAnswer();
  /** Asked for, until the server has answered. */
  private newName = '';
  private _mozunBossOpen = false;
  private hasNews = false;

  private readonly inGuild = (): boolean => Logics.commonLogic.myxianmengInfo !== undefined;
  readonly pages: Readonly<Record<'guild' | 'members' | 'events' | 'all', HubPage>> = {
    guild: {
      name: 'Tiên Minh',
      page: 'xianmeng.XianmengInfoPanel',
      when: this.inGuild,
      dot: () => this.waits(false) || (this.isLeader && this.merging.isMergeDue),
    },
    members: { name: 'Thành Viên', page: 'xianmeng.XianmengMemberPanel', when: this.inGuild },
    events: { name: 'Sự Kiện', page: 'xianmeng.XianmengResultView', when: this.inGuild },
    all: { name: 'Danh Sách', page: 'xianmeng.XianmengJoinPanel' },
  };
  readonly hub = hub(F.XIANMENG, Object.values(this.pages));

  protected override registerUI(): void {
    this.hub.register('xianmeng.XianmengDialog');
    for (const { fun, ways, screen } of this.parts) for (const way of [fun, ...ways]) DialogUtils.register(way, screen);
  }

  protected override registerProxy(): void {
    for (const part of this.parts) {
      Game.commander.registCommand(part);
      part.start();
    }
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.queryxianmengmember, this.queryMember);
    for (const name of [XianmengEName.bubblerefresh, this.hub.changed]) this.listen(name, () => this.soon(this.showNews));
    this.listen(ModuleEvent.XianmengMergePrizeChange, () => this.hub.dots.dataChanged());
    this.listen(ModuleEvent.returnmozunbossopen, (isOpen) => void (this._mozunBossOpen = isOpen));
    this.listen(ModuleEvent.evt_msg_open_xianmengceat, () => Common.dlgMgr.openByName('xianmeng', 'XianmengCreateDialog'));
    this.listen(ModuleEvent.evt_msg_open_xianmengjoin, () => this.showPage('all'));
  }

  /** Runs again when the line was lost: the guild may have gone on without the player, or he was sent away. */
  override loginOk(): void {
    this.gangResult = {};
    Game.commander.msgAction.queryPersonStatus();
    this.queryAll();
    this.proxy.toQueryPlayerGangInfo();
  }

  /** The days of the prize are there for those without a guild too. */
  protected override newDay(): void { this.merging.checkMergeNotify(); }

  override midNight(): void {
    if (!this.myXianmengId) return;
    for (const part of this.parts) part.query();
    this.soon(this.askStrongest);
    this.soon(this.askNames);
  }

  override onMapChanged(): void {
    if (Math.floor(Logics.mapLogic.mapId / 100) !== MapIdConst.XIANMENGBOSSMAP) return;
    for (const name of ['XianMengBossDialog', 'XianmengDialog'] as const) Common.dlgMgr.getDialogByName('xianmeng', name)?.close();
  }

  // ---- questions

  get getMyMembersInfo(): XianmengMemberInfo | undefined { return this.myXianmengMembers[Game.player.id]; }
  /** 0 without a guild. */
  get myPost(): number { return this.getMyMembersInfo?.post ?? 0; }
  get isLeader(): boolean { return this.myMemberInfo?.bossid === Game.player.id; }

  may(act: Parameters<typeof guildMay>[0]): boolean { return guildMay(act, this.myPost); }

  /** How much longer nobody is sent away from the guild, because it is one of the system's and the server is young. */
  get protectedForMs(): number {
    return this.myMemberInfo?.isSystemGang ? Math.max(0, PROTECTED_MS - this.serverAgeMs) : 0;
  }

  /** Since the midnight before the server opened. */
  private get serverAgeMs(): number {
    const { openServerTime, serverTime } = Common.timMgr;
    return serverTime - TimeUtils.millSecondByTimeString(Math.floor(openServerTime / 1e4), 'YYMMDD');
  }

  /** Whether a feature of the guild has something to do. */
  checkWarningByGameFunNumber(fun: number): boolean { return Logics.dotLogic.waits(fun); }

  /** Whether something waits in the features, or only news. The prize of a merger does not wait in the guild's window: it has an icon of its own. */
  private waits(isNews: boolean): boolean {
    const { dotLogic } = Logics;
    return (
      this.parts.some((part) => part !== this.merging && part.isNews === isNews && dotLogic.waits(part.fun)) || (!isNews && dotLogic.waits(F.XIANMENG_CORRAL))
    );
  }

  /** Marks the icon where no red dot stands. */
  private showNews(): void {
    const icon = this._notifyData;
    if (!icon || icon.bubble === NotifyBubbleType.Notice) return;
    const isNew = this.waits(true);
    if (isNew || this.hasNews) icon.bubble = isNew ? NotifyBubbleType.Juan : NotifyBubbleType.None;
    this.hasNews = isNew;
  }

  queryMember(): void {
    if (!this.myXianmengId) return;
    this.heard = new Set();
    this.proxy.toQueryMember();
  }

  // ---- wishes

  /** All guilds anew. Those that were not told of when this was asked last have ended. */
  queryAll(): void {
    this.xianMengList = this.xianMengList.filter(({ id }) => this.told.has(id));
    this.told.clear();
    this.proxy.toQueryAllGang();
  }

  showPage(page: keyof XianMengModule['pages']): void {
    DialogUtils.show(F.XIANMENG, { page: this.pages[page] });
  }

  createXianmeng(name: string): void {
    const refusal = nameRefusal(name) ?? (Game.player.level < FOUND_LEVEL ? format(T.foundingLevel, FOUND_LEVEL) : undefined);
    if (refusal) return this.tip(refusal);
    if (Game.player.baseemoney < FOUND_KNB) return Logics.daBaoBiLogic.toYuanbaoBuzu(FOUND_KNB);
    this.whenAccepted('create', name, () => this.proxy.toCreateGang(name), () => this.onNameRefused(name));
  }

  changeXianmengName(name: string): void {
    const refusal = nameRefusal(name);
    if (refusal) this.tip(refusal);
    else this.whenAccepted('rename', name, () => {
      this.newName = name;
      this.proxy.toChangeName(name);
    });
  }

  /** False when the notice cannot stand so. */
  toXiuGai(notice: string): boolean {
    const refusal = noticeRefusal(notice);
    if (refusal) this.tip(refusal);
    else this.whenAccepted('notice', notice, () => this.proxy.toXiuGai(notice), () => Common.evtMgr.dispatch(XianmengEName.noticeRefused, notice));
    return !refusal;
  }

  /** Tells whether the player may join; `send` also asks for it, `tell` says why not. */
  joinXianmeng(id: number, send = true, tell = true): boolean {
    if (send && !this._operationCheck()) return false;
    const guild = this.xianMengList.find((one) => one.id === id);
    if (!guild) return false;
    const refusal = joinRefusal(guild);
    if (refusal && tell) this.tip(refusal);
    if (refusal || !send) return !refusal;
    this.proxy.toJoinGang(id);
    return true;
  }

  /** Joins the strongest guild that takes the player. */
  autoJoinXianmeng(): void {
    const strongest = [...this.xianMengList].sort((a, b) => b.fightPower - a.fightPower).find(({ id }) => this.joinXianmeng(id, false, false));
    if (strongest) this.joinXianmeng(strongest.id);
    else this.tip(T.NONE_JOINABLE);
  }

  onAddXianmengMember(name = ''): void {
    if (!this.may('recruit') || !this.myMemberInfo) return;
    // He has his name already, whatever new ones may hold: the server knows whether there is one.
    const called = name.trim();
    if (isFull(this.myMemberInfo)) this.tip(T.noRoomForMembers);
    else if (called) this.proxy.toRecruitMember(called);
    else this.tip(StringTable.typeName);
  }

  onChangeXianmengPost(memberId: number, post: number): void {
    const member = this.myXianmengMembers[memberId];
    if (!member || member.post === post) return;
    const holders = Object.values(this.myXianmengMembers).filter((one) => one.post === post).length;
    if (isPostFull(post, holders)) this.tip(format(T.postFull, XIANMENG_POST[post - 1]));
    else if (member.post === this.myPost) this.tip(T.equalPost);
    else this.proxy.toChangPost(memberId, post);
  }

  kickOutXianmeng(memberId: number): void {
    if (!this._operationCheck()) return;
    if (this.protectedForMs > 0) this.tip(T.protectedMembers);
    else if (this.bossRuns()) this.tip(T.inMozunboss);
    else this.proxy.toOutGang(memberId);
  }

  toExitGang(): void {
    if (!this._operationCheck()) return;
    if (this.myMemberInfo?.member === 1 && this.serverAgeMs <= PROTECTED_MS) this.tip(T.lastMemberStays);
    else if (this.bossRuns()) this.tip(T.inMozunboss);
    else {
      this.ownExit.ask();
      this.proxy.toExitGang();
    }
  }

  /** Takes the place of a leader who has long been away. */
  impeachBoss(): void {
    if (!this._operationCheck()) return;
    const leftAtMs = TimeUtils.millSecondByTimeString(this.myXianmengMembers[this.myMemberInfo?.bossid ?? 0]?.lastlogouttime ?? 0, 'YYYYMMDDhhmmss');
    if (!leftAtMs || Common.timMgr.serverTime - leftAtMs < LEADER_AWAY_MS) this.tip(T.leaderNotLongAway);
    else confirm(T.replaceLeader, () => this.proxy._confirmImpeachBoss());
  }

  /** Not twice within a moment. */
  private _operationCheck(): boolean {
    const { serverTime } = Common.timMgr;
    if (serverTime - this.actedAtMs < PAUSE_MS) {
      this.tip(T.TOO_SOON);
      return false;
    }
    this.actedAtMs = serverTime;
    return true;
  }

  /** Whether the guilds fight for their boss now: nobody changes sides then. */
  private bossRuns(): boolean {
    Common.evtMgr.dispatch(ModuleEvent.togetmozunbossopen);
    return this._mozunBossOpen;
  }

  /** Asks the publisher about a text and sends it on when he has nothing against it, or does not answer. */
  private whenAccepted(act: keyof XianMengModule['verdicts'], text: string, send: () => void, refused?: () => void): void {
    const type = act === 'notice' ? Text.notice : Text.name;
    const guild = act === 'create' ? 0 : this.myXianmengId;
    this.verdicts[act].ask((answered) => LanderInfoCheakAPI.checkUnion(text, type, guild, answered), (answer = '1') => {
      const verdict = Number(answer);
      if (verdict === 1) return send();
      this.tip(verdict === 0 ? T.wrongLetters : act === 'create' ? T.nameRefused : T.textRefused);
      refused?.();
    });
  }

  // ---- what the server tells

  _onMyXianmengId(id: number): void {
    this.myXianmengId = id;
    Common.evtMgr.dispatch(XianmengEName.bangQuery, id);
    if (!id) {
      if (this.myMemberInfo) this.leave();
      Logics.commonLogic.xianmengName = '';
      return;
    }
    this.proxy.toQueryGangInfo(id);
    this.queryMember();
    for (const part of this.parts) part.query();
  }

  /** The name of a new guild cannot be had: it goes back into its field, to be changed. */
  onNameRefused(name: string): void {
    Common.dlgMgr.openByName('xianmeng', 'XianmengCreateDialog', name);
  }

  onInvited({ guildId, guildName, name }: ValueOf<typeof invitation>): void {
    confirm(format(T.INVITED, name, guildName), () => this.proxy.toJoinGang(guildId));
  }

  onXianmengInfo(guild: XianmengInfo): void {
    this.told.add(guild.id);
    const at = this.xianMengList.findIndex(({ id }) => id === guild.id);
    if (at < 0) this.xianMengList.push(guild);
    else this.xianMengList[at] = guild;
    if (guild.id === this.myXianmengId) {
      this.tellGuild(guild);
      this.soon(this.askStrongest);
    }
    this.changed();
  }

  onMemberList({ memberlist }: XianmengMemberListInfo): void {
    const members = { ...this.myXianmengMembers };
    const { heard, myMemberInfo: guild } = this;
    // The guild's own record tells who leads it and how many they are; with a new leader or member it need not come again.
    const isNews = ({ id, post }: (typeof memberlist)[number]): boolean => (post === Post.leader && id !== guild?.bossid) || (!heard && !(id in members));
    if (guild && memberlist.some(isNews)) this.soon(this.askGuild);
    for (const member of memberlist) {
      members[member.id] = member;
      this.heard?.add(member.id);
    }
    if (this.heard && this.myMemberInfo && this.heard.size >= this.myMemberInfo.member) {
      for (const id of Object.keys(members).map(Number)) if (!this.heard.has(id)) delete members[id];
      this.heard = undefined;
    }
    this.tellMembers(members);
    if (memberlist.length) this.soon(this.askNames);
  }

  /** With his guild the strongest one may have changed, with its members who bears the leader's name: nobody tells that by himself. */
  private askStrongest(): void { this.merging.toQueryMerge(); }
  private askNames(): void { this.merging.toQuerySameName(); }
  private askGuild(): void { if (this.myXianmengId) this.proxy.toQueryGangInfo(this.myXianmengId); }

  onResultInfo({ ucTotal, first, events }: GangInfo): void {
    this.eventCount = ucTotal;
    events.forEach((event, i) => void (this.gangResult[first + i] = event));
    Common.evtMgr.dispatch(XianmengEName.events);
  }

  changeNameSuccess(roleId: number, result: number): void {
    this.changed();
    if (roleId !== Game.player.id) return;
    if (result !== Renaming.done) return this.tip(T.renameRefusals[result]);
    this.tip(T.guildRenamed);
    if (this.myXianmengId) {
      this.proxy.toQueryGangInfo(this.myXianmengId);
      this.queryMember();
    }
    Common.dlgMgr.getDialogByName('xianmeng', 'XianmengChangeNameDialog')?.close();
    LanderInfoCheakAPI.postUnion(this.newName, Text.name, this.myXianmengId);
  }

  setXianmengSuccess(join: number, needFightPower: number): void {
    if (!this.myMemberInfo) return;
    assign(this.myMemberInfo, { join, needFightPower });
    this.tip(Math.floor(join / JOIN) === JoinMode.open ? T.savedOpen : T.savedClosed);
    this.soon(this.askStrongest);
    this.changed();
  }

  xianmengNoticeChangeSuccess(authorId: number, isEdited: boolean, notice: string): void {
    if (!this.myMemberInfo) return;
    this.myMemberInfo.notice = notice;
    const senderName = this.myXianmengMembers[authorId]?.name ?? T.guild;
    Logics.messageLogic.post({ channel: Channel.guild, senderId: authorId, senderName, text: notice.replace(/\r?\n|\r/g, ' '), needMarqueeText: false });
    this.changed();
    if (authorId !== Game.player.id) return;
    this.tip(T.noticeChanged);
    if (isEdited) LanderInfoCheakAPI.postUnion(notice, Text.notice, this.myXianmengId);
  }

  /** `members` is how many are left; -1: one less than before. */
  onExitXianmeng(members: number, memberId: number): void {
    if (!this.myMemberInfo) return;
    if (memberId === Game.player.id) return this.leave();
    this.myMemberInfo.member = members === -1 ? this.myMemberInfo.member - 1 : members;
    this.heard?.delete(memberId);
    // How strong it is without him.
    this.soon(this.askGuild);
    const { [memberId]: _gone, ...others } = this.myXianmengMembers;
    this.tellMembers(others);
    Common.evtMgr.dispatch(ModuleEvent.onExitXianMeng);
  }

  /** The player is in no guild any more. */
  private leave(): void {
    if (!this.ownExit.came()) {
      const text = format(T.dismissed, this.myMemberInfo!.name);
      this.tip(text);
      Logics.messageLogic.post({ channel: Channel.system, text });
    }
    this.myXianmengId = 0;
    this.heard = undefined;
    this.gangResult = {};
    for (const part of this.parts) part.left();
    for (const screen of ['xianmeng.XianmengDialog' as const, ...this.parts.map((part) => part.screen)])
      Common.dlgMgr.getDialogByName(...namedScreen(screen))?.close();
    this.tellGuild(null);
    this.tellMembers({});
    Common.evtMgr.dispatch(ModuleEvent.onExitXianMeng);
  }

  /** Stores the player's guild, for all who work with it, then tells them. */
  private tellGuild(guild: XianmengInfo | null): void {
    const { commonLogic, storyLogic } = Logics;
    const isNew = !this.myMemberInfo;
    this.myMemberInfo = guild;
    commonLogic.myxianmengInfo = guild ?? undefined;
    const name = guild?.name ?? '';
    const plate = storyLogic.player?.actor2dName;
    if (plate) plate.faction = name;
    commonLogic.xianmengName = name;
    Common.evtMgr.dispatch(ModuleEvent.MyXianMengInfo, guild);
    // The player has just come in: his guild's page takes the place of the list.
    if (guild && isNew && DialogUtils.getDialogOpened(F.XIANMENG)) this.showPage('guild');
  }

  private tellMembers(members: Record<number, XianmengMemberInfo>): void {
    this.myXianmengMembers = members;
    Logics.commonLogic.xianmengMember = members;
    Common.evtMgr.dispatch(ModuleEvent.MyXianMengMember, members);
    Common.evtMgr.dispatch(ModuleEvent.updateMember);
    this.changed();
  }

  private changed(): void {
    this.soon(refresh, GATHER_MS);
  }

  private tip(text: string): void {
    Logics.messageLogic.showSystemTips(text);
  }
}

const refresh = (): void => void Common.evtMgr.dispatch(XianmengEName.refresh);

export const xianMengModule = new XianMengModule();
