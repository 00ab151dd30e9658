import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { escortRequest, joinHelpAnswer, seekHelp, seekHelpList, teamUpInfo } from '../FeatureRecords';
import { MSGSEEKHELP, TeamAction, TeamRequest } from './teamActs';
import type { XByteArray } from '../XByteArray';

/** Teams, and the guild's help for them. */
export class TeamCommand extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_TEAM, Commands.MSG_SEEKHELP];

  execute(command: number, body: XByteArray): void {
    if (command === Commands.MSG_TEAM) this.onTeam(body);
    else this.onSeekHelp(body);
  }

  acceptJoinTeam(playerId: number): void {
    this.ask(Commands.MSG_TEAM, TeamRequest.accept, playerId);
  }

  toInviteMember(playerId: number): void {
    this.ask(Commands.MSG_TEAM, TeamRequest.invite, playerId);
  }

  toJoinHelp(captainId: number): void {
    this.ask(Commands.MSG_SEEKHELP, MSGSEEKHELP.MSGSEEKHELP_JoinHelp, captainId);
  }

  /** Helps a guild member's escort. */
  westernHelp(act: number, userId: number, key: number): void {
    this.send(Commands.MSG_WesternHeaven, (packet) => escortRequest.write(packet, { act, data1: userId, data2: key, data3: 0, data4: 0 }));
  }

  private onTeam(body: XByteArray): void {
    switch (body.readUint8()) {
      case TeamAction.TEAM_ACT_QUERYSELFTEAM:
        Logics.teamUpLogic.onQueryTeamUpInfo(teamUpInfo.read(body));
        break;
      case TeamRequest.invite:
        Logics.teamUpLogic.onInviteMember(body.readUTFBytes());
        break;
      default:
        body.pos = 0;
        Common.evtMgr.dispatch(ModuleEvent.onTeamUpInfo, body);
    }
  }

  private onSeekHelp(body: XByteArray): void {
    const { teamLogic } = Logics;
    switch (body.readUint8()) {
      case MSGSEEKHELP.MSGSEEKHELP_QueryList:
        teamLogic.onHelpList(seekHelpList.read(body));
        break;
      case MSGSEEKHELP.MSGSEEKHELP_AddHelp:
      case MSGSEEKHELP.MSGSEEKHELP_UpdateHelp:
        teamLogic._onUpdateTeam(seekHelp.read(body));
        break;
      case MSGSEEKHELP.MSGSEEKHELP_DeleteHelp:
      case MSGSEEKHELP.MSGSEEKHELP_Dissolution:
        teamLogic.onDeleteHelp(body.readInt64());
        break;
      case MSGSEEKHELP.MSGSEEKHELP_JoinHelp: {
        const { captainId, result } = joinHelpAnswer.read(body);
        teamLogic.onJoinHelp(captainId, result);
        break;
      }
      case MSGSEEKHELP.MSGSEEKHELP_QueryHelpNum:
        teamLogic.helpTimes = body.readUint8();
        break;
    }
  }
}
