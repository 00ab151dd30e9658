import { assign } from '#engine/assign';
import { stage } from '#engine/Stage';
import type { PublishedName, PublishedValues } from '#game/data/published';
import { Item } from '#game/items/Item';
import { ItemContainer } from '#game/items/ItemContainer';
import { ItemEquipContainer } from '#game/items/ItemEquipContainer';
import { ItemPackContainer } from '#game/items/ItemPackContainer';
import { Logics } from '#game/Logics';

/*
 * What the player has in a state of his screens (`states` in a feature's `samples.ts`). It stands in place of what he had, which is as it was afterwards.
 * Only what a screen itself reads is another one then: totals and red dots are those of before.
 */

/** These things lie in the player's pack, and nothing else. */
export const samplePack = (...items: readonly Item[]): void => void Reflect.set(Logics.itemLogic, 'itemPack', filled(new ItemPackContainer(), items));

/** These lie in his storage. */
export const sampleStorage = (...items: readonly Item[]): void => void Reflect.set(Logics.itemLogic, 'itemStorage', filled(new ItemContainer(), items));

/** These lie in the store of their line of gear. */
export function sampleStore(...items: readonly Item[]): void {
  const store = { items: filled(new ItemContainer(), items), size: 100 };
  Reflect.set(Logics.itemLogic, 'storageAt', () => store);
}

/** The player wears nothing. */
export const sampleBare = (): void => void Reflect.set(Logics.itemLogic, 'itemEquip', new ItemEquipContainer());

/** In these places the player wears something else, or nothing. */
function sampleWears(places: ReadonlyMap<number, Item | undefined>): void {
  const { itemEquip } = Logics.itemLogic;
  const worn: typeof itemEquip = Object.create(itemEquip);
  worn.get = (position) => (places.has(position) ? places.get(position) : itemEquip.get(position));
  worn.typeAt = (position) => (places.has(position) ? places.get(position)?.typeData : itemEquip.typeAt(position));
  Reflect.set(Logics.itemLogic, 'itemEquip', worn);
}
export const sampleWorn = (place: number, typeId: number): void => sampleWears(new Map([[place, Item.fromTypeId(typeId, 1)]]));
export const sampleTakenOff = (...places: readonly number[]): void => sampleWears(new Map(places.map((place) => [place, undefined])));

function filled<Kind extends ItemContainer>(store: Kind, items: readonly Item[]): Kind {
  for (const [i, item] of items.entries()) store.put(assign(item, { id: i + 1 }));
  return store;
}

/** The player plays on a phone, and this is so besides. */
export function sampleOnPhone<Given>(begin?: () => Given): Given | undefined {
  stage.onMobile = true;
  return begin?.();
}

/** What features have published of the player. */
export function samplePublished(values: Partial<Pick<PublishedValues, PublishedName>>): void {
  const { commonLogic } = Logics;
  Reflect.set(commonLogic, 'values', { ...commonLogic['values'], ...values });
}
