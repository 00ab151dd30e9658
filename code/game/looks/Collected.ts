import { Common } from '#game/Common';
import { BaseAttribute, type Joining } from '#game/data/BaseAttribute';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import { ownGear } from '#game/items/SlotStep';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { can, heldAmount, type Refusal, shortOf } from '#game/shop/costs';
import { addGains, atTop, type CollectionForm, isDue, madeUp, nextStep, type Owned, priceOf, topOf, wearRefusal } from './collection';

const NOT_FOR_ITEMS = 'Hãy cùng chờ đón';
export const WORN = 'Bạn đã ảo hóa';
const PATIENCE_MS = 1000;
/** What a server has not told again by then, so long after a login, is gone. */
const TOLD_MS = 20_000;

/** What pressing its buttons asks of the server. */
interface Asks {
  /** Owning it, or its next star; `isMadeUp`: another item stands in for what is missing. */
  raise(id: number, isMadeUp: boolean): void;
  /** A press for the next star that cannot be had yet does nothing: the page has told what it takes. */
  isQuiet?: boolean;
  /** What else speaks against raising it, before its price. */
  bar?(id: number): Refusal | undefined;
  /** Left out for what nobody wears. */
  wear?(id: number): void;
  /** What a press on the worn one asks for: most are taken off. Without it the player reads that it is worn. */
  again?(id: number): void;
  /** The worn one of a place, where another logic knows it: 0 for none. */
  worn?(place: number): number | undefined;
}

/**
 * What the player has of a collection. Its feature's proxy hands over what the server tells (`put`); all else follows from the
 * collection's description: what can be raised and worn, why not, and what it adds to the player.
 *
 *     readonly titles = new Collected(titleForm, { raise: (id) => this.proxy.toUpTitleLev(id), wear: (id) => this.proxy.toEquipTitle(id) }, { joins: 'role', id: GameFunNumber.PROFILE_TITLE });
 *     override readonly dots = new Dots(GameFunNumber.PROFILE_TITLE, { up: () => this.titles.ready() }, ProfileTittleEname.checkBubble);
 */
export class Collected<Row extends { id: number } = { id: number }, Own extends Owned = Owned> {
  /** What is owned, by id. */
  readonly owned: Record<number, Own> = {};
  /** What each that is owned adds. */
  readonly totals: Record<number, BaseAttribute> = {};
  readonly total: BaseAttribute;
  /** Another player's, which can only be looked at (`TheirCollected`). */
  readonly isTheirs: boolean = false;
  private readonly followed = new Followed<'all'>();
  private toldWorn: number | undefined;
  private isLost = false;
  /** Not told again since the last login. */
  private readonly untold = new Set<number>();
  private task = -1;
  /** Two quick presses pay for one star. */
  private readonly raised = new AwaitedAnswer(undefined, PATIENCE_MS);
  /** And do not put on and off: what was pressed last, and what was worn then. */
  private pressed = { id: 0, worn: 0, atMs: -Infinity };

  /** `joining`: the player has what it adds. */
  constructor(readonly form: CollectionForm<Row, Own>, private readonly asks: Asks, joining?: Joining) {
    this.total = new Sum((total) => { if (!this.isLost) for (const one of Object.values(this.totals)) total.addTotal(one); }, joining);
  }

  // ---- what the server tells

  /** One is owned now, or has changed. */
  put(id: number, own: Own): void {
    this.raised.came();
    this.untold.delete(id);
    this.owned[id] = own;
    const known = this.totals[id];
    if (known) known.dataChanged();
    else
      this.totals[id] = new Sum((total) =>
        addGains(
          this.form,
          id,
          this.owned[id],
          (type, value) => total.addValue(type, value),
          (other) => this.own(other),
        ),
      );
    this.changed();
  }

  /** The server tells the worn one apart from what is owned; 0 for none. */
  putWorn(id: number): void {
    this.toldWorn = id;
    this.followed.changed('all');
  }

  /** For a time it adds nothing to the player, though he keeps it. */
  set lost(isLost: boolean) {
    this.isLost = isLost;
    this.total.dataChanged();
  }

  /** A whole list comes. */
  clear(): void {
    this.drop(Object.keys(this.owned).map(Number));
  }

  /** A new login: the server tells all of them again. Until then they count, or the player would seem to lose them and gain them anew. */
  renew(): void {
    for (const id of Object.keys(this.owned)) this.untold.add(Number(id));
    if (this.untold.size) this.waitForRest();
  }

  private waitForRest(): void {
    Common.timMgr.clearTask(this.task);
    this.task = Common.timMgr.setTimeout(this, () => {
      // While a map loads, what the server has told waits; a lost line tells nothing.
      if (Game.server?.paused || Game.server?.connected === false) this.waitForRest();
      else this.drop([...this.untold]);
    }, TOLD_MS);
  }

