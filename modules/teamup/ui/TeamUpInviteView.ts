/*
 * Asks the player whether he will join the troop of the leader in person, using the card of
 * TeamUpEnterView with the map and the answers of invitations. The check box refuses this
 * invitation and switches off those to come.
 */
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { TeamUpEName } from '../TeamUpEName';
import { teamUpModule } from '../TeampUpModule';
import { TeampUpStringTable } from '../TeampUpStringTable';
import { TeamUpEnterView } from './TeamUpEnterView';

/** A leader invites the player, who may have had enough of that. */
export class TeamUpInviteView extends TeamUpEnterView {
  protected override readonly text = TeampUpStringTable.INVITES;
  protected override readonly follows = [TeamUpEName.inviteJoinLeftTimeChange, TeamUpEName.inviteJoinMapDelete];

  protected override onEnable(): void {
    super.onEnable();
    this.__select.visible = true;
    this.__select.selected = false;
    // The flag is cleared before the event goes out, because TeamUpDialog reads it while handling
    // onSelectChange.
    this.hear(this.__select, Events.change, () => {
      teamUpModule.showAllInvite = false;
      Common.evtMgr.dispatch(TeamUpEName.onSelectChange);
      this.reply(false);
    });
  }

  protected override get isOpen(): boolean {
    return !this.person || teamUpModule.inviteJoinInfoMap.get(this.person.userId) === this.person;
  }

  protected override choose(leaderId: number, choice: number): void {
    teamUpModule.answerInvite(leaderId, choice);
  }

  /**
   * joinRequestNum counts requests to join, so an invitation leaves it alone.
   */
  protected override count(): void {}
}
