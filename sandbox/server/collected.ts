import type { Gain } from '#game/data/gains';
import { addGains, atTop, type CollectionForm, firstStar, isDue, madeUp, nextStep, type Owned, wearRefusal } from '#game/looks/collection';
import type { Cost } from '#game/shop/costs';
import { gearOf } from './growth';
import type { Player } from './Player';
import { askedBy } from './tablePrices';

/** What players own of a collection, by id; the feature keeps it in their memory. */
export type Looks<Own extends Owned> = Record<number, Own>;

/**
 * Gives a player the next star of one, or the thing itself. Who cannot have it is told why, and pays nothing. `isMadeUp`: another
 * item stands in for what is missing. `points`: what this try brings, where a star takes several.
 */
export function raise<Row extends { id: number }, Own extends Owned>(
  player: Player,
  form: CollectionForm<Row, Own>,
  owned: Looks<Own>,
  id: number,
  fresh: Own,
  isMadeUp = false,
  points = 0,
): Own | undefined {
  const own = owned[id];
  if (!own) fresh.star = firstStar(form, id);
  if (!own && form.rows.row(id) && form.isFree?.(id)) {
    player.changed();
    return (owned[id] = fresh);
  }
  const next = form.rows.row(id) && nextStep(form, id, own);
  const price = (isMadeUp && madeUp(next, (item) => player.bag.count(item))) || priceOf(form, id, own);
  if (!next || (!own && !price.length)) return void player.tip(own ? atTop(form) : 'Hãy cùng chờ đón');
  const refusal = form.refusal?.(id, next, gearOf(player.saved, player.world));
  if (refusal) return void player.tip(refusal);
  const isBreaking = isDue(form, id, own);
  if (!player.bag.pay(price)) return undefined;
  player.changed();
  if (own && isBreaking) own.process = 0;
  else if (own && form.points) {
    own.process = (own.process ?? 0) + points;
    const whole = form.points(next);
    // Before a break they only wait.
    if (form.breaks?.(next).length) own.process = Math.min(own.process, whole);
    if (own.process < whole || isDue(form, id, own)) return own;
    own.process -= whole;
  }
  player.world.happens('did', player, 'stars', 1);
  if (own) own.star = Math.max(own.star, firstStar(form, id)) + 1;
  return (owned[id] ??= fresh);
}

/** What comes next for one costs; its break is paid together with the step that it leads to. */
function priceOf<Row extends { id: number }, Own extends Owned>(form: CollectionForm<Row, Own>, id: number, own: Own | undefined): readonly Cost[] {
  const next = nextStep(form, id, own);
  const price = askedBy(next);
  return next && isDue(form, id, own) ? [...askedBy(next, 'breakitem*breaknum'), ...price] : price;
}

/** Food for so many steps was not saved for one. */
const STEPS_KEPT = 5;

/** What a lord says of companions whose food lies in their owner's pack. */
export function hunger<Row extends { id: number }, Own extends Owned>(
  { bag, saved, world }: Player,
  form: CollectionForm<Row, Own>,
  owned: Looks<Own>,
): string | undefined {
  const isHungry = Object.entries(owned).some(([key, own]) => {
    const id = Number(key);
    const next = form.rows.row(id) && nextStep(form, id, own);
    const price = next ? priceOf(form, id, own) : [];
    return price.length > 0 && bag.owns(price, STEPS_KEPT) && !form.refusal?.(id, next!, gearOf(saved, world));
  });
  return isHungry ? 'Thú cưỡi với pháp bảo nép cả sau lưng ngươi. Chúng đói đấy, thức ăn thì ngươi giữ.' : undefined;
}

/** Whether a player may wear one; else he is told why not. */
export function mayWear<Row extends { id: number }, Own extends Owned>(player: Player, form: CollectionForm<Row, Own>, owned: Looks<Own>, id: number): boolean {
  const refusal = wearRefusal(form, id, owned[id]);
  if (refusal) player.tip(refusal);
  return !refusal;
}

/** What all that is owned gives a player. */
export function strengthFrom<Row extends { id: number }, Own extends Owned>(form: CollectionForm<Row, Own>, owned: Looks<Own>): Gain[] {
  const gains: Gain[] = [];
  for (const [id, own] of Object.entries(owned)) addGains(form, Number(id), own, (type, value) => gains.push([type, value]), (other) => owned[other]);
  return gains;
}
