import { GameFunNumber } from '#game/data/GameFunNumber';
import type { RowOf } from '#game/data/table';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { rankings } from '#game/rank/RankStringTable';
import { WorldEvent } from '#game/WorldEvent';

/** The rankings of the server. */
export class RankModule extends ModuleBase {
  override interesting = WorldEvent.loginOk + WorldEvent.midNight;
  protected override readonly icon = GameFunNumber.RANK;

  /** In the order of their tabs. */
  rankList: readonly RowOf<typeof rankings>[] = [];

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.RANK, 'rank.RankDialog');
  }

  override loginOk(): void {
    super.loginOk();
    this.rankList = [...rankings.rows()].sort((a, b) => a.sort - b.sort);
  }
}

export const rankModule = new RankModule();
