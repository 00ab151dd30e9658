/*
 * Fits the common boss hall to the realm land: it supplies the module, the scenery, the layer
 * names and the note on each layer. The locks come from the module, and the view only chooses the
 * words for them.
 */
import type { BossRow } from '#game/actors/actorTables';
import { FightStringTable } from '#game/boss/FightStringTable';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { ALIVE } from '#game/boss/ui/fate';
import type { SceneName } from '#game/ui/scenery';
import { realmBossModule } from '../RealmBossModule';
import { RealmBossTabString as T } from '../RealmBossTabString';
import { realmLayers } from '../realmLayers';

export class RealmBossView extends BossHallBase {
  protected readonly family = realmBossModule;
  protected override readonly metColor = ALIVE;

  protected override placesOf(): readonly SceneName[] { return ['cliff', 'temple', 'cloudSea', 'summit', 'thunder']; }
  protected override nameOf(layer: number, row: BossRow): string {
    // The first two layers have names of their own, and from the third on the base class counts
    // one lower: layer 3 is named as its layer 2.
    return layer === 1 ? FightStringTable.START : layer === 2 ? T.second : super.nameOf(layer - 1, row);
  }

  /** What a layer above him asks for, and that one below has nothing left for him. */
  protected override noteOf(layer: number, _row: BossRow, lock: string | undefined): string {
    // An outgrown layer shows the refusal itself; others show their text from the table, even when
    // unlocked, or nothing if there is none.
    return lock === T.outgrown ? lock : (realmLayers.row(layer)?.desc1 ?? '');
  }
}
