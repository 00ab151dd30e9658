import type { Dialog } from '#engine/Dialog';
import { Events, type PointerEvent } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { IconHostBase } from '#game/mainscreen/IconHostBase';
import { arrangeSoon } from '#game/mainscreen/screenPlan';
import { isBehind } from '#game/managers/DialogManager';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { MobileFunViewUI } from '#layouts/mobilemain/MobileFunViewUI';

const LEAST_HEIGHT = 330;
const ICON_HEIGHT = 130;
/** The map's name and the small buttons. */
const TOP_ROWS = 170;

/** The drawer at the right edge with all functions. It goes when the player turns to anything else. */
export class MobileFunView extends MobileFunViewUI {
  private readonly heard = [
    [ModuleEvent.DUSTRIBUTE_ICONPOS, this.refresh],
    [ModuleEvent.mobileFunViewRedDot, this.refresh],
    [ModuleEvent.gameResizeChange, this.refresh],
  ] as const;

  constructor(private readonly hosts: readonly IconHostBase[] = []) {
    super();
    this.mouseEnabled = true;
    for (const host of hosts) this.addChild(host);
    this.__btnClose.on(Events.click, this, this.close);
    this.__btnMail.on(Events.click, this, () => DialogUtils.openDialogBySystmeId(GameFunNumber.EMAIL_BASE));
  }

  protected override onEnable(): void {
    super.onEnable();
    stage.on(Events.mouseDown, this, this.closeOutside);
    for (const [name, method] of this.heard) Common.evtMgr.listen(name, this, method);
    Common.evtMgr.listen(ModuleEvent.opendlg, this, this.makeRoom);
    this.refresh();
    // Who speaks waits meanwhile.
    arrangeSoon();
  }

  protected override onDisable(): void {
    arrangeSoon();
    stage.off(Events.mouseDown, this, this.closeOutside);
    for (const [name, method] of this.heard) Common.evtMgr.cancel(name, this, method);
    Common.evtMgr.cancel(ModuleEvent.opendlg, this, this.makeRoom);
    super.onDisable();
  }

  private refresh(): void {
    const heights = this.hosts.map((host) => Math.max(0, ...Object.values(host.btns).map((button) => (button.parent ? host.y + button.y + ICON_HEIGHT : 0))));
    // Before the first function opens, the grid would be a hole.
    this.__labNone.visible = !heights[0];
    this.__redDot.visible = Logics.mainScreenLogic.hasMobileToolRedDot(GameFunNumber.EMAIL_BASE);
    this.fit(Math.max(LEAST_HEIGHT, ...heights));
  }

  /** It grows from the lower corner with what it holds, until it would cover what stands at the top in part. */
  private fit(height: number): void {
    const isWhole = height > Game.scaleHeight - TOP_ROWS;
    this.height = height;
    for (const ground of [this.__imgBg1, this.__imgBg2]) {
      ground.y = isWhole ? height - Game.scaleHeight : 0;
      ground.height = height - ground.y;
    }
    Common.layoutMgr.register(this, { x: 0, y: 0 }, 'abs', 'rb', 'rb');
  }

  private close(): void {
    Logics.mainScreenLogic.onMobileSwitch();
  }

  private makeRoom(dialog: Dialog): void {
    if (!isBehind(dialog)) this.close();
  }

  private closeOutside({ target }: PointerEvent): void {
    if (!this.contains(target)) this.close();
  }
}
