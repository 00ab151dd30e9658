/*
 * Lists those who stand in the square and sends a request to the one who is pressed. The dialog's
 * data is the kind of transfer, which is copied into every row, so that a row can work out its
 * prize and ask without knowing the dialog. Names, waiting times and refusals come from `module`,
 * and the list is filled again every second.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { showRewards } from '#game/ui/cell/showRewards';
import { showHead } from '#game/ui/head/showHead';
import { HeFuActChuanGongListDialogUI } from '#layouts/hefuactchuangong/HeFuActChuanGongListDialogUI';
import { HeFuActChuanGongListRenderUI } from '#layouts/hefuactchuangong/HeFuActChuanGongListRenderUI';
import { HeFuActChuanGongStringTable as T } from '../HeFuActChuanGongStringTable';
import { type Idle, module } from '../HeFuActChuanGongModule';

interface Row {
  id: number;
  kind: number;
  who: Idle;
}

/** Who stands about and could be asked for a transfer of one kind. */
export class HeFuActChuanGongListDialog extends HeFuActChuanGongListDialogUI<number> {
  override _closeOther = false;
  private readonly rows = this.__list.of(HeFuActChuanGongListRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.rows.release());
    module.toQueryIdleUser();
    // The waiting time on the buttons runs down with the clock, so the rows have to be made anew
    // to show it.
    this.every(1000, () => this.keepDrawn(this.fill));
  }

  private fill(): void {
    this.rows.array = module.idle.map((who) => ({ id: who.id, kind: this.data, who }));
  }
}

export class HeFuActChuanGongListRender extends HeFuActChuanGongListRenderUI<Row> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, this.ask);
  }

  override draw(): void {
    super.draw();
    const { id, kind, who } = this.dataSource;
    // The player's own row stands for doing it alone: no bonus mark, and the smaller prize.
    const isHelped = id !== Game.player?.id;
    // Below 0 there is nothing to wait for. At 0 the button is still disabled and reads `0s`.
    const wait = module.waitFor(id);
    this.__labName.text = who.name;
    showHead(this.__imgHead, { ...who, profession: who.sex });
    this.__imgBonus.visible = isHelped;
    showRewards(this.__listAward, module.getAwardByType(kind, isHelped).slice(0, 1));
    this.__btn.disabled = wait >= 0;
    this.__btn.label = wait >= 0 ? `${wait}s` : T.invite;
    this.__imgwarning.visible = wait < 0 && module.refusal(kind) === undefined;
  }

  private ask(): void {
    const { id, kind } = this.dataSource;
    // The player's own row first leads to the dialog that suggests company, unless he has switched
    // that off; others are asked at once.
    if (id === Game.player.id && module.myRemindCheck) Common.dlgMgr.openByName('hefuactchuangong', 'HeFuChuanGongActMyDialog', kind);
    else module.toAskChuanGong(kind, id);
  }
}
