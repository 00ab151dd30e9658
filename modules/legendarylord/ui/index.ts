/*
 * Fits the shared boss hall to the lords: it supplies their names, scenes, last killers and the
 * short word on whether one can be fought. The base class does the drawing, while states and
 * refusals come from the module through `family`.
 */
import type { BossRow } from '#game/actors/actorTables';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { ALIVE, AWAY, type Fate } from '#game/boss/ui/fate';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { DialogUtils } from '#game/module/DialogUtils';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#game/ui/scenery';
import { legendaryLordModule } from '../LegendaryLordModule';
import { LegendaryLordStringTable as T } from '../LegendaryLordStringTable';
import { lords } from '../lords';

/** Each lord, and who felled him last. */
export class LegendaryLordView extends BossHallBase {
  protected readonly family = legendaryLordModule;

  protected override placesOf(): readonly SceneName[] { return ['warCamp', 'frostLake', 'bloodThrone', 'desertGate', 'phoenixNest', 'deepSea']; }
  protected override firstLayer(): number { return this.layersShown()[0]; }
  /**
   * A lord with `param2` gets a star before his name; an id without a row gives an empty name.
   */
  protected override nameOf(lord: number): string {
    const { name = '', param2 } = lords.row(lord) ?? {};
    return param2 ? `★ ${name}` : name;
  }
  protected override noteOf(_lord: number, row: BossRow): string {
    const killer = this.family.stateOf(row)?.killName;
    return killer ? StringUtils.format(T.killer, killer) : '';
  }
  /**
   * The closed hours come first, then the missing guild, then the missing token; anything else is
   * left to the base class.
   */
  protected override fateOf(row: BossRow): Fate {
    if (!DialogUtils.specialCrossServer(GameFunNumber.LEGENDARYLORD, false)) return { text: T.hours, color: ALIVE };
    // Asked only for a living lord, so a felled one gets the base class's wording even when guild
    // or token is missing.
    const refusal = this.family.isAlive(row) ? this.family.refusal(row) : undefined;
    if (refusal === StringTable.joinGuildFirst) return { text: T.guildOnly, color: AWAY };
    // A missing price comes as an object, while the other refusals are plain texts.
    return typeof refusal === 'object' ? { text: T.tokenOnly, color: AWAY } : super.fateOf(row);
  }
}
