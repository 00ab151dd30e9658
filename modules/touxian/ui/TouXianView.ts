/*
 * Shows the title's degrees as a row of three pictures, with the stars of the present degree, its
 * skill and the cost of the next star. The pictures can be leafed through freely: `centre` belongs
 * to the view alone and does not touch the real degree, which comes from the module. When a new
 * degree begins, the pictures move to it. Raising a star goes through the module's title, whose
 * refusal is told to the player.
 */
import { SystemConst } from '#game/data/SystemConst';
import { touxianupstar } from '#game/actors/actorTables';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { can, costs } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { Nobody } from '#game/ui/gear/GearStage';
import { raisePage } from '#game/ui/gear/raisePage';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TouXianEquipUpLevelViewUI } from '#layouts/touxianui/TouXianEquipUpLevelViewUI';
import { TouXianViewUI } from '#layouts/touxianui/TouXianViewUI';
import { LEN } from '../titles';
import { TouXianEName } from '../TouXianEName';
import { module } from '../TouXianModule';
import { TouXianStringTable as T } from '../TouXianStringTable';

/**
 * The id of the only row in the title's collection.
 */
const TITLE = 1;
const PICTURES = 30;
const COSTS = { middle: 305, step: 150 };
/** Degrees may go on without a picture. */
const pictured = (degree: number): number => Math.min(PICTURES, Math.max(1, degree));
const picture = (degree: number): string => `touxian/img_tx_style${degree}.png`;
const names = [['atk', 'Công'], ['def', 'Thủ'], ['life', 'HP']] as const;

/** What the next star gives more; what the present one gives stands beside it. */
function starTexts(): string[] {
  // With the last star there is no next row, hence no text. A star without a row counts as 0, so
  // the first star shows its full values.
  const [now, next] = [touxianupstar.row(module.star), touxianupstar.row(module.star + 1)];
  if (!next) return [];
  const gains = names.map(([key, name]) => ({ name, more: (next[key] ?? 0) - (now?.[key] ?? 0) })).filter(({ more }) => more > 0);
  return gains.length ? ['Sao kế tiếp', ...gains.map(({ name, more }) => `${name} <font color='#00FF00'>+${digits(more)}</font>`)] : [];
}

export class TouXianEquipUpLevelView extends raisePage(TouXianEquipUpLevelViewUI, module, 'up') {}

/** The title's stars, ten to a degree, and its four pieces. */
export class TouXianView extends gearPage(TouXianViewUI, module, {
  ways: {
    __btnRun: { page: TouXianEquipUpLevelView, step: 'up', sub: F.TOUXIANUPLEV },
    __btn1: { press: () => { if (can(module.title.raiseRefusal(TITLE), 'tell')) module.title.raise(TITLE); }, waits: () => module.title.canRaise(TITLE) },
  },
  // The pictures of the degrees stand there.
  figure: Nobody, notes: starTexts,
}) {
  /** The degree whose picture stands in the middle. */
  private centre = 1;

  protected override onEnable(): void {
    super.onEnable();
    this.centre = pictured(module.degree);
    this.onClick(this.__up, () => this.turn(-1));
    this.onClick(this.__down, () => this.turn(1));
    // The difference leads straight to the new degree: from centre 1 to degree 3 it turns by 2.
    // Past the last picture `pictured` holds it at 30.
    this.listen(TouXianEName.defaultIndex, () => this.turn(module.degree - this.centre));
    this.keepDrawn(this.showTitle);
  }

  private turn(by: number): void {
    this.centre = pictured(this.centre + by);
    this.showTitle();
  }

  private showTitle(): void {
    const { centre } = this;
    const { degree, star } = module;
    [this.__img1, this.__img2, this.__img3].forEach((image, i) => {
      // The middle image shows `centre`, its neighbours one less and one more. At centre 1 the
      // first would be 0 and at 30 the last would be 31; both are hidden and no skin is asked for
      // them.
      const shown = centre + i - 1;
      image.visible = shown >= 1 && shown <= PICTURES;
      if (image.visible) image.skin = picture(shown);
      image.gray = degree < shown;
    });
    this.__up.disabled = centre <= 1;
    this.__down.disabled = centre >= PICTURES;
    // Three degrees share a name: 1 to 3 use the first image, 4 the second. Degree 0 would give 0
    // and falls back to the first.
    this.__imgName.skin = `touxian/img_tx_bt${Math.ceil(degree / 3) || 1}.png`;
    this.__labLev.text = StringUtils.format(T.degree, degree);
    const next = touxianupstar.row(star + 1);
    // Where the present star has no row, the skill of the next one is shown.
    const row = touxianupstar.row(star) ?? next;
    // Up to star 10 the plain text is used, which has no %2 and so ignores the colour.
    this.__labSkill.innerHTML = StringUtils.format(star > LEN ? T.laterSkill : T.firstSkill, row?.skilltips ?? '', SystemConst.SYSTEM_COLORS_STRING[5]);
    this.__boxStar.visible = this.__boxCost.visible = next !== undefined;
    this.__imgTipTop.visible = !next;
    // With its last star a degree is whole, not empty.
    const lit = star > 0 ? star % LEN || LEN : 0;
    // Star 13 lights the clips 0 to 2, star 20 all ten, star 0 none. The cast only satisfies the
    // type of the key.
    for (let i = 0; i < LEN; i++) this[`__clip${i as 0}`].index = i < lit ? 1 : 0;
    const price = costs(next);
    [this.__needItem1, this.__needItem2, this.__needItem3].forEach((cost, i) => {
      cost.showCost(price[i]);
      // Steps of 150 lie evenly about 305: one cost stands at 230, two at 155 and 305, three at
      // 80, 230 and 380.
      cost.x = COSTS.middle + COSTS.step * (i - price.length / 2);
    });
  }
}
