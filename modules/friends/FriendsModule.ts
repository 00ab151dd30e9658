import { assign } from '#engine/assign';
import { partnerOf } from '#game/chat/partners';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { XByteArray } from '#game/net/XByteArray';
import { whoIs } from '#game/player/whoIs';
import { StringUtils } from '#game/utils/StringUtils';
import { FriendInfo } from './FriendInfo';
import { FriendProxy } from './FriendProxy';
import { FriendsEName } from './FriendsEName';
import { MOST_BLACKLISTED, MOST_FRIENDS, Relation } from './FriendsRecords';
import { FriendsStringTable as T } from './FriendsStringTable';

/** Players by id. */
type Relations = Record<number, FriendInfo>;

/** A line of a private chat that the game itself puts in. */
interface MessageInfo {
  /** As it is shown. */
  model: string;
  /** The chat's channel. */
  message: number;
  name: string;
  msg: string;
  /** With whom the player talks. */
  userName: string;
  playerId: number;
  temp: number;
  param: number;
}

/** What another player's information was asked for. */
export const Wish = { information: 1, chat: 2 } as const;

const PRIVATE_CHAT = 2004;
const { friend, enemy, blacklist, stranger, couple } = Relation;

/** The player's ties to others, as the server last told them. */
export class FriendsModule extends ModuleBase {
  protected override readonly icon = GameFunNumber.FRIENDS;

