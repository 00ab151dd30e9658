/*
 * Lists the guild's calls for help, which come in two kinds that isEscort tells apart: robbed
 * escorts and teams at a boss. The calls, the helps left and the team being helped belong to
 * Logics.teamLogic. At each helpChanged the dialog either fills itself again from there or closes,
 * and a press on a row hands its call back to teamLogic.
 */
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { ModuleEvent } from '#game/ModuleEvent';
import { showHead } from '#game/ui/head/showHead';
import { SeenRows } from '#game/ui/SeenRows';
import { StringUtils } from '#game/utils/StringUtils';
import { CommonHelpRenderUI } from '#layouts/common/CommonHelpRenderUI';
import { TeamHelpDialogUI } from '#layouts/team/TeamHelpDialogUI';
import { type HelpCall, isEscort } from '../TeamLogic';
import { TeamStringTable as T } from '../TeamStringTable';

const { format } = StringUtils;
const [ENOUGH, SHORT] = ['#6bff1b', '#ff3d3d'];

/** Who of the guild calls for help. */
export class TeamHelpDialog extends TeamHelpDialogUI {
  private readonly calls = this.__list.of(CommonHelpRender);
  private readonly seen = new SeenRows<string>();
  /** The helping team that the player was in when he last looked. */
  private team = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.seen.turn();
    this.listen(ModuleEvent.helpChanged, () => {
      const { isCalled, teamPower } = Logics.teamLogic;
      // Nobody else calls any more, or he is on his way there.
      if (!isCalled || (teamPower > 0 && teamPower !== this.team)) this.close();
      else this.fill();
    });
    this.fill();
  }

  private fill(): void {
    const { teamLogic } = Logics;
    // Noted at each fill, so that only a move to another team closes the list. Opened while he
    // helps 7, it stays for 7 and closes for 8; if he stops helping, 0 is noted, and the next team
    // he joins closes it.
    this.team = teamLogic.teamPower;
    // The two kinds are numbered apart, so the key names the kind: an escort 5 and a boss call of
    // captain 5 remain two rows. Rows already seen keep their places, and new ones go below them.
    this.calls.array = this.seen.inOrder(teamLogic.getHelpArray(), (call) => (isEscort(call) ? `escort ${call.idKey}` : `boss ${call.captainId}`));
    this.__txtCount.text = format(T.helpLeft, teamLogic.helpTimes);
    this.__txtCount.color = teamLogic.helpTimes > 0 ? ENOUGH : SHORT;
    this.__roseNum.innerHTML = T.helpReward;
  }
}

export class CommonHelpRender extends CommonHelpRenderUI<HelpCall> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      const { teamLogic } = Logics;
      const call = this.dataSource;
      // An escort is helped by its whole call, a boss team by its captain and the map to go to.
      if (isEscort(call)) teamLogic.helpEscort(call);
      else teamLogic.onToHelpTeam(call.captainId, call.mapId);
    });
  }

  override draw(): void {
    super.draw();
    const call = this.dataSource;
    // Only a boss call that has members can be the player's own; its button is then disabled, as
    // he is there already.
    const isOwn = !isEscort(call) && call.count > 0 && Logics.teamLogic.isOwn(call);
    showHead(this.__imgHead, { profession: call.sex });
    this.__txtName.text = call.name;
    this.__txtMap.text = isEscort(call) ? format(T.robbedBy, call.szrTargetName) : format(T.place, mapTable.row(call.mapId)?.name ?? '');
    // A boss call with a count of 0 shows no number at all.
    this.__txtCount.text = isEscort(call) ? format(T.power, StringUtils.formatScore(call.fightPower)) : call.count ? format(T.members, call.count) : '';
    this.__btn.label = isOwn ? T.sameTeam : T.goHelp;
    this.__btn.disabled = isOwn;
  }
}
