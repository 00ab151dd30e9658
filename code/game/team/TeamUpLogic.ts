import { Common } from '#game/Common';
import { LogicBase } from '#game/LogicBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { TeamAction } from '#game/net/commands/teamActs';
import type { TeamUpInfo } from '#game/net/FeatureRecords';
import type { XByteArray } from '#game/net/XByteArray';
import { WorldEvent } from '#game/WorldEvent';

/** Somebody wants the player in his team. */
export interface TeamInvitation {
  userId: number;
  name: string;
  level: number;
  teamType: number;
}

/** The player's team for a dungeon, and who has invited him into theirs. */
export class TeamUpLogic extends LogicBase {
  override interesting = WorldEvent.loginOk + WorldEvent.midNight;

  teamUpInfo: TeamUpInfo | null = null;
  /** By who invites. */
  readonly memberInfo = new Map<number, TeamInvitation>();

  override loginOk(): void {
    if (!this._isLoginOk) Common.evtMgr.listen(ModuleEvent.onTeamUpInfo, this, this.onTeamUpInfo);
  }

  onQueryTeamUpInfo(team: TeamUpInfo): void {
    this.teamUpInfo = team;
    Common.evtMgr.dispatch(ModuleEvent.onTeamCreatChange, team);
  }

  /** "id|name|level|kind of team" */
  onInviteMember(text: string): void {
    const [id, name = '', level, teamType] = text.split('|');
    this.memberInfo.set(Number(id), { userId: Number(id), name, level: Number(level), teamType: Number(teamType) });
    Common.evtMgr.dispatch(ModuleEvent.onInviteMemberTeam);
  }

  deletInviteMember(id: number): void {
    this.memberInfo.delete(id);
    Common.evtMgr.dispatch(ModuleEvent.onInviteMemberTeam);
  }

  private onTeamUpInfo(body: XByteArray): void {
    const act = body.readUint8();
    const team = this.teamUpInfo;
    if (act === TeamAction.TEAM_ACT_DISSMISS) this.dismiss();
    if (!team || (act !== TeamAction.TEAM_ACT_LEAVE && act !== TeamAction.TEAM_ACT_READY)) return;
    // Who leaves stands behind the team's id.
    const first = body.readInt64();
    const second = body.readInt64();
    if (act === TeamAction.TEAM_ACT_READY) {
      for (const member of team.memberInfos) if (member.id === first) member.status = second;
    } else if (second === team.captainId) return this.dismiss();
    else team.memberInfos = team.memberInfos.filter(({ id }) => id !== second);
    Common.evtMgr.dispatch(ModuleEvent.onTeamCreatChange, team);
  }

  private dismiss(): void {
    const team = this.teamUpInfo;
    this.teamUpInfo = null;
    if (team) this.deletInviteMember(team.captainId);
    Common.evtMgr.dispatch(ModuleEvent.onDissMissTeam);
  }
}
