import { Common } from '#game/Common';
import { DungeonEName } from '#game/dungeon/dungeon';
import { typeOfTeam } from '#game/dungeon/dungeonTables';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openShared, withView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { TeamAction } from '#game/net/commands/teamActs';
import type { TeamUpInfo } from '#game/net/FeatureRecords';
import type { XByteArray } from '#game/net/XByteArray';
import { DungeonTeamStringTable as T } from './DungeonTeamStringTable';
import type { TeamInviteView } from './ui/TeamInviteView';

/** Somebody wants the player in his team. */
export interface TeamInvitation {
  userId: number;
  name: string;
  level: number;
  teamType: number;
}

/** The player's team for a dungeon, and who has invited him into theirs. */
export class TeamUpLogic extends LogicBase {
  teamUpInfo: TeamUpInfo | null = null;
  /** By who invites. */
  readonly memberInfo = new Map<number, TeamInvitation>();
  /** The team that a login finds shows no window: its player may be in the middle of a fight. */
  private isLogin = false;
  private isInDungeon = false;
  /** He goes of his own will. */
  private isLeaving = false;

  override loginOk(): void {
    if (!this._isLoginOk) {
      Common.evtMgr.listen(ModuleEvent.onTeamUpInfo, this, this.onTeamUpInfo);
      Common.evtMgr.listen(DungeonEName.run, this, this.onRun);
    }
    this.isLogin = true;
    // What was asked for on a lost line may never have arrived.
    this.isLeaving = false;
    Game.commander.team.queryTeam();
  }

  get isLeader(): boolean { return this.teamUpInfo?.captainId === Game.player.id; }
  get isReady(): boolean { return this.teamUpInfo?.memberInfos.some(({ id, status }) => id === Game.player.id && status > 0) ?? false; }

  leave(): void {
    this.isLeaving = true;
    Game.commander.team.leave();
  }

  onQueryTeamUpInfo(team: TeamUpInfo): void {
    const isNew = !this.teamUpInfo && !this.isLogin;
    this.isLogin = false;
    // Who was sent away may read so in the team's own record.
    if (!team.memberInfos.some(({ id }) => id === Game.player.id)) return this.dismiss();
    this.teamUpInfo = team;
    Common.evtMgr.dispatch(ModuleEvent.onTeamCreatChange, team);
    if (isNew) this.showTeam();
  }

  /** The player wants to see his team. */
  openTeam(): void {
    const fun = this.teamUpInfo && screensOf(this.teamUpInfo.teamType);
    if (fun) DialogUtils.show(fun);
    else this.showTeam();
  }

  /** Opens the team's window by itself; a feature that has one of its own knows when. */
  private showTeam(): void {
    if (this.teamUpInfo && !screensOf(this.teamUpInfo.teamType)) openShared('DungeonTeamDialog');
  }

  /** "id|name|level|kind of team" */
  onInviteMember(text: string): void {
    const [id, name = '', level, teamType] = text.split('|');
    const invitation = { userId: Number(id), name, level: Number(level), teamType: Number(teamType) };
    this.memberInfo.set(invitation.userId, invitation);
    Common.evtMgr.dispatch(ModuleEvent.onInviteMemberTeam);
    if (!screensOf(invitation.teamType)) this.showInvitation(invitation);
  }

  /** A card asks the player. */
  showInvitation(invitation: TeamInvitation, more: Partial<Pick<TeamInviteView, 'accept'>> = {}): void {
    withView('common', 'TeamInviteView', (card) => Game.tipsSprite.addChild(Object.assign(card, { invitation }, more)));
  }

  deletInviteMember(id: number): void {
    this.memberInfo.delete(id);
    Common.evtMgr.dispatch(ModuleEvent.onInviteMemberTeam);
  }

  /** Who comes out of the dungeon finds his team again. */
  private onRun(): void {
    const wasInDungeon = this.isInDungeon;
    this.isInDungeon = Logics.commonduplicateLogic.isRunning;
    if (wasInDungeon && !this.isInDungeon) this.showTeam();
  }

  private onTeamUpInfo(body: XByteArray): void {
    const act = body.readUint8();
    const team = this.teamUpInfo;
    this.isLogin = false;
    if (act === TeamAction.TEAM_ACT_DISSMISS) this.dismiss();
    if (!team || (act !== TeamAction.TEAM_ACT_LEAVE && act !== TeamAction.TEAM_ACT_READY)) return;
    // Who leaves stands behind the team's id.
    const first = body.readInt64();
    const second = body.readInt64();
    if (act === TeamAction.TEAM_ACT_READY) {
      for (const member of team.memberInfos) if (member.id === first) member.status = second;
    } else if (second === team.captainId || second === Game.player.id) return this.dismiss();
    else team.memberInfos = team.memberInfos.filter(({ id }) => id !== second);
    Common.evtMgr.dispatch(ModuleEvent.onTeamCreatChange, team);
  }

  private dismiss(): void {
    const team = this.teamUpInfo;
    this.teamUpInfo = null;
    // Its window closes without a word: he was sent away, or the leader has gone.
    if (team && !this.isLeaving) Logics.messageLogic.showSystemTips(T.OVER);
    this.isLeaving = false;
    if (team) this.deletInviteMember(team.captainId);
    Common.evtMgr.dispatch(ModuleEvent.onDissMissTeam);
  }
}

/** The function that shows such a team, and its invitations, by itself. */
const screensOf = (teamType: number): number | undefined => Logics.commonduplicateLogic.formOf(typeOfTeam(teamType))?.team;
