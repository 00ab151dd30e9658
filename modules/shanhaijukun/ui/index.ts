/*
 * Draws the page that feeds the Kun and the page of its looks, which replace one another. The
 * feeding page reads levels from the module and redraws through `fill`, put off until later when a
 * total changes. A fed star instead reaches `onFed` directly, which lights the star and sends the
 * meal flying. That order matters: `onFed` still needs the price that `fill` saved before this
 * meal.
 */
import type { Clip } from '#engine/Clip';
import { Ease } from '#engine/Ease';
import { Tween } from '#engine/Tween';
import type { UIScene3D } from '#engine/world/UIScene3D';
import type { Effect } from '#game/actors/Effect';
import { monstertype } from '#game/actors/actorTables';
import { EnumAction } from '#game/actors/EnumAction';
import { NPCNormal } from '#game/actors/NPCNormal';
import { Common } from '#game/Common';
import { skills } from '#game/fight/skills';
import { Item } from '#game/items/Item';
import { broughtBy, priceOf } from '#game/looks/collection';
import { linePage } from '#game/looks/ui/LineView';
import { playOver } from '#game/looks/Showcase';
import { attributesOf, showPower, tellGrowth } from '#game/looks/ui/lookParts';
import { showSkill } from '#game/looks/ui/showSkill';
import { PageHost } from '#game/module/PageHost';
import { ModuleEvent } from '#game/ModuleEvent';
import { type Cost, costs } from '#game/shop/costs';
import { goBack, type SubPage } from '#game/ui/gear/ways';
import { numbered } from '#game/ui/numbered';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { MessageUtils } from '#game/utils/MessageUtils';
import { ShanhaiJukunUpViewUI } from '#layouts/shanhaijukun/ShanhaiJukunUpViewUI';
import { ShjkTypeViewUI } from '#layouts/shanhaijukun/ShjkTypeViewUI';
import { KUN, maxStar, SKILL } from '../kun';
import { ShanhaijukunEName } from '../ShanhaiJukunEName';
import { module } from '../ShanhaiJukunModule';

/** The ground below it, and how high over that its mouth is. */
const PLACE = { x: 324, y: 470 };
const MOUTH = 200;
const SIZE = 1.1;
const TURN = 350;
/**
 * The food arrives after 700 ms and is removed at 1500 ms at the latest, so the wait must stay
 * longer than the flight.
 */
const [FLIGHT_MS, MEAL_MS] = [700, 1500];
/**
 * The first plays on the star just gained, the second on the star to be gained next.
 */
const [LIT, NEXT] = ['ui_sj_shjk_2', 'ui_sj_shjk_1'];
const STAR_LIGHT = 0.3;
const TIPS = {
  growth: 'Mười sao thành một cấp. Côn lớn thêm thì nuốt được nhiều hơn: mỗi cấp Thôn Phệ, trong Sơn Hải đánh mạnh thêm 1%.',
  power: 'Lực chiến của Cự Côn, gồm cả hình thái và kỹ năng.',
};
/**
 * These three make up the shown power, and a change in any of them redraws the page.
 */
const counted = [module.kun, module.looks, module.skill];

/** The looks of the Kun. */
export class ShjkTypeView extends linePage(ShjkTypeViewUI) implements SubPage {
  data?: SubPage['data'];
  protected readonly line = module.line;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnExit, () => goBack(this));
  }
}

/** Feeds the Kun. */
export class ShanhaiJukunUpView extends ShanhaiJukunUpViewUI {
  private readonly kun = new NPCNormal();
  private readonly stars = numbered<Clip>(this, '__imgStar');
  private mark: Effect | undefined;
  /**
   * Icons now in flight. While it is not empty, a further feeding starts no second flight.
   */
  private meal: ItemIconRender[] = [];
  /**
   * Does nothing until a meal sets it, so `clearMeal` may be called before the first one.
   */
  private endWait = (): void => {};
  /** What the present meal costs: the next one may already be dearer. */
  private price: readonly Cost[] = [];
  /** The step with which it has just reached a level: its ten stars shine until it is fed again. */
  private whole = 0;

