/*
 * Carries friend requests to the server and turns its answers into events. All requests leave
 * through one method with the same message shape, and the act decides what the two values mean.
 * Answers of that shape are split by act into separate events, while players' records go out
 * undecoded for the listener to read.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { ValueOf } from '#game/net/record';
import { FriendsEName } from './FriendsEName';
import { Added, FriendAct, friendMessage } from './FriendsRecords';

export class FriendProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_FRIENDS]: gives(friendMessage, tell),
    // The listener reads the body itself, which moves its position, so a second reader would not
    // start at the beginning.
    [Commands.MSG_FRIENDSINFO]: (body) => Common.evtMgr.dispatch(FriendsEName.FriendsInfo, body),
  };

  queryFriends(relation: number): void { this.tie(FriendAct.list, relation); }
  queryInfo(id: number): void { this.tie(FriendAct.info, id); }
  removeFriend(id: number, relation: number): void { this.tie(FriendAct.remove, id, relation); }
  changeFriend(id: number, relation: number): void { this.tie(FriendAct.change, id, relation); }
  addFriendByid(id: number): void { this.tie(FriendAct.add, id); }
  /**
   * An id of 0 makes the name count.
   */
  addFriendByName(name: string): void { this.tie(FriendAct.add, 0, 0, name); }
  queryStrangerInfo(id: number): void { this.tie(FriendAct.stranger, id); }
  quryInfoByType(relation: number): void { this.tie(FriendAct.listInfo, relation); }

  /**
   * Where the play is remoted, the request is dropped without a word to the caller, who must not
   * wait for an answer.
   */
  private tie(act: number, value1: number, value2 = 0, name = ''): void {
    // Other servers know nothing of the player's friends.
    if (!Game.webParam.isRemoted) this.request(Commands.MSG_FRIENDS, friendMessage, { act, value1, value2, name });
  }
}

/**
 * Acts without a branch here, such as `list` and `stranger`, raise no event. An `add` is told only
 * for the two known values of who added whom.
 */
function tell({ act, value1, value2, name }: ValueOf<typeof friendMessage>): void {
  const { evtMgr } = Common;
  if (act === FriendAct.info) evtMgr.dispatch(FriendsEName.FRIENDACT_FRIENDINFO, value1, value2);
  if (act === FriendAct.remove) evtMgr.dispatch(FriendsEName.FRIENDACT_DEL, value1, value2);
  if (act === FriendAct.change) evtMgr.dispatch(FriendsEName.FRIENDACT_CHANGERELATION, value1, value2);
  if (act === FriendAct.listInfo) evtMgr.dispatch(FriendsEName.FRIENDACT_SENDUNCERTAININFO, value1, value2);
  if (act === FriendAct.add && value2 === Added.byMe) evtMgr.dispatch(FriendsEName.EVT_MSG_FRIENDS_ADDSUCCEED, value1, name);
  if (act === FriendAct.add && value2 === Added.me) evtMgr.dispatch(FriendsEName.EVT_MSG_FRIENDS_ADDME, value1, name);
}
