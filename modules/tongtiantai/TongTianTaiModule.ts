/*
 * Runs the tower: its floors and daily tries, the team that climbs it, and the invitations to such
 * teams. Events from the server and changes of the map update a few flags and end in changed(),
 * which sets the team's icon and mark, refreshes the dots and tells the views through
 * bossProChange. Founding and joining are answered later, so opensTeam carries the player's wish
 * to see the room until onTeam() hears of the team.
 */
import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { dungeon, DungeonEName } from '#game/dungeon/dungeon';
import { teamFor, typeOfTeam } from '#game/dungeon/dungeonTables';
import { fightChecks } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import type { TeamUpInfo } from '#game/net/FeatureRecords';
import { once } from '#game/net/once';
import type { Refusal } from '#game/shop/costs';
import type { TeamInvitation } from '#game/team/TeamUpLogic';
import { TongTianTaiStringTable as T } from './TongTianTaiStringTable';
import { INVITED_SECONDS, TOWER, TOWER_RANKING, TRIES } from './tower';

const NONE = 'NONE';
/**
 * The team logic serves other dungeons too, so teams and invitations pass through this filter
 * first.
 */
const isOurs = (teamType: number): boolean => typeOfTeam(teamType) === TOWER;

export const TongTianTaiEName = {
  /** Floors, tries or the team have changed. */
  bossProChange: CoreEName.getNext(),
};

/** The tower that one climbs alone or with others, three times a day. */
export class TongTianTaiModule extends ModuleBase {
  readonly floors = dungeon(TOWER, {
    asks: ['toQueryDuplicate'],
    team: F.TONGTIANTAITEAM,
    lost: { view: 'tongtiantai.TongTianTaiFailView', seconds: 10, then: 'again' },
    // Called later and not while floors is being made, since refusalOf() itself reads floors.
    refusal: (floor) => this.refusalOf(floor),
  });
  /**
   * A dot shows while there are both a try and a floor that is not yet cleared.
   */
  override readonly dots = new Dots(F.TONGTIANTAI, { fight: () => this.left > 0 && this.floors.cleared < this.floors.count }, TongTianTaiEName.bossProChange);
  readonly ranking = hub(F.TONGTIANTAI, [{ name: 'Leo Cao Nhất', page: 'common.RankView', data: { type: TOWER_RANKING, size: 4, desc: T.floor } }]);
  /** The player wants no invitations. */
  isrefusal = false;
  /** Until when each invitation waits: one that is sent anew has its whole time. */
  private readonly untilMs = new WeakMap<TeamInvitation, number>();
  /** A team that the player has founded or joined shows itself once. */
  private opensTeam = false;
  private wasInside = false;
  /** The player has just come out: how many tries he has left is on its way. */
  private isBack = false;

  protected override registerUI(): void {
    this.floors.register();
    DialogUtils.registerFunc(F.TONGTIANTAITEAM, this, this.openTeam);
  }

  protected override registerEvent(): void {
    this.listen(DungeonEName.progress, (type) => {
      if (type !== TOWER) return;
      this.changed();
      // The main dialog waits for this answer because left is out of date until then. The flag is
      // cleared even without tries, or a later progress would open the dialog unasked.
      if (this.isBack && this.left > 0) DialogUtils.show(F.TONGTIANTAIMAIN, F.TONGTIANTAI);
      this.isBack = false;
    });
    this.listen(ModuleEvent.onTeamCreatChange, this.onTeam);
    this.listen(ModuleEvent.onDissMissTeam, this.changed);
    this.listen(ModuleEvent.onInviteMemberTeam, this.onInvitation);
    this.listen(ModuleEvent.tongTianTaiTeam, (text) => {
      // The saved text is the function's number when invitations are refused; another text, such
      // as NONE, means they are welcome.
      this.isrefusal = text === String(F.TONGTIANTAITEAM);
      this.changed();
    });
  }

  override loginOk(): void {
    // Asks for the saved choice about invitations; the tongTianTaiTeam event sets isrefusal.
    Logics.sysClientControlLogic.load(ClientControlActionEnum.TYPE_TONGTIANTAITEAM);
    this.onMapChanged();
  }

  /**
   * A new day changes the tries, so the floors and their counts are asked for again.
   */
  protected override newDay(): void { this.floors.query(); }

  /** Back from the tower the player finds it open, while he has tries. */
  override onMapChanged(): void {
    const isInside = Logics.mapLogic.isInTongTianTaiMap();
    // True for the step from inside to outside, so it must be worked out before wasInside is
    // overwritten. changed() comes last, as it reads the new wasInside.
    this.isBack = this.wasInside && !isInside;
    this.wasInside = isInside;
    if (this.isBack) this.floors.query();
    this.changed();
  }

  // ---- questions

  /** Tries that are left today, alone and with others. */
  get left(): number {
    // Counts that have not come yet are taken as 0. If TRIES is 3, counts of 1 and 1 leave 1, and
    // the result never falls below 0.
    const [own = 0, inTeam = 0] = this.floors.counts;
    return Math.max(0, TRIES - own - inTeam);
  }

