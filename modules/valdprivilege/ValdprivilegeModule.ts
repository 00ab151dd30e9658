import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import type { privilegeInfo } from '#game/net/privilegeInfo';
import { WorldEvent } from '#game/WorldEvent';
import { awakeningCap, CULTIVATION, idsOf, knbCap, masks, SILVER, SPIRIT_PRIVILEGES } from './drops';

/** KNB that monsters drop: the type of the first one's banner. */
const KNB_DROPS = { type: 101, banner: 2 } as const;
const banners: Readonly<Record<number, number>> = { [SILVER.id]: 1, [CULTIVATION.id]: 2 };

/** The list of privileges or the day's drops have changed. */
export const privilegesChanged = CoreEName.getNext();

/** All privileges that the player holds, wherever they come from; others ask `commonLogic.valdPrivilege`. */
export class ValdprivilegeModule extends ModuleBase {
  override interesting = WorldEvent.loginOk | WorldEvent.midNight;
  /** In the order in which they came. */
  readonly activePrivilege: number[] = [];
  /** Those that the window lists. */
  readonly ziyuanPricilege: number[] = [];
  /** Dropped today. */
  daodaoyuanbao = 0;
  daodaoyinding = 0;
  daodaoxiuwei = 0;
  shenzhuangyuanbao = 0;
  /** What the first answer tells was held before. */
  private knowsMasks = false;

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.VALDPRIVILEGEALL, 'valdprivilege.ValdpriAllDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.godEquipActivationInfo, this.onCombinations);
    this.listen(ModuleEvent.valdtequaninfo, this.onActivated);
    this.listen(ModuleEvent.ysBossPrivilegeChange, this.onSpirits);
    this.listen(ModuleEvent.onqueryprivilegeinfo, this.onMasks);
    this.listen(ModuleEvent.onquerydaodaotodaydrop, this.onDrops);
  }

  override loginOk(): void {
    super.loginOk();
    Game.commander.msgAction.toQueryPrivilege();
    this.onSpirits();
    Game.commander.godEquipActivation.toQuery();
    this.askDrops();
  }

  override midNight(): void { this.askDrops(); }

  askDrops(): void { Game.commander.msgAction.toQueryDaoDaoTodayDrop(); }

  maxyuanbao(): number { return knbCap(this.activePrivilege); }
  juexingmax(): number { return awakeningCap(this.activePrivilege); }
  hasYbPrivilege(): boolean { return this.maxyuanbao() + this.juexingmax() > 0; }
  hasYindPrivilege(): boolean { return this.activePrivilege.includes(SILVER.id); }
  hasXWPrivilege(): boolean { return this.activePrivilege.includes(CULTIVATION.id); }

  // ---- what the server tells

  private onCombinations({ tittleInfoArr }: privilegeInfo): void {
    this.hold(tittleInfoArr.flatMap(({ type, tag }) => idsOf(type, tag)));
  }

  private onActivated(type: number, _flag: number, index: number): void {
    if (index < 1 || index > 3) return;
    this.hold([10 * type + index]);
    if (type === KNB_DROPS.type) openShared('ComPrivilegeActiveDialog', { type: KNB_DROPS.banner + index });
  }

  private onSpirits(): void {
    const { opBossPrivilege } = Logics.commonLogic;
    const held = SPIRIT_PRIVILEGES.filter((_id, i) => opBossPrivilege[i]);
    this.ziyuanPricilege.push(...held.filter((id) => !this.ziyuanPricilege.includes(id)));
    this.hold(held);
  }

  private onMasks({ param1, param5 }: ActionAnswer): void {
    const fresh = masks.filter(([mask, bit, id]) => (mask === 1 ? param1 : param5) & (1 << bit) && !this.ziyuanPricilege.includes(id)).map(([, , id]) => id);
    this.ziyuanPricilege.push(...fresh);
    this.hold(fresh);
    const { commonLogic } = Logics;
    if (fresh.includes(4061)) {
      commonLogic.legendaryPrivilege1 = true;
      Common.evtMgr.dispatch(ModuleEvent.legendbossprivilege1change);
    }
    if (fresh.includes(4035)) commonLogic.autoShengShouDianPrivilege = true;
    if (this.knowsMasks) {
      for (const id of fresh) {
        if (banners[id]) openShared('ComPrivilegeActiveDialog', { type: banners[id] });
        if (commonLogic.shengDianPrivilegeIDs.includes(id)) Common.evtMgr.dispatch(ModuleEvent.shengshouTQchange, id);
      }
    }
    this.knowsMasks = true;
  }

  private onDrops({ param1, param2, param3, param4 }: ActionAnswer): void {
    [this.daodaoyuanbao, this.daodaoyinding, this.daodaoxiuwei, this.shenzhuangyuanbao] = [param1, param2, param3, param4];
    Common.evtMgr.dispatch(privilegesChanged);
  }

  private hold(ids: readonly number[]): void {
    const fresh = ids.filter((id) => !this.activePrivilege.includes(id));
    if (!fresh.length) return;
    this.activePrivilege.push(...fresh);
    this.ziyuanPricilege.push(...fresh.filter((id) => Math.round(id / 1000) === 1 && !this.ziyuanPricilege.includes(id)));
    Logics.commonLogic.valdPrivilege = [...this.activePrivilege];
    Common.evtMgr.dispatch(privilegesChanged);
  }
}

export const valdprivilegeModule = new ValdprivilegeModule();
