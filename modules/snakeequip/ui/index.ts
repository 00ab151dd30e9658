/*
 * Shows the snake gear: a page for each set of places, with ways to the view that raises a piece
 * and to the one for stars and pills. The state is read from the module, and the cells of the
 * blessings call `raise` on its collection. The number of the page ties things together: it picks
 * the scene, the figure, the text and the places, so their lists must keep the same order.
 */
import { monstertype } from '#game/actors/actorTables';
import { StringTable } from '#game/data/StringTable';
import { skills } from '#game/fight/skills';
import { equipLines } from '#game/items/equipLines';
import { snakeBlessings } from '#game/items/lineTables';
import { between, pagesOf } from '#game/items/places';
import { conditionRows } from '#game/data/conditions';
import { Logics } from '#game/Logics';
import { linePage } from '#game/looks/ui/LineView';
import { showSkill } from '#game/looks/ui/showSkill';
import { costs, heldColor } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { goBack, type SubPage } from '#game/ui/gear/ways';
import { raisePage } from '#game/ui/gear/raisePage';
import { StringUtils } from '#game/utils/StringUtils';
import { SnakeEquipUpLevViewUI } from '#layouts/snakeequip/SnakeEquipUpLevViewUI';
import { SnakeEquipUpStarViewUI } from '#layouts/snakeequip/SnakeEquipUpStarViewUI';
import { SnakeEquipViewUI } from '#layouts/snakeequip/SnakeEquipViewUI';
import { module } from '../SnakeEquipModule';
import { SnakeEquipStringTable } from '../SnakeEquipStringTable';

const pages = pagesOf(equipLines.isSnakeEquip);
/** The rank of a whole set that the blessings ask for. */
const RANK = 3;
/** The skills of the two blessings: their first level. */
const firstSkills = [9_069_001, 9_070_001];

/**
 * An empty place counts as rank 0, so a set with one piece missing is not at rank.
 */
const isAtRank = (page: number): boolean => between(pages[page]).every((place) => (Logics.itemLogic.itemEquip.get(place)?.rank ?? 0) >= RANK);

export class SnakeEquipUpLevView extends raisePage(SnakeEquipUpLevViewUI, module, 'up') {}

/** The stars of the whole line, and its pill. */
export class SnakeEquipUpStarView extends linePage(SnakeEquipUpStarViewUI) implements SubPage {
  data?: SubPage['data'];
  protected readonly line = module.line;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnExit, () => goBack(this));
  }
}

/**
 * The button to the stars has its dot on every page, since stars and pills belong to the whole
 * line; the one to the pieces goes by the step `up`.
 */
export class SnakeEquipView extends gearPage(SnakeEquipViewUI, module, {
  ways: {
    __btn3: { page: SnakeEquipUpStarView, waits: () => module.dots.has('star') || module.dots.has('pill') },
    __btn2: { page: SnakeEquipUpLevView, step: 'up' },
  },
  stands: 'page', isQuietWhereWorn: true,
  stages: [{ scene: 'snakeTemple' }, { scene: 'cloudSea' }, { scene: 'altar' }, { scene: 'deepSea' }, { scene: 'soulRiver' }],
  tabs: {
    begins: 'first',
    // Places that all pages have call from each of them.
    waits: () => between(equipLines.isSnakeEquip.pages.shared).some((place) => module.steps.up!.can(place)),
    shows: (page) => module.showsPage(page),
  },
  // The hint goes away once the set of this page is at rank 3.
  about: (page) => (isAtRank(page) ? undefined : `<font color='#f0d596'>${SnakeEquipStringTable.skillDesc[page]}</font><br/>`),
}) {
  protected override turned(): void {
    // The figures follow the pages from 80_301 on, so the fifth page shows 80_305. A scale that is
    // missing or 0 becomes 1.
    const snake = monstertype.row(80_301 + this.page);
    this.stand(snake && { code: 6, id: snake.id, place: { scaleui: snake.uiscale || 1, rotationy: snake.uirotation } });
  }

  protected override showSkills(): void {
    [this.__skill1, this.__skill2].forEach((cell, i) => {
      const { blessings } = module;
      const level = blessings.own(i + 1)?.star ?? 0;
      // Level 3 of the first blessing gives 9_069_003. Level 0 gives 9_069_000, and if that has no
      // row the next id is taken, so a blessing not yet had shows its first level.
      const id = firstSkills[i] + level - 1;
      // The key is 100 times the blessing plus the level: the second at level 0 looks for 201. At
      // the top there is no such row, and the needs are hidden.
      const next = snakeBlessings.row(100 * (i + 1) + level + 1);
      const [price] = costs(next);
      // The level shown is at least 1; whether the blessing is had at all is told by `level > 0`.
      showSkill(cell, skills.row(id) ? id : id + 1, level > 0, {
        skillLev: Math.max(1, level), isShowFrame: true, isShowWarning: blessings.canRaise(i + 1), callback: () => blessings.raise(i + 1),
        ...(next ? { needDesc: [price ? `${price.item}*${price.num}` : '', conditionText(next.conditiontype)] } : { showNeedDesc: false }),
      });
    });
  }
}

/** What a blessing asks for besides its price, green once it is met. */
function conditionText(id = 0): string {
  const [row, { commonLogic }] = [conditionRows.row(id), Logics];
  // A level without a condition comes with id 0 or none and gets no text.
  if (!row) return '';
  const [have, of] = [commonLogic.getVLCompeleteNum(id), commonLogic.getVLFinishNum(row)];
  // The description may end in a space, which would stand before the numbers.
  return StringUtils.format(StringTable.SKILL_TIP_LV6, heldColor(have, of), row.desc.trimEnd(), have, of);
}