  /**
   * A team for another dungeon is treated as no team here.
   */
  get myTeam(): TeamUpInfo | undefined {
    const { teamUpInfo } = Logics.teamUpLogic;
    return teamUpInfo && isOurs(teamUpInfo.teamType) ? teamUpInfo : undefined;
  }

  /** Somebody else leads the player there. */
  get isLed(): boolean { return this.myTeam !== undefined && !Logics.teamUpLogic.isLeader; }

  private refusalOf(floor: number): Refusal | undefined {
    // Tries come first, then the leader's right to choose. With 4 floors cleared, floor 5 passes
    // and floor 6 is refused; cleared floors pass as well.
    if (!this.left) return T.noTries;
    if (this.isLed) return T.leads;
    return floor > this.floors.cleared + 1 ? T.notYet : undefined;
  }

  invitations(): TeamInvitation[] { return [...Logics.teamUpLogic.memberInfo.values()].filter(({ teamType }) => isOurs(teamType)); }
  /**
   * Gives 0 for a player who has no invitation waiting, since the map knows no time for undefined.
   */
  invitedUntil(userId: number): number { return this.untilMs.get(Logics.teamUpLogic.memberInfo.get(userId)!) ?? 0; }

  // ---- presses

  toFight(floor: number): void { this.floors.fight(floor, [fightChecks.alive, fightChecks.mayFly]); }

  /** The room of the player's team; who has none founds one. */
  toTeam(): void {
    // Comes here twice when a team is founded: first without one, to send the request, then from
    // onTeam(), to open the room.
    if (this.myTeam) return void Common.dlgMgr.openByName('tongtiantai', 'TongTianTaiTeamDialog');
    this.opensTeam = true;
    once(() => Game.commander.team.found(teamFor(TOWER, this.floors.next)));
  }

  accept(userId: number): void {
    // Set before the request, so that the answer finds it. The invitation is removed at once, as
    // it has been answered.
    this.opensTeam = true;
    Game.commander.team.acceptJoinTeam(userId);
    Logics.teamUpLogic.deletInviteMember(userId);
  }

  refuseAll(isOn: boolean): void {
    // Set here at once, so that changed() hides the icon without waiting; the saved text restores
    // the choice at the next login.
    this.isrefusal = isOn;
    Game.commander.utilCommon.saveClientText(ClientControlActionEnum.TYPE_TONGTIANTAITEAM, isOn ? String(F.TONGTIANTAITEAM) : NONE);
    this.changed();
  }

  private openTeam(): void {
    // The first invitation is shown when the player has no team. With a team, or with no
    // invitation, the press leads to the room.
    const [invitation] = this.invitations();
    if (this.myTeam || !invitation) this.toTeam();
    else Common.dlgMgr.openByName('tongtiantai', 'TongTianTaiTeamRemindDialog', invitation);
  }

  // ---- what the server tells

  private onTeam({ teamType }: TeamUpInfo): void {
    if (isOurs(teamType) && this.opensTeam) {
      // Used up here, so that later changes in the same team do not open the room again.
      this.opensTeam = false;
      this.toTeam();
    }
    this.changed();
  }

  /** Who does not answer in time has refused. */
  private onInvitation(): void {
    const { teamUpLogic } = Logics;
    for (const invitation of this.invitations()) {
      // The event does not say which invitation is new, so all are gone through; one that has its
      // time already keeps its timer.
      if (this.untilMs.has(invitation)) continue;
      // The serverTime is in milliseconds, hence the factor; the timer below runs just as long.
      this.untilMs.set(invitation, Common.timMgr.serverTime + 1000 * INVITED_SECONDS);
      Common.timMgr.setTimeout(this, () => {
        // Compares the object and not just the user: if he has invited again in the meantime, the
        // old timer must leave the new invitation alone.
        if (teamUpLogic.memberInfo.get(invitation.userId) === invitation) teamUpLogic.deletInviteMember(invitation.userId);
      }, 1000 * INVITED_SECONDS);
      // The icon may stand behind others.
      if (!this.isrefusal && !this.myTeam) teamUpLogic.showInvitation(invitation, { accept: (id) => this.accept(id) });
    }
    this.changed();
  }

  private changed(): void {
    const isInTeam = this.myTeam !== undefined;
    // An invitation counts while the player has no team and does not refuse them.
    const isInvited = !isInTeam && !this.isrefusal && this.invitations().length > 0;
    const icon = Logics.mainScreenLogic.registerIcon(F.TONGTIANTAITEAM);
    // The icon stands for a team or an invitation, the mark below for an invitation alone. Inside
    // the tower both are off.
    if (icon) icon.isShow = !this.wasInside && (isInTeam || isInvited);
    Logics.dotLogic.mark(F.TONGTIANTAITEAM, !this.wasInside && isInvited);
    this.dots.dataChanged();
    // Sent last, so that listeners find the icon, the mark and the dots already told.
    Common.evtMgr.dispatch(TongTianTaiEName.bossProChange);
  }
}

export const tongTianTaiModule = new TongTianTaiModule();
