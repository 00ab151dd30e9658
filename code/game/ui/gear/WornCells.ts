import { Ease } from '#engine/Ease';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { Game } from '#game/Game';
import { type KnownGear, ownGear } from '#game/items/gearOf';
import { lineAt } from '#game/items/equipLines';
import { betterFor, callsAt, unwornFor } from '#game/items/offerBetterGear';
import { firstPieceOf, isVacant, placeRefusal } from '#game/items/places';
import { Logics } from '#game/Logics';
import { CellMenu } from '#game/ui/CellMenu';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import type { PackAction } from '#game/items/packActions';
import { pieceToBegin } from './PiecesToCome';
import { SlotCells } from './SlotCells';

/** What opens an empty place: a press asks for it, a dot tells that it can be had. */
export interface PlaceOpening {
  waits: boolean;
  /** Its lock is still there. */
  isShut?: boolean;
  press(): void;
}

interface Worn {
  positions: readonly number[];
  /** Whose gear it is: that of others can only be looked at. */
  gear?(): KnownGear;
  cells: readonly ItemIconRender[];
  /** The mark of the chosen place, where one is chosen: a press chooses it, too, worn or empty. */
  select?: Sprite;
  chosen?(): void;
  /** What else waits in a place, besides a better piece in the pack. */
  waits?(position: number): boolean;
  /** Beside each cell, with what `label` writes. */
  texts?: readonly HTMLDivCustom[];
  label?(position: number): string;
  /** A press on a worn piece puts a better one on at once. */
  isQuick?: boolean;
  /** Only empty places are marked. */
  isQuietWhereWorn?: boolean;
  /** Lets the player choose among what fits a place, in place of putting on the best. */
  choose?(position: number): void;
  /** What an empty place takes before a piece. */
  opening?(position: number): PlaceOpening | undefined;
  /** What else can be done with the piece in a place. */
  actions?(position: number): readonly PackAction[];
}

const FLIGHT_MS = 500;

/**
 * The places of a page where gear is put on and taken off. An empty place takes the best piece that the player has, or shows where to
 * get one; a worn piece offers what can be done with it, and a double click takes it off.
 *
 *     private readonly slots = new WornCells(this, { positions, cells: [this.__item1, …] });
 *     this.whileShown(this.slots.open());        // in onEnable
 *     this.keepDrawn(this.mark);                 // which calls this.slots.refresh()
 */
export class WornCells extends SlotCells {
  private readonly menu: CellMenu;
  private readonly flying = new Set<ItemIconRender>();

  constructor(private readonly screen: Sprite, private readonly worn: Worn) {
    super({
      ...worn,
      isThere: () => worn.select !== undefined,
      // What belongs in an empty place stands there faintly.
      sample: (position) => (this.gear === ownGear && isVacant(position, ownGear) ? pieceToBegin(position) : undefined),
      waits: (position) => this.waits(position),
      pressed: (position, cell) => {
        const isTurning = worn.select !== undefined && position !== this.position;
        if (worn.select) this.choose(position);
        this.offer(position, cell, isTurning);
      },
    });
    this.menu = new CellMenu(screen);
    worn.cells.forEach((cell, i) => cell.on(Events.doubleClick, this, () => this.takeOff(this.positions[i])));
  }

  /** Where one is chosen, it begins with the place asked for, else with the first piece. */
  override open(asked = 0): () => void {
    const isOpen = this.positions.includes(asked) && !placeRefusal(asked, this.gear);
    const first = isOpen ? asked : (this.positions.find((position) => this.gear.piece(position)) ?? this.positions[0]);
    const [endCells, endMenu] = [super.open(first), this.menu.watch()];
    return () => {
      endMenu();
      endCells();
    };
  }

  /** Whether there is something to do in a place. */
  waits(position: number): boolean {
    return this.gear === ownGear && (this.openingOf(position)?.waits || callsAt(position) || (this.worn.waits?.(position) ?? false));
  }

  /** A new piece comes from the middle of the page to its place. */
  flyIn(position: number): void {
    const { screen, worn: { cells } } = this;
    const cell = cells[this.positions.indexOf(position)] as ItemIconRender | undefined;
    if (!cell || this.flying.has(cell)) return;
    this.flying.add(cell);
    Tween.from(cell, { x: (screen.width - cell.width) / 2, y: (screen.height - cell.height) / 2 }, FLIGHT_MS, Ease.backIn, () => void this.flying.delete(cell));
  }

  protected override isShut(position: number): boolean {
    return this.openingOf(position)?.isShut ?? false;
  }

  private openingOf(position: number): PlaceOpening | undefined {
    return this.gear !== ownGear || ownGear.piece(position) ? undefined : this.worn.opening?.(position);
  }

  private offer(position: number, cell: ItemIconRender, isTurning: boolean): void {
    const opening = this.openingOf(position);
    if (opening) {
      opening.press();
      // Behind a lock the place is there.
      if (!opening.isShut) return;
    }
    const better = betterFor(position);
    const wear = (): void => (this.worn.choose ? this.worn.choose(position) : Logics.itemLogic.useItem(better!, Game.player.id));
    if (better && this.worn.isQuick) wear();
    else if (Logics.itemLogic.itemEquip.has(position)) this.menu.open(cell, () => this.actions(position, better && wear));
    else if (better) wear();
    // A lock that has just gone, and a place that grows without a piece, are worth a look of their own: the next press asks for one.
    else if (!opening && (!isTurning || !growsEmpty(position))) {
      // He may have one that he cannot wear yet.
      const [early] = unwornFor(position);
      if (early) Logics.itemLogic.checkEquipItem(early, 'tell');
      Logics.consumerGuideLogic.openItemResourceGuide(firstPieceOf(position));
    }
  }

  private actions(position: number, wear: (() => void) | undefined): PackAction[] {
    return [
      ...(wear ? [{ name: 'Thay', dot: callsAt(position), run: wear }] : []),
      ...(this.worn.actions?.(position) ?? []),
      ...(lineAt(position)?.isKept ? [] : [{ name: 'Tháo', run: () => this.takeOff(position) }]),
    ];
  }

  private takeOff(position: number): void {
    this.menu.close();
    if (this.gear === ownGear && ownGear.piece(position) && !lineAt(position)?.isKept) Logics.itemLogic.unEquip(position);
  }
}

const growsEmpty = (position: number): boolean => Object.values(lineAt(position)?.steps ?? {}).some((step) => step.growsEmpty);
