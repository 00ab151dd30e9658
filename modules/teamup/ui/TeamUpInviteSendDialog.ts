/*
 * Lists the players who ask to join the troop, one row each. Opening draws the list already held
 * and asks for a new one; requestJoinTroopBack asks again, and requestListBack brings the redraw.
 */
import { TeamUpInviteSendDialogUI } from '#layouts/teamupui/TeamUpInviteSendDialogUI';
import { TeamUpEName } from '../TeamUpEName';
import { teamUpModule } from '../TeampUpModule';
import { TeampUpStringTable } from '../TeampUpStringTable';
import { TeamUpInviteSendRender } from './TeamUpInviteSendRender';

/**
 * The place of this window's sentence in NOBODY, after those that TeamUpInviteConformDialog takes
 * by Kind, 0 to 3.
 */
const NONE = 4;

/** All who ask to join the player's troop. */
export class TeamUpInviteSendDialog extends TeamUpInviteSendDialogUI {
  override _closeOther = false;
  private readonly users = this.__list.of(TeamUpInviteSendRender);

  protected override onEnable(): void {
    super.onEnable();
    for (const name of [TeamUpEName.requestListBack, TeamUpEName.joinRequestMapDelete]) this.listen(name, this.fill);
    this.listen(TeamUpEName.requestJoinTroopBack, () => teamUpModule.proxy.queryRequestList());
    teamUpModule.proxy.queryRequestList();
    this.fill();
  }

  private fill(): void {
    const { userListInfoArr } = teamUpModule.queryListInfo;
    this.users.array = userListInfoArr;
    this.__txtNone.visible = !userListInfoArr.length;
    this.__txtNone.text = TeampUpStringTable.NOBODY[NONE];
  }
}
