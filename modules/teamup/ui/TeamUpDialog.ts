/*
 * Shows the player's troop as a row of member cards with 3D figures, beside the team's chat line
 * and the buttons that found, leave or fill a troop. All of it is read from teamUpModule: opening
 * draws what is already known and sends queries, and myTroopInfoBack runs fill again. fill redraws
 * cards, figures and switches and ends with showRequests, which the request events also run by
 * itself. Card i, figure i and entry i of userListInfoArr belong to the same place, so the three
 * must keep one order.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import { skinModel } from '#game/actors/actorTables';
import { DisplayObject3DBox } from '#game/actors/DisplayObject3DBox';
import { Channel } from '#game/chat/channels';
import { SendFlag } from '#game/chat/ChatLine';
import { wasSaid } from '#game/chat/ChatLogic';
import { followLink } from '#game/chat/followLink';
import { getLinkString } from '#game/chat/links';
import { ChatInput } from '#game/chat/ui/ChatInput';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ownRole } from '#game/looks/Showcase';
import { ModuleEvent } from '#game/ModuleEvent';
import { plainWeapon } from '#game/net/MsgPlayerInfo';
import { StringUtils } from '#game/utils/StringUtils';
import { TeamUpDialogUI } from '#layouts/teamupui/TeamUpDialogUI';
import { TeamUpEName } from '../TeamUpEName';
import { MOST_MEMBERS } from '../TeamUpRecords';
import { teamUpModule } from '../TeampUpModule';
import { TeampUpStringTable } from '../TeampUpStringTable';
import { type Member, TeamUpRender } from './TeamUpRender';

/**
 * Opening data for TeamUpInviteConformDialog, which takes a number as the tab to select; it has to
 * stay equal to Kind.troop.
 */
const TROOPS = 3;
/** Where the figures' feet stand in the cards, and how large they are. */
const FEET = { x: 92, y: 296 };
const SIZE = 0.78;
/**
 * How long foundOrLeave ignores further presses after one it has taken.
 */
const QUICK_MS = 600;

/** Whoever has no troop yet stands in the first place by himself. */
const isAlone = (place: number): boolean => place === 0 && !teamUpModule.myTroopCreated;

/** The player's troop: who is in it, and how others come in. */
export class TeamUpDialog extends TeamUpDialogUI {
  override _need3D = true;
  private readonly places = this.__list.of(TeamUpRender);
  private readonly figures = listOf(MOST_MEMBERS, () => new DisplayObject3DBox());

  /** The button founds a team, and then leaves it: the second of two quick presses does not undo the first. */
  private hasPressed = false;

  protected override onAwake(): void {
    super.onAwake();
    if (this._scene3D) this._scene3D.mouseEnabled = false;
    new ChatInput(this, { __input: this.__input, __send: this.__btnSend, emotions: this.__btnEmotion }, () => ({ channel: Channel.team }));
    this.__said.on(Events.link, this, (target: string) => followLink(target, this.__said));
  }

  protected override onEnable(): void {
    super.onEnable();
    const { proxy } = teamUpModule;
    // TeamUpInviteView dispatches onSelectChange after it has cleared showAllInvite; fill then
    // brings the check box here into line.
    for (const name of [TeamUpEName.myTroopInfoBack, TeamUpEName.onSelectChange]) this.listen(name, this.fill);
    // A request changes no more than the label and the dot, so the cards and figures are not drawn
    // again for it.
    for (const name of [TeamUpEName.requestListBack, TeamUpEName.requestJoinTroopBack, TeamUpEName.joinRequestMapDelete]) this.listen(name, this.showRequests);
    // On phones the window covers the chat.
    this.__said.text = '';
    // Each line replaces the one before it, so the latest line of the team is the one that stands
    // here.
    this.listen(wasSaid, ({ channel, whole }) => { if (channel === Channel.team) this.__said.innerHTML = whole; });
    // Both switches write straight into teamUpModule, and fill reads them back from there, so a
    // redraw keeps what the player has chosen.
    this.hear(this.__checkAgree, Events.change, (isOn: boolean) => void (teamUpModule.agreeAllJoinReqeuset = isOn));
    this.hear(this.__checkInvite, Events.change, (isOn: boolean) => void (teamUpModule.showAllInvite = isOn));
    this.onClick(this.__btnTeams, () => Common.dlgMgr.openByName('teamup', 'TeamUpInviteConformDialog', TROOPS));
    this.onClick(this.__btnRequests, () => Common.dlgMgr.openByName('teamup', 'TeamUpInviteSendDialog'));
    this.onClick(this.__btnCall, callPlayers);
    // Each opening starts with a free button, even if the window was closed less than 600 ms after
    // a press.
    this.hasPressed = false;
    this.onClick(this.__btnTroop, this.foundOrLeave);
    this.whileShown(() => { for (const figure of this.figures) figure.dispose(); });
    proxy.queryMyTroopList();
    proxy.queryTroopList();
    this.fill();
  }

