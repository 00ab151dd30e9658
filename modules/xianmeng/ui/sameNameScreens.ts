/*
 * Shows how many members share the beginning of the leader's name, with the gifts for it, and
 * opens the dialog for renaming. Opening the view sends a query through guild.merging; the counts
 * are then read from Logics.commonLogic at each fill. The rename button works out the price and
 * the required beginning only when it is clicked.
 */
import type { Line } from '#game/activity/contentTypes';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openShared } from '#game/module/screens';
import { ListBeside } from '#game/ui/ListBeside';
import type { Renaming } from '#game/ui/notice/ChangeNameDialog';
import { StringUtils } from '#game/utils/StringUtils';
import { XianmengSameNameActViewUI } from '#layouts/xianmengui/XianmengSameNameActViewUI';
import { FREE_RENAMES, RENAME_CARD, SHARED_LETTERS } from '../MergeRecords';
import { xianMengModule as guild } from '../XianMengModule';
import { Post } from '../XianmengRecords';
import { XianmengStringTable as T } from '../XianmengStringTable';

const { sameNameRule } = T;
const { format } = StringUtils;
const [MET, UNMET] = ['#6bff1b', '#ff3d3d'];

/** Members take the beginning of their leader's name; the more do, the more gifts there are. */
export class XianmengSameNameActView extends XianmengSameNameActViewUI {
  /**
   * The lines are passed as a callback, so they are worked out from the current counts and not
   * when the view is made.
   */
  private readonly list = new ListBeside(this, { x: 0, y: 0, width: 990, height: 470, lines: () => this.lines() });

  protected override onEnable(): void {
    super.onEnable();
    this.__rule.text = sameNameRule;
    this.onClick(this.__btn, this.rename);
    // Free names are for these days alone.
    this.whileShown(() => Common.dlgMgr.getDialogByName('common', 'ChangeNameDialog')?.close());
    guild.merging.toQuerySameName();
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    this.__has.text = Logics.commonLogic.xianmengHasSameName ? T.hasLeaderName : '';
    this.list.show();
  }

  private lines(): readonly Line[] {
    const { xianmengSameNameNum: count } = Logics.commonLogic;
    // condition1 goes through Number for the comparison. With 5 required, a count of 5 is coloured
    // as met and 4 as unmet.
    return this.data
      .rewards()
      .map((row) => ({ ...row.line(), words: format(T.sameNames, count >= Number(row.condition1) ? MET : UNMET, count, row.condition1) }));
  }

  private rename(): void {
    // Without members there is no leader to take a name from, so the player gets a message and is
    // led to the guild screen instead.
    const members = Object.values(guild.myXianmengMembers);
    if (!members.length) {
      Logics.messageLogic.showSystemTips(StringTable.joinGuildFirst);
      return void DialogUtils.show(GameFunNumber.XIANMENG);
    }
    const left = FREE_RENAMES - Logics.commonLogic.xianmengHeFuAct_changeNameNum;
    // A name in bossNewName goes before the one in the member list. If neither is known, begins is
    // empty.
    const leader = guild.merging.bossNewName || members.find(({ post }) => post === Post.leader)?.name || '';
    // S1.Mai Anh is cut after its last dot to Mai Anh, then to the first SHARED_LETTERS letters.
    // Without a dot lastIndexOf gives -1, so the cut starts at 0 and the whole name is used.
    openShared('ChangeNameDialog', {
      item: left > 0 ? 0 : RENAME_CARD, begins: leader.slice(leader.lastIndexOf('.') + 1).slice(0, SHARED_LETTERS), condition: format(T.freeRenames, left),
    } satisfies Renaming);
  }
}
