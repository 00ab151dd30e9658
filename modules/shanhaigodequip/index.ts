import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import { pageRefusal } from '#game/items/places';
import { equipLines } from '#game/items/equipLines';
import { Logics } from '#game/Logics';
import { PLAIN, pillGains, pills } from '#game/items/mountainSeaPills';
import { suitIndex } from '#game/looks/mountainSeaShapes';

const { isShanHaiGodEquip: line } = equipLines;
const eaten = (total: GearTotal): void => { for (const [type, value] of pillGains(Logics.commonLogic.shanhaiPillUseNum, PLAIN)) total.addValue(type, value); };

/** The number of the pill that belongs to a page of places. */
export const pillOf = (page: number): number => PLAIN + suitIndex.indexOf(page) + 1;

/** God gear of the mountain-sea: what is special about its pieces counts for the role, all else in the mountain-sea areas too. */
class ShanHaiGodEquipModule extends GearModule {
  constructor() {
    super('isShanHaiGodEquip', (gear) => [
      new GearTotal('isShanHaiGodEquip', undefined, 1, { gear, terms: ['pieces', 'sets', 'steps', ...(gear === ownGear ? [eaten] : [])] }),
      new GearTotal('isShanHaiGodEquip', undefined, 0, { gear, terms: ['also'], joins: 'role' }),
    ], { pills: () => suitIndex.filter((page) => this.checkPillcount(page)) });
  }

  /** Whether a pill of an open page lies in the pack. */
  checkPillcount(page: number): boolean {
    return !pageRefusal(line, page, ownGear) && Logics.itemLogic.itemPack.countOf(pills[pillOf(page) - 1]) > 0;
  }
}

export const module = new ShanHaiGodEquipModule();
