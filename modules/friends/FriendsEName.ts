import { CoreEName } from '#core/EName';
import type { XByteArray } from '#game/net/XByteArray';

/** What the server tells. */
export const FriendsEName = {
  /** A player's level, VIP and online mark in one number (`FriendInfo.updateInfo`). */
  FRIENDACT_FRIENDINFO: CoreEName.getNext<[id: number, status: number]>(),
  FRIENDACT_DEL: CoreEName.getNext<[id: number, relation: number]>(),
  FRIENDACT_CHANGERELATION: CoreEName.getNext<[id: number, relation: number]>(),
  EVT_MSG_FRIENDS_ADDSUCCEED: CoreEName.getNext<[id: number, name: string]>(),
  /** Somebody has made the player his friend. */
  EVT_MSG_FRIENDS_ADDME: CoreEName.getNext<[id: number, name: string]>(),
  FRIENDACT_SENDUNCERTAININFO: CoreEName.getNext<[id: number, status: number]>(),
  FriendsInfo: CoreEName.getNext<[body: XByteArray]>(),
  EVT_MSG_NEW_MESSAGE_COUNT: CoreEName.getNext(),
};
