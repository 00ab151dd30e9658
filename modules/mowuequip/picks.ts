import { Followed } from '#game/data/Followed';
import type { Item } from '#game/items/Item';
import { spareFirst } from '#game/items/stillWanted';
import { Logics } from '#game/Logics';
import type { Picking } from '#modules/compose/ui/ComposeSelectDialog';
import { askedFor, payersFor, type Target } from './targets';

/** The runes that shall pay for the one in view. One that is gone meanwhile leaves its slot empty. */
export class Picks implements Picking {
  private readonly followed = new Followed<'picked'>();
  private ids: readonly number[] = [];
  private target: Target | undefined;

  for(target: Target | undefined): void {
    this.target = target;
    this.picked = [];
  }

  get most(): number {
    return this.target ? (askedFor(this.target)?.num ?? 0) : 0;
  }

  get picked(): readonly number[] {
    this.followed.read('picked');
    const there = this.pieces();
    return this.ids.filter((id) => there.some((item) => item.id === id));
  }
  set picked(ids: readonly number[]) {
    this.ids = ids.slice(0, this.most);
    this.followed.changed('picked');
  }

  pieces(): readonly Item[] {
    return this.target ? payersFor(this.target) : [];
  }

  /** Fills up what is missing. */
  fill(): void {
    const { picked } = this;
    this.picked = [...picked, ...spareFirst(this.pieces().filter(({ id }) => !picked.includes(id))).map(({ id }) => id)];
  }

  /** The rune in a slot. */
  at(slot: number): Item | undefined {
    return Logics.itemLogic.itemPack.get(this.picked[slot]);
  }
}
