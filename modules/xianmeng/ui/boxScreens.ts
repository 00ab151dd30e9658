/*
 * Shows the player's boxes and the calls of members who want help with theirs. The main dialog has
 * the box that is opening, a row for each of the three types and a row for each call; a second
 * dialog either helps a caller or takes the prizes of the player's own box. Both read the shared
 * `boxes` and fill themselves again when it reports a change. Requests go to `boxes` too, so no
 * dialog keeps a state of its own.
 */
import { Common } from '#game/Common';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { showInRow, showRewards } from '#game/ui/cell/showRewards';
import { centerItems } from '#game/ui/centerItems';
import { guildWindow } from '#game/ui/guildWindow';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { XianmengBoxBtnRenderUI } from '#layouts/xianmengui/box/XianmengBoxBtnRenderUI';
import { XianMengBoxDialogUI } from '#layouts/xianmengui/box/XianMengBoxDialogUI';
import { XianmengBoxRenderUI } from '#layouts/xianmengui/box/XianmengBoxRenderUI';
import { XianMengTypeBoxDialogUI } from '#layouts/xianmengui/box/XianMengTypeBoxDialogUI';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule } from '../XianMengModule';
import { XianmengStringTable as T } from '../XianmengStringTable';

const { boxes } = xianMengModule;
const { format } = StringUtils;
const TYPES = [1, 2, 3] as const;
/** What a type of boxes holds stands where its button is not. */
const PRIZES = { width: 180, scale: 0.75 };
/**
 * Types count from 1, the table from 0: type 3 reads entry 2.
 */
const prizesOf = (type: number) => rewardsOf(T.BOXAWARD[type - 1] ?? '');

export class XianMengBoxDialog extends guildWindow(XianMengBoxDialogUI) {
  override _closeOther = false;
  private readonly held = this.__list1.of<number>(XianmengBoxRender);
  private readonly calls = this.__list2.of<readonly string[]>(XianmengBoxBtnRender);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(XianmengEName.boxChange, this.updateInfo);
    this.onClick(this.__btnInvite, () => boxes.toInvite());
    // Type 2 stands for the player's own box; the second dialog tests just for 1.
    this.onClick(this.__btnTake, () => Common.dlgMgr.openByName('xianmeng', 'XianMengTypeBoxDialog', { type: 2 }));
    // The remaining time changes without any event, so it is written anew each second, apart from
    // the lists.
    this.every(1000, this.showTime);
    this.updateInfo();
  }

  updateInfo(): void {
    // The rows hold just the type and look up the amount in `boxes` when drawn. The copy is there
    // because `TYPES` is readonly.
    this.held.array = [...TYPES];
    const calls = Object.values(boxes.inviteZanTemp);
    this.calls.array = calls;
    this.__txtNone.visible = !calls.length;
    this.showTime();
  }

  private showTime(): void {
    const { openBoxTime, currBoxType, inviteTime, isReady, showName } = boxes;
    const { serverTime } = Common.timMgr;
    // `formatTimeSec2` is given seconds: 90,000 ms left are passed as 90. The text is used below
    // just while a box is opening and not yet ready.
    const left = format(T.BOX_LEFT, TimeUtils.formatTimeSec2((openBoxTime - serverTime) / 1000));
    // Without an opening box the picture of type 1 stands there in grey.
    this.__imgBox.skin = `xianmengbox/img_box_${currBoxType || 1}.png`;
    this.__imgBox.gray = !openBoxTime;
    this.__txtBox.text = openBoxTime ? T.BOXES[currBoxType - 1] : '';
    // With no box opening, the text depends on whether the player holds at least one box of some
    // type.
    const nothing = TYPES.some((type) => boxes.held(type)) ? T.BOX_NONE : T.BOX_SOURCES;
    this.__txtTime.text = !openBoxTime ? nothing : isReady ? T.BOX_READY : left;
    const called = inviteTime && !isReady ? T.BOX_CALLED : '';
    // Names of helpers take precedence over the note that a call has gone out, and that note
    // disappears once the box is ready.
    this.__txtHelpers.text = !openBoxTime ? '' : showName.length ? format(T.BOX_HELPERS, showName.join(', ')) : called;
    this.__btnTake.visible = this.__dotTake.visible = isReady;
    // Inviting and taking exclude each other: the first needs a box that is not ready, the second
    // one that is.
    this.__btnInvite.visible = openBoxTime > 0 && !isReady;
  }
}

