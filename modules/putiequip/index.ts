import { GearModule } from '#game/items/GearModule';
import { RecipeBook, recipesOf } from '#game/items/RecipeBook';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { can } from '#game/shop/costs';
import { planMaking } from './planMaking';

/** Recipes of bodhi pieces: each grade of the one below. */
const GROUP = 361;

/** Bodhi gear: its unworn pieces lie in a store, where they are made into better ones. */
class PutiEquipModule extends GearModule {
  private readonly making = new RecipeBook({ rows: () => recipesOf(GROUP, GROUP) });

  constructor() {
    super('isPutiEquip', undefined, { making: () => this.canMake, awake: () => this.positions.filter((position) => this.getJuexinItem(position)) });
  }

  /** What can be made of all that lies in the store, grade by grade. */
  private plan(): ReturnType<typeof planMaking> {
    const { putiItemStorage } = Logics.itemLogic;
    return planMaking(this.making.form.rows(), (type) => putiItemStorage.countOf(type));
  }

  get canMake(): boolean {
    return this.plan().length > 0;
  }

  /** Makes it all with one press. */
  makeAll(): void {
    const plan = this.plan();
    if (!can(plan.length ? undefined : 'Hiện chưa có Trang Bị nào có thể Ghép', true)) return;
    for (const { row, count } of plan) Logics.synthsisLogic.toSynthsis(row.id, row.itemtype!, count);
  }

  /** The awakening item in the pack that a worn piece's place still has a use for. */
  getJuexinItem(position: number): Item | undefined {
    const { itemLogic } = Logics;
    if (!itemLogic.itemEquip.has(position)) return undefined;
    return Object.values(itemLogic.itemPack.container)
      .filter((item) => item.isPutiEquipActItem() && Math.floor((item.typeData.qualityorder ?? 0) / 100) === position && itemLogic.checkIsBatter(item))
      .sort((a, b) => a.itemTypeId - b.itemTypeId)[0];
  }
}

export const module = new PutiEquipModule();
