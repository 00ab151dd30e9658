import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { grow } from '#game/net/once';
import { can, type Cost, costs, type Refusal, shortOf, type Tell } from '#game/shop/costs';
import { anyPieces } from './anyPieces';
import { EquipBaseStringTable as T } from './EquipBaseStringTable';
import { equipLines, type EquipLineName, lineAt } from './equipLines';
import { type KnownGear, ownGear } from './gearOf';
import { askedFor, gainOf, growsBy, growthRefusal, type GrowthStep, levelOf, lineOf, nextRow, takenBy, withPiece } from './growthSteps';
import { Item } from './Item';
import { itemTypes } from './itemTables';
import { betterFor } from './offerBetterGear';
import { between, firstPieceOf, placeRefusal } from './places';
import { sparesFor } from './spares';

export { ownGear };

/**
 * A step of a line as its module uses it:
 *
 *     readonly star = new SlotStep(growthSteps.iceSnowStar);
 *     override readonly dots = new Dots(GameFunNumber.ICESNOWEQUIP, { star: () => this.star.waiting() }, IceSnowEName.dots);
 *     raise(position: number): void { this.star.raise(position); }
 */
export class SlotStep<Row extends object = object> {
  readonly positions: readonly number[];
  /** Asks for the next level, where that is no matter of the forge channel. */
  ask?: (position: number) => void;

  /** The line is named for a step that all have. */
  constructor(readonly step: GrowthStep<Row>, line: EquipLineName = lineOf(step)!) {
    this.positions = between(equipLines[line]).filter((position) => growsBy(step, position));
  }

  /** What rises in a place, or lets it rise: the worn piece. Where pieces rise in the pack too, an empty place has the best that lies there. */
  piece(position: number): Item | undefined {
    return ownGear.piece(position) ?? (this.step.level === 'type' && lineAt(position)?.up?.isInPack ? betterFor(position) : undefined);
  }

  private gear(position: number): KnownGear {
    const piece = ownGear.worn(position) ? undefined : this.piece(position);
    return piece ? withPiece(ownGear, piece.typeData) : ownGear;
  }

  /** Of a piece that becomes another: 1000 x its colour + its rank. */
  level(position: number): number {
    return this.step.level === 'type' ? (this.gear(position).worn(position)?.id ?? 0) % 100_000 : levelOf(this.step, ownGear.growth(position));
  }

  /** The row of a place, so many levels above its present one; nothing beyond the top. */
  row(position: number, above = 0): Row | undefined {
    return this.step.rows.row(this.step.key(position, this.level(position) + above));
  }

  /** What the next step costs; nothing at the top. */
  next(position: number): Row | undefined {
    return nextRow(this.step, position, this.gear(position));
  }

  /** The things that the next step takes, where the player does not choose them himself. */
  price(position: number): readonly Cost[] {
    return takenBy(this.step, position, costs(this.next(position)));
  }

  /** Whether there is something to raise in a place: a piece, or the place itself. */
  isThere(position: number): boolean {
    return (
      this.gear(position).worn(position) !== undefined ||
      (Boolean(this.step.growsEmpty) && this.positions.includes(position) && (this.step.growsEmpty === 'closed' || !placeRefusal(position, ownGear)))
    );
  }

  /** What is worn in a place, as it is now or after the next step, with what the step gives it. For an empty place that grows the first piece of its line stands. */
  shown(position: number, when: 'now' | 'next'): { piece: Item; gains: ReturnType<typeof gainOf> } | undefined {
    const { step } = this;
    const isNext = when === 'next';
    const next = this.next(position);
    if (!this.isThere(position) || (isNext && !next)) return undefined;
    const worn = this.piece(position) ?? Item.fromTypeId(firstPieceOf(position));
    if (step.level !== 'type') return { piece: worn, gains: gainOf(step, (isNext ? next : this.row(position)) ?? {}, position, worn.typeData) };
    const type = isNext ? ((next as { targetequip?: number }).targetequip ?? 0) : worn.itemTypeId;
    return { piece: isNext ? Item.fromTypeId(type) : worn, gains: gainOf(step, itemTypes.row(type) ?? {}, position, {}) };
  }

  /** Why a place cannot be raised now. */
  refusal(position: number): Refusal | undefined {
    const short = this.step.level === 'type' ? lineAt(position)?.up?.short : undefined;
    return growthRefusal<Refusal>(this.step, position, this.gear(position), (next) => {
      const any = anyPieces(next);
      if (any) return sparesFor(any, this.piece(position)).length < any.num ? (short ?? T.upItemNoenough) : undefined;
      const lacking = shortOf(takenBy(this.step, position, costs(next)));
      return lacking && (short ?? lacking);
    });
  }

  /** The same apart from what it costs: a condition that the player has yet to meet. */
  bar(position: number): string | undefined {
    return growthRefusal(this.step, position, this.gear(position));
  }

  can(position: number, tell?: Tell): boolean {
    return can(this.refusal(position), tell);
  }

  /** The places that can be raised now: what red dots count. */
  waiting(): number[] {
    return this.positions.filter((position) => this.can(position));
  }

  /** Asks for the next level, unless something speaks against it; with `tell` the player learns what. */
  raise(position: number, tell = true): boolean {
    if (!this.can(position, tell)) return false;
    const piece = this.piece(position);
    const { act, level } = this.step;
    const forge = (): void => {
      if (level === 'type') Logics.forgeLogic.expects(this.step, position);
      Game.commander.item.sendMsgEquip11Params(act!, ...askedFor(this.step, position));
    };
    if (level === 'type' && !lineAt(position)?.risesByPlace) Logics.forgeLogic.toshengjie(piece!.id, piece!.itemTypeId);
    else grow(act === undefined ? () => this.ask?.(position) : forge);
    return true;
  }
}
