import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { SingleView } from '#game/module/screens';
import { type Cost, costs } from '#game/shop/costs';
import type { Collected } from './Collected';
import { nextStep } from './collection';

/** One that can be activated now. */
export interface Ready {
  id: number;
  // Each collection has rows and records of its own, which the cards never look into.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  collected: Collected<any, any>;
  price: Cost;
  press(): void;
}

/**
 * Corner cards about items that activate one of a collection: how many are still missing, or that there are enough. One of each stands
 * at a time, and it leaves with its reason.
 *
 *     private readonly tips = new ActivationTips(this.looks, { press: (id) => this.open(id) });
 */
export class ActivationTips {
  private readonly shortage = new SingleView<Sprite & { price: Cost }>('common', 'ShortageTipView', addToCorner, 'keeps');
  private readonly ready = new SingleView<Sprite & { ready: Ready }>('common', 'ReadyTipView', addToCorner);

  private readonly byItem = new Map<number, number[]>();
  /** The rows that they were read from. */
  private read: unknown;

  constructor(
    private readonly collected: Ready['collected'],
    private readonly about: { press(id: number): void; listed?(): readonly { id: number }[]; isQuiet?(): boolean },
  ) {}

  /** From now on it hears of new items. */
  start(): void {
    Common.evtMgr.listen(ItemEvents.ITEM_CLIENT_ADDED, this, this.added);
  }

  private added({ itemTypeId }: Item, gained: number): void {
    // What the player has is told again after a lost line.
    if (!gained) return;
    const { about, collected } = this;
    const asking = this.askingFor(itemTypeId).filter((id) => !collected.own(id));
    if (!asking.length || about.isQuiet?.()) return;
    for (const { id } of about.listed?.() ?? collected.listed()) {
      if (!asking.includes(id)) continue;
      const [price] = costs(collected.next(id));
      if (collected.canRaise(id)) {
        this.shortage.close();
        this.ready.show({ ready: { id, collected, price, press: () => about.press(id) } });
      } else this.shortage.show({ price });
    }
  }

  /** Those that an item activates. Most items activate none, and many come at a time. */
  private askingFor(itemTypeId: number): readonly number[] {
    const { form } = this.collected;
    const rows = form.rows.rows();
    if (rows !== this.read) {
      this.read = rows;
      this.byItem.clear();
      for (const { id } of rows) {
        const [price] = costs(nextStep(form, id, undefined));
        if (price) this.byItem.set(price.item, [...(this.byItem.get(price.item) ?? []), id]);
      }
    }
    return this.byItem.get(itemTypeId) ?? none;
  }
}

const none: readonly number[] = [];
const addToCorner = (view: Sprite): void => void Logics.mainScreenLogic.addViewClean(view);
