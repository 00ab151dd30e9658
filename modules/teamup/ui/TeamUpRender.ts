/*
 * Draws one place of the troop, either a member or a free place with a button that invites, or
 * founds a troop if there is none. The leader gets a menu for the other members. Which buttons
 * show depends on teamUpModule as well as on the row's data, so the rows have to be drawn again
 * when either changes.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ActionMenuBase, type MenuAction } from '#game/ui/ActionMenuBase';
import { realmPicture } from '#game/ui/realmPicture';
import { TeamUpRenderUI } from '#layouts/teamupui/TeamUpRenderUI';
import { teamUpModule } from '../TeampUpModule';
import { TeampUpStringTable } from '../TeampUpStringTable';

/** A place in the troop; a free one has no name. */
export interface Member {
  id: number;
  myname: string;
  jingjieTitleLev: number;
  /** None of a troop. */
  isLeader: number | undefined;
}

/** What the leader can do about a member. */
class MemberMenu extends ActionMenuBase {
  /**
   * The menu keeps the id from the press, so a row that is filled anew meanwhile does not change
   * whom it acts on.
   */
  constructor(private readonly member: number) {
    super();
  }

  protected actions(): MenuAction[] {
    const { member } = this;
    const { proxy } = teamUpModule;
    const { makeLeader: lead, removeMember: kick } = TeampUpStringTable;
    return [{ name: lead, run: () => proxy.changeLeader(member) }, { name: kick, run: () => proxy.kickOutTroop(member) }];
  }
}

export class TeamUpRender extends TeamUpRenderUI<Member> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnInvite, () => {
      // 0 opens the tab of friends, Kind.friend.
      if (teamUpModule.myTroopCreated) Common.dlgMgr.openByName('teamup', 'TeamUpInviteConformDialog', 0);
      else teamUpModule.found();
    });
    this.onClick(this.__btnAdjust, (press) => new MemberMenu(this.dataSource.id).openAt(Game.uiTopSprite, press));
  }

  override draw(): void {
    super.draw();
    const { myname, jingjieTitleLev, isLeader } = this.dataSource;
    const { myTroopCreated, IamLeader } = teamUpModule;
    const isFree = !myname;
    this.__imgShade.visible = isFree;
    this.__btnInvite.visible = isFree && (!myTroopCreated || IamLeader);
    // The leader's own card has isLeader set, so he gets no menu to remove himself.
    this.__btnAdjust.visible = !isFree && IamLeader && !isLeader;
    this.__imgNameBg.visible = !isFree;
    this.__txtName.text = myname;
    // isLeader is the index into ROLES: 0 takes the first name, 1 the second. undefined, the
    // player without a troop, is kept away from it.
    this.__txtRole.text = isFree || isLeader === undefined ? '' : TeampUpStringTable.ROLES[isLeader];
    this.__txtRole.color = isLeader ? '#f0d596' : '#d8ccb4';
    this.__imgRealm.skin = isFree ? '' : realmPicture(jingjieTitleLev);
  }
}
