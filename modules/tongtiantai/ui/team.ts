/*
 * Lets players climb together: a room with its places, a list of guild members to invite, and the
 * card that an invited player sees. The dialogs keep no copy of the team; they read it from the
 * module and the team logic and fill themselves again on events. A free place opens the guild
 * list, whose rows send the invitations, and the card passes the answer to the module or the team
 * logic. Only the set of those already asked lives here, shared between the guild list and its
 * rows.
 */
import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import type { GuildMember } from '#game/data/published';
import { stageOfTeam } from '#game/dungeon/dungeonTables';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { TeamInvitation } from '#game/team/TeamUpLogic';
import { showHead } from '#game/ui/head/showHead';
import { realmPicture } from '#game/ui/realmPicture';
import { StringUtils } from '#game/utils/StringUtils';
import { TongTianTaiTeamComDialogUI } from '#layouts/tongtiantai/TongTianTaiTeamComDialogUI';
import { TongTianTaiTeamComRenderUI } from '#layouts/tongtiantai/TongTianTaiTeamComRenderUI';
import { TongTianTaiTeamDialogUI } from '#layouts/tongtiantai/TongTianTaiTeamDialogUI';
import { TongTianTaiTeamRemindDialogUI } from '#layouts/tongtiantai/TongTianTaiTeamRemindDialogUI';
import { TongTianTaiTeamRenderUI } from '#layouts/tongtiantai/TongTianTaiTeamRenderUI';
import { tongTianTaiModule as module } from '../TongTianTaiModule';
import { TongTianTaiStringTable as T } from '../TongTianTaiStringTable';
import { HELPER_LEVEL } from '../tower';

/** The team's room: its leader invites and starts, the others say when they are ready. */
export class TongTianTaiTeamDialog extends TongTianTaiTeamDialogUI {
  override _closeOther = false;
  private readonly places = this.__list.of(TongTianTaiTeamRender);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.onTeamCreatChange, this.fill);
    this.listen(ModuleEvent.onDissMissTeam, () => this.close());
    this.onClick(this.__btnleave, () => Logics.teamUpLogic.leave());
    this.onClick(this.__btngo, this.go);
    this.whileShown(() => this.places.release());
    this.fill();
  }

  private fill(): void {
    const { myTeam: team } = module;
    // Without a team the old content simply stays; closing the window is the task of the dismissal
    // event above.
    if (!team) return;
    const { isLeader, isReady } = Logics.teamUpLogic;
    this.__labfloor.text = StringUtils.format(T.room, stageOfTeam(team.teamType), team.memberInfos.length, team.places);
    // One row for each place, not for each member: three places with members 5 and 7 give 5, 7, 0,
    // and 0 is drawn as a free place.
    this.places.array = listOf(team.places, (i) => team.memberInfos[i]?.id ?? 0);
    this.__btngo.label = isLeader ? T.go : isReady ? T.wait : T.ready;
  }

  private go(): void {
    const { myTeam: team } = module;
    const { isLeader, isReady } = Logics.teamUpLogic;
    if (!team) return;
    // One button serves both roles. A follower's press switches his readiness, so a second press
    // takes it back. The leader is held up by any other member whose status is 0; his own status
    // is not asked, since he has no way here to set it. The floor to fight comes from the team's
    // type, not from how far he has climbed.
    if (!isLeader) Game.commander.team.setReady(!isReady);
    else if (team.memberInfos.some(({ id, status }) => !status && id !== team.captainId)) Logics.messageLogic.showSystemTips(T.late);
    else module.toFight(stageOfTeam(team.teamType));
  }
}

/** A place in the team: `dataSource` is who has it, 0 for nobody. */
export class TongTianTaiTeamRender extends TongTianTaiTeamRenderUI<number> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btninvite, () => Common.dlgMgr.openByName('tongtiantai', 'TongTianTaiTeamComDialog'));
  }

  override draw(): void {
    super.draw();
    const { myTeam: team } = module;
    // Nobody is found for 0, nor for a member who has left since the list was filled; both are
    // drawn as a free place.
    const member = team?.memberInfos.find(({ id }) => id === this.dataSource);
    const leads = member !== undefined && member.id === team?.captainId;
    this.__imghead.visible = this.__imgnamebg.visible = this.__imgmoxiu.visible = member !== undefined;
    this.__btninvite.visible = !member && Logics.teamUpLogic.isLeader;
    this.__labname.text = member?.name ?? '';
    // The flag serves as index: T.members[1] is for the leader, T.members[0] for everybody else.
    this.__labrole.text = member ? `${T.members[Number(leads)]} · ${StringUtils.format(T.level, member.level)}` : '';
    this.__imgzb.visible = member !== undefined && !leads && member.status > 0;
    // The pictures of a free place were hidden above, so they may keep whatever they showed
    // before.
    if (!member) return;
    showHead(this.__imghead, { profession: member.prof });
    // The player's own realm comes from his own data. That of others is looked up in the guild
    // list, so a teammate who is not in it is drawn with realm 0.
    this.__imgmoxiu.skin = realmPicture(
      member.id === Game.player.id ? Logics.commonLogic.realmlevel : (Logics.commonLogic.xianmengMember[member.id]?.realm ?? 0),
    );
  }
}

