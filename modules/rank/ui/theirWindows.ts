import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { progressOf } from '#game/items/gearOf';
import type { GearOpening } from '#game/items/GearModule';
import { Logics } from '#game/Logics';
import type { HubPage } from '#game/module/hub';
import type { DialogBase } from '#game/ui/DialogBase';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import type { ItemList } from '#game/ui/ItemList';
import { RankMiFaDialogUI } from '#layouts/rank/RankMiFaDialogUI';
import { RankMiniKerunEquipDialogUI } from '#layouts/rank/RankMiniKerunEquipDialogUI';
import { RankWaiGuanDialogUI } from '#layouts/rank/RankWaiGuanDialogUI';
import { ordinaryKinds } from '#game/looks/grades';
import { type CollectionOpening, RankFabaoView, RankKerunView, RankWaiGuanUpView } from './collectionPages';

/** A window about another player, which opens with his id; opened again it turns to somebody else. */
function theirWindow<Layout extends DialogBase & { __tabList: ItemList }>(
  Layout: abstract new () => Layout,
  pagesOf: (playerId: () => number) => readonly HubPage[],
) {
  abstract class TheirWindow extends (Layout as abstract new () => DialogBase & { __tabList: ItemList }) {
    override _closeOther = false;
    override _need3D = true;
    readonly pages = new HubPages(this, pagesOf(() => Number(this.data) || 0), this.__tabList.of(HubTabRender, 'selectable'));

    protected override onEnable(): void {
      super.onEnable();
      this.reOpen();
    }

    reOpen(): void {
      const id = Number(this.data);
      const { profileLogic } = Logics;
      profileLogic.requestOtherPlayerInfo(id);
      profileLogic.requestOtherBeasts(id);
      profileLogic.requestOtherTreasures(id);
      this.pages.open();
    }

    setTabIndex(index: number): void {
      this.__tabList.selectedIndex = index;
    }
  }
  return TheirWindow as new () => Layout & TheirWindow;
}

/** A page that is there while `has` holds for the other player. */
const page = (
  name: string,
  source: HubPage['page'],
  playerId: () => number,
  fun: number,
  more: Partial<CollectionOpening> = {},
  has: () => boolean = () => true,
): HubPage => ({
  name, page: source, dot: () => false, when: () => progressOf(playerId()).opens(fun) && has(),
  get data() { return { owner: playerId(), ...more } satisfies CollectionOpening & GearOpening; },
});

/** The treasure and the beast that go with a player: 0 for none, nothing before it is told. */
function companionsOf(playerId: number): { treasure?: number; beast?: number } {
  const { profileLogic } = Logics;
  profileLogic.follow(playerId);
  return { treasure: profileLogic.getOtherTreasures(playerId)?.unRealType, beast: profileLogic.getOtherBeasts(playerId)?.unRealType };
}

/** The treasure and the beast that go with the other player, and all that he has besides. */
export class RankMiFaDialog extends theirWindow(RankMiFaDialogUI, (playerId) => [
  page('Pháp Bảo', RankFabaoView, playerId, F.FABAO_VALDOR, {}, () => Boolean(companionsOf(playerId()).treasure)),
  page('Dị Thú', RankKerunView, playerId, F.KERUN, {}, () => Boolean(companionsOf(playerId()).beast)),
]) {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.tellNone);
  }

  override reOpen(): void {
    super.reOpen();
    this.keepDrawn(this.tellNone);
  }

  private tellNone(): void {
    const { beast, treasure } = companionsOf(Number(this.data));
    this.__none.visible = beast === 0 && treasure === 0;
  }
}

export class RankMiniKerunDialog extends theirWindow(RankMiniKerunEquipDialogUI, (playerId) => [
  page('Tiểu Dị Thú', 'minikerun.MiniKerunEquipView', playerId, F.MINIKERUN),
]) {
  override _staying = true;
}

/** A tab for each kind of looks that the other player has opened. */
export class RankSkinDialog extends theirWindow(RankWaiGuanDialogUI, (playerId) =>
  ordinaryKinds.map(({ fun, id, name }) => page(name, RankWaiGuanUpView, playerId, fun, { kind: id }, () => progressOf(playerId()).opens(F.WAIGUAN))),
) {
  override _isLock = true;
}
