import type { HubPage } from '#game/module/hub';
import { Logics } from '#game/Logics';
import type { Ranking } from '#game/rank/RankList';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { RankDialogUI } from '#layouts/rank/RankDialogUI';
import { rankModule } from '../RankModule';

const TABS_IN_VIEW = 6;

/** The server's rankings, a tab for each that is open. */
export class RankDialog extends RankDialogUI {
  override _need3D = true;
  private readonly pages = new HubPages(this, rankModule.rankList.map(pageOf), this.__tabList.of(HubTabRender, 'selectable'));

  protected override onEnable(): void {
    super.onEnable();
    this.pages.open(this.data);
    this.__tabList.vScrollBarSkin = this.__tabList.array.length > TABS_IN_VIEW ? 'common/vs_ggqp_ht1.png' : '';
  }
}

/** What stands beside the list, by the kind of the ranking: the player, his treasure, or his look with its gear. */
const pages = ['RankBaseView', 'RankBaseView', 'RankDemonSoulView', 'RankWaiGuanEquipView'] as const;
/** The ranking of treasures: others of its kind show the player. */
const TREASURES = { kind: 2, id: 104 };

function pageOf({ id, name = '', funid, contentype, desc }: (typeof rankModule.rankList)[number]): HubPage {
  const page = contentype === TREASURES.kind && id !== TREASURES.id ? pages[0] : pages[contentype];
  return { name, page: `rank.${page}`, data: { type: id, desc } satisfies Ranking, when: () => !funid || Logics.distributeLogic.isFunctionOpen(funid) };
}