  readonly proxy = new FriendProxy();
  readonly friendsByName = new Map<string, FriendInfo>();
  /** Undelivered lines, by the name of the other player. */
  readonly messages = new Map<string, MessageInfo[]>();
  private lists = emptyLists();

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.FRIENDS, 'friends.FriendsDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.friendsAdd, this.addFriend);
    this.listen(ModuleEvent.friendsAddheimingdan, this.banish);
    this.listen(ModuleEvent.friendsRemove, this.removeRelation);
    this.listen(ModuleEvent.chatUserOffline, this.onUndelivered);
    this.listen(FriendsEName.FriendsInfo, this.onRecord);
    this.listen(FriendsEName.FRIENDACT_DEL, this.onRemoved);
    this.listen(FriendsEName.FRIENDACT_CHANGERELATION, this.onChanged);
    this.listen(FriendsEName.FRIENDACT_FRIENDINFO, this.onStatus);
    this.listen(FriendsEName.FRIENDACT_SENDUNCERTAININFO, this.onStatus);
    // The new friend's record comes with the list alone.
    this.listen(FriendsEName.EVT_MSG_FRIENDS_ADDSUCCEED, () => {
      this.proxy.queryFriends(friend);
      tip(T.added);
    });
    this.listen(FriendsEName.EVT_MSG_FRIENDS_ADDME, (id, name) => {
      if (!this.known(id)) this.proxy.queryStrangerInfo(id);
      this.proxy.queryFriends(friend);
      Logics.messageLogic.showSystemTips(StringUtils.format(T.befriended, name));
    });
  }

  override loginOk(): void {
    this.lists = emptyLists();
    this.friendsByName.clear();
    // One and the same map from now on: it follows by itself.
    Logics.commonLogic.friendsInfo = this.lists[friend];
    Common.evtMgr.dispatch(ModuleEvent.friendsTabUpdate);
    this.askLists();
  }

  /** The players of a relation; nothing for a relation that does not exist. */
  list(relation: number): Relations | undefined {
    return this.lists[relation];
  }

  // ---- wishes ----

  /** Who is there, and of which level they are, changes without being told. */
  askLists(): void {
    for (const relation of [friend, enemy, blacklist]) this.proxy.queryFriends(relation);
  }

  /** Asks who a player is, to show him or to talk to him. */
  ask(id: number, wish: number): void {
    whoIs(id, (info) => {
      if (wish === Wish.information) Logics.chatLogic.requestOtherPlayerDialog(id);
      else Common.evtMgr.dispatch(ModuleEvent.evt_msg_chat, partnerOf(info));
    });
  }

  /** False when it was refused; the player has been told why. */
  addFriend(id: number, name = ''): boolean {
    if (count(this.lists[friend]) >= MOST_FRIENDS) return tip(T.listFull);
    if (id in this.lists[friend]) return tip(T.alreadyFriend);
    if (id in this.lists[enemy] || id in this.lists[blacklist]) this.proxy.changeFriend(id, friend);
    else if (id ? id === Game.player.id : name === Game.player.playerName) return tip(T.notYourself);
    else if (id) this.proxy.addFriendByid(id);
    else this.proxy.addFriendByName(name);
    return true;
  }

  private banish(id: number): void {
    if (id === Game.player.id) tip(T.notYourself);
    else if (id in this.lists[blacklist]) tip(T.alreadyBlocked);
    else if (count(this.lists[blacklist]) >= MOST_BLACKLISTED) tip(T.blacklistFull);
    else this.proxy.changeFriend(id, blacklist);
  }

  private removeRelation(id: number): void {
    const relation = [friend, enemy, blacklist, stranger].find((type) => id in this.lists[type]);
    if (relation) this.proxy.removeFriend(id, relation);
  }

  // ---- what the server tells ----

  private onRecord(body: XByteArray): void {
    const values = FriendInfo.read(body);
    const info = this.known(values.id) ?? new FriendInfo(this);
    // Somebody else may have taken his old name.
    if (info.name !== values.name && this.friendsByName.get(info.name) === info) this.friendsByName.delete(info.name);
    assign(info, values);
    this.file(info);
    this.friendsByName.set(info.name, info);
    Common.evtMgr.dispatch(ModuleEvent.friendsUpdate, info.id);
  }

  private onStatus(id: number, status: number): void {
    const info = this.known(id);
    if (!info) return;
    info.updateInfo(status);
    Common.evtMgr.dispatch(ModuleEvent.friendsUpdate, id);
  }

  private onChanged(id: number, relation: number): void {
    const info = this.known(id);
    if (!info) return this.proxy.queryFriends(relation);
    // A partner stays the friend that he was.
    const wasFriend = relation !== couple && this.take(id, friend, enemy, blacklist, stranger, couple).includes(friend);
    info.relationListType = relation;
    this.file(info);
    if (wasFriend && relation !== friend && relation !== blacklist) this.tellFriends();
    Common.evtMgr.dispatch(ModuleEvent.friendsUpdate, id);
    Common.evtMgr.dispatch(ModuleEvent.friendsTabUpdate);
  }

  private onRemoved(id: number, relation: number): void {
    const info = this.known(id);
    const [dropped] = this.take(id, relation);
    if (dropped === friend) this.tellFriends();
    // Who was known once can still be reached.
    if (info && dropped && ![friend, enemy, blacklist, couple].some((type) => info.hasRelation(type))) this.lists[stranger][id] = info;
    Common.evtMgr.dispatch(ModuleEvent.friendsUpdate, id);
    Common.evtMgr.dispatch(ModuleEvent.friendsTabUpdate);
  }

  // ---- lists ----

  private known(id: number): FriendInfo | undefined {
    return Object.values(this.lists).find((list) => id in list)?.[id];
  }

  /** Friends may be enemies too. */
  private file(info: FriendInfo): void {
    const { id, relationListType: relation } = info;
    if (relation === blacklist) return this.addBlacklist(info);
    if (!this.lists[relation] || id in this.lists[relation]) return;
    if (relation !== stranger) this.take(id, blacklist, stranger);
    this.lists[relation][id] = info;
    if (relation === friend) this.tellFriends();
    Common.evtMgr.dispatch(ModuleEvent.friendsTabUpdate);
  }

  private addBlacklist(info: FriendInfo): void {
    this.take(info.id, friend, couple, enemy, stranger);
    this.lists[blacklist][info.id] = info;
    Common.evtMgr.dispatch(ModuleEvent.friendsChange, this.lists[friend], this.lists[blacklist]);
    Common.evtMgr.dispatch(ModuleEvent.friendsTabUpdate);
  }

  /** Takes a player out of lists; gives back those in which he was. */
  private take(id: number, ...relations: number[]): number[] {
    const held = relations.filter((relation) => id in (this.lists[relation] ?? {}));
    for (const relation of held) delete this.lists[relation][id];
    return held;
  }

  private tellFriends(): void {
    Common.evtMgr.dispatch(ModuleEvent.friendsChange, this.lists[friend]);
  }

  // ---- chat ----

  private onUndelivered(userName: string, msg: string): void {
    const partner = this.friendsByName.get(userName);
    if (partner) {
      partner.online = 0;
      Common.evtMgr.dispatch(ModuleEvent.friendsUpdate, partner.id);
    }
    const { id: playerId, playerName: name } = Game.player;
    const line = {
      model: `<font color='#cccccc'>${T.notOnline}</font>`,
      message: PRIVATE_CHAT,
      name,
      msg,
      userName,
      playerId,
      temp: 0,
      param: -1,
    };
    this.messages.set(userName, [...(this.messages.get(userName) ?? []), line]);
  }
}

const emptyLists = (): Record<number, Relations> => ({ [friend]: {}, [enemy]: {}, [blacklist]: {}, [stranger]: {}, [couple]: {} });
const count = (list: Relations): number => Object.keys(list).length;

function tip(text: string): false {
  Logics.messageLogic.showSystemTips(text);
  return false;
}

export const friendsModule = new FriendsModule();
