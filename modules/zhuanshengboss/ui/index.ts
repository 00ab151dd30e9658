/*
 * Shows the rebirth bosses in the shared boss hall: the base class carries the page, and this view
 * gives it the module, the sceneries and the texts.
 */
import type { BossRow } from '#game/actors/actorTables';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#game/ui/scenery';
import { zhuanshengBossModule } from '../ZhuanshengBossModule';
import { ZhuanshengBossStringTable as T } from '../ZhuanshengBossStringTable';

/** A layer for each rebirth that counts, and who felled its boss last. */
export class ZhuanshengBossView extends BossHallBase {
  protected readonly family = zhuanshengBossModule;

  protected override placesOf(): readonly SceneName[] { return ['soulRiver', 'moonPalace', 'altar']; }
  protected override nameOf(rebirths: number): string { return StringUtils.format(T.rebirths, rebirths); }
  /**
   * The reason for a lock goes before the killer's name. An open layer whose boss has no known
   * killer gets an empty note.
   */
  protected override noteOf(_rebirths: number, { id }: BossRow, lock: string | undefined): string {
    const killer = this.family.killers.get(id);
    return lock ?? (killer ? StringUtils.format(T.killer, killer) : '');
  }
}
