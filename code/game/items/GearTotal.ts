import { BaseAttribute, type Joining } from '#game/data/BaseAttribute';
import type { Gain } from '#game/data/gains';
import type { EquipLine, Places } from './EquipLine';
import { equipLines, type EquipLineName, mainAttribute } from './equipLines';
import { type KnownGear, ownGear } from './gearOf';
import { gainsOf, setGainsOf, stepsOf } from './growthSteps';
import { addToLine } from './itemSums';
import { between } from './places';

/** What a line of gear gives, in the order in which it counts. What raises others by a share raises all that stands before it. */
export type Term = 'pieces' | 'sets' | 'steps' | 'also' | ((total: GearTotal) => void);

interface Options {
  /** Left out: the worn pieces, their sets, what the places have grown, and what only some lines give besides. */
  terms?: readonly Term[];
  /** Whose gear it is; that of others joins nothing. */
  gear?: KnownGear;
  /** Where it counts, when that is not where its line does. */
  joins?: Joining['joins'];
}

/** Raises every attribute so far by a share; some are left as they are. Where it stands among the terms says whether sets count, too. */
export const raisedBy = (share: (gear: KnownGear) => number, except: readonly number[] = []): Term => (total) => {
  const by = share(total.gear);
  const sofar: Gain[] = [];
  total.forEach(null, (type, value) => { if (by && value > 0 && !except.includes(type)) sofar.push([type, value]); });
  for (const [type, value] of sofar) total.addValue(type, value * by);
};

const usual: readonly Term[] = ['pieces', 'sets', 'steps', 'also'];

/** What a line of gear gives, all of it or some of its places. */
export class GearTotal extends BaseAttribute {
  readonly positions: readonly number[];
  readonly gear: KnownGear;
  private readonly terms: readonly Term[];

  /** Totals of one line are told apart by `part`. */
  constructor(
    private readonly name: EquipLineName,
    private readonly places: Places = equipLines[name],
    part = 0,
    { terms = usual, gear = ownGear, joins = (equipLines[name] as EquipLine).joins ?? 'role' }: Options = {},
  ) {
    super(true, gear === ownGear ? { joins, id: (equipLines[name] as EquipLine).fn!, part } : undefined);
    this.positions = between(places);
    this.terms = terms;
    this.gear = gear;
  }

  override calcAttribute(): void {
    for (const term of this.terms) {
      if (typeof term === 'function') term(this);
      else this[term]();
    }
  }

  private pieces(): void {
    const { isMainOnly }: EquipLine = equipLines[this.name];
    for (const position of this.positions) {
      const piece = this.gear.piece(position);
      if (piece && isMainOnly) this.addValue(mainAttribute(position), piece.getPropertyBase());
      else if (piece && piece.equipposition !== position) addToLine(this, piece.typeData, this.gear, position);
      else if (piece) this.addTotal(piece);
    }
  }

  private sets(): void {
    const { first, last } = this.places;
    const sets = (equipLines[this.name] as EquipLine).sets?.filter((set) => set.first >= first && set.last <= last);
    for (const [type, value] of setGainsOf(this.gear, sets)) this.addValue(type, value);
  }

  private also(): void {
    for (const [type, value] of (equipLines[this.name] as EquipLine).also?.(this.gear) ?? []) this.addValue(type, value);
  }

  private steps(): void {
    this.addPropertyByObject(gainsOf(this.gear, this.positions, stepsOf(this.name).flatMap(([, step]) => (step.isInPiece ? [] : [step]))));
  }
}
