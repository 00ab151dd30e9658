import { Common } from '#game/Common';
import { GearModule } from '#game/items/GearModule';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { beastAt, blessedPlace, colourRefusal } from '#game/items/lines/isZodiacEquip';
import { RecipeBook, recipesOf } from '#game/items/RecipeBook';
import { ownGear } from '#game/items/SlotStep';
import { wearRefusal } from '#game/items/wearing';
import { Logics } from '#game/Logics';
import { ZodiacEquipProxy } from './ZodiacEquipProxy';

/** Pieces become better ones once so many are golden. */
const [PIECES, GOLD] = [6, 5];
const beasts = [1, 2];

/** Why pieces cannot be made better yet. */
export const makeRefusal = (): string | undefined => colourRefusal(GOLD, PIECES, ownGear);

/** Each worn piece becomes the next one of its place. */
export const making = new RecipeBook({
  rows: () => recipesOf(351, 351), most: 1, short: null, isInPlace: true,
  shows: ({ needitem1 = 0 }) => Logics.itemLogic.itemEquip.countOf(needitem1) > 0,
  goesOn: ({ itemtype }) => recipesOf(351, 351).find(({ needitem1 }) => needitem1 === itemtype),
  gate: ({ itemtype = 0 }) => wearRefusal(Item.fromTypeId(itemtype)),
});

/** The guardians of the zodiac: gear, two blessings, and the skills of tiger and dragon. */
export class ZodiacEquipModule extends GearModule {
  readonly proxy = new ZodiacEquipProxy(this);

  constructor() {
    super('isZodiacEquip', undefined, { making: () => !makeRefusal() && making.isWaiting });
    this.steps.zodiacBlessing!.ask = (position) => this.proxy.toUpStar(beastAt(position));
    this.skills!.ask = (skill) => this.proxy.toUpSkill(this.skills!.all.findIndex((one) => one.skill === skill) + 1);
  }

  override loginOk(): void {
    super.loginOk();
    this.proxy.toQuery();
  }

  onState(blessings: readonly { beast: number; star: number; skill: number }[]): void {
    for (const { beast, star } of blessings) this.keep(beast, star);
    this.skills!.learned(blessings.map(({ skill }) => skill), true);
  }

  onStar(beast: number, star: number): void {
    if (this.keep(beast, star)) Common.evtMgr.dispatch(ItemEvents.SLOT_RAISED, this.steps.zodiacBlessing!.step, blessedPlace(beast));
  }

  /** Of a blessing that does not exist nothing is kept. */
  private keep(beast: number, star: number): boolean {
    if (!beasts.includes(beast)) return false;
    Logics.partLogic.setSlot(blessedPlace(beast), { param1: star });
    Logics.commonLogic.zodiacBlessLev = { ...Logics.commonLogic.zodiacBlessLev, [beast]: star };
    return true;
  }
}

export const module = new ZodiacEquipModule();
