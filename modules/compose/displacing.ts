import { Followed } from '#game/data/Followed';
import { RecipeBook, type RecipeRow } from '#game/items/RecipeBook';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { choose } from '#game/net/once';
import { DISPLACE, type Exchange, exchanges, kindOf, priceOfExchange } from './exchanges';

/** A kind in the list of what can be made: it shows the step that the player is at. */
export class Displacement implements RecipeRow {
  readonly group = 1;
  readonly name = 'Hoán Đổi';

  constructor(readonly id: number) {}

  get steps(): Exchange[] {
    return exchanges.rows().filter((row) => kindOf(row) === this.id);
  }

  /** The next one, or the last when all are made. */
  get step(): Exchange {
    const { steps } = this;
    return steps.find((row) => !displacing.isMade(row)) ?? steps.at(-1)!;
  }

  get itemtype(): number { return this.step.itemtype; }
  get desc(): string | undefined { return this.step.desc; }
}

class DisplaceProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = { [DISPLACE]: ({ param1, param2 }: Record<'param1' | 'param2', number>) => displacing.onDisplace(param1, param2) };

  query(): void { this.act(DISPLACE); }
  make(id: number): void { this.act(DISPLACE, id); }
}

/** How far the player has traded what he has too much of. */
class Displacing {
  readonly proxy = new DisplaceProxy();
  private readonly made: Record<number, number | undefined> = {};
  private readonly followed = new Followed<'made'>();
  private kinds: Displacement[] | undefined;

  readonly book = new RecipeBook<Displacement>({
    rows: () => (this.kinds ??= [...new Set(exchanges.rows().map(kindOf))].map((kind) => new Displacement(kind))),
    called: ({ step }) => step.name ?? '',
    price: ({ step }) => priceOfExchange(step),
    gate: ({ step }) => (this.isMade(step) ? 'Đã hoán đổi hết các bước' : undefined),
    most: 1,
    make: ({ step }) => choose(() => this.proxy.make(step.id)),
  });

  /** How many steps of a kind are made. */
  dispalceInfo(kind: number): number {
    this.followed.read('made');
    return this.made[kind] ?? 0;
  }

  isMade(step: Exchange): boolean {
    return step.id % 100 <= this.dispalceInfo(kindOf(step));
  }

  onDisplace(kind: number, made: number): void {
    this.made[kind] = made;
    this.followed.changed('made');
  }
}

export const displacing = new Displacing();
