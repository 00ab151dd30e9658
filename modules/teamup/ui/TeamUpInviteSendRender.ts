import { showHead } from '#game/ui/head/showHead';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TeamUpInviteSendRenderUI } from '#layouts/teamupui/TeamUpInviteSendRenderUI';
import { TeamUpEName } from '../TeamUpEName';
import { Choice, type UserListInfo } from '../TeamUpRecords';
import { teamUpModule } from '../TeampUpModule';
import { TeampUpStringTable } from '../TeampUpStringTable';

/** A player who asks to join, and how long he still waits. */
export class TeamUpInviteSendRender extends TeamUpInviteSendRenderUI<UserListInfo> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnAgree, () => teamUpModule.answerRequest(this.dataSource.userId, Choice.agree));
    this.onClick(this.__btnRefuse, () => teamUpModule.answerRequest(this.dataSource.userId, Choice.refuse));
    this.listen(TeamUpEName.joinRequestLeftTimeChange, (userId) => { if (userId === this.dataSource.userId) this.showTime(); });
  }

  override draw(): void {
    super.draw();
    const { name, power, profAndSex } = this.dataSource;
    this.__txtName.text = name;
    this.__txtPower.text = StringUtils.format(TeampUpStringTable.POWER, digits(power));
    showHead(this.__imgHead, { ...this.dataSource, profession: profAndSex });
    this.showTime();
  }

  private showTime(): void {
    const waiting = teamUpModule.requestJoinUserInfoMap.get(this.dataSource.userId);
    // Of some only the server knows since when they wait: the seconds of who stood here before are not theirs.
    this.__btnRefuse.label = waiting
      ? StringUtils.format(TeampUpStringTable.REFUSE_LEFT, Math.floor(waiting.autoRefuseLeftTime / 1000))
      : TeampUpStringTable.REFUSE;
  }
}
