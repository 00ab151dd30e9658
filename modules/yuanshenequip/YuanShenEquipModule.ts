import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { GearModule, type GearOpening } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import { ItemConst } from '#game/items/ItemConst';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import { firstPieceOf } from '#game/items/places';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { DialogUtils } from '#game/module/DialogUtils';
import { once } from '#game/net/once';
import { can, type Refusal } from '#game/shop/costs';
import { coreRefusal, spiritsFor } from './spirits';
import { YuanShenEquipProxy } from './YuanShenEquipProxy';
import { YuanShenEquipStringTable as T } from './YuanShenEquipStringTable';

const [FUSIONS, FIRST_FUSION] = [6, F.YUANSHENEQUIP_RONGHE];
const APART = F.YUANSHENEQUIP_RONGHE2 - F.YUANSHENEQUIP_RONGHE;

/** What the degrees of another player's spirits give. */
const degreesGive = (total: GearTotal): void => {
  const { gear } = total;
  for (const { id } of spirits)
    spiritsFor(gear).adds!(
      (type, value) => total.addValue(type, value),
      id,
      { star: gear.spirits?.degree(id) ?? 0, eaten: 0 },
      () => undefined,
    );
};

/** The primordial spirits: the gear of each, the degree that it has reached, and turning into it. */
export class YuanShenEquipModule extends GearModule {
  readonly proxy = new YuanShenEquipProxy(this);
  readonly spirits: Collected;
  /** The one that the player is, or was last: 0 for none. */
  unrealId = 0;

  constructor() {
    const grown = new Collected(
      spiritsFor(ownGear),
      { raise: (id) => module.proxy.toUpStar(id), bar: (id) => coreRefusal(id, ownGear) },
      { joins: 'role', id: F.YUANSHENEQUIP, part: 1 },
    );
    super(
      'isYuanShenEquip',
      (gear) =>
        gear === ownGear
          ? [new GearTotal('isYuanShenEquip'), grown.total]
          : [new GearTotal('isYuanShenEquip', undefined, 0, { gear, terms: ['pieces', 'sets', 'steps', 'also', degreesGive] })],
      {
        degree: () => spirits.filter(({ fun, id }) => Logics.distributeLogic.isFunctionOpen(fun) && grown.canRaise(id)).map(({ id }) => id),
      },
    );
    this.spirits = grown;
  }

  protected override registerUI(): void {
    super.registerUI();
    // Each further spirit opens at its own tab, and each has a way to its fusion.
    for (const { fun, id } of spirits.slice(1)) {
      DialogUtils.registerFunc(fun, this, () => {
        if (Logics.distributeLogic.isFunctionOpen(fun, 'tell')) DialogUtils.show(F.YUANSHENEQUIP, { slot: id } satisfies GearOpening);
      });
    }
    for (let i = 0; i < FUSIONS; i++)
      DialogUtils.registerFunc(FIRST_FUSION + APART * i, this, ([spirit]) =>
        this.openSynDialog(Number(spirit) || spirits[0].id + ItemConst.YUANSHEN_EQUIP * i),
      );
  }

  override loginOk(): void {
    super.loginOk();
    // The answer names the one that the player is, but not that he is himself again.
    this.unrealId = 0;
    // Nor need it name those that have not grown yet.
    for (const { id } of spirits) if (!this.spirits.own(id)) this.keep(id, 0);
    this.proxy.toQueryInfo();
  }

  // ---- what the server tells; of a spirit that does not exist nothing is kept

  onQueryInfo(told: readonly { type: number; degree: number; isIllusion: number }[]): void {
    for (const { type, degree, isIllusion } of told) {
      if (!this.keep(type, degree)) continue;
      if (isIllusion) this.unrealId = type;
    }
    this.publish();
  }

  onUpStar(type: number, degree: number): void {
    if (this.keep(type, degree)) this.publish();
  }

  /** Of two that the player changes between, the end of the former may be told last. */
  onUnreal(type: number, value: number): void {
    if (value) this.unrealId = type;
    else if (!type || type === this.unrealId) this.unrealId = 0;
  }

  private keep(type: number, degree: number): boolean {
    const isKnown = this.spirits.form.rows.row(type) !== undefined;
    if (isKnown) this.spirits.put(type, { star: degree });
    return isKnown;
  }

  private publish(): void {
    Logics.commonLogic.yuanshenInfo = Object.fromEntries(spirits.map(({ id }) => [id, { degree: this.spirits.own(id)?.star ?? 0 }]));
  }

  // ---- presses

  /** Turns the player into a spirit, or back. */
  toUnReal(type: number): void {
    if (can(this.turnRefusal(type), 'tell')) once(() => this.proxy.toUnreal(this.unrealId === type ? 0 : type));
  }

  turnRefusal(type: number): Refusal | undefined {
    if (!ownGear.worn(type)) return { item: firstPieceOf(type), num: 1 };
    return ownGear.spirits?.isOut ? T.notTransformed : undefined;
  }

  /** A function leads to the fusion of a core. */
  private openSynDialog(type: number): void {
    if (!can(coreRefusal(type, ownGear), 'tell') || !this.spirits.form.rows.row(type)) return;
    if (can(this.spirits.next(type) ? undefined : T.atTopRank, 'tell')) Common.dlgMgr.openByName('yuanshenequip', 'YuanShenEquipSynDialog', type);
  }
}

export const module: YuanShenEquipModule = new YuanShenEquipModule();