export class XianmengBoxRender extends XianmengBoxRenderUI<number> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => boxes.toOpenBox(this.dataSource));
  }

  override draw(): void {
    super.draw();
    // With 2 held while another box opens, the row shows the full picture and the 2, but prizes
    // instead of the button.
    const held = boxes.held(this.dataSource);
    this.__imgBox.skin = `xianmengbox/img_box_${this.dataSource}.png`;
    this.__txtName.text = T.BOXES[this.dataSource - 1];
    this.__imgBox.alpha = held ? 1 : 0.5;
    this.__txtHas.text = held ? format(T.BOX_HELD, held) : '';
    // One opens at a time.
    this.__btn.visible = this.__tisp.visible = held > 0 && !boxes.openBoxTime;
    showInRow(this.__listPrizes, this.__btn.visible ? [] : prizesOf(this.dataSource), PRIZES.width, PRIZES.scale);
  }
}

/** Somebody who calls: the fields of his call, with his id and name. */
export class XianmengBoxBtnRender extends XianmengBoxBtnRenderUI<readonly string[]> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      // The first field of the call is not needed here. All fields are strings, so the id becomes
      // a number before it is handed on.
      const [, id, name] = this.dataSource;
      Common.dlgMgr.openByName('xianmeng', 'XianMengTypeBoxDialog', { type: 1, userid: Number(id), name });
    });
  }

  override draw(): void {
    super.draw();
    this.__position.text = this.dataSource[2];
  }
}

interface BoxOpening {
  /** 1 helps the member's box, any other takes what was in the own one. */
  type: number;
  /**
   * Has to come with type 1, since `act` uses it without a check.
   */
  userid?: number;
  /**
   * Read just for the text that asks to help.
   */
  name?: string;
}

/**
 * Limits what the dialog draws, not what `act` asks for.
 */
const MOST_SHOWN = 3;

export class XianMengTypeBoxDialog extends XianMengTypeBoxDialogUI<BoxOpening> {
  override _closeOther = false;
  override _dragEnable = false;

  protected override onEnable(): void {
    super.onEnable();
    this.listen(XianmengEName.boxChange, this.fill);
    this.onClick(this.__btn, this.act);
    this.fill();
  }

  /**
   * Without data the dialog counts as the one for the player's own box.
   */
  private get isHelp(): boolean { return this.data?.type === 1; }

  private fill(): void {
    const { isHelp } = this;
    const { showName, currBoxType } = boxes;
    const rewards = isHelp ? [] : prizesOf(currBoxType).slice(0, MOST_SHOWN);
    this.__imgTitle.skin = `xianmengtc/img_tcbt_${isHelp ? 'zl' : 'bpbx'}.png`;
    this.__imgHelp.visible = isHelp;
    showRewards(this.__list, rewards);
    // Comes after the list is filled, so that it places the present items around the middle of the
    // dialog.
    centerItems(this.__list, this.width / 2);
    // Helping names the caller. For the own box the text names the helpers, or says that it is
    // open if there were none; the button's label follows the same three cases.
    this.__txtDesc.text = isHelp ? format(T.helpOpenBox, this.data?.name) : showName.length ? format(T.boxHelpers, showName.join(', ')) : T.boxIsOpen;
    this.__btn.label = isHelp ? T.helpBox : showName.length ? T.takeAndThank : T.takeBox;
  }

  private act(): void {
    if (this.isHelp) {
      // If the check for one place in the package fails, no help is sent and the dialog stays open
      // for another try.
      if (!Logics.itemLogic.checkPackageCount(1, 'tell')) return;
      boxes.toDianZan(this.data!.userid!);
    } else boxes.toAwardPrize();
    // Closes at once, without waiting for the answer.
    this.close();
  }
}
