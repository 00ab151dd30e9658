import type { Server } from 'node:http';
import type { Feature } from '#sandbox/server/Feature';
import { GameServer } from '#sandbox/server/GameServer';
import type { Ground } from '#sandbox/server/MapRoom';
import { World } from '#sandbox/server/World';
import { openState } from '#sandbox/services/openState';
import { launchParameters, services } from '#sandbox/services/services';
import type { Tables } from '#sandbox/tables/Tables';

const features = import.meta.glob<Feature>(['../../sandbox/features/*.ts', '!**/*.test.ts'], { eager: true, import: 'feature' });

/** The local host's services and game server, without its pages and files. */
export function startHost(http: Server, origin: string, tables: Tables, grounds: Ground[]) {
  const state = openState('data');
  const world = new World(tables, grounds, Object.values(features), state.players, origin);
  new GameServer(http, world, state);
  world.start();
  return {
    state,
    world,
    launch: (account: string) => launchParameters(account, origin, state),
    answer: async (path: string, form: URLSearchParams) => services[path]?.({ method: 'POST', path, query: new URLSearchParams(), form, origin }, state),
    /** The player has paid in his shop. */
    pay(id: string): boolean {
      const order = state.orders.pay(id);
      if (order) world.pay(order.account, order.money, order.product);
      return order !== undefined;
    },
  };
}

export type RunningHost = ReturnType<typeof startHost>;
