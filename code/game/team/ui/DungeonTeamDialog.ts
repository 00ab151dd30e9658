/*
 * Shows the player's dungeon team and lets him act on it, without a copy of the team: filling,
 * starting and drawing read Logics.teamUpLogic afresh. A change event fills the window again, and
 * the end of the team closes it. Filling hands each place no more than a member's id; the place
 * looks up the rest when it is drawn. Presses go out as commands through Game.commander, except
 * leaving, which goes through the logic.
 */
import { listOf } from '#engine/counts';
import { Common } from '#game/Common';
import { stageOfTeam, typeOfTeam } from '#game/dungeon/dungeonTables';
import { goFight } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { showHead } from '#game/ui/head/showHead';
import { StringUtils } from '#game/utils/StringUtils';
import { DungeonTeamDialogUI } from '#layouts/duplicate/DungeonTeamDialogUI';
import { DungeonTeamRenderUI } from '#layouts/duplicate/DungeonTeamRenderUI';
import { DungeonTeamStringTable as T } from '../DungeonTeamStringTable';
import { stageName } from './TeamInviteView';

/** The player's team for a dungeon. Closed, it stays together; the team's button opens it again. */
export class DungeonTeamDialog extends DungeonTeamDialogUI {
  private readonly places = this.__list.of(DungeonTeamRender);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.onTeamCreatChange, this.fill);
    this.listen(ModuleEvent.onDissMissTeam, () => this.close());
    // The logic has to know that he leaves by himself, or it would tell him that he was sent away.
    this.onClick(this.__btnLeave, () => Logics.teamUpLogic.leave());
    this.onClick(this.__btnGo, this.go);
    this.fill();
  }

  private fill(): void {
    const { teamUpInfo: team, isLeader, isReady } = Logics.teamUpLogic;
    if (!team) return;
    const { memberInfos, places, teamType } = team;
    this.__txtStage.text = StringUtils.format(T.STAGE, stageName(teamType), memberInfos.length, places);
    // There is a row for each place, not for each member: members 5 and 6 in three places give the
    // ids 5, 6 and 0. The press on a row relies on 0 for a free place.
    this.places.array = listOf(places, (i): Place => ({ id: memberInfos[i]?.id ?? 0 }));
    this.__btnGo.label = isLeader ? T.GO : T.READY[Number(isReady)];
  }

  private go(): void {
    const { teamUpInfo: team, isLeader, isReady } = Logics.teamUpLogic;
    if (!team) return;
    // For a member the button switches his readiness on and off; only the captain gets past this
    // line.
    if (!isLeader) return Game.commander.team.setReady(!isReady);
    // The captain's own status does not count, nor do free places. With captain 5, statuses of 0
    // for 5 and 2 for 6 let the team go, while a 0 for 7 holds it back.
    if (team.memberInfos.some(({ id, status }) => !status && id !== team.captainId)) return Logics.messageLogic.showSystemTips(T.WAITING);
    goFight([], () => Game.commander.duplicate.toEnter(typeOfTeam(team.teamType), stageOfTeam(team.teamType)));
  }
}

/** A place in the team; a free one has nobody's id. */
interface Place {
  id: number;
}

export class DungeonTeamRender extends DungeonTeamRenderUI<Place> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      const { id } = this.dataSource;
      const { team } = Game.commander;
      if (id) team.kick(id);
      else
        Common.dlgMgr.openByName('teamup', 'TeamUpInviteConformDialog', {
          invite: (other: number) => team.toInviteMember(other),
          // Looks at the team at the time of the call, so somebody who joins while the invitation
          // window is open is found too.
          has: (other: number) => Logics.teamUpLogic.teamUpInfo?.memberInfos.some((member) => member.id === other) ?? false,
        });
    });
  }

  override draw(): void {
    super.draw();
    const { teamUpInfo: team, isLeader } = Logics.teamUpLogic;
    // Nobody is found for a free place, nor for a member who has gone since the last fill; both
    // are drawn as free.
    const member = team?.memberInfos.find(({ id }) => id === this.dataSource.id);
    const leads = member !== undefined && member.id === team?.captainId;
    this.__txtName.text = member?.name ?? T.FREE;
    this.__txtLevel.text = member ? StringUtils.format(T.LEVEL, member.level) : '';
    // The captain is shown as such whatever his status; for others any status above 0 counts the
    // same, so 1 and 2 both give STATES[1].
    this.__txtState.text = leads ? T.LEADER : member ? T.STATES[Number(member.status > 0)] : '';
    this.__imgHead.visible = member !== undefined;
    if (member) showHead(this.__imgHead, { profession: member.prof });
    // Only the captain can send away or invite, and his own place has no button.
    this.__btn.visible = isLeader && !leads;
    this.__btn.label = member ? T.KICK : T.INVITE;
  }
}
