/*
 * Draws the spirit page and the two windows in which a core grows, one for the degree of its
 * spirit and one for fusion. Both windows are the same dialog given different functions for the
 * present stage, the next one, the costs, the refusal and the deed. The page shows the gear of one
 * spirit beside the cores of all; a core's menu opens the windows, and the core in view decides
 * the figure and the skills. State is read from the module and from the gear in view, so nothing
 * of it is kept here.
 */
import { Common } from '#game/Common';
import { makeovertype } from '#game/actors/actorTables';
import { StringTable } from '#game/data/StringTable';
import { SystemConst } from '#game/data/SystemConst';
import { ownGear } from '#game/items/gearOf';
import type { Item } from '#game/items/Item';
import { itemTypes, upLevels } from '#game/items/itemTables';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import { firstPieceOf } from '#game/items/places';
import { Logics } from '#game/Logics';
import { spiritDegrees } from '#game/looks/spirits';
import { showSkill } from '#game/looks/ui/showSkill';
import { type Figure, playOver } from '#game/looks/Showcase';
import type { ScreenOf } from '#game/module/ScreenName';
import { costs } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { numbered } from '#game/ui/numbered';
import type { Stage } from '#game/ui/gear/GearStage';
import { WornCells } from '#game/ui/gear/WornCells';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import type { SkillIconRender } from '#game/ui/SkillIconRender';
import { digits, percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { YuanShenEquipSynDialogUI } from '#layouts/yuanshenequipui/YuanShenEquipSynDialogUI';
import { YuanShenEquipUpLevDialogUI } from '#layouts/yuanshenequipui/YuanShenEquipUpLevDialogUI';
import { YuanShenEquipViewUI } from '#layouts/yuanshenequipui/YuanShenEquipViewUI';
import { degreeKey } from '../spirits';
import { module } from '../YuanShenEquipModule';
import { YuanShenEquipStringTable as T } from '../YuanShenEquipStringTable';
import { growDialog } from './GrowDialog';

const { format } = StringUtils;
const cores = spirits.map(({ id }) => id);
const fusion = module.steps.up!;
/**
 * A spirit of which nothing is kept counts as degree 0.
 */
const degreeOf = (core: number): number => module.spirits.own(core)?.star ?? 0;

// ---- how a core grows

function degreeText(core: number, degree: number): string {
  // A degree without a row reads as zeros in all six places instead of failing.
  const { atk = 0, def = 0, life = 0, attrvalue1 = 0, attrvalue2 = 0, attrvalue3 = 0 } = spiritDegrees.row(degreeKey(core, degree)) ?? {};
  return format(T.upLevString, ...[atk, def, life].map(digits), ...[attrvalue1, attrvalue2, attrvalue3].map(percent));
}

/**
 * Both stages show the worn piece, since a higher degree leaves the core itself as it is. The
 * stage above exists only if the table has its row, which is how the dialog learns of the top; the
 * present one is shown even without a row, so degree 0 has its text, too.
 */
const grown = (core: number, above: number): { piece: Item; name: string; text: string } | undefined => {
  const piece = ownGear.piece(core);
  const degree = degreeOf(core) + above;
  return piece && (above === 0 || spiritDegrees.row(degreeKey(core, degree))) ? { piece, name: `Bậc ${degree}`, text: degreeText(core, degree) } : undefined;
};

/** Raises a spirit's degree. */
export class YuanShenEquipUpLevDialog extends growDialog(YuanShenEquipUpLevDialogUI, {
  now: (core) => grown(core, 0),
  next: (core) => grown(core, 1),
  costs: (core) => costs(module.spirits.next(core)),
  refusal: (core) => (module.spirits.next(core) ? module.spirits.raiseRefusal(core) : T.atTopRank),
  run: (core) => module.spirits.raise(core),
}) {}

/**
 * Unless the step shows both a piece and its gains, nothing comes back, and for the next stage the
 * dialog takes that as the top.
 */
const fused = (core: number, when: 'now' | 'next'): { piece: Item; name: string; text: string } | undefined => {
  const { piece, gains } = fusion.shown(core, when) ?? {};
  return (
    piece &&
    gains && {
      piece,
      name: Logics.forgeLogic.colorString(piece),
      text: `Công: ${digits(gains.atk)}<br/>Thủ: ${digits(gains.def)}<br/>HP: ${digits(gains.life)}`,
    }
  );
};

/** Fuses a core into the next one. */
export class YuanShenEquipSynDialog extends growDialog(YuanShenEquipSynDialogUI, {
  now: (core) => fused(core, 'now'),
  next: (core) => fused(core, 'next'),
  costs: (core) => costs(fusion.next(core)),
  refusal: (core) => fusion.refusal(core),
  run: (core) => fusion.raise(core),
}) {}

// ---- the page

/** The skills that a core brings its spirit; the first entry is not shown. */
const skillsOf = (core: number): number[] => (itemTypes.row(core)?.skill ?? '').split('|').slice(1).map(Number);

/** The first core, from this one on, with another skill in a place than the one known there: a new one, or its next level. */
function coreBringing(core: number, place: number, known = 0): number | undefined {
  // The search follows the fusions upwards until one has no target, and relies on that chain
  // ending. If the place holds 5741001, 5741001 and 5741002 in three successive cores and the
  // first is known, the third core is the answer. An empty place is passed over.
  for (let type: number | undefined = core; type; type = upLevels.row(type)?.targetequip) {
    const skill = skillsOf(type)[place];
    if (skill && skill !== known) return type;
  }
  return undefined;
}

const need = (text: string): string => format(StringTable.COLOR_STRING_STYLE, SystemConst.SYSTEM_COLOR_RED_STRING, text);

/** The figure of the spirit whose places are in view. */
function figureOf(places: readonly number[]): Figure | undefined {
  // The last of the places is the core's, and its row is ten times that plus one: place 9 asks for
  // row 91.
  const shape = makeovertype.row(10 * (places.at(-1) ?? 0) + 1)?.shape;
  return shape ? { code: 6, id: shape } : undefined;
}

/**
 * The dialog's name is fixed first and the core later, so that what remains is a handler that
 * opens nothing until it is pressed.
 */
const open = (dialog: ScreenOf<'yuanshenequip'>) => (core: number) => (): void => void Common.dlgMgr.openByName('yuanshenequip', dialog, core);
const openDegree = open('YuanShenEquipUpLevDialog');
const openFusion = open('YuanShenEquipSynDialog');

/** Each spirit's places are a sign of the sky; he himself stands beside it, behind the cores. */
const stages = ([
  ['moonPalace', [[86, 110], [172, 156], [11, 283], [91, 441], [166, 385], [166, 261], [92, 325], [92, 219], [17, 385]]],
  ['altar', [[35, 248], [8, 134], [191, 164], [73, 452], [100, 147], [166, 298], [113, 364], [20, 377], [126, 221]]],
  ['arena', [[95, 238], [169, 90], [12, 306], [42, 449], [101, 157], [181, 271], [19, 137], [102, 351], [181, 373]]],
  ['swordPeak', [[99, 159], [176, 231], [16, 361], [122, 432], [159, 347], [100, 286], [34, 236], [13, 139], [102, 71]]],
  ['beastGrove', [[175, 267], [11, 110], [99, 158], [122, 432], [159, 346], [97, 271], [34, 230], [30, 342], [105, 70]]],
] as const).map(([scene, cells]): Stage => ({ scene, cells, x: 424 }));

/** What plays over each spirit's core as the page opens. */
const entrances = ['ysrc_', 'dzrc_', 'dlrc_', 'jjrc_', 'rc_'];

/** The gear of one spirit, the cores of all, and what the core in view lets it do. */
export class YuanShenEquipView extends gearPage(YuanShenEquipViewUI, module, {
  ways: { __btnchuzhan: { press: (places) => module.toUnReal(places.at(-1)!), refusal: (places) => module.turnRefusal(places.at(-1)!) } },
  stands: 'page', stages, isShared: true, tabs: { begins: 'first' },
  // The cores lie below.
  feet: 404,
}) {
  /**
   * These cells must be set before the field below, which takes them while it is built.
   */
  private readonly cells = numbered<ItemIconRender>(this, '__equipSpe');
  private readonly cores = new WornCells(this, {
    positions: cores,
    // The gear is asked for through a function, because the page may hold another player's.
    gear: () => this.gear,
    cells: this.cells,
    texts: numbered<HTMLDivCustom>(this, '__degree'),
    // Degree 0 leaves the label empty, as does gear that has no spirits to ask.
    label: (core) => (this.gear.spirits?.degree(core) ? `Bậc ${this.gear.spirits.degree(core)}` : ''),
    waits: (core) => module.spirits.canRaise(core) || fusion.can(core),
    // An entry is offered as long as there is a further stage, even if it cannot be reached yet;
    // its dot tells whether it can be done now.
    actions: (core) => [
      ...(module.spirits.next(core) ? [{ name: T.raiseRank, dot: module.spirits.canRaise(core), run: openDegree(core) }] : []),
      ...(fusion.next(core) ? [{ name: T.fuse, dot: fusion.can(core), run: openFusion(core) }] : []),
    ],
  });

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.cores.open());
    this.keepDrawn(this.markCores);
    // The spirits come in: a light over each core.
    const { scene } = this;
    // The index ties light, core and cell together, so the entrances must keep the order of the
    // spirits. A core that is not worn gets no light.
    if (scene) cores.forEach((core, i) => { if (this.gear.worn(core)) playOver(scene, entrances[i], this.cells[i]); });
  }

  protected override turned(): void {
    // Figure and skills are both read from the last of the slots' places, so the slots must
    // already hold those of the new spirit.
    this.stand(figureOf(this.slots.positions));
    this.keepDrawn(this.showSkills);
  }

  private markCores(): void {
    this.cores.refresh();
  }

  protected override showSkills(): void {
    const core = this.slots.positions.at(-1) ?? 0;
    const worn = this.gear.worn(core);
    // Without a worn core the first one stands in, so that its skills can be seen beforehand,
    // though none of them is active.
    const type = worn?.id ?? firstPieceOf(core);
    const own = skillsOf(type);
    const cells = numbered<SkillIconRender>(this, '__skill');
    cells.forEach((cell, i) => {
      const isActive = worn !== undefined && own[i] > 0;
      // With a worn core its own skill is known and passed over, so the next level is found.
      // Without one nothing is known, and the first core's own skill already counts as still to
      // come.
      const later = coreBringing(type, i, worn && own[i]);
      // The skill at hand goes before one that a later core brings; if there is neither, the id is
      // 0.
      const id = own[i] || skillsOf(later ?? type)[i] || 0;
      // What his next skill takes is nobody else's business.
      const asks = this.gear === ownGear && later ? need(format(worn ? T.needsFusion : T.needsGear, itemTypes.row(later)?.name ?? '')) : '';
      // The last three digits of a skill's id are its level: 5741002 is shown at level 2.
      const name = showSkill(cell, id, isActive, { skillLev: id % 1000, showNeedDesc: asks !== '', needDesc: asks })?.name;
      // Beside a single one there is room to say what it is.
      if (i === 0) this.__txtSkill.innerHTML = [name, asks].filter(Boolean).join('<br/>');
      // This can only hide a cell further, not bring back one that showSkill has hidden. With a
      // single skill in a worn core, the first two cells may show and the third goes; without a
      // core only the first is left.
      cell.visible &&= i === 0 || (worn !== undefined && own[i - 1] > 0);
    });
    // This has to follow the loop, which settles what is visible.
    this.__txtSkill.visible = cells[0].visible && !cells[1].visible;
  }
}
