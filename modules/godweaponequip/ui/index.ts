/*
 * Builds the pages of the weapon line: one page with the chosen weapon and its skills, and three
 * behind it for steps, dragon levels and stars. The shared page makers do the common work and get
 * here the texts, the skills, the figure and the reasons to refuse. The main page adds a window of
 * two skills, kept in shown: arrows and swipes move it, skillsInView cuts the list by it, and
 * showSkills sets arrows and warnings to match. The window is chosen afresh when the page opens
 * and after a skill has been learned.
 */
import { turnBySwipe } from '#engine/swipe';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { ShownSkill } from '#game/items/gearSkills';
import { isEarly } from '#game/items/growthSteps';
import { ItemEvents } from '#game/items/ItemEvents';
import { GodWeaponEquipStringTable as T, haveStar } from '#game/items/lines/isGodWeaponEquip';
import { ownGear } from '#game/items/SlotStep';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { GodWeaponEquipDragonViewUI } from '#layouts/godweaponequipui/GodWeaponEquipDragonViewUI';
import { GodWeaponEquipStarViewUI } from '#layouts/godweaponequipui/GodWeaponEquipStarViewUI';
import { GodWeaponEquipStepViewUI } from '#layouts/godweaponequipui/GodWeaponEquipStepViewUI';
import { GodWeaponEquipViewUI } from '#layouts/godweaponequipui/GodWeaponEquipViewUI';
import { module } from '../index';
import { pagesOfSkills } from '../skillPages';
import { WeaponFigure } from './WeaponFigure';

const { STEP_TAG } = T;
const LIGHT_MS = 500;
/** The places of the two skills that come with the levels of the places, behind the five that are learned. */
const [LEARNED, STEP, DRAGON] = [5, 5, 6];

/**
 * A place without a row counts as 0%, and at the highest step there is no next row, so the arrow
 * is left out.
 */
const shareText = (position: number): string => {
  const step = module.steps.weaponStep!;
  const [now, next] = [step.row(position), step.next(position)] as ({ attr2?: number } | undefined)[];
  return `Thuộc tính trang bị +${percent(now?.attr2 ?? 0)}${next ? ` → +${percent(next.attr2 ?? 0)}` : ''}`;
};

/**
 * The level is shown as stage and step: 23 gives the name of stage 2 and a 3, and 20 the same name
 * and a 0.
 */
export class GodWeaponEquipStepView extends raisePage(GodWeaponEquipStepViewUI, module, 'weaponStep', {
  about: shareText, called: (level) => `${STEP_TAG[Math.floor(level / 10)]} ${level % 10}`, skills: [STEP], figure: WeaponFigure,
}) {}
export class GodWeaponEquipDragonView extends raisePage(GodWeaponEquipDragonViewUI, module, 'weaponDragon', {
  called: (level) => StringUtils.format(T.level, level),
  skills: [DRAGON],
  figure: WeaponFigure,
}) {}
export class GodWeaponEquipStarView extends raisePage(GodWeaponEquipStarViewUI, module, 'up', {
  about: (position) => (isEarly(module.steps.up!.step, position, ownGear) ? T.composeFromStars : ''),
}) {}

/** A page opens once all twelve pieces have so many stars. */
const fromStar = (star: number) => (): string | undefined => (haveStar(star, ownGear) ? undefined : StringUtils.format(T.opensAtStars, star));

/** The line's page: the chosen weapon stands there, and two of five skills at a time. */
export class GodWeaponEquipView extends gearPage(GodWeaponEquipViewUI, module, {
  ways: {
    __btnDragon: { page: GodWeaponEquipDragonView, step: 'weaponDragon', refusal: fromStar(1) },
    __btnStar: { page: GodWeaponEquipStarView, step: 'up', sub: F.GODWEAPONEQUIPSYN, refusal: fromStar(2), opensAtOnce: true },
    __btnStep: { page: GodWeaponEquipStepView, step: 'weaponStep' },
  },
  figure: WeaponFigure,
}) {
  private shown = { first: 0, last: 0 };

  /**
   * The window is set before the base page is enabled, so that whatever draws from skillsInView
   * meanwhile finds the right two skills.
   */
  protected override onEnable(): void {
    // What another player has learned is not known yet.
    this.shown = this.data?.owner ? { first: 0, last: 0 } : pagesOfSkills(this.learned);
    super.onEnable();
    this.onClick(this.__btnLeft, () => this.turn(-1));
    this.onClick(this.__btnRight, () => this.turn(1));
    this.whileShown(turnBySwipe(this, this.__btnLeft, this.__btnRight));
    // The new one lights up first.
    this.listen(ItemEvents.GEAR_SKILL_LEARNED, () => this.after(LIGHT_MS, () => {
      // Both ends are worked out anew, since one more learned skill may move the last page on by
      // one.
      this.shown = pagesOfSkills(this.learned);
      this.showSkills();
    }));
  }

  private get learned(): { isLearned: boolean; waits: boolean }[] {
    // Only the player's own gear can have skills waiting to be learned; on anybody else's nothing
    // is marked.
    const waiting = this.gear === ownGear ? module.skills!.waiting() : [];
    // The cut starts at 0, so i is the same place that waiting() speaks of.
    return module.skills!.in(this.gear).slice(0, LEARNED).map(({ isLearned }, i) => ({ isLearned, waits: waiting.includes(i) }));
  }

  /**
   * It does not look at the ends itself: showSkills hides the arrow that would lead beyond 0 or
   * last.
   */
  private turn(by: number): void {
    this.shown.first += by;
    this.showSkills();
  }

  protected override get skillsInView(): readonly ShownSkill[] {
    // A first of 1 shows the second and third skill. As first goes no further than 3, the last
    // pair ends with the fifth.
    return super.skillsInView.slice(this.shown.first, this.shown.first + 2);
  }

  protected override showSkills(): void {
    super.showSkills();
    const all = this.learned;
    // Only last is worked out again; first stays, so that a redraw does not turn the page that the
    // player is looking at.
    const { first, last } = { ...this.shown, last: pagesOfSkills(all).last };
    this.shown.last = last;
    this.__btnLeft.visible = first > 0;
    this.__btnRight.visible = first < last;
    this.__warnLeft.visible = first > 0 && all.slice(0, first).some(({ waits }) => waits);
    // Warns of skills behind the window: with first at 1 the places 1 and 2 are in view, and the
    // search begins at 3.
    this.__warnRight.visible = first < last && all.slice(first + 2).some(({ waits }) => waits);
  }
}