  private drop(ids: readonly number[]): void {
    for (const id of ids) {
      delete this.owned[id];
      delete this.totals[id];
      this.untold.delete(id);
    }
    if (ids.length) this.changed();
  }

  private changed(): void {
    this.total.dataChanged();
    this.followed.changed('all');
  }

  // ---- questions; dots and totals that ask them follow by themselves

  get atTop(): string {
    return atTop(this.form);
  }

  own(id: number): Own | undefined {
    this.followed.read('all');
    return this.owned[id];
  }

  /** The one worn among those of a place, 0 for none. Of two the later one holds. */
  worn(place = 0): number {
    this.followed.read('all');
    const { form } = this;
    const told = this.asks.worn?.(place) ?? this.toldWorn;
    if (told !== undefined) return told;
    return Number(Object.keys(this.owned).findLast((id) => (form.place?.(Number(id)) ?? 0) === place && form.isWorn?.(this.owned[Number(id)])) ?? 0);
  }

  /** What one is worth in the fight. */
  powerOf(id: number): number {
    return Math.floor(this.totals[id]?.fightPower ?? 0);
  }

  isWorn(id: number): boolean {
    const own = this.own(id);
    const told = this.asks.worn?.(this.form.place?.(id) ?? 0) ?? this.toldWorn;
    return own !== undefined && (told === undefined ? (this.form.isWorn?.(own) ?? false) : told === id);
  }

  /** Those that players see, in the order of the table. */
  listed(): Row[] {
    return this.form.rows.rows().filter((row) => this.form.listed?.(row, this.own(row.id) !== undefined, (id) => this.own(id)) ?? true);
  }

  top(id: number): number {
    const row = this.form.rows.row(id);
    return row ? topOf(this.form, row) : 0;
  }

  /** The row of the next star, or of owning it. */
  next(id: number): object | undefined {
    return nextStep(this.form, id, this.own(id));
  }

  /** Its next star only waits for a break. */
  isDue(id: number): boolean {
    return isDue(this.form, id, this.own(id));
  }

  raiseRefusal(id: number, isMadeUp = false): Refusal | undefined {
    const own = this.own(id);
    const bar = this.asks.bar?.(id);
    if (bar) return bar;
    if (!own && this.form.isFree?.(id)) return undefined;
    const next = this.next(id);
    if (!next) return own ? this.atTop : NOT_FOR_ITEMS;
    const price = (isMadeUp && madeUp(next, heldAmount)) || priceOf(this.form, id, own);
    if (!own && !price.length && !this.form.mayHidePrice) return NOT_FOR_ITEMS;
    return shortOf(price) ?? this.form.refusal?.(id, next, ownGear);
  }

  canRaise(id: number): boolean {
    const isHidden = this.form.mayHidePrice && !priceOf(this.form, id, this.own(id)).length;
    return !isHidden && can(this.raiseRefusal(id));
  }

  /** Those that can be raised now: where the red dots stand. */
  ready(): number[] {
    return this.listed().map(({ id }) => id).filter((id) => this.canRaise(id));
  }

  /** What a press on its button for wearing does; nothing for what nobody wears. */
  wearing(id: number): 'on' | 'off' | 'stays' | undefined {
    if (!this.asks.wear) return undefined;
    return this.isWorn(id) ? (this.asks.again ? 'off' : 'stays') : 'on';
  }

  /** A press for its next star would do nothing. */
  isSilent(id: number): boolean { return this.asks.isQuiet === true && this.own(id) !== undefined && !can(this.raiseRefusal(id)); }

  wearRefusal(id: number): string | undefined { return wearRefusal(this.form, id, this.own(id)); }

  // ---- presses

  raise(id: number, isMadeUp = false): void {
    const tells = !this.asks.isQuiet || !this.own(id);
    if (can(this.raiseRefusal(id, isMadeUp), tells) && this.raised.ask()) this.asks.raise(id, isMadeUp);
  }

  /** Tells whether nothing spoke against it. */
  wear(id: number): boolean {
    const { again } = this.asks;
    const isWorn = this.isWorn(id);
    if (!can(isWorn && !again ? WORN : this.wearRefusal(id), 'tell')) return false;
    const { pressed } = this;
    const now = performance.now();
    const worn = this.worn(this.form.place?.(id));
    if (pressed.id === id && pressed.worn === worn && now - pressed.atMs < PATIENCE_MS) return true;
    this.pressed = { id, worn, atMs: now };
    if (isWorn) again?.(id);
    else this.asks.wear?.(id);
    return true;
  }
}

/** A total that is told what it consists of. */
export class Sum extends BaseAttribute {
  constructor(private readonly sum: (total: BaseAttribute) => void, joining?: Joining) {
    super(true, joining);
  }

  override calcAttribute(): void {
    this.sum(this);
  }
}