/** An invitation: who lets its time pass has refused. */
export class TongTianTaiTeamRemindDialog extends TongTianTaiTeamRemindDialogUI<TeamInvitation> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const { userId, name } = this.data!;
    this.__lab.innerHTML = StringUtils.format(T.teamTips, name);
    this.__iscont.selected = module.isrefusal;
    this.hear(this.__iscont, Events.change, () => module.refuseAll(this.__iscont.selected));
    this.onClick(this.__okBtn, () => {
      module.accept(userId);
      this.close();
    });
    this.onClick(this.__cancelBtn, () => Logics.teamUpLogic.deletInviteMember(userId));
    // The invitation can go without a press on this card, for example when its time is over. The
    // check by userId keeps the card open when only somebody else's invitation has changed.
    this.listen(ModuleEvent.onInviteMemberTeam, () => {
      if (!Logics.teamUpLogic.memberInfo.has(userId)) this.close();
    });
    // Rounding up keeps 1 on display until the last second is really over: 39,200 ms left show as
    // 40, 100 ms as 1. Past the end it stays at 0.
    this.every(1000, () => {
      this.__txtTime.text = StringUtils.format(T.inviteLeft, Math.max(0, Math.ceil((module.invitedUntil(userId) - Common.timMgr.serverTime) / 1000)));
    });
  }
}

/** Members of the guild who have time, the strongest first. Each is asked once, as long as the window is open. */
export class TongTianTaiTeamComDialog extends TongTianTaiTeamComDialogUI {
  override _closeOther = false;
  private readonly people = this.__list.of(TongTianTaiTeamComRender);

  protected override onEnable(): void {
    super.onEnable();
    // The set outlives the window, so it must be emptied before the rows are drawn; otherwise
    // those asked last time would have no button.
    invited.clear();
    this.__tab.selectedIndex = 0;
    this.listen(ModuleEvent.onTeamCreatChange, this.fill);
    this.listen(ModuleEvent.updateMember, this.fill);
    this.whileShown(() => this.people.release());
    // Who has a team, and who has none any more.
    Common.evtMgr.dispatch(ModuleEvent.queryxianmengmember);
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    // Without a team the list is empty, and nobody is left out for being a member already.
    const team = module.myTeam?.memberInfos ?? [];
    // Object.values and filter make new arrays, so sorting leaves the guild's own record
    // untouched. The level bound is inclusive: 1600 passes, 1599 does not.
    this.people.array = Object.values(Logics.commonLogic.xianmengMember)
      .filter(
        ({ id, online, hasTeam, level }) =>
          online === 1 && id !== Game.player.id && !hasTeam && level >= HELPER_LEVEL && !team.some((member) => member.id === id),
      )
      .sort((a, b) => b.fightPower - a.fightPower);
    this.__labnone.visible = !this.people.array.length;
    this.__labnone.text = StringUtils.format(T.nobody, HELPER_LEVEL);
  }
}

/**
 * Ids of those asked since the guild list was last opened. It stands outside the classes because
 * the dialog empties it while the rows fill and read it.
 */
const invited = new Set<number>();

export class TongTianTaiTeamComRender extends TongTianTaiTeamComRenderUI<GuildMember> {
  protected override onEnable(): void {
    super.onEnable();
    // Hiding the button is not enough, since a refill draws the rows again; draw then finds the id
    // in the set and keeps the button hidden.
    this.onClick(this.__btn, () => {
      Game.commander.team.toInviteMember(this.dataSource.id);
      invited.add(this.dataSource.id);
      this.__btn.visible = false;
    });
  }

  override draw(): void {
    super.draw();
    const member = this.dataSource;
    this.__btn.visible = !invited.has(member.id);
    this.__labname1.text = member.name;
    this.__lablevel.text = StringUtils.format(T.level, member.level);
    this.__imgmoxiu.skin = realmPicture(member.realm);
    showHead(this.__imghead, member);
  }
}
