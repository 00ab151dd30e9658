/*
 * Holds the three screens around a transfer: the advice not to do it alone, the bar that runs
 * while it lasts, and the question of somebody who asks. The first and the last pass the player's
 * choice to `module`, which does the asking and answering. The bar takes its duration as data and
 * closes itself at the end.
 */
import { assign } from '#engine/assign';
import { Image } from '#engine/Image';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { coverScreen } from '#game/ui/darken';
import { StringUtils } from '#game/utils/StringUtils';
import { HeFuChuanGongActMyDialogUI } from '#layouts/hefuactchuangong/HeFuChuanGongActMyDialogUI';
import { HeFuChuanGongProcessViewUI } from '#layouts/hefuactchuangong/HeFuChuanGongProcessViewUI';
import { HeFuChuanGongRemindViewUI } from '#layouts/hefuactchuangong/HeFuChuanGongRemindViewUI';
import { module } from '../HeFuActChuanGongModule';
import { names, page } from '../HeFuActChuanGongStringTable';
import { Answer } from '../transfer';

/** Alone it brings less: the player may look for company first. */
export class HeFuChuanGongActMyDialog extends HeFuChuanGongActMyDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    // The box says the opposite of the field: ticked means `myRemindCheck` is false. It is turned
    // round here and again when it is stored; with one of the two missing, the choice would flip.
    this.__nomoreCheckBox.selected = !module.myRemindCheck;
    this.onClick(this.__okBtn, () => {
      this.close();
      DialogUtils.show(GameFunNumber.CHATGATHER);
    });
    this.onClick(this.__cancelBtn, () => {
      this.close();
      module.toAskChuanGong(this.data, Game.player.id);
    });
    this.whileShown(() => { module.myRemindCheck = !this.__nomoreCheckBox.selected; });
  }
}

/**
 * The width of the full bar.
 */
const FULL = 446;
const BEYOND = 150;

/** While it lasts, nothing else can be pressed. */
export class HeFuChuanGongProcessView extends HeFuChuanGongProcessViewUI<number> {
  override _closeOther = false;
  override _isneedEffect = false;
  private readonly wall = assign(new Image(), { mouseEnabled: true });

  override get canEscape(): boolean { return false; }

  protected override onEnable(): void {
    super.onEnable();
    // The view may be enabled again with the wall still in it. Place 0 puts it behind the other
    // children, so it does not hide the bar.
    if (!this.wall.parent) this.addChildAt(this.wall, 0);
    // Once it stands in its place.
    this.callLater(this.cover);
    this.listen(ModuleEvent.gameResizeChange, this.cover);
    // Starts from nothing each time, since an earlier run leaves the bar at its full width. With
    // 30,000 as data it grows to 446 in half a minute, and then the view closes.
    this.__processBar.width = 0;
    this.tween(this.__processBar, { width: FULL }, this.data, null, () => this.close());
  }

  private cover(): void {
    coverScreen(this.wall, BEYOND);
  }
}

/** Somebody asks for a transfer. */
export class HeFuChuanGongRemindView extends HeFuChuanGongRemindViewUI {
  protected override onEnable(): void {
    super.onEnable();
    // Kept for as long as the view is enabled, so the buttons answer the request that was shown
    // even if another has moved to the front since.
    const { request } = module;
    if (!request) return;
    this.keepDrawn(() => {
      const name = module.idle.find(({ id }) => id === request.id)?.name ?? 'Có người';
      this.__txt.innerHTML = StringUtils.format(page.asks, name, names[request.kind] ?? '');
    });
    // Closing the view counts as a refusal, so the one who asked gets an answer from each of the
    // three buttons.
    for (const [button, answer] of [[this.__okBtn, Answer.accept], [this.__cancelBtn, Answer.refuse], [this.__closeBtn, Answer.refuse]] as const) {
      this.onClick(button, () => module.handleRequest(request.id, answer, request.kind));
    }
  }
}
