/*
 * Registers the ranking window, keeps what the server tells of other players' beasts and
 * treasures, and puts the rankings in order at login. Until `loginOk` has run, `rankList` is
 * empty.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { RowOf } from '#game/data/table';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { rankings } from '#game/rank/RankStringTable';
import { keepTheirTreasures } from '#game/looks/theirTreasures';
import { keepTheirBeasts } from '#game/looks/theirBeasts';

/** The rankings of the server. */
export class RankModule extends ModuleBase {
  protected override readonly icon = GameFunNumber.RANK;

  /** In the order of their tabs. */
  rankList: readonly RowOf<typeof rankings>[] = [];

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.RANK, 'rank.RankDialog');
  }

  protected override registerEvent(): void {
    // Their features may still be closed to the player.
    this.listen(ModuleEvent.otherPlayerInfoKerun, keepTheirBeasts);
    this.listen(ModuleEvent.otherPlayerInfoDemonSoul, keepTheirTreasures);
  }

  override loginOk(): void {
    // Sorting works in place, so it is done on a copy: the array that `rows()` hands out keeps its
    // order.
    this.rankList = [...rankings.rows()].sort((a, b) => a.sort - b.sort);
  }
}

export const rankModule = new RankModule();
