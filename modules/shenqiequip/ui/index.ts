/*
 * Builds the two pages of this gear line from shared page makers and the module. The gear page's
 * `__btnsj` leads to the page that raises a piece by the step `up`.
 */
import { EquipBaseStringTable } from '#game/items/EquipBaseStringTable';
import { ownGear } from '#game/items/gearOf';
import { givenBy } from '#game/items/growthSteps';
import { line } from '#game/items/lines/isTigerDragonEquip';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { digits } from '#game/utils/StringsCommonUtils';
import { ShenQiEquipAdvanceViewUI } from '#layouts/shenqiequip/ShenQiEquipAdvanceViewUI';
import { ShenQiEquipViewUI } from '#layouts/shenqiequip/ShenQiEquipViewUI';
import { module } from '../index';

/** What the pieces of each set give. */
const notes = (): string[] =>
  line.sets
    .flatMap((set) => {
      // Three values per set go into one flat list, so the index runs on across sets: the second
      // set's `atk` takes `attrNames[3]`.
      const { atk, def, life } = givenBy(ownGear, set);
      return [atk, def, life];
    })
    .map((value, i) => EquipBaseStringTable.attrNames[i] + digits(value));

export class ShenQiEquipAdvanceView extends raisePage(ShenQiEquipAdvanceViewUI, module, 'up') {}
export class ShenQiEquipView extends gearPage(ShenQiEquipViewUI, module, { ways: { __btnsj: { page: ShenQiEquipAdvanceView, step: 'up' } }, notes }) {}
