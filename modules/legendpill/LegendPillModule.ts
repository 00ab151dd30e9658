import { assign } from '#engine/assign';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { ownGear } from '#game/items/SlotStep';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import type { LookLine } from '#game/looks/LookLine';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { can, type Refusal, shortOf } from '#game/shop/costs';
import { LegendPillProxy } from './LegendPillProxy';
import { elements, pillsFor } from './pills';

const { LEGENDPILL } = GameFunNumber;

/** The pills of ice-snow, fire and thunder, beside their gear: they are eaten, and each element rises in stars. */
export class LegendPillModule extends ModuleBase {
  readonly proxy = new LegendPillProxy(this);
  readonly pills = new Collected(pillsFor(ownGear), { raise: (id) => this.proxy.toUpStar(id) }, { joins: 'role', id: LEGENDPILL });
  override readonly dots = new Dots(LEGENDPILL, {
    eat: () => this.pills.listed().flatMap(({ id }) => (can(this.eatRefusal(id)) ? [id] : [])),
    star: () => this.pills.ready(),
  });

  /** What the page shows. */
  readonly line: LookLine = {
    name: 'Linh Đan',
    collected: this.pills,
    waits: (id) => this.pills.canRaise(id) || can(this.eatRefusal(id)),
    gear: (id) => {
      const item = assign(Item.fromTypeId(elements[id - 1].pill), { param1: LEGENDPILL });
      return [{ item, note: String(this.pills.own(id)?.eaten || ''), waits: can(this.eatRefusal(id)), press: () => this.eat(id) }];
    },
  };

  protected override registerEvent(): void {
    this.askAfterUse(elements.map(({ pill }) => pill), () => this.proxy.query());
  }

  override loginOk(): void {
    // What the server has not told yet costs its first star all the same.
    for (const { id } of elements) if (!this.pills.own(id)) this.onPill(id, 0, 0);
    this.proxy.query();
  }

  /** What the server tells; of an element that does not exist nothing is kept. */
  onPill(id: number, star: number, eaten: number): void {
    if (!elements[id - 1]) return;
    Logics.commonLogic.legendPillPellet = { ...Logics.commonLogic.legendPillPellet, [elements[id - 1].pill]: eaten };
    this.pills.put(id, { star, eaten });
  }

  eatRefusal(id: number): Refusal | undefined {
    return shortOf([{ item: elements[id - 1].pill, num: 1 }]);
  }

  eat(id: number): void {
    if (can(this.eatRefusal(id), 'tell')) Logics.itemLogic.batchUseItemAllCount(elements[id - 1].pill, 1);
  }
}

export const legendPillModule = new LegendPillModule();
