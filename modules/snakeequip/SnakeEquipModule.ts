/*
 * Keeps the state of the snake gear: stars and pills in one collection, both blessings in another,
 * beside the pieces that `GearModule` handles. Requests go out through the proxy, and nothing
 * changes here until the answer arrives in `onState`, `onSnake` or `onBlessing`. Those put it into
 * the collections and copy it to `commonLogic`, where other code reads it. A login asks for the
 * whole state anew.
 */
import { assign } from '#engine/assign';
import { type Follower, workOut } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { equipLines } from '#game/items/equipLines';
import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import type { Grown, LinePart } from '#game/items/lineGrowth';
import { betterFor } from '#game/items/offerBetterGear';
import { between, isPageSeen, pagesOf } from '#game/items/places';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import type { LookLine } from '#game/looks/LookLine';
import { once } from '#game/net/once';
import { can, type Refusal, shortOf } from '#game/shop/costs';
import { isSameList } from '#game/utils/isSameList';
import { StringUtils } from '#game/utils/StringUtils';
import { SnakeEquipProxy } from './SnakeEquipProxy';
import { SnakeEquipStringTable as T } from './SnakeEquipStringTable';
import { blessingsFor, blessingValue, SNAKE, snakeFor } from './snake';

const STARS = 10;
const pillId = ItemConst.SNAKEPELLET_START;
const line = equipLines.isSnakeEquip;

/** The stars and pills of the whole line. */
const snake: Collected<LinePart, Grown> = new Collected(snakeFor(ownGear), {
  // `module` is declared at the end and read only when a raise is asked for. `bar` gives a text
  // once no step follows, which stops the raise at the top.
  raise: () => module.proxy.toUpStar(), bar: () => (snake.next(SNAKE) ? undefined : T.atTopStar),
}, { joins: 'role', id: F.SNAKEEQUIP, part: 1 });
/**
 * Here the conditions of the levels are really checked; without the second argument `blessingsFor`
 * takes them all as met.
 */
const blessings: Collected<LinePart, Grown> = new Collected(blessingsFor(ownGear, (condition) => Logics.commonLogic.isCompeletVL(condition)), {
  raise: (blessing) => module.proxy.toUpBless(blessing), bar: (blessing) => (blessings.next(blessing) ? undefined : T.skillAtTop),
}, { joins: 'role', id: F.SNAKEEQUIP, part: 2 });

/** Gear of the snake's year: its pieces, one star for all of them, two blessings and a pill. */
export class SnakeEquipModule extends GearModule {
  readonly proxy = new SnakeEquipProxy(this);
  readonly snake = snake;
  readonly blessings = blessings;

  /** What the page of the stars shows. */
  readonly line: LookLine = {
    name: 'Linh Xà',
    collected: snake,
    figureOf: () => ({ code: 6, id: 80_301, place: { heightui: 110 } }),
    // Ten stars make a stage, and the tenth still belongs to its own: star 10 reads as 1 and 10,
    // star 11 as 2 and 1. With no star it is stage 1 and 0.
    aboutOf: () => StringUtils.format(T.starPoint, 1 + Math.floor(Math.max(0, this.star - 1) / STARS), this.star && ((this.star - 1) % STARS) + 1),
    waits: () => snake.canRaise(SNAKE) || can(this.eatRefusal()),
    gear: () => [
      {
        item: assign(Item.fromTypeId(pillId), { param1: F.SNAKEEQUIP }),
        note: String(snake.own(SNAKE)?.eaten || ''),
        waits: can(this.eatRefusal()),
        press: () => this.eat(),
      },
    ],
  };

  constructor() {
    // The two collections hold the player's own state, so their totals join his own gear only;
    // other gear counts by its pieces.
    super('isSnakeEquip', (gear) => [new GearTotal('isSnakeEquip', undefined, 0, { gear }), ...(gear === ownGear ? [snake.total, blessings.total] : [])], {
      star: () => snake.canRaise(SNAKE), pill: () => can(this.eatRefusal()), blessings: () => blessings.ready(),
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.askAfterUse([pillId], () => this.proxy.toQueryInfo());
  }

  override loginOk(): void {
    super.loginOk();
    // Zeros are put in only when nothing is known, so a login after a lost line keeps the old
    // state until the answer comes.
    if (!snake.own(SNAKE)) this.onState(0, [0, 0], 0);
    this.proxy.toQueryInfo();
    this.publishPages();
  }

  /** A page of places also opens for a piece that can be put on there. */
  showsPage(page: number): boolean {
    return isPageSeen(line, page, ownGear) || between(pagesOf(line)[page]).some((place) => betterFor(place));
  }

  /**
   * When something that `publishPages` read has changed, the list of pages is worked out again.
   */
  private readonly pages: Follower = { dataChanged: () => this.soon(this.publishPages) };

  private publishPages(): void {
    const { commonLogic } = Logics;
    const shown = workOut(this.pages, () => pagesOf(line).map((_, page) => this.showsPage(page)));
    // An equal list is not assigned, so the old array stays in place.
    if (!isSameList(shown, commonLogic.snakeEquipPageOpen)) commonLogic.snakeEquipPageOpen = shown;
  }

  get star(): number {
    return snake.own(SNAKE)?.star ?? 0;
  }

  onState(star: number, levels: readonly number[], eaten: number): void {
    this.onSnake({ star, eaten });
    // Blessings are numbered from 1, the levels from index 0.
    levels.forEach((level, i) => this.onBlessing(i + 1, level));
  }

  onSnake(told: Partial<Grown>): void {
    // What is told wins over what is known, and that over the zeros. With star 3 and 50 pills, an
    // answer of star 4 alone leaves the 50 pills as they are.
    const own = { star: 0, eaten: 0, ...snake.own(SNAKE), ...told };
    snake.put(SNAKE, own);
    Logics.commonLogic.snakeEquipPill = own.eaten;
  }

  /** Of a blessing that does not exist nothing is kept. */
  onBlessing(blessing: number, star: number): void {
    if (!blessings.form.rows.row(blessing)) return;
    blessings.put(blessing, { star, eaten: 0 });
    // Both levels are written anew each time; a blessing not told of yet counts as 0.
    Logics.commonLogic.snakeEquipSkillLev = [1, 2].map((id) => blessings.own(id)?.star ?? 0);
    if (blessing === 1) Logics.commonLogic.snakeSkillValue = blessingValue(star);
  }

  private eatRefusal(): Refusal | undefined {
    return shortOf([{ item: pillId, num: 1 }]);
  }

  /** Eats all pills that the player has. */
  private eat(): void {
    // One request for all pills in the pack. Without a pill the player is told so and nothing is
    // sent.
    if (can(this.eatRefusal(), 'tell')) once(() => this.proxy.toUsePill(Logics.itemLogic.itemPack.countOf(pillId)));
  }
}

/**
 * Made last, because its fields and totals take the two collections above.
 */
export const module: SnakeEquipModule = new SnakeEquipModule();
