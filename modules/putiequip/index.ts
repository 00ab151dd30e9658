import { GearModule } from '#game/items/GearModule';
import type { Item } from '#game/items/Item';
import { equipLines } from '#game/items/equipLines';
import { itemTypes } from '#game/items/itemTables';
import { type Recipe, recipes } from '#game/items/recipes';
import { Logics } from '#game/Logics';
import { can } from '#game/shop/costs';
import { planMaking } from './planMaking';
import { PutiEquipProxy } from './PutiEquipProxy';

/** The number of the first recipe of a bodhi piece, each of those of the grade below. */
const FIRST = 15_001;
const { first, last } = equipLines.isPutiEquip;
let read: { all: readonly Recipe[]; own: readonly Recipe[] } | undefined;

function bodhiRecipes(): readonly Recipe[] {
  const all = recipes.rows();
  if (read?.all !== all) {
    const placeOf = ({ itemtype = 0 }: Recipe): number => itemTypes.row(itemtype)?.equipposition ?? 0;
    read = { all, own: all.filter((row) => row.id >= FIRST && placeOf(row) >= first && placeOf(row) <= last) };
  }
  return read!.own;
}

/** Bodhi gear: its unworn pieces lie in a store, where they are made into better ones. */
class PutiEquipModule extends GearModule {
  readonly proxy = new PutiEquipProxy();

  constructor() {
    super('isPutiEquip', undefined, { making: () => this.canMake, awake: () => this.positions.filter((position) => this.getJuexinItem(position)) });
  }

  protected override newDay(): void { this.proxy.queryPlaces(); }

  /** What can be made of all that lies in the store, grade by grade. */
  private plan(): ReturnType<typeof planMaking> {
    const { putiItemStorage } = Logics.itemLogic;
    return planMaking(bodhiRecipes(), (type) => putiItemStorage.countOf(type));
  }

  get canMake(): boolean {
    return this.plan().length > 0;
  }

  /** Makes it all with one press. */
  makeAll(): void {
    const plan = this.plan();
    if (!can(plan.length ? undefined : 'Hiện chưa có Trang Bị nào có thể Ghép', 'tell')) return;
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
export const { proxy } = module;
