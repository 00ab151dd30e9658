/*
 * Sends team and guild-help requests and routes the answers to the team logics. Team answers are
 * sorted by their first byte: the player's own team and invitations are decoded here, the rest
 * goes out as an event with the raw body. Help answers are sorted by act and decoded by a record
 * before `teamLogic` gets them. Founding a team and accepting a member are each followed by a
 * query, whose answer brings the team's new state to `teamUpLogic`.
 */
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { escortRequest, joinHelpAnswer, seekHelp, seekHelpList, teamUpInfo } from '#game/net/FeatureRecords';
import { int64, restText, uint8 } from '#game/net/record';
import type { XByteArray } from '#game/net/XByteArray';
import { MSGSEEKHELP, TeamAction, TeamRequest } from './teamActs';

/** Teams, and the guild's help for them. */
export class TeamCommand extends FeatureHandler {
  /**
   * `onTeam` takes the undecoded body because unknown acts are passed on as bytes, while each help
   * act names the record that reads its answer.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_TEAM]: (body) => this.onTeam(body),
    [Commands.MSG_SEEKHELP]: byAct({
      [MSGSEEKHELP.MSGSEEKHELP_QueryList]: gives(seekHelpList, ({ calls, more }) => Logics.teamLogic.onHelpList(calls, more)),
      [MSGSEEKHELP.MSGSEEKHELP_AddHelp]: gives(seekHelp, (entry) => Logics.teamLogic.onAddHelp(entry)),
      [MSGSEEKHELP.MSGSEEKHELP_UpdateHelp]: gives(seekHelp, (entry) => Logics.teamLogic._onUpdateTeam(entry)),
      [MSGSEEKHELP.MSGSEEKHELP_DeleteHelp]: gives(int64, (captainId) => Logics.teamLogic.onDeleteHelp(captainId)),
      [MSGSEEKHELP.MSGSEEKHELP_Dissolution]: gives(int64, (captainId) => Logics.teamLogic.onHelpWon(captainId)),
      [MSGSEEKHELP.MSGSEEKHELP_JoinHelp]: gives(joinHelpAnswer, ({ captainId, result }) => Logics.teamLogic.onJoinHelp(captainId, result)),
      [MSGSEEKHELP.MSGSEEKHELP_QueryHelpNum]: gives(uint8, (count) => void (Logics.teamLogic.helpTimes = count)),
    }),
  };

  /** Founds a team for a dungeon; what for tells `teamFor`. */
  found(teamType: number): void {
    this.ask(Commands.MSG_TEAM, TeamRequest.found, teamType);
    // Queued right behind the founding, without waiting for an answer to it, so the order of these
    // two calls matters.
    this.queryTeam();
  }

  leave(): void {
    this.ask(Commands.MSG_TEAM, TeamAction.TEAM_ACT_LEAVE);
  }

  kick(playerId: number): void {
    this.ask(Commands.MSG_TEAM, TeamRequest.kick, playerId);
  }

  setReady(isReady: boolean): void {
    // The flag travels as a number: 1 for ready, 0 for not ready.
    this.ask(Commands.MSG_TEAM, TeamAction.TEAM_ACT_READY, Number(isReady));
  }

  queryTeam(): void {
    this.ask(Commands.MSG_TEAM, TeamAction.TEAM_ACT_QUERYSELFTEAM);
  }

  acceptJoinTeam(playerId: number): void {
    this.ask(Commands.MSG_TEAM, TeamRequest.accept, playerId);
    this.queryTeam();
  }

  /**
   * The same act also comes in from the server, then with a text as its content; `onTeam` handles
   * that side.
   */
  toInviteMember(playerId: number): void {
    this.ask(Commands.MSG_TEAM, TeamRequest.invite, playerId);
  }

  /** What the player's guild is asked for now. */
  queryHelp(): void {
    this.ask(Commands.MSG_SEEKHELP, MSGSEEKHELP.MSGSEEKHELP_QueryList);
  }

  /** How often the player can still help today. */
  queryHelpNum(): void {
    this.ask(Commands.MSG_SEEKHELP, MSGSEEKHELP.MSGSEEKHELP_QueryHelpNum);
  }

  /** Calls the guild to the boss on this map. */
  seekHelp(mapId: number): void {
    this.ask(Commands.MSG_SEEKHELP, MSGSEEKHELP.MSGSEEKHELP_SeekHelp, mapId);
  }

  toJoinHelp(captainId: number): void {
    this.ask(Commands.MSG_SEEKHELP, MSGSEEKHELP.MSGSEEKHELP_JoinHelp, captainId);
  }

  /** Helps a guild member's escort. */
  westernHelp(act: number, userId: number, key: number): void {
    // The record has four data fields; an escort uses two, and the others go out as 0.
    this.request(Commands.MSG_WesternHeaven, escortRequest, { act, data1: userId, data2: key, data3: 0, data4: 0 });
  }

  private onTeam(body: XByteArray): void {
    // Reading the act moves the position on by one byte, so the records below start right behind
    // it.
    switch (body.readUint8()) {
      case TeamAction.TEAM_ACT_QUERYSELFTEAM:
        Logics.teamUpLogic.onQueryTeamUpInfo(teamUpInfo.read(body));
        break;
      case TeamRequest.invite:
        Logics.teamUpLogic.onInviteMember(restText.read(body));
        break;
      default:
        // Listeners read the act themselves, so the body is wound back to its start before it is
        // handed on.
        body.pos = 0;
        Common.evtMgr.dispatch(ModuleEvent.onTeamUpInfo, body);
    }
  }
}
