import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { SeenRows } from '#game/ui/SeenRows';
import { TeamUpInviteConformDialogUI } from '#layouts/teamupui/TeamUpInviteConformDialogUI';
import { TeamUpEName } from '../TeamUpEName';
import { teamUpModule } from '../TeampUpModule';
import { TeampUpStringTable } from '../TeampUpStringTable';
import { Kind, type Offer, TeamUpInviteConformRender } from './TeamUpInviteConformRender';

/** Another team than the troop invites: `invite` takes the id of who is chosen, `has` tells who is in it. */
export interface Inviter {
  has(id: number): boolean;
  invite(id: number): void;
}

/** Friends, the guild, who is near, and the troops there are. It opens with the number of one of them, or with who else invites. */
export class TeamUpInviteConformDialog extends TeamUpInviteConformDialogUI<number | Inviter> {
  override _closeOther = false;
  private readonly offers = this.__list.of(TeamUpInviteConformRender);
  private readonly seen = new SeenRows();

  protected override onEnable(): void {
    super.onEnable();
    for (const name of [
      TeamUpEName.nearUserInfoBack,
      TeamUpEName.troopListBack,
      TeamUpEName.myTroopInfoBack,
      ModuleEvent.friendsUpdate,
      ModuleEvent.updateMember,
    ])
      this.listen(name, this.fill);
    // Who was invited has come: the other team shows itself.
    this.listen(ModuleEvent.onTeamCreatChange, () => { if (this.inviter) this.close(); });
    // Somebody has come or gone.
    this.listen(TeamUpEName.myTroopInfoBack, () => teamUpModule.proxy.queryTroopList());
    this.__tab.labels = TeampUpStringTable.PLACES.slice(0, this.inviter ? Kind.troop : undefined).join();
    this.__tab.selectHandler = this.turn;
    this.__tab.selectedIndex = this.inviter ? Kind.near : Number(this.data ?? Kind.friend);
    this.keepAsked(() => {
      teamUpModule.proxy.queryInviteNearByUserList();
      teamUpModule.proxy.queryTroopList();
    });
    this.turn();
  }

  private readonly turn = (): void => {
    this.seen.turn();
    this.fill();
  };

  private get inviter(): Inviter | undefined { return typeof this.data === 'object' ? this.data : undefined; }

  private readonly fill = (): void => {
    const type = this.__tab.selectedIndex;
    const { nearUserListInfo, troopListInfo } = teamUpModule;
    const { friendsInfo, xianmengMember } = Logics.commonLogic;
    // Who is online can come at once, and who is strong helps more.
    const ids = Object.entries<{ online?: number; level?: number; fightPower?: number }>(type === Kind.friend ? friendsInfo : xianmengMember)
      .sort(([, a], [, b]) => (b.online ?? 0) - (a.online ?? 0) || (b.fightPower ?? 0) - (a.fightPower ?? 0) || (b.level ?? 0) - (a.level ?? 0))
      .flatMap(([id]) => (Number(id) === Game.player.id ? [] : Number(id)));
    const all =
      type === Kind.troop
        ? troopListInfo.troopListInfoArr.map(({ troopId }) => troopId)
        : type === Kind.near
          ? nearUserListInfo.userListInfoArr.map(({ userId }) => userId)
          : ids;
    const isIn = (id: number): boolean => (this.inviter ? this.inviter.has(id) : id in Logics.commonLogic.myTroopInfoMap);
    // Who has joined since the player looks keeps his row.
    const offered = type === Kind.troop ? all : all.filter((id) => !isIn(id) || this.seen.has(id));
    this.offers.array = this.seen.inOrder(offered, (id) => id).map((id): Offer => ({ type, id, inviter: this.inviter, isIn: type !== Kind.troop && isIn(id) }));
    this.__txtNone.visible = !this.offers.array.length;
    this.__txtNone.text = TeampUpStringTable.NOBODY[type];
  };
}
