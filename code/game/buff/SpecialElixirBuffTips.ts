import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import { SpecialElixirBuffTipsUI } from '#layouts/buff/SpecialElixirBuffTipsUI';
import { BuffStringTable } from './BuffStringTable';

const { ELIXIR } = BuffStringTable;

/** What the special elixirs of today do. */
export class SpecialElixirBuffTips extends SpecialElixirBuffTipsUI {
  protected override fill(): void {
    const { specialElixirInfo: elixirs } = Logics.itemLogic;
    const { SPECIALELIXIR1, SPECIALELIXIR2, SPECIALELIXIR3, SPECIALELIXIR4 } = SPECIALITEM;
    const [first, second, third, fourth] = [SPECIALELIXIR1, SPECIALELIXIR2, SPECIALELIXIR3, SPECIALELIXIR4].map((type) => elixirs[type]?.amount ?? 0);
    const lines = [
      first > 0 ? StringUtils.format(ELIXIR[2], first) : ELIXIR[0],
      second > 0 ? StringUtils.format(ELIXIR[3], 2 * second) : ELIXIR[1],
      third > 0 ? StringUtils.format(ELIXIR[7], 5 * (third + fourth)) : ELIXIR[5],
      fourth > 0 ? StringUtils.format(ELIXIR[8], 5 * fourth) : ELIXIR[6],
    ];
    this.__labName.innerHTML = ELIXIR[4];
    this.__labDesc.innerHTML = lines.join('<br/>');
  }
}