  /**
   * Without a scene the numbers are still filled in, but there is no figure, no star effect and no
   * flight.
   */
  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnupstar, () => module.kun.raise(KUN));
    this.onClick(this.__skill, () => module.skill.raise(SKILL));
    this.onClick(this.__btnUnreal, () => PageHost.replace(this, ShjkTypeView, { from: ShanhaiJukunUpView } satisfies SubPage['data']));
    for (const [target, tip] of [[this.__btntips, TIPS.growth], [this.__clipfight, TIPS.power]] as const) {
      Common.tipsManager.register(target, CommonTips, tip);
      this.whileShown(() => Common.tipsManager.unregister(target));
    }
    this.listen(ShanhaijukunEName.refreshUpStar, this.onFed);
    this.listen(ShanhaijukunEName.refreshUpSkill, () => this.__skill.lightUp(this.scene));
    // Putting `fill` off lets `onFed` run first, with the old price and in time to set `whole`.
    for (const { total } of counted) this.hear(total, 'AttribDirty', () => this.callLater(this.fill));
    // The event names the Kun that swallowed; that of another figure must not clear this meal.
    this.listen(ModuleEvent.lingkun_swallow_ani_complete, (kun) => { if (kun === this.kun) this.clearMeal(); });
    this.stand();
    this.keepDrawn(this.fill);
    this.keepDrawn(this.showSkill);
    // Hiding only takes the mesh out of the scene. The figure itself is kept for the next showing
    // and destroyed with the page.
    this.whileShown(() => {
      this.clearMeal();
      this.mark?.destroy();
      this.mark = undefined;
      this.scene?.removeChild3D(this.kun.mesh);
    });
  }

  protected override onDestroy(): void {
    this.kun.destroy();
    super.onDestroy();
  }

  private fill(): void {
    const { id, dots } = module;
    // The server may tell of it only now.
    if (this.kun.resourceId !== monstertype.row(module.rid)?.rid) this.stand();
    showPower(this.__clipfight, counted.reduce((sum, { total }) => sum + total.fightPower, 0), this.__powerWords);
    // At id 27 these are the attributes of stars 27 and 28. The second list is passed on only if
    // the collection has a next step.
    const [now, then] = [id, id + 1].map((star) => attributesOf(broughtBy(module.kun.form, KUN, star)));
    const [values, gains] = [[this.__labAtk, this.__labDef, this.__labLife], [this.__labAtkUp, this.__labDefUp, this.__labLifeUp]];
    tellGrowth({ values, gains, arrows: numbered(this, '__imgUp') }, now, module.kun.next(KUN) && then);
    this.__cliplv1.text = `Cấp ${Math.floor(id / maxStar)}`;
    this.__cliplv2.text = `Thôn Phệ cấp ${module.devouringlevel + module.devouringlevelalways}`;
    this.price = priceOf(module.kun.form, KUN, module.kun.own(KUN));
    [this.__imgItemBreak1, this.__imgItemBreak2].forEach((cost, i) => cost.showCost(this.price[i]));
    // An empty price is taken as the last step: the button goes and the mark of the maximum
    // appears.
    this.__btnupstar.visible = this.price.length > 0;
    this.__imgmax.visible = !this.price.length;
    this.__btnwarn2.visible = module.kun.canRaise(KUN);
    this.__btnwarn3.visible = dots.has('looks');
    // Id 20 shows ten stars while `whole` is 20, and none once `whole` is 0; 27 shows seven. The
    // check of `id` itself keeps a new Kun, where both are 0, from showing ten.
    this.showStars(id && id === this.whole ? maxStar : id % maxStar);
  }

  private showStars(lit: number): void {
    this.stars.forEach((star, i) => { star.index = i < lit || !this.price.length ? 1 : 0; });
    this.mark?.destroy();
    // `lit` is also the index of the first dark star. With ten lit there is no star at index 10,
    // so no effect is placed.
    const next = this.price.length ? (this.stars[lit] as Clip | undefined) : undefined;
    this.mark = this.scene && next ? playOver(this.scene, NEXT, next, STAR_LIGHT) : undefined;
  }

  private showSkill(): void {
    const level = module.skill.own(SKILL)?.star ?? 0;
    // A skill not yet learned is shown as its first level: 0 becomes 1, which gives row 8002001.
    const [shown, next] = [skills.row(1000 * SKILL + Math.max(1, level)), module.skill.next(SKILL)];
    const [price] = costs(next);
    showSkill(this.__skill, 1000 * SKILL + Math.max(1, level), level > 0, {
      isShowWarning: module.skill.canRaise(SKILL),
      notClick: true,
      ...(price && { needDesc: [`${price.item}*${price.num}`, `Nhấn vào kỹ năng để ${level ? 'nâng cấp' : 'học'}`] }),
    });
    this.__lv.innerHTML = MessageUtils.formatString(shown?.desc);
  }

  // ---- the Kun

  private stand(): void {
    const { kun, scene } = this;
    const row = monstertype.row(module.rid);
    // Before the state answer `rid` may have no row. Then nothing is placed, and `fill` calls this
    // again once the figure differs.
    if (!scene || !row) return;
    // Loads only when the figure has changed; the placing below is done again at each call.
    if (kun.resourceId !== row.rid) {
      kun.reset();
      kun.resourceId = row.rid;
      kun.load();
    }
    const { x, y } = scene.unprojectXZFromScreen(PLACE.x, PLACE.y);
    // A missing or zero `uiscale` counts as 1, leaving the scale at 1.1.
    Object.assign(kun, { position: { x, y, z: 0 }, scale: SIZE * (row.uiscale || 1), rotationY: TURN });
    kun.playAction(EnumAction.ACTION_FLOW, true);
    scene.addChild3D(kun.mesh);
  }

  private onFed(): void {
    const { scene } = this;
    // Id 27 gives 7 and lights index 6; id 30 has remainder 0, so it counts as 10 and lights index
    // 9.
    const lit = module.id % maxStar || maxStar;
    if (scene) playOver(scene, LIT, this.stars[lit - 1], STAR_LIGHT);
    // Id 30 is remembered so that the later redraw shows a full row; 31 sets it back to 0.
    this.whole = module.id % maxStar ? 0 : module.id;
    this.devour();
  }

  /** What it was fed flies into its mouth. */
  private devour(): void {
    if (this.meal.length || !this.scene) return;
    this.kun.playAction(EnumAction.ACTION_JUP);
    // Figures that cannot swallow snap at it.
    if (this.kun.currentAction !== EnumAction.ACTION_JUP) this.kun.playAction(`${EnumAction.ACTION_MAGIC}0`);
    // Clears the meal even if the figure never reports that it has swallowed.
    this.endWait = this.after(MEAL_MS, this.clearMeal);
    this.meal = this.price.map(({ item, num }, i) => {
      const cell = this.addChild(new ItemIconRender());
      const from = [this.__imgItemBreak1, this.__imgItemBreak2][i];
      cell.showItem(Item.fromTypeId(item, num));
      cell.mouseEnabled = false;
      cell.pos(from.x, from.y);
      // Half the width is taken off to centre the icon on the mouth, whose height is 470 - 200 =
      // 270.
      Tween.to(cell, { x: PLACE.x - cell.width / 2, y: PLACE.y - MOUTH, alpha: 0.2 }, FLIGHT_MS, Ease.backIn);
      return cell;
    });
  }

  private clearMeal(): void {
    // Called by the timer, the swallow event and hiding alike, so it first cancels the wait; an
    // old timer could otherwise clear a later meal.
    this.endWait();
    for (const cell of this.meal) {
      // The tween has to stop before its icon is destroyed, or it would go on moving it.
      Tween.clearAll(cell);
      cell.destroy();
    }
    this.meal = [];
  }
}
