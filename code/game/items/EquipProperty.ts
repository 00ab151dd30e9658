/*
 * Adds up one container of worn pieces into a single attribute total. `calcAttribute` takes three
 * sources in turn: the pieces themselves, the rank effects of the places in `effectAt`, and the
 * gains of sets on the body.
 */
import { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { num, table } from '#game/data/table';
import { Logics } from '#game/Logics';
import { lineAt } from './equipLines';
import { ItemPosition as P } from './ItemPosition';
import { bodySetGains } from './suitPieces';
import type { ItemEquipContainer } from './ItemEquipContainer';

/** What special pieces add with their rank: 100 x position + step. */
const rankEffects = table('upgradeeffect', { id: num, condition: num, effectnum: num });
/**
 * Only places listed here gain from rank; rows of `upgradeeffect` for another position are not
 * read.
 */
const effectAt = new Map<number, number>([
  [P.SPECIAL_PLAYER_one, PropertyEnum.TEMP_LIFE_PER],
  [P.SPECIAL_PLAYER_three, PropertyEnum.TEMP_ATK_PER],
  [P.SPECIAL_PLAYER_four, PropertyEnum.TEMP_PHYDEF_PER],
]);

/** What the pieces on the body give; lines with a total of their own count there. */
export class EquipProperty extends BaseAttribute {
  constructor(private readonly worn: ItemEquipContainer) {
    super(true, { joins: 'role', id: GameFunNumber.DIAMONDRECOVER_TRANSFER });
  }

  override isReady(): boolean {
    return Logics.distributeLogic.isFunctionOpen(GameFunNumber.PROFILE_BASE);
  }

  override calcAttribute(): void {
    // A piece whose line has an `fn` is left out, since `GearTotal` sums such lines and it would
    // count twice.
    for (const item of Object.values(this.worn.container)) {
      // Golden bodies wear such gear, too.
      if (lineAt(item.position)?.fn === undefined) this.addTotal(item);
    }
    for (const [position, type] of effectAt) this.addValue(type, this.rankEffect(position));
    for (const [type, value] of bodySetGains(this.worn)) this.addValue(type, value);
  }

  private rankEffect(position: number): number {
    const rank = this.worn.get(position)?.rank ?? 0;
    let sum = 0;
    // Steps add up: with conditions 2, 5 and 8, rank 6 gets the first two effects together. An
    // empty place or rank 0 gives 0, and steps without a row are passed over.
    for (let step = 1; rank && step <= 9; step++) {
      const row = rankEffects.row(100 * position + step);
      if (row && rank >= row.condition) sum += row.effectnum;
    }
    return sum;
  }
}
