/*
 * Builds the two equipment pages from shared page makers and gives the main one its buttons, its
 * notes and a light on two of its cells. The lights follow the stars of the two blessed places
 * while the page is shown. They go with the page, and so does a blessing popup that is still open.
 */
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { beastAt, blessedPlace, blessingNeeds, colourRefusal } from '#game/items/lines/isZodiacEquip';
import { ownGear } from '#game/items/SlotStep';
import { can } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { makingPage } from '#game/ui/gear/makingPage';
import { ZodiacEquipStarViewUI } from '#layouts/zodiacequip/ZodiacEquipStarViewUI';
import { ZodiacEquipViewUI } from '#layouts/zodiacequip/ZodiacEquipViewUI';
import { making, makeRefusal, module } from '../ZodiacEquipModule';
import { BlessingLight } from './blessingLight';
import { setTexts } from './setTexts';

export { ZodiacBlessUpView } from './ZodiacBlessUpView';

const blessing = module.steps.zodiacBlessing!;

/** Blessings need pieces of a colour before anything else. */
function openBlessings(): void {
  const { colour, pieces } = blessingNeeds();
  if (can(colourRefusal(colour, pieces, ownGear), 'tell')) Common.dlgMgr.openByName('zodiacequip', 'ZodiacBlessUpView');
}

export class ZodiacEquipStarView extends makingPage(ZodiacEquipStarViewUI, making, module) {}

export class ZodiacEquipView extends gearPage(ZodiacEquipViewUI, module, {
  ways: {
    __btnBless: { press: openBlessings, waits: () => blessing.waiting().length > 0 },
    __btnUp: { page: ZodiacEquipStarView, sub: F.ZODIACEQUIP_SYNTHESIS, refusal: makeRefusal, waits: () => module.dots.has('making') },
  },
  notes: setTexts,
}) {
  private readonly lights = [new BlessingLight(this.__item1), new BlessingLight(this.__item7)];

  protected override onEnable(): void {
    // shine is handed over unbound, yet it reads this, so it has to be called on the page.
    super.onEnable();
    this.keepDrawn(this.shine);
    this.whileShown(() => {
      // Clearing also forgets the effect's name; otherwise show would return early for the same
      // name.
      for (const light of this.lights) light.clear();
      const shown = Common.dlgMgr.getDialogByName('zodiacequip', 'ZodiacBlessUpView');
      if (shown?.isPopup) Common.dlgMgr.close(shown);
    });
  }

  private shine(): void {
    // The order of lights matters: index 0 is blessed place 1 on __item1, index 1 is place 2 on
    // __item7.
    this.lights.forEach((light, i) => light.show(beastAt(blessedPlace(i + 1)), this.gear.growth(blessedPlace(i + 1)).param1));
  }
}
