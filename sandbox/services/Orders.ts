import { randomBytes } from 'node:crypto';

interface Order {
  account: string;
  money: number;
  product: number;
}

/** Payments that were begun. Each can be paid once, however often the answer comes. */
export class Orders {
  private readonly open = new Map<string, Order>();
  /** Hears of each new one. */
  created: (order: Order) => void = () => {};

  create(order: Order): string {
    const id = randomBytes(8).toString('hex');
    this.open.set(id, order);
    this.created(order);
    return id;
  }

  /** Takes the money for an order; nothing when it was paid before or never made. */
  pay(id: string): Order | undefined {
    const order = this.open.get(id);
    this.open.delete(id);
    return order;
  }

  all(): [id: string, order: Order][] {
    return [...this.open];
  }
}
