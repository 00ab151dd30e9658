/*
 * Holds what the client knows of the tree and sends the player's wishes to the server. The proxy
 * asks, the answer comes back into onTree, and from there it reaches the collection, the dots and
 * the grown event. A click changes nothing here by itself.
 */
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Collected } from '#game/looks/Collected';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { can } from '#game/shop/costs';
import { PutiTreeEName } from './PutiTreeEName';
import { PutiTreeProxy } from './PutiTreeProxy';
import type { treeRecord } from './PutiTreeRecords';
import { TREE, treeForm } from './tree';

type Tree = ValueOf<typeof treeRecord>;

/** The bodhi tree: watered it grows and strengthens the player; its prize ripens with time. */
export class PutiTreeModule extends ModuleBase {
  readonly proxy = new PutiTreeProxy(this);
  readonly tree: Collected = new Collected(treeForm, { raise: () => this.proxy.toUpStar() }, { joins: 'role', id: F.PUTITREE });
  override readonly dots = new Dots(F.PUTITREE, { water: () => this.tree.canRaise(TREE), award: () => !this.awardRefusal() });
  prizes: Tree['prizes'] = [];
  ripeAtMs = 0;
  /**
   * The task that refreshes the dots at the moment of ripening; -1 while none is set.
   */
  private ripens = -1;

  override loginOk(): void {
    this.proxy.toQueryInfo();
  }

  get level(): number {
    return this.tree.own(TREE)?.star ?? 0;
  }

  onTree({ level, prizes, ripeAtMs }: Tree): void {
    // With the first record there is no tree yet, so the told level counts as the old one and no
    // growth is announced.
    const before = this.tree.own(TREE)?.star ?? level;
    this.prizes = prizes.filter(({ num }) => num > 0);
    this.ripeAtMs = ripeAtMs;
    this.tree.put(TREE, { star: level });
    this.dots.dataChanged();
    Common.timMgr.clearTask(this.ripens);
    // The former task is cleared first, so a new ripening time never leaves two behind. A time
    // already past sets none.
    this.ripens = ripeAtMs > Common.timMgr.serverTime ? Common.timMgr.setMoment(this, () => this.dots.dataChanged(), ripeAtMs) : -1;
    if (level > before) Common.evtMgr.dispatch(PutiTreeEName.grown, level);
  }

  /**
   * Gives the reason for a refusal, or undefined if the prize can be taken; a ripening time equal
   * to now counts as ripe.
   */
  awardRefusal(): string | undefined {
    if (!this.level || !this.prizes.length) return 'Hãy tưới cây trước';
    return this.ripeAtMs > Common.timMgr.serverTime ? 'Quả Bồ Đề chưa chín' : undefined;
  }

  takeAward(): void {
    if (!can(this.awardRefusal(), 'tell')) return;
    once(() => this.proxy.toGetAward());
    // The proxy has no handler for the award's answer, so the new state must be asked for.
    this.proxy.toQueryInfo();
  }
}

export const module = new PutiTreeModule();
