import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import type { ScreenOf } from '#game/module/ScreenName';
import { withView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { byAct, gives } from '#game/net/FeatureHandler';
import { once } from '#game/net/once';
import { int64 } from '#game/net/record';
import { roleLooks } from '#game/story/roleLooks';
import { StringUtils } from '#game/utils/StringUtils';
import { Asked } from './Asked';
import { TeamUpEName } from './TeamUpEName';
import { TeamUpProxy } from './TeamUpProxy';
import {
  Choice, MSG_TroopListInfo, MSG_UserListInfo, Refused, TroopAct, troopAnswer, troopPart, type UserListInfo, userPart,
} from './TeamUpRecords';
import { TeampUpStringTable } from './TeampUpStringTable';

/** The player's troop, and who wants to be together with whom. */
export class TeampUpModule extends ModuleBase {
  readonly proxy = new TeamUpProxy();
  troopListInfo = new MSG_TroopListInfo();
  nearUserListInfo = new MSG_UserListInfo();
  /** The members of the own troop, its leader among them. */
  myTroopListInfo = new MSG_UserListInfo();
  queryListInfo = new MSG_UserListInfo();
  /** The latest request to join, and the latest invitation. */
  requestJoinUserInfo = new MSG_UserListInfo();
  inviteJoinUserInfo = new MSG_UserListInfo();
  readonly requests = new Asked(TeamUpEName.joinRequestLeftTimeChange, [TeamUpEName.joinRequestMapDelete, TeamUpEName.joinRequestLeftTimeChange]);
  readonly invites = new Asked(TeamUpEName.inviteJoinLeftTimeChange, [TeamUpEName.inviteJoinMapDelete]);
  myTroopCreated = false;
  /** Cards in view that ask to join. */
  joinRequestNum = 0;
  /** Who asks to join is let in at once. */
  agreeAllJoinReqeuset = false;
  /** Invitations are shown. */
  showAllInvite = true;
  /** Whom to invite when the troop is there. */
  private toInvite = 0;

  private readonly answers = byAct({
    [TroopAct.troops]: gives(troopPart, (part) => { this.troopListInfo.add(part); this.tell(TeamUpEName.troopListBack); }),
    [TroopAct.nearby]: gives(userPart, (part) => { this.nearUserListInfo.add(part); this.tell(TeamUpEName.nearUserInfoBack); }),
    [TroopAct.members]: gives(userPart, (part) => { this.myTroopListInfo.add(part); this.onMembers(); }),
    [TroopAct.requests]: gives(userPart, (part) => { this.queryListInfo.add(part); this.tell(TeamUpEName.requestListBack); }),
    [TroopAct.create]: () => this.onCreated(),
    [TroopAct.join]: gives(userPart, (part) => { this.requestJoinUserInfo.add(part); this.onRequest(); }),
    [TroopAct.answer]: gives(troopAnswer, ({ userId, result }) => {
      tip(answerText(userId, result));
      if (result === Choice.agree) this.proxy.queryMyTroopList();
    }),
    [TroopAct.leave]: () => this.forgetTroop(),
    [TroopAct.invite]: gives(userPart, (part) => { this.inviteJoinUserInfo.add(part); this.onInvite(); }),
    [TroopAct.kick]: gives(int64, (userId) => {
      if (userId === Game.player.id) tip(TeampUpStringTable.KICKED);
      this.proxy.queryMyTroopList();
    }),
    [TroopAct.lead]: () => { this.proxy.queryMyTroopList(); this.tell(TeamUpEName.leaderChangeBack); },
    [TroopAct.refused]: gives(int64, (code) => tip(TeampUpStringTable.ERRORS[code])),
  });

  override initModule(): void {
    super.initModule();
    // Members who come into view later have their mark too.
    roleLooks.push(markMember);
  }

  protected override registerUI(): void {
    // Everybody is in one team at most: who is in one for a dungeon sees that.
    DialogUtils.registerFunc(GameFunNumber.TEAMUP, null, ([parameter, toggle]) => {
      if (Logics.teamUpLogic.teamUpInfo) Logics.teamUpLogic.openTeam();
      else Common.dlgMgr.openByName('teamup', 'TeamUpDialog', parameter, toggle);
    }, 'teamup.TeamUpDialog');
  }

  protected override registerEvent(): void {
    this.listen(TeamUpEName.onMsg, this.answers);
    this.listen(ModuleEvent.friendsTeam, this.invite);
    this.listen(ModuleEvent.teamupClickLink, this.join);
    this.listen(TeamUpEName.joinRequestMapDelete, this.unlist);
  }

  /** Runs again when the line was lost: the troop may have gone on without the player, or gone. */
  override loginOk(): void {
    this.requests.clear();
    this.invites.clear();
    for (const store of ['nearUserListInfo', 'queryListInfo', 'requestJoinUserInfo', 'inviteJoinUserInfo'] as const) this[store] = new MSG_UserListInfo();
    this.troopListInfo = new MSG_TroopListInfo();
    this.proxy.queryMyTroopList();
  }

  // ---- questions ----

  get IamLeader(): boolean {
    return this.myTroopListInfo.userListInfoArr.some(({ userId, isLeader }) => isLeader && userId === Game.player.id);
  }

  get requestJoinUserInfoMap(): ReadonlyMap<number, UserListInfo> { return this.requests.people; }
  get inviteJoinInfoMap(): ReadonlyMap<number, UserListInfo> { return this.invites.people; }

  /** The own troop's number, once the list of troops has come; 0 none. */
  get troopId(): number {
    const leader = this.myTroopListInfo.userListInfoArr.find(({ isLeader }) => isLeader)?.userId;
    return this.troopListInfo.troopListInfoArr.find(({ leaderId }) => leaderId === leader)?.troopId ?? 0;
  }

  // ---- wishes ----

  /** Invites somebody, into a new troop if need be. */
  invite(userId: number): void {
    if (this.myTroopCreated) this.proxy.inviteJoinTroop(userId);
    else this.found(userId);
  }

  /** Founds a troop, and invites `toInvite` into it. Whom a troop was for that could not be founded is forgotten. */
  found(toInvite = 0): void {
    this.toInvite = toInvite;
    once(() => this.proxy.createTroop());
  }

  join(troopId: number): void {
    if (this.myTroopCreated) tip(TeampUpStringTable.IN_TROOP);
    else this.proxy.requestJoinTroop(troopId);
  }

  requestInviteOrJoin(flag: number, userId: number, leaderId: number): void {
    this.proxy.userRequest(userId, flag, leaderId);
    if (flag === Choice.agree) this.proxy.queryMyTroopList();
  }

  /** The leader lets somebody in, or not. */
  answerRequest(userId: number, flag: number): void {
    this.requestInviteOrJoin(flag, userId, Game.player.id);
    this.deleteJoinRequestFromMap(userId);
  }

  answerInvite(leaderId: number, flag: number): void {
    this.requestInviteOrJoin(flag, Game.player.id, leaderId);
    this.deleteInviteJoinFromMap(leaderId);
  }

  deleteJoinRequestFromMap(userId: number): void {
    this.requests.drop(userId);
    this.unlist(userId);
    this.tell(TeamUpEName.requestListBack);
  }

  /** Whoever was answered or has waited too long stands no longer among those who ask. */
  private unlist(userId: number): void {
    this.queryListInfo.userListInfoArr = this.queryListInfo.userListInfoArr.filter((user) => user.userId !== userId);
  }

  deleteInviteJoinFromMap(leaderId: number): void {
    this.invites.drop(leaderId);
  }

  // ---- what the server tells ----

  private onCreated(): void {
    this.myTroopCreated = true;
    this.proxy.queryMyTroopList();
    this.proxy.queryTroopList();
    if (this.toInvite) this.proxy.inviteJoinTroop(this.toInvite);
    this.toInvite = 0;
  }

  private forgetTroop(): void {
    this.myTroopListInfo = new MSG_UserListInfo();
    this.onMembers();
  }

  private onMembers(): void {
    const { userListInfoArr: members } = this.myTroopListInfo;
    const { commonLogic, storyLogic } = Logics;
    this.myTroopCreated = members.length > 0;
    const before = commonLogic.myTroopInfoMap;
    commonLogic.myTroopInfoMap = Object.fromEntries(members.map(({ userId, isLeader }) => [userId, isLeader === 1]));
    // He who led has gone, or has chosen him.
    if (before[Game.player.id] === false && this.IamLeader) tip(TeampUpStringTable.LEADS);
    for (const id of new Set([...Object.keys(before), ...Object.keys(commonLogic.myTroopInfoMap)])) {
      const role = storyLogic.getActorById(Number(id));
      if (!(role instanceof PlayerRole)) continue;
      markMember(role);
      storyLogic.updateActorVisible(role);
    }
    this.tell(TeamUpEName.myTroopInfoBack);
  }

  private onRequest(): void {
    const { userListInfoArr: users } = this.requestJoinUserInfo;
    const [user] = users;
    if (user) this.requests.add(user);
    this.tell(TeamUpEName.requestJoinTroopBack);
    if (!user || !this.IamLeader) return;
    if (!this.agreeAllJoinReqeuset) this.ask('TeamUpEnterView', user.userId, this.requests);
    else if (users.length === 1) this.answerRequest(user.userId, Choice.agree);
  }

  private onInvite(): void {
    const [user] = this.inviteJoinUserInfo.userListInfoArr;
    if (!user) return;
    this.invites.add(user);
    this.tell(TeamUpEName.inviteJoinTroopBack);
    if (this.showAllInvite) this.ask('TeamUpInviteView', user.userId, this.invites);
  }

  /** A card for each question: it keeps the player who has asked. Who asks again after it was closed gets another one. */
  private ask(card: ScreenOf<'teamup'>, userId: number, { people }: Asked): void {
    const person = people.get(userId);
    withView('teamup', card, (view) => {
      const isShown = Game.tipsSprite.children.some((shown) => (shown as { person?: UserListInfo }).person === person);
      if (person && people.get(userId) === person && !isShown) Game.tipsSprite.addChild(Object.assign(view, { person }));
      else view.destroy();
    });
  }

  private tell(name: string): void {
    Common.evtMgr.dispatch(name);
  }
}

function tip(text: string | undefined): void {
  if (text) Logics.messageLogic.showSystemTips(text);
}

function answerText(userId: number, result: number): string | undefined {
  if (result === Refused.declined) return userId === Game.player.id ? TeampUpStringTable.DECLINED : undefined;
  return result === Refused.full ? TeampUpStringTable.NO_ROOM : result === Refused.busy ? TeampUpStringTable.ERRORS[result] : undefined;
}

/** Writes the name over a player's head, with his part in the own troop. */
function markMember(role: PlayerRole): void {
  const plate = role.actor2dName;
  const leads = Logics.commonLogic.myTroopInfoMap[role.id] as boolean | undefined;
  if (!plate || role.id === Game.player.id) return;
  plate.actorName = leads === undefined ? plate.chunName : StringUtils.format(TeampUpStringTable.MARK, plate.chunName, TeampUpStringTable.ROLES[Number(leads)]);
}

export const teamUpModule = new TeampUpModule();
