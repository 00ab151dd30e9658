import { content } from '#game/activity/contentTypes';
import { num } from '#game/activity/words';
import { numbers } from '#game/data/numbers';
import { Logics } from '#game/Logics';

/** Content type of the transfers that players make each other. */
export const TransferContent = { transfer: numbers.firstWeek.content + 3 } as const;

interface Summary {
  /** How often today: both kinds, and helps. */
  expNum: number;
  xiuweiNum: number;
  helpNum: number;
  /** What prizes are counted by. */
  lev: number;
  zhuanshengLev: number;
}
const summary: Summary = { expNum: 0, xiuweiNum: 0, helpNum: 0, lev: 0, zhuanshengLev: 0 };

content<Summary>(TransferContent.transfer, {
  state: () => ({ ...summary }),
  read: { 1: Object.keys(summary).map((name) => num(name)), else: [] },
  lines: () => [],
  more: () => Number(Logics.commonLogic.xianmengHeFuAct_chuangongBubble),
  panel: 'hefuactchuangong.HeFuActChuanGongView',
});
