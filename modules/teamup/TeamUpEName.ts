import { CoreEName, type EName } from '#core/EName';
import type { XByteArray } from '#game/net/XByteArray';

export const TeamUpEName = {
  /** An answer of the server, from its act on. */
  onMsg: CoreEName.getNext<[body: XByteArray]>(),
  troopListBack: CoreEName.getNext(),
  nearUserInfoBack: CoreEName.getNext(),
  myTroopInfoBack: CoreEName.getNext(),
  /** Those who ask to join have come or gone. */
  requestListBack: CoreEName.getNext(),
  requestJoinTroopBack: CoreEName.getNext(),
  inviteJoinTroopBack: CoreEName.getNext(),
  leaderChangeBack: CoreEName.getNext(),
  /** The player lets requests and invitations in, or no longer. */
  onSelectChange: CoreEName.getNext(),
  joinRequestNumChange: CoreEName.getNext(),
  // A question has a second less; it was not answered in time.
  joinRequestLeftTimeChange: CoreEName.getNext<[userId: number]>(),
  joinRequestMapDelete: CoreEName.getNext<[userId: number]>(),
  inviteJoinLeftTimeChange: CoreEName.getNext<[userId: number]>(),
  inviteJoinMapDelete: CoreEName.getNext<[userId: number]>(),
};

declare module '#game/ModuleEvent' {
  interface FeatureEvents {
    /** The troop's window was closed. */
    TeamUpDialogClose: EName<[]>;
  }
}
