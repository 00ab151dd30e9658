import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { namedScreen } from '#game/module/ScreenName';
import { openShared } from '#game/module/screens';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { once, UNANSWERED } from '#game/net/once';
import { can, shortOf } from '#game/shop/costs';
import { KrzzzActEName } from './KrzzzActEName';
import { KrzzzActStringTable as T } from './KrzzzActStringTable';
import { CHEST, MachineAction, machineRanks } from './machine';

const { KRZZZACT } = GameFunNumber;
const DIALOG = 'krzzzact.KrzzzActDialog';
const NOTICE_SECONDS = 10;

class MachineProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = { [MachineAction.spin]: ({ param1 }: Pick<ActionAnswer, 'param1'>) => krzzzActModule.onSpun(param1) };

  spin(): void { this.act(MachineAction.spin); }
  take(): void { this.act(MachineAction.take); }
  query(): void { this.act(MachineAction.state); }
}

/** The machine that brings little beasts for chests. */
class KrzzzActModule extends ModuleBase {
  readonly proxy = new MachineProxy();
  readonly itemTypeId = CHEST;
  /** A spin is on its way or shown. */
  isRotateing = false;
  /** What the spin has won; 0 nothing. */
  curItemTypeId = 0;
  override readonly dots = new Dots(KRZZZACT, { chest: () => Logics.itemLogic.itemPack.countOf(CHEST) > 0 });

  /** What a lost line has left behind is told now. A spin that still turns takes what it has won as it ends. */
  override loginOk(): void {
    this.isRotateing &&= isWatched;
    this.proxy.query();
  }

  protected override registerUI(): void {
    DialogUtils.registerFunc(KRZZZACT, null, ([data, toggle]) => {
      if (Logics.distributeLogic.isFunctionOpen(KRZZZACT, 'tell')) Common.dlgMgr.openByName(...namedScreen(DIALOG), data, toggle);
    }, DIALOG);
  }

  get isSkipAnim(): boolean { return Logics.confirmLogic.hasSkipAnimTag(String(KRZZZACT)); }
  set isSkipAnim(isOn: boolean) {
    if (isOn) Logics.confirmLogic.addSkipAnimTag(String(KRZZZACT));
    else Logics.confirmLogic.deleteSkipAnimTag(String(KRZZZACT));
  }

  /** The best that can be won by a player of this rebirth. */
  get rank(): number {
    return machineRanks.row(Logics.commonLogic.getReinLevel() + 1)?.rank ?? machineRanks.rows().at(-1)?.rank ?? 0;
  }

  spin(): void {
    if (this.isRotateing || !can(shortOf([{ item: CHEST, num: 1 }]), 'tell') || !Logics.itemLogic.checkPackageCount(1, 'tell')) return;
    once(() => this.proxy.spin());
  }

  onSpun(itemTypeId: number): void {
    if (this.isRotateing) return;
    this.curItemTypeId = itemTypeId;
    this.isRotateing = true;
    Common.evtMgr.dispatch(KrzzzActEName.onTurn);
    // Nobody has watched: it came with the login, or after the window was closed.
    if (!isWatched) this.toGetAward(true);
  }

  /** Takes what the spin has won, and tells it. That it was nothing the player is told only if he left while it turned. */
  toGetAward(hasLeft = false): void {
    if (!this.isRotateing) return;
    this.isRotateing = false;
    const { curItemTypeId: won } = this;
    this.curItemTypeId = 0;
    once(() => this.proxy.take(), UNANSWERED);
    if (won) openShared('CommonAwardDialog', [`${won}-1`]);
    else if (hasLeft && !this.isSkipAnim) openShared('CommonRewardsDialog', { closeTime: NOTICE_SECONDS, str: T.lostMeanwhile });
  }
}

/** The window tells that it shows what comes. */
let isWatched = false;
export const watchMachine = (isOn: boolean): void => { isWatched = isOn; };

export const krzzzActModule = new KrzzzActModule();