  override onClosed(type?: string): void {
    super.onClosed(type);
    Common.evtMgr.dispatch(ModuleEvent.TeamUpDialogClose);
  }

  private foundOrLeave(): void {
    // A press at 0 ms founds the team; one at 200 ms ends here, although myTroopCreated may be
    // true by then; one after 600 ms counts as leaving. Ignored presses do not prolong the wait.
    if (this.hasPressed) return;
    this.hasPressed = true;
    this.after(QUICK_MS, () => { this.hasPressed = false; });
    if (teamUpModule.myTroopCreated) teamUpModule.proxy.exitTroop();
    else teamUpModule.found();
  }

  private fill(): void {
    const { myTroopCreated, IamLeader, agreeAllJoinReqeuset, showAllInvite, myTroopListInfo } = teamUpModule;
    const members = myTroopListInfo.userListInfoArr;
    // The list has MOST_MEMBERS entries however few members there are: a place beyond them gets an
    // empty name, which TeamUpRender takes for a free one.
    this.places.array = listOf(MOST_MEMBERS, (i): Member => {
      if (isAlone(i)) return { id: Game.player.id, myname: Game.player.playerName, jingjieTitleLev: Logics.commonLogic.realmlevel, isLeader: undefined };
      const { userId: id = 0, name: myname = '', jingjieTitleLev = 0, isLeader = 0 } = members[i] ?? {};
      return { id, myname, jingjieTitleLev, isLeader };
    });
    this.figures.forEach((figure, i) => this.showFigure(figure, i));
    this.__checkAgree.selected = agreeAllJoinReqeuset;
    this.__checkInvite.selected = showAllInvite;
    this.__checkAgree.visible = this.__btnRequests.visible = this.__btnCall.visible = IamLeader;
    this.__talk.visible = myTroopCreated;
    // What the former team said last must not stay for the next one.
    if (!myTroopCreated) this.__said.text = '';
    this.__btnTroop.label = myTroopCreated ? TeampUpStringTable.LEAVE : TeampUpStringTable.FOUND;
    this.showRequests();
  }

  private showFigure(figure: DisplayObject3DBox, i: number): void {
    const member = teamUpModule.myTroopListInfo.userListInfoArr[i];
    const scene = this._scene3D;
    // An empty place gives up its figure, and so does each place while there is no scene to stand
    // in.
    if (!(member || isAlone(i)) || !scene) return figure.dispose();
    // The figures stand in the scene and not in the cards, so their place is reckoned from the
    // list: the feet in card 2 are at __list.x + 2 * 194 + 92, which is __list.x + 480. If the
    // cards change their spacing, the step has to change too.
    const at = scene.unprojectXZFromScreen(this.__list.x + i * 194 + FEET.x, this.__list.y + FEET.y);
    assign(figure, { scene3D: scene, pos: { x: at.x, y: at.y, z: 0 }, scaleui: SIZE });
    // Without a member this can just be the player by himself, since the other empty places have
    // returned above.
    if (!member) return figure.updateContent(ownRole.code, ownRole.id);
    figure.updateContent(
      8,
      '',
      skinModel(member.fashinType),
      skinModel(member.wingType),
      skinModel(member.godArmType) || plainWeapon(member.profAndSex),
      member.profAndSex,
    );
  }

  private showRequests(): void {
    // With nobody waiting the label is still written, with 0, and the dot goes.
    const { size } = teamUpModule.requestJoinUserInfoMap;
    this.__btnRequests.label = StringUtils.format(TeampUpStringTable.REQUESTS, size);
    this.__dot.visible = size > 0;
  }
}

/** Tells everybody that there is room, with a link that asks to join. */
function callPlayers(): void {
  // With a troopId of 0 the condition stops before sendMessage and nothing is said; the tip comes
  // only after sendMessage has returned something true.
  const { messageLogic } = Logics;
  const { troopId } = teamUpModule;
  const words = `${TeampUpStringTable.CALL} ${getLinkString('teamup', 0, '', String(troopId))}`;
  // The window covers the line in the chat.
  if (troopId && messageLogic.sendMessage(Channel.world, 0, words, 0, SendFlag.linked)) messageLogic.showSystemTips(TeampUpStringTable.CALLED);
}
