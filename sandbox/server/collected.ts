import { BaseAttribute } from '#game/data/BaseAttribute';
import { addGains, type CollectionForm, nextStep, type Owned, wearRefusal } from '#game/looks/collection';
import { costs } from '#game/shop/costs';
import type { Strength } from './Fighter';
import type { Player } from './Player';

/** What players own of a collection, by id; the feature keeps it in their memory. */
export type Looks<Own extends Owned> = Record<number, Own>;

/** Gives a player the next star of one, or the thing itself. Who cannot have it is told why, and pays nothing. */
export function raise<Row extends { id: number }, Own extends Owned>(player: Player, form: CollectionForm<Row, Own>, owned: Looks<Own>, id: number, fresh: Own): Own | undefined {
  const own = owned[id];
  const next = form.rows.row(id) && nextStep(form, id, own);
  const price = costs(next);
  if (!next || (!own && !price.length)) return void player.tip(own ? 'Đã đạt Max Sao' : 'Hãy cùng chờ đón');
  if (!player.bag.pay(price)) return undefined;
  player.changed();
  if (own) own.star++;
  return (owned[id] ??= fresh);
}

/** Whether a player may wear one; else he is told why not. */
export function mayWear<Row extends { id: number }, Own extends Owned>(player: Player, form: CollectionForm<Row, Own>, owned: Looks<Own>, id: number): boolean {
  const refusal = wearRefusal(form, id, owned[id]);
  if (refusal) player.tip(refusal);
  return !refusal;
}

/** What all that is owned adds to a player's strength. */
export function strengthFrom<Row extends { id: number }, Own extends Owned>(form: CollectionForm<Row, Own>, owned: Looks<Own>): Strength {
  const { atk, def, life } = Object.entries(owned).reduce((sum, [id, own]) => {
    addGains(form, Number(id), own, (type, value) => sum.addValue(type, value));
    return sum;
  }, new BaseAttribute());
  return { atk, def, life };
}
