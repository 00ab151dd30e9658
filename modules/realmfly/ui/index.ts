/*
 * Lets the player spread ascension points with a slider for each attribute and shows what the plan
 * would bring. Page and rows keep no numbers of their own: they send each wish to the module's
 * plan, which limits it, and read the result back when they are drawn. The points are spent only
 * when the ok button sends the plan.
 */
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { digits, percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { RealmflyRenderUI } from '#layouts/realm/RealmflyRenderUI';
import { RealmFlyViewUI } from '#layouts/realm/RealmFlyViewUI';
import { SomeConst as C } from '../points';
import { realmFlyModule } from '../RealmFlyModule';
import { RealmflyStringTable as T } from '../RealmflyStringTable';

const { format } = StringUtils;
const ATTRIBUTES = [1, 2, 3, 4, 5];
const [SOME, NONE] = ['#6bff1b', '#ff0000'];
/**
 * In the order of the attributes and of the tips, so that index 0 belongs to attribute 1.
 */
const rates = [C.LiliangRate, C.TizhiRate, C.NailiRate, C.JingshenRate, C.MinjieRate];

/** Where ascension points are spread. */
export class RelamflyView extends RealmFlyViewUI {
  private readonly attributes = this.__list.of(RealmflyRender);

  protected override onEnable(): void {
    super.onEnable();
    // Comes before the rows are filled, so that they begin with what was really spent and not with
    // a plan left from last time.
    realmFlyModule.dropPlan();
    this.attributes.array = ATTRIBUTES;
    Common.tipsManager.register(this.__guixutips, CommonTips, T.tipscontent.map((text, i) => format(text, rates[i])).join('<br/>'));
    this.whileShown(() => Common.tipsManager.unregister(this.__guixutips));
    this.onClick(this.__btnok, () => realmFlyModule.toDistribute());
    this.onClick(this.btnxidian, () => realmFlyModule.toReset());
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const [strength, constitution, stamina, spirit, agility] = ATTRIBUTES.map((type) => realmFlyModule.planned(type));
    this.__label_attack.text = format(T.attack, digits(strength * C.LiliangRate));
    this.__label_defense.text = format(T.defence, digits(constitution * C.TizhiRate));
    this.__label_life.text = format(T.health, digits(stamina * C.NailiRate));
    // 1000 spirit make 100 * 1000 * 5 / 1000 = 500, in hundredths of a percent: the 5% that the
    // tips promise.
    this.flyatk.text = percent((100 * spirit * C.JingshenRate) / C.perEffect);
    this.flydef.text = percent((100 * agility * C.MinjieRate) / C.perEffect);
    const free = realmFlyModule.getCanDis();
    this.__condition2.innerHTML = format(T.pointsLeft, free > 0 ? SOME : NONE, free);
    // Marks a plan that still waits to be sent.
    this.__bubble.visible = realmFlyModule.WillDistribution.some((points) => points > 0);
  }
}

/** One attribute, by its number. */
export class RealmflyRender extends RealmflyRenderUI<number> {
  /** The slider is put where it belongs: nobody moves it. */
  private isFilling = false;

  protected override onEnable(): void {
    super.onEnable();
    this.hear(this.__slider, Events.change, this.slide);
    this.onClick(this.__btnLess, () => this.step(-1));
    this.onClick(this.__btnAdd, () => this.step(1));
  }

  override draw(): void {
    super.draw();
    this.__type.skin = `realmfly/img_sjttt_sx${this.dataSource}.png`;
    this.__attr.text = T.attrName[this.dataSource];
    this.keepDrawn(this.fill);
  }

  /**
   * The limits are left to plan: at either end the wish is cut back to the present value and
   * nothing changes.
   */
  private step(by: number): void {
    realmFlyModule.plan(this.dataSource, realmFlyModule.planned(this.dataSource) + by);
  }

  /** What cannot be planned, the slider cannot show. */
  private slide(value: number): void {
    if (this.isFilling) return;
    realmFlyModule.plan(this.dataSource, value);
    // The slider has moved already and may stand too far. If plan cut the wish back to what was
    // planned before, it reports no change, so the slider has to be put back here.
    this.__slider.value = realmFlyModule.planned(this.dataSource);
  }

  private fill(): void {
    const type = this.dataSource;
    const [value, end] = [realmFlyModule.planned(type), realmFlyModule.getTotalPointbytype(type)];
    this.__attrvalue.text = String(value);
    this.__pro.visible = realmFlyModule.getBaseAttr() > 0;
    // Without base and spent points the end is 0; the check then gives 0 where the division would
    // give NaN.
    this.__pro.value = end && realmFlyModule.getAttrNumBytype(type) / end;
    // Setting the end or the value may fire the slider's change event. Without the flag, a
    // half-filled slider could then overwrite the plan with its old value.
    this.isFilling = true;
    this.__slider.max = end;
    this.__slider.value = value;
    this.isFilling = false;
    this.__bubble.visible = realmFlyModule.getCanDis() > 0;
  }
}
