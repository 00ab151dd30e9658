import { assign } from '#engine/assign';
import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { Logics } from '#game/Logics';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { once } from '#game/net/once';
import { can, shortOf } from '#game/shop/costs';
import { pills, pillShares } from '#game/items/mountainSeaPills';
import { ShanHaiEquipProxy } from './ShanHaiEquipProxy';
import { shapeRefusal } from '#game/looks/mountainSeaShapes';

const PATIENCE_MS = 1000;

/** Mountain-sea gear; and for the god sets too, whose shape the player has and what pills he has eaten. */
export class ShanHaiEquipModule extends GearModule {
  readonly proxy = new ShanHaiEquipProxy(this);
  /** The second of two quick presses does not undo the first. */
  private readonly turning = new AwaitedAnswer(undefined, PATIENCE_MS);

  constructor() {
    super('isShanHaiEquip');
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.askAfterUse(pills, () => this.proxy.toQuery());
  }

  override loginOk(): void {
    super.loginOk();
    Logics.commonLogic.shanhaiPillId = [...pills];
    this.proxy.toQuery();
  }

  onShape(shape: number): void {
    this.turning.came();
    Logics.commonLogic.shanHaiEquipMakeOver = shape ? [shape] : [];
  }

  /** Each kind of gear reads its own share. */
  onPills(told: readonly { type: number; eaten: number }[]): void {
    const { commonLogic } = Logics;
    const eaten = pills.map((_, i) => told.find(({ type }) => type === i + 1)?.eaten ?? commonLogic.shanhaiPillUseNum[i] ?? 0);
    const { own, there } = pillShares(eaten);
    assign(commonLogic, { shanhaiPillUseNum: eaten, shanhaiZhuanPre: own, shanhaiZengFuPre: there });
  }

  checkIsUnreal(shape: number): boolean {
    return Logics.commonLogic.shanHaiEquipMakeOver.includes(shape);
  }

  /** Takes the shape of a set's monster, or gives it back. */
  turn(shape: number): void {
    if (!this.checkIsUnreal(shape)) this.take(shape);
    else if (this.turning.ask()) this.proxy.toCancel(shape);
  }

  take(shape: number): void {
    if (can(shapeRefusal(shape, ownGear), 'tell') && this.turning.ask()) this.proxy.toUnreal(shape);
  }

  /** Eats all that the player has of a pill, by its number. */
  eat(type: number): void {
    const pill = pills[type - 1];
    if (can(shortOf([{ item: pill, num: 1 }]), 'tell')) once(() => this.proxy.toUsePill(type, Logics.itemLogic.itemPack.countOf(pill)));
  }
}

export const module = new ShanHaiEquipModule();
