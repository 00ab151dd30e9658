/*
 * Turns every wish about a troop into one `MSG_TEAMUP` message, and passes what the server sends
 * under that command on as `TeamUpEName.onMsg`. It awaits nothing and keeps no state: the effect
 * of a wish shows when the listener handles the answer.
 */
import { Commands } from '#game/net/Commands';
import { Common } from '#game/Common';
import { type Answers, FeatureHandler } from '#game/net/FeatureHandler';
import { TeamUpEName } from './TeamUpEName';
import { TroopAct, troopRequest } from './TeamUpRecords';

export class TeamUpProxy extends FeatureHandler {
  /**
   * The body goes on with its act still unread, as the listener chooses the layout by it.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_TEAMUP]: (body) => Common.evtMgr.dispatch(TeamUpEName.onMsg, body),
  };

  queryTroopList(): void { this.troop(TroopAct.troops); }
  queryInviteNearByUserList(): void { this.troop(TroopAct.nearby); }
  queryMyTroopList(): void { this.troop(TroopAct.members); }
  queryRequestList(): void { this.troop(TroopAct.requests); }
  createTroop(): void { this.troop(TroopAct.create); }
  requestJoinTroop(troopId: number): void { this.troop(TroopAct.join, troopId); }
  /** `userId` is the one who would join; `flag` one of `Choice`. */
  userRequest(userId: number, flag: number, leaderId: number): void { this.troop(TroopAct.answer, userId, flag, leaderId); }
  exitTroop(): void { this.troop(TroopAct.leave); }
  inviteJoinTroop(userId: number): void { this.troop(TroopAct.invite, userId); }
  kickOutTroop(userId: number): void { this.troop(TroopAct.kick, userId); }
  changeLeader(newLeaderId: number): void { this.troop(TroopAct.lead, newLeaderId); }

  /**
   * Numbers left out go as 0: kicking out player 7 sends act 10, `value1` 7 and three zeros.
   */
  private troop(act: number, value1 = 0, value2 = 0, value3 = 0): void {
    this.request(Commands.MSG_TEAMUP, troopRequest, { act, value1, value2, value3, value4: 0 });
  }
}
