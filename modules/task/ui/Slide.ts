import { assign } from '#engine/assign';
import type { Button } from '#engine/Button';
import { Ease } from '#engine/Ease';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ViewBase } from '#game/ui/ViewBase';

const SLIDE_MS = 800;

/** A panel at the edge of the screen with its tabs. */
interface Edge extends ViewBase {
  __btnhide: Button;
  __btnshow: Button;
  __btnTask: Button;
  __btnTeam: Button;
}

/** Lets the body of such a panel slide out of the way and back, and opens the party from its second tab. */
export class Slide {
  isShown = true;
  private tween: Tween | null = null;

  constructor(
    private readonly view: Edge,
    private readonly body: Sprite,
    private readonly shownX: number,
    private readonly hiddenX: number,
    private readonly done?: () => void,
  ) {
    view.__btnhide.on(Events.click, this, () => this.to(false));
    view.__btnshow.on(Events.click, this, () => this.to(true));
    view.__btnTask.on(Events.click, this, () => this.to(true));
    view.__btnTeam.on(Events.click, this, () => {
      view.__btnTeam.selected = true;
      DialogUtils.openDialogBySystmeId(GameFunNumber.TEAMUP);
    });
    // Each points where its press moves the panel.
    const toLeft = hiddenX > shownX ? view.__btnshow : view.__btnhide;
    assign(toLeft, { anchorX: 0.5, anchorY: 0.5, rotation: 180, x: toLeft.x + toLeft.width / 2, y: toLeft.y + toLeft.height / 2 });
    this.showState();
  }

  to(isShown: boolean): void {
    const { body, view } = this;
    if (this.tween || isShown === this.isShown) return this.showState();
    this.isShown = isShown;
    this.showState();
    body.visible = true;
    view.__btnhide.disabled = view.__btnshow.disabled = true;
    this.tween = Tween.to(body, { x: isShown ? this.shownX : this.hiddenX }, SLIDE_MS, Ease.strongOut, () => {
      this.tween = null;
      if (view.destroyed) return;
      view.__btnhide.disabled = view.__btnshow.disabled = false;
      body.visible = this.isShown;
      this.done?.();
    });
    // Below the tenth realm the screen beside it makes room.
    if (Logics.commonLogic.moxiuLev < 9) Common.evtMgr.dispatch(isShown ? ModuleEvent.givemovedown : ModuleEvent.givemoveup);
  }

  private showState(): void {
    const { view, isShown } = this;
    view.__btnTask.selected = view.__btnhide.visible = isShown;
    view.__btnshow.visible = !isShown;
  }
}
