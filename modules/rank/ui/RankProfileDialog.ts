import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { HubPage } from '#game/module/hub';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { RankProfileDialogUI } from '#layouts/rank/RankProfileDialogUI';
import { linesOf } from '../lines';
import { RankProfilePropertyView } from './RankProfilePropertyView';

const personOf = (playerId: () => number): HubPage => ({
  fun: F.PROFILE_BASE, name: 'Thuộc Tính', page: RankProfilePropertyView, when: () => true, dot: () => false,
  get data() { return playerId(); },
});

/** Another player, as the character panel shows oneself: a page for each line that he has opened. It opens with his id. */
export class RankProfileDialog extends RankProfileDialogUI<number> {
  override _closeOther = false;
  override _need3D = true;
  /** The page in view. */
  readonly pages = new HubPages(
    this,
    linesOf(
      () => this.id,
      personOf(() => this.id),
    ),
    this.__tabList.of(HubTabRender, 'selectable'),
    { inner: this.__innerTabs.of(HubTabRender, 'selectable') },
  );

  private get id(): number { return this.data ?? 0; }

  protected override onEnable(): void {
    super.onEnable();
    this.pages.open();
  }

  /** Opened again, for somebody else. */
  reOpen(): void {
    this.pages.open();
  }
}
