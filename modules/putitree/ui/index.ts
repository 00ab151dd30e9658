/*
 * Draws the tree's page from the module: level, power, bonuses, the price of the next level and
 * the hanging prizes. fill sets up the whole page and ends with count, which also runs each
 * second, so the countdown and the ripeness move on without new data. Clicks go to the module, and
 * the light of a growth follows from the grown event through fly.
 */
import { assign } from '#engine/assign';
import type { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { gainsOf } from '#game/data/gains';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { growing } from '#game/looks/growing';
import { attributesOf, showPower, tellGrowth } from '#game/looks/ui/lookParts';
import { playAt } from '#game/looks/Showcase';
import { ExpEffect } from '#game/map/effects/ExpEffect';
import { costs } from '#game/shop/costs';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { numbered } from '#game/ui/numbered';
import { sway } from '#game/ui/sway';
import { percent } from '#game/utils/StringsCommonUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { PutiTreeViewUI } from '#layouts/putitree/PutiTreeViewUI';
import { module } from '../PutiTreeModule';
import { PutiTreeEName } from '../PutiTreeEName';
import { bonusName, PER_BONUS, TREE, treeBonuses, treeLevels } from '../tree';

/** The middle of the tree: it shines with each level, and the light of a new bonus starts there. */
const CROWN = { x: 330, y: 190 };
/** Pictures of the tree: a seedling, then from a young one to the great one. Its fruits hang below the crown: so high in the smallest, and in the largest. */
const [YOUNG, GREAT] = [3, 8];
/** The seedling is looked at from nearer, where its foot stays. */
const SEEDLING = 1.8;
/**
 * The fixed point when the seedling is enlarged, in the same coordinates as the picture.
 */
const FOOT = { x: 332, y: 358 };
/**
 * Height and spacing for the youngest and the greatest tree; fill takes the values between them by
 * the level.
 */
const FRUITS = { middle: 330, young: { y: 196, apart: 92 }, great: { y: 130, apart: 98 } };
/**
 * By fruit; the opposite signs let neighbours sway against each other.
 */
const SWAYS = [6, -6, 6];
const [LEVEL, BONUS] = ['ui_ptss_yiji', 'ui_ptss_wuji'];

/** The bodhi tree: its level, the six bonuses, the prize that ripens, and what watering costs and brings. */
export class PutiTreeView extends PutiTreeViewUI {
  /** Where the grown one stands. */
  private readonly tree = { x: this.__imgTree.x, y: this.__imgTree.y };

  constructor(private readonly scene?: UIScene3D) {
    super();
    this.__fontFight.align = 'center';
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnWater, () => module.tree.raise(TREE));
    this.onClick(this.__imgKlq1, () => module.takeAward());
    this.listen(PutiTreeEName.grown, this.fly);
    numbered<Sprite>(this, '__hang').forEach((fruit, i) => this.whileShown(sway(fruit, 'y', SWAYS[i])));
    this.keepDrawn(this.fill);
    this.every(1000, this.count);
  }

  private fill(): void {
    const { level, prizes, tree } = module;
    // At the last level next is undefined, which hides the button, the price of a further level
    // and the coming bonus.
    const [now, next] = [treeLevels.row(level), treeLevels.row(level + 1)];
    this.__fontLev.text = `Thần Thụ Cấp ${level}`;
    showPower(this.__fontFight, tree.total.fightPower);
    const [values, gains] = [[this.__label_attack, this.__label_defense, this.__label_life], [this.__labAtkUp, this.__labDefUp, this.__labLifeUp]];
    tellGrowth({ values, gains, arrows: numbered(this, '__imgUp') }, attributesOf(gainsOf(now)), next && attributesOf(gainsOf(next)));
    const coming = next && bonusName(now?.showtype ?? 0);
    this.__next.visible = Boolean(coming);
    // The next multiple of five above the level: 4 leads to 5, while 5 and 7 both lead to 10.
    this.__labPlusDesc.text = coming ? `Cấp ${PER_BONUS * (Math.floor(level / PER_BONUS) + 1)}: ${coming} +${percent(now?.addvalue ?? 0)}` : '';
    const bonuses = numbered<HTMLDivCustom>(this, '__plus');
    bonuses.forEach((text, i) => {
      const [[column], name] = [treeBonuses[i], bonusName(i + 1)];
      // Where growing yields no line, the bare name is shown in a muted colour, so the player
      // still sees which bonuses exist.
      text.innerHTML = growing(name, now?.[column], now?.[column], percent)[0] ?? `<font color='#838375'>${name}</font>`;
    });
    // The price stands in the row of the level to be reached, not in that of the present one.
    const [price] = costs(next);
    this.__itemNeed.showCost(price);
    this.__btnWater.visible = next !== undefined;
    this.__imgTipTop.visible = !next;
    this.__imgWarn2.visible = tree.canRaise(TREE);
    this.__noFruit.visible = level === 0;
    for (const text of bonuses) text.visible = level > 0;
    // From 0 to 1. Level 0 has a row too, so the highest level is one less than the number of
    // rows; the 1 avoids a division by zero.
    const grown = level / Math.max(1, treeLevels.rows().length - 1);
    // Halfway up this gives 3 + round(2.5) = 6; level 0 has picture 0 for itself.
    this.__imgTree.skin = `putitree/img_tree_${level ? YOUNG + Math.round((GREAT - YOUNG) * grown) : 0}.png`;
    const scale = level ? 1 : SEEDLING;
    // Scales about the foot: a corner 200 left of it moves to 360 left at 1.8. It starts from the
    // saved place, not the current one, so repeated draws do not shift the picture.
    assign(this.__imgTree, { scale, x: FOOT.x - scale * (FOOT.x - this.tree.x), y: FOOT.y - scale * (FOOT.y - this.tree.y) });
    const { middle, young, great } = FRUITS;
    const cells = numbered<ItemIconRender>(this, '__item');
    numbered<Sprite>(this, '__fruit').forEach((fruit, i) => {
      const prize = prizes[i];
      fruit.visible = prize !== undefined && level > 0;
      // However few there are, they hang around the middle; the outer ones lower.
      const away = i - (prizes.length - 1) / 2;
      const apart = young.apart + (great.apart - young.apart) * grown;
      // Two prizes have away -0.5 and 0.5: on the greatest tree they hang 49 to either side of 330
      // and 6 below 130. Half the width is taken off because pos sets the left edge.
      fruit.pos(middle + apart * away - fruit.width / 2, young.y + (great.y - young.y) * grown + 12 * Math.abs(away));
      if (fruit.visible) cells[i].showItem(Item.fromTypeId(prize.item, prize.num));
    });
    this.count();
  }

  private count(): void {
    // Zero or less once the time has come; the label is then hidden, and its text is held at 0.
    const left = module.ripeAtMs - Common.timMgr.serverTime;
    // Ripeness is asked of the module and not read from the time alone, since a tree without level
    // or prizes is refused as well.
    const isRipe = !module.awardRefusal();
    this.__imgKlq1.visible = this.__klqDot.visible = isRipe;
    for (const fruit of numbered<Image>(this, '__imgBubble')) fruit.skin = `putitree/img_fruit_${Number(isRipe)}.png`;
    this.__labAwardTime.visible = module.level > 0 && left > 0;
    this.__labAwardTime.text = `Quả chín sau: ${TimeUtils.timeMsTostring3(Math.max(0, left))}`;
  }

  /** With each fifth level a light flies from the tree to its new bonus. */
  private fly(level: number): void {
    const { scene } = this;
    const isBonus = level % PER_BONUS === 0;
    if (scene) playAt(scene, isBonus ? BONUS : LEVEL, CROWN);
    if (!isBonus) return;
    // The row before names the bonus that this level has brought: at level 10 it is row 9.
    const { showtype = 0, addvalue = 0 } = treeLevels.row(level - 1) ?? {};
    const name = bonusName(showtype);
    const target = numbered<HTMLDivCustom>(this, '__plus')[showtype - 1];
    // Kind 0 or an unknown one has no name and no target, so it must end here before target is
    // used.
    if (!name) return;
    Logics.messageLogic.showSystemTips(`${name} +${percent(addvalue)}`);
    if (!scene) return;
    const flight = ExpEffect.pool.request().in(scene);
    flight.position(CROWN.x, CROWN.y);
    flight.flyTo(target.x + 40, target.y + 10, 300);
    // If the page closes during the flight, the light is taken out of the scene with it.
    this.whileShown(() => flight.leave(scene));
  }
}
