/*
 * Raises places of the body by turns that cost a spare piece. The server's answers to TURN land in
 * the shared godEquipInfo and turnLev of commonLogic, and the rows of the book, their prices and
 * refusals and the role's attributes read them from there. Making a row only sends the request;
 * the level changes when the answer comes. The levels are asked for at login and again after a
 * rebirth.
 */
import { numbersFrom } from '#engine/counts';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { type Gain, gainsOf } from '#game/data/gains';
import { StringTable } from '#game/data/StringTable';
import type { Item } from '#game/items/Item';
import { itemTypes, rotations } from '#game/items/itemTables';
import { RecipeBook, type RecipeRow } from '#game/items/RecipeBook';
import { bodyGear } from '#game/items/recipes';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { once } from '#game/net/once';
import { ProfileConst } from '#game/player/ProfileConst';
import { positionAt, priceOfTurn, TURN, TURNING_PLACES, turningRanks, turnRefusal } from './turns';

const { LUNZHUAN } = GameFunNumber;
const places = numbersFrom(1, TURNING_PLACES);
/**
 * A place that the server has not told of counts as level 0, so its next row is the first.
 */
const levelOf = (place: number): number => Logics.commonLogic.godEquipInfo[place]?.level ?? 0;
const wornAt = (place: number): Item | undefined => Logics.itemLogic.itemEquip.get(positionAt(place));
const texts = (gains: readonly Gain[]): string => gains.map(ProfileConst.gainText).join('   ');

/** A place of the body among those that can be turned: it shows the worn piece, else one that the next turn takes. */
class Place implements RecipeRow {
  readonly group = 1;
  readonly name = 'Luân Chuyển';

  constructor(readonly id: number) {}

  /**
   * Read afresh at each use, so an answer shows without rebuilding the places. At the highest
   * level there is no further row and this is undefined.
   */
  get next() { return rotations.row(levelOf(this.id) + 1); }
  /**
   * With nothing worn and no turn left to name a rank, the first turning rank, 5, stands in.
   */
  get itemtype(): number { return wornAt(this.id)?.itemTypeId ?? bodyGear(positionAt(this.id), this.next?.needequip ?? turningRanks[0]); }
}

class TurnAttribute extends BaseAttribute {
  override calcAttribute(): void {
    // Only the row of the present level counts: a place at level 3 adds row 3, without rows 1 and
    // 2.
    for (const place of places) for (const [type, value] of gainsOf(rotations.row(levelOf(place)))) this.addValue(type, value);
  }
}

class TurnProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = {
    [TURN]: ({ param1: place, param2: level, param3: allowed }: Record<'param1' | 'param2' | 'param3', number>) => {
      const { commonLogic } = Logics;
      commonLogic.turnLev = allowed;
      // A new object takes the old one's place and keeps the other places: an answer for place 2
      // leaves the level of place 1 as it was.
      commonLogic.godEquipInfo = { ...commonLogic.godEquipInfo, [place]: { level } };
    },
  };

  query(): void { this.act(TURN); }
  turn(place: number): void { this.act(TURN, place); }
}

/** Places of the body are turned: each takes a spare piece of its own, and is stronger for good, whatever is worn there. */
class TurnModule extends ModuleBase {
  readonly proxy = new TurnProxy();
  readonly total = new TurnAttribute(true, { joins: 'role', id: LUNZHUAN });
  readonly book = new RecipeBook<Place>({
    rows: () => all,
    called: ({ id }) => `${itemTypes.row(bodyGear(positionAt(id), 1))?.equippositionname ?? ''}  ${levelOf(id)}/${rotations.rows().length}`,
    // With rank 5 needed and rank 12 worn, pieces of rank 5 or 10 will do. An empty place counts
    // as rank 0, which leaves the needed rank alone.
    price: ({ id, next }) => (next ? priceOfTurn(id, next.needequip ?? 0, wornAt(id)?.rank ?? 0) : []),
    gate: ({ id, next }) =>
      next ? turnRefusal(levelOf(id), Logics.commonLogic.turnLev, next.needequip ?? 0, wornAt(id)?.rank ?? 0) : 'Đã luân chuyển đến tầng cao nhất',
    about: ({ next }) =>
      next
        ? `<font color='#6bff1b'>Tầng sau: ${texts(gainsOf(next))}</font><br/>Dùng một món thừa cùng vị trí, từ bậc ${next.needequip}, chỉ nhận bậc 5, 10, 15…`
        : '',
    short: StringTable.noFittingGear,
    most: 1,
    // Only the place is sent, not which of the fitting pieces is to go.
    make: ({ id }) => once(() => this.proxy.turn(id)),
  });
  override readonly dots = new Dots(LUNZHUAN, { turn: () => this.book.isWaiting });

  override loginOk(): void {
    // A fresh array, so that a change to the shared list cannot reach turningRanks, by which the
    // prices are reckoned.
    Logics.commonLogic.GodEquipPosition = [...turningRanks];
    this.proxy.query();
  }

  protected override registerEvent(): void {
    // How many turns are allowed arrives only with an answer to TURN, so it is asked for again.
    this.listen(ModuleEvent.onReincarnationLevUp, () => this.proxy.query());
  }
}

const all = places.map((place) => new Place(place));
export const turnModule = new TurnModule();
export const module: ModuleBase = turnModule;
export const { proxy } = turnModule;
