/*
 * Holds the day's activity rows and a bit mask of the chests taken, and derives the player's
 * points, the state of each chest and the red dot from them. Requests leave through `proxy`; its
 * `actions` bring the answers back into `onRow` or `onChests`, which store them and end in
 * `changed`. The points themselves live in `Logics.commonLogic`, so whoever reads the chests reads
 * the shared sum. Rows exist only after `loginOk`: an answer for an unknown row is dropped.
 */
import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { type Chest, opensNow } from '#game/ui/chestDialog';
import { ACTIVENESS, ActivenessAct, ActivenessAnswer, chestRows, chestSteps, dailyRows } from './activities';
import { HuoYueData } from './HuoYueData';
import { HuoYueStringTable as T } from './HuoYueStringTable';

/** Lies in a chest only for those who can use it. */
const LORD_TOKEN = 990_000_071;

export const HuoYueEName = { refreshView: CoreEName.getNext() };

/** How active the player is today, and the chests that it opens. */
export class HuoYueModule extends ModuleBase {
  /**
   * Filled at login; `onRow` then changes the entries in place, so whoever was handed this array
   * sees later counts too.
   */
  rows: readonly HuoYueData[] = [];
  /**
   * Bit 0 is the chest at index 0, though chest ids start at 1: mask 5 (binary 101) means that the
   * first and the third were taken.
   */
  private mask = 0;

  override readonly dots = new Dots(F.HUOYUE, { chest: () => this.chests.some(opensNow) });

  protected override registerEvent(): void {
    // Boss challenges count only with a high enough GM level and the right card, so a change of
    // either alters the sum without any answer from the server.
    this.listen(ModuleEvent.gmLevChange, this.count);
    this.listen(ModuleEvent.vipCardInfoChange, this.count);
  }

  override loginOk(): void {
    this.rows = dailyRows.rows().map((row) => new HuoYueData(row));
  }

  /**
   * Nothing is reset here: points and mask keep yesterday's values until the answers replace them.
   */
  protected override newDay(): void { proxy.toQuery(); }

  /** The activeness that opens each chest. */
  get expConArr(): readonly number[] { return chestSteps(Common.timMgr.openServerDay, chestRows.rows().length); }

  /** Of the chest at an index: 0 not yet, 1 it can be taken, 2 it was. */
  checkCanGain(index: number): number {
    // Picks out one bit by division: with mask 5, index 2 gives floor(5 / 4) = 1, odd, so taken;
    // index 1 gives floor(5 / 2) = 2, even, so not. It comes first, so a taken chest stays taken
    // whatever the points are.
    if (Math.floor(this.mask / 2 ** index) % 2) return 2;
    return Logics.commonLogic.huoyuePoint >= this.expConArr[index] ? 1 : 0;
  }

  /**
   * Built anew at each read, so an entry kept from before does not follow later points or masks.
   */
  get chests(): Chest[] {
    const steps = this.expConArr;
    return chestRows.rows().map(({ id, item, num }, i) => ({
      id,
      words: '',
      have: Logics.commonLogic.huoyuePoint,
      need: steps[i],
      isTaken: this.checkCanGain(i) === 2,
      prize: prizeOf(item),
      cells: num,
      // Sends the table's id, not the index, and changes nothing here: the chest counts as taken
      // once the server's new mask is in.
      take: () => proxy.toTake(id),
      ...(this.checkCanGain(i) === 0 && { refusal: T.tooLittleActivity }),
    }));
  }

  /** Something waits where a row leads. */
  getButtonBubble(id: number): boolean {
    const data = this.rows.find((one) => one.id === id);
    // Looks at all the ways of a row, whereas `go` follows only the first.
    return data !== undefined && data.state === 0 && linksOf(data.row.linktype).some(([fun]) => Logics.dotLogic.waits(fun));
  }

  /** Leads to an activity. Whether the player is on his way: else he has read why not. */
  go({ row: { npcid, linktype } }: HuoYueData): boolean {
    // An NPC goes before any link. A row with neither still reaches the end and returns true.
    if (npcid) Logics.mapLogic.flyToNpc(npcid);
    else {
      const [link] = linksOf(linktype);
      if (link) {
        const [fun, page] = link;
        if (!Logics.distributeLogic.isFunctionOpen(fun, 'tell')) return false;
        if (fun === F.XIANMENG_SLAYTHEDRAGON && !Logics.commonLogic.myxianmengInfo) {
          DialogUtils.show(F.XIANMENG);
          return false;
        }
        DialogUtils.show(fun, page);
      }
    }
    Logics.driverLogic.leave('assistant');
    return true;
  }

  onRow(id: number, times: number): void {
    const data = this.rows.find((one) => one.id === id);
    if (!data) return;
    // The server names the day's total, not an increase, so the same answer twice does no harm.
    data.completedTimes = times;
    this.count();
    // Before that, who comes back would read that he has done nothing today.
    Logics.commonLogic.huoyueTaskInfo = this.rows;
  }

  private count(): void {
    // Summed afresh over all rows, never added to, so it cannot drift from the counts.
    Logics.commonLogic.huoyuePoint = this.rows.reduce((sum, { points }) => sum + points, 0);
    this.changed();
  }

  onChests(mask: number): void {
    this.mask = mask;
    this.changed();
  }

  private changed(): void {
    // The dots go first, so that they know of the change before the views are told.
    this.dots.dataChanged();
    this.soon(this.tell);
  }
  private tell(): void { Common.evtMgr.dispatch(HuoYueEName.refreshView); }
}

/** "function-page|function": the ways there; 0 leads nowhere. */
export const linksOf = (linktype = ''): [fun: number, page?: string][] => linktype.split('|').flatMap((link): [number, string?][] => {
  // '50-2|0|70' gives [50, '2'] and [70, undefined]. The page stays a string, a third part is
  // dropped, and an empty or non-numeric function leads nowhere.
  const [fun, page] = link.split('-');
  return Number(fun) ? [[Number(fun), page]] : [];
});

/**
 * '7-2,8-1' becomes 2 of item 7 and 1 of item 8. The token's condition is asked at each call, so
 * it shows up once its function opens.
 */
const prizeOf = (text: string) =>
  text
    .split(',')
    .map((pair) => pair.split('-').map(Number))
    .filter(([item]) => item !== LORD_TOKEN || Logics.distributeLogic.isFunctionOpen(F.LEGENDARYLORD))
    .map(([item, num]) => ({ item, num }));

/**
 * Both answers share one action number and `param1` tells them apart. For a row, `param2` is its
 * id and `param3` its count; for chests, `param2` is the whole mask. Other kinds are ignored.
 */
class HuoYueProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = {
    [ACTIVENESS]: ({ param1, param2, param3 }: Record<'param1' | 'param2' | 'param3', number>) => {
      if (param1 === ActivenessAnswer.row) huoYueModule.onRow(param2, param3);
      else if (param1 === ActivenessAnswer.chests) huoYueModule.onChests(param2);
    },
  };

  toQuery(): void { this.act(ACTIVENESS, ActivenessAct.query); }
  toTake(chest: number): void { this.act(ACTIVENESS, ActivenessAct.take, chest); }
}

export const proxy = new HuoYueProxy();
export const huoYueModule = new HuoYueModule();
