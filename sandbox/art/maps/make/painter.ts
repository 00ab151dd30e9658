// One of the painters behind the host: paints houses, trees and rocks for all painters, then blocks of tiles.
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { parentPort } from 'node:worker_threads';
import type { MapChoice } from '../makeMap';
import { keepLatest } from './keepLatest';
import { planMap } from './map';
import { paintBlock } from './paint';
import { givePicture, type PlainPicture, takePicture } from './pictures';
import type { Plan } from './plan';
import type { Thing } from './things';

/** A map's pictures by name, to be painted or taken over. */
export type Named<T> = [name: string, T][];
/** Pictures of things for all painters, or the block that holds a tile. */
export type Work = { task: 'pictures'; list: Named<Thing> } | { task: 'block'; column: number; row: number };
export type Order = Work & { number: number; id: number; choice: MapChoice; pictures: Named<PlainPicture> };
export type Answer = { number: number; made: Named<PlainPicture> | Named<Uint8Array> } | { number: number; error: string };

// Canvases are large outside the heap, where the collector does not see them: it is called after each order.
setFlagsFromString('--expose-gc');
const collect = runInNewContext('gc') as () => void;

const plans = new Map<string, Plan>();
function planOf({ id, choice }: Order): Plan {
  const key = JSON.stringify([id, choice]);
  let plan = plans.get(key);
  if (!plan) {
    plans.set(key, (plan = planMap(id, choice).plan));
    keepLatest(plans, 2);
  }
  return plan;
}

function answer(order: Order): Answer {
  const { number } = order;
  try {
    for (const [name, picture] of order.pictures) takePicture(name, picture);
    const plan = planOf(order);
    if (order.task === 'block') return { number, made: paintBlock(plan, order.column, order.row) };
    return { number, made: order.list.map(([name, thing]) => [name, givePicture(plan, name, thing)]) };
  } catch (error) {
    return { number, error: error instanceof Error ? error.stack ?? error.message : String(error) };
  }
}

const orders: Order[] = [];
function next(): void {
  parentPort!.postMessage(answer(orders.shift()!));
  collect();
  // A pause, in which canvases are given back.
  if (orders.length) setTimeout(next, 1);
}
parentPort!.on('message', (order: Order) => {
  if (orders.push(order) === 1) setTimeout(next, 1);
});
