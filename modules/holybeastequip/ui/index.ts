import { realmName } from '#game/actors/actorTables';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { ShownSkill } from '#game/items/gearSkills';
import { ownGear } from '#game/items/gearOf';
import { itemTypes } from '#game/items/itemTables';
import { HolyBeastEquipStringTable } from '#game/items/lines/isHolyBeastEquip';
import { firstPieceOf, isInSight, placeRefusal } from '#game/items/places';
import { DialogUtils } from '#game/module/DialogUtils';
import { beamTo } from '#game/ui/gear/beamTo';
import { gearPage } from '#game/ui/gear/gearPage';
import { numbered } from '#game/ui/numbered';
import { raisePage } from '#game/ui/gear/raisePage';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { MovieAnimation } from '#game/ui/MovieAnimation';
import type { SkillIconRender } from '#game/ui/SkillIconRender';
import { StringUtils } from '#game/utils/StringUtils';
import { HolyBeastEquipTuTengViewUI } from '#layouts/holybeastequipui/HolyBeastEquipTuTengViewUI';
import { HolyBeastEquipUpLevViewUI } from '#layouts/holybeastequipui/HolyBeastEquipUpLevViewUI';
import { HolyBeastEquipViewUI } from '#layouts/holybeastequipui/HolyBeastEquipViewUI';
import { HolyBeastEquipXiangXingViewUI } from '#layouts/holybeastequipui/HolyBeastEquipXiangXingViewUI';
import { module } from '../index';
import { BeastFigure } from './BeastFigure';

const { holyBeastShape: shape, holyBeastTotem: totem } = module.steps;
const SKILLS = 3;
/** By the level of a skill: gold, red, rainbow. */
const arcs = ['', 'sdjin_', 'sdjin_', 'sdjin_', 'sdhong_', 'sdhong_', 'sdcai_'];

/** What the next totem asks of the piece. */
const totemText = (position: number): string => {
  const { opentype = 0 } = (totem!.next(position) ?? {}) as { opentype?: number };
  return (ownGear.worn(position)?.rank ?? 0) < opentype ? `Cần trang bị bậc ${opentype}` : '';
};
/** From which realm on the shape grows without a piece. */
const shapeText = (position: number): string => {
  const { opentype = 0 } = (shape!.next(position) ?? {}) as { opentype?: number };
  return ownGear.worn(position) || ownGear.owner.realm >= opentype
    ? ''
    : StringUtils.format(HolyBeastEquipStringTable.needsRealmOrGear, realmName(opentype));
};

const called = (level: number): string => `Cấp ${level}`;

export class HolyBeastEquipUpLevView extends raisePage(HolyBeastEquipUpLevViewUI, module, 'up', { figure: BeastFigure }) {}
export class HolyBeastEquipXiangXingView extends raisePage(HolyBeastEquipXiangXingViewUI, module, 'holyBeastShape', {
  about: shapeText,
  tellsNeeds: true,
  called,
  figure: BeastFigure,
}) {}
export class HolyBeastEquipTuTengView extends raisePage(HolyBeastEquipTuTengViewUI, module, 'holyBeastTotem', {
  about: totemText,
  tellsNeeds: true,
  called,
  figure: BeastFigure,
}) {}

/** The six beasts: the chosen one stands between their places, with its skills. */
export class HolyBeastEquipView extends gearPage(HolyBeastEquipViewUI, module, {
  ways: {
    __btn1: { page: HolyBeastEquipXiangXingView, step: 'holyBeastShape', sub: F.HOLYBEASTEQUIPSYN },
    __btn2: { page: HolyBeastEquipUpLevView, step: 'up', sub: F.HOLYBEASTEQUIPUPLEV },
    __btn3: {
      page: HolyBeastEquipTuTengView,
      step: 'holyBeastTotem',
      sub: F.HOLYBEASTEQUIPTUTENG,
      refusal: () => module.totemRefusal,
      when: () => !module.totemRefusal || module.asksForTotems,
    },
    __btn4: { press: () => void DialogUtils.show(F.SHENGSHOUDIAN), sub: F.SHENGSHOUDIAN },
  },
  figure: BeastFigure,
  // Skills show for the chosen beast alone: its place is marked for them, what grows there has a button.
  growsQuietly: true,
  waits: (position) => module.skills!.waiting().some((skill) => module.positions[Math.floor(skill / SKILLS)] === position),
}) {
  private beams: readonly MovieAnimation[] = [];

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.nameRealms);
    this.whileShown(() => this.endBeams());
  }

  /** Each learned skill of the beast in view shines on it, the brighter the higher. */
  protected override showSkills(): void {
    super.showSkills();
    this.endBeams();
    const cells = numbered<SkillIconRender>(this, '__skill');
    this.beams = this.skillsInView.flatMap(({ id, isLearned }, i) =>
      isLearned && cells[i] ? [beamTo(this, cells[i], this.__item1, arcs[id % 1000] ?? arcs.at(-1))] : [],
    );
  }

  private endBeams(): void {
    for (const beam of this.beams) beam.destroy();
    this.beams = [];
  }

  /** Under the place that opens next stands the realm that it waits for. */
  private nameRealms(): void {
    numbered<HTMLDivCustom>(this, '__labneed').forEach((text, i) => {
      const position = module.positions[i];
      const { gear } = this;
      text.visible = gear === ownGear && !gear.worn(position) && placeRefusal(position, gear) !== undefined && isInSight(position, gear);
      if (text.visible) text.text = realmName(itemTypes.row(firstPieceOf(position))?.realm ?? 0);
    });
  }

  protected override get skillsInView(): readonly ShownSkill[] {
    const first = SKILLS * Math.max(0, module.positions.indexOf(this.slots.position));
    const all = super.skillsInView.slice(first, first + SKILLS);
    // What another player lacks stands there in grey: he does not learn one after the other here.
    return this.gear === ownGear ? all : all.map((one) => ({ ...one, isShown: true }));
  }
}
