/*
 * Tells in four lines, one for each special elixir, what those used today bring, or that one has
 * not been used.
 */
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import { SpecialElixirBuffTipsUI } from '#layouts/buff/SpecialElixirBuffTipsUI';
import { BuffStringTable as T } from './BuffStringTable';

/** What the special elixirs of today do. */
export class SpecialElixirBuffTips extends SpecialElixirBuffTipsUI {
  protected override fill(): void {
    const { specialElixirInfo: elixirs } = Logics.itemLogic;
    const { SPECIALELIXIR1, SPECIALELIXIR2, SPECIALELIXIR3, SPECIALELIXIR4 } = SPECIALITEM;
    // An elixir without an entry counts as 0 and gets its grey line.
    const [first, second, third, fourth] = [SPECIALELIXIR1, SPECIALELIXIR2, SPECIALELIXIR3, SPECIALELIXIR4].map((type) => elixirs[type]?.amount ?? 0);
    // Amounts of 1, 2, 3 and 4 give 1%, 4%, 5 * (3 + 4) = 35% and 20%. The fourth adds to the
    // third line only if the third elixir was used.
    const lines = [
      first > 0 ? StringUtils.format(T.attack, first) : T.noAttack,
      second > 0 ? StringUtils.format(T.health, 2 * second) : T.noHealth,
      third > 0 ? StringUtils.format(T.treasureDamage, 5 * (third + fourth)) : T.noTreasureDamage,
      fourth > 0 ? StringUtils.format(T.treasureCritical, 5 * fourth) : T.noTreasureCritical,
    ];
    this.__labName.innerHTML = T.elixir;
    this.__labDesc.innerHTML = lines.join('<br/>');
  }
}
