/*
 * Lists the prizes of a season by place, one row for each `PlacePrize`. The list is asked for
 * through `data.all` at each opening, and a row shows either a medal or words, depending on
 * whether its place is within `MEDALS`.
 */
import { showInRow } from '#game/ui/cell/showRewards';
import { Crossserver3v3RankAwardRenderUI } from '#layouts/crossserver3v3ui/Crossserver3v3RankAwardRenderUI';
import { Crossserver3v3RankAwardViewUI } from '#layouts/crossserver3v3ui/Crossserver3v3RankAwardViewUI';
import type { PlacePrize } from '../ArenaModule';
import { MEDALS } from '../bandPrize';

/** Of the prizes beside a place. */
const WIDTH = 288;

/** What each place brings when the season ends. */
export class PlacePrizesView extends Crossserver3v3RankAwardViewUI {
  data: { all(): readonly PlacePrize[] } = { all: () => [] };
  private readonly rows = this.__list.of<PlacePrize>(PlacePrizeRender);

  protected override onEnable(): void {
    super.onEnable();
    this.rows.array = [...this.data.all()];
  }
}

export class PlacePrizeRender extends Crossserver3v3RankAwardRenderUI<PlacePrize> {
  override draw(): void {
    super.draw();
    const { place, words, items } = this.dataSource;
    this.__imgRank.visible = place <= MEDALS;
    if (place <= MEDALS) this.__imgRank.skin = `common/img_kfdfs_sjpm_xtb${place}.png`;
    // Emptied for medal places, so a row drawn again keeps no words of its former prize.
    this.__labName.text = place <= MEDALS ? '' : words;
    showInRow(this.__list, items, WIDTH);
  }
}
