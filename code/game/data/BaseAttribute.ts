import { EventDispatcher } from '#engine/EventDispatcher';
import { frames } from '#engine/frames';
import { Game } from '#game/Game';
import { attributes } from './attributes';
import { FightPowerConst } from './FightPowerConst';
import { Followed, workOut } from './Followed';
import { PropertyEnum } from './PropertyEnum';
import { SystemConst } from './SystemConst';

/** Where a total counts: with the role's own attributes, or with those of the mountain-sea, which strengthen the role too and alone count in its areas. */
export interface Joining {
  joins: 'role' | 'mountainSea';
  /** The function it belongs to. */
  id: number;
  /** Tells the totals of one function apart. */
  part?: number;
}

/**
 * A sum of attributes with the combat power that it is worth: of an item, of an equipment line, of the role.
 *
 * A total sums up anew at the next read after anything it was made of has changed, however many changes came. Published
 * values, worn gear and totals that it adds it follows by itself; of all else it is told (`dataChanged`).
 * Subclasses add their values in `calcAttribute`. Totals nest with `addTotal`, which takes a member's power as it
 * stands, so that power is counted once at any depth; only values that a total adds itself are weighed.
 */
export class BaseAttribute extends EventDispatcher {
  /** The totals that join the role, for the role record that comes after them. */
  static readonly joined = new Set<BaseAttribute>();

  // Out of the way of the many lines' own members.
  readonly #values = new Map<number, number>();
  #power = 0;
  #weighed = 0;
  #stale = true;
  #followed: Followed<BaseAttribute> | undefined;

  /** With `needFightPower` off, only power that was added as such counts. */
  constructor(
    readonly needFightPower = true,
    readonly joining?: Joining,
  ) {
    super();
    if (!joining) return;
    BaseAttribute.joined.add(this);
    // Those of a feature whose script comes during play: what it is made of may never change.
    if (Game.player) frames.callLater(this, this.join, joining);
  }

  /** Adds what the total consists of. It starts empty. */
  calcAttribute(): void {}

  /** A total that is not ready counts nothing: its function is not open yet. */
  isReady(): boolean {
    return true;
  }

  addValue(type: number, value: number): void {
    if (!value) return;
    if (type === PropertyEnum.PROPERTY_FIGHTPOWER || type === PropertyEnum.PROPERTY_FIGHTPOWER_ONLY) {
      this.#power += value;
      return;
    }
    this.#values.set(type, (this.#values.get(type) ?? 0) + value);
    if (this.needFightPower) this.#weighed += FightPowerConst.getAttrByType(value, type) * FightPowerConst.getFactor(type);
  }

  /** Adds the attribute columns of a table row. */
  addPropertyByObject(row: object | null | undefined): void {
    if (!row) return;
    const columns = row as Record<string, unknown>;
    for (const { type, column } of attributes) {
      const value = columns[column];
      if (value) this.addValue(type, Number(value) || 0);
    }
  }

  /** Adds another total: its power as it stands, and its values. */
  addTotal(member: BaseAttribute): void {
    (member.#followed ??= new Followed()).read(member);
    this.#power += member.fightPower;
    for (const [type, value] of member.#values) this.#values.set(type, (this.#values.get(type) ?? 0) + value);
  }

  getAttribute(type: number): number {
    if (type === PropertyEnum.PROPERTY_FIGHTPOWER) return this.fightPower;
    this.#refresh();
    return this.#values.get(type) ?? 0;
  }

  /** Hands on every attribute. Combat power is none: it is read with `fightPower`. */
  forEach(caller: object | null, fn: (type: number, value: number) => void): void {
    this.#refresh();
    for (const [type, value] of this.#values) fn.call(caller, type, value);
  }

  /** To be called after anything that the total is made of has changed. */
  dataChanged(funID?: number): void {
    this.#stale = true;
    this.#followed?.changed(this);
    this.event('AttribDirty', funID);
    if (this.joining) this.join(this.joining);
  }

  get atk(): number {
    return this.getAttribute(PropertyEnum.PROPERTY_ATK);
  }

  get def(): number {
    return this.getAttribute(PropertyEnum.PROPERTY_PHYDEF);
  }

  get life(): number {
    return this.getAttribute(PropertyEnum.PROPERTY_LIFE);
  }

  get bati(): number {
    return this.getAttribute(PropertyEnum.ROLE_PROPERTY_BATI);
  }

  get waiguan1(): number {
    return this.getAttribute(PropertyEnum.ROLE_PROPERTY_WAIGUAN1);
  }

  get waiguan2(): number {
    return this.getAttribute(PropertyEnum.ROLE_PROPERTY_WAIGUAN2);
  }

  get waiguan3(): number {
    return this.getAttribute(PropertyEnum.ROLE_PROPERTY_WAIGUAN3);
  }

  get waiguan4(): number {
    return this.getAttribute(PropertyEnum.ROLE_PROPERTY_WAIGUAN4);
  }

  get fightPower(): number {
    this.#refresh();
    return this.#power + Math.floor(this.#weighed / 10_000 + SystemConst.SYSTEM_ATTR_CALC_OFFSET);
  }

  /** Puts a total that joins the role into the aggregate it belongs to, as far as there is a role yet. */
  join({ joins, id, part }: Joining): void {
    const player = Game.player;
    if (!player) return;
    (joins === 'role' ? player.playerBaseAttribute : player.ShanhaiBaseAttirbute).attributeChange(id, this, part);
  }

  #refresh(): void {
    if (!this.#stale) return;
    // Cleared first: `calcAttribute` reads back what it has added so far.
    this.#stale = false;
    this.#values.clear();
    this.#power = 0;
    this.#weighed = 0;
    workOut(this, () => this.isReady() && this.calcAttribute());
  }
}
