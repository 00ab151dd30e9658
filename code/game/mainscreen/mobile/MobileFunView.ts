import { Events, type PointerEvent } from '#engine/Events';
import { stage } from '#engine/Stage';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { MobileFunViewUI } from '#layouts/mobilemain/MobileFunViewUI';
import { Common } from '../../Common';
import { Game } from '../../Game';
import { Logics } from '../../Logics';
import type { IconHostBase } from '../IconHostBase';

/** The drawer at the right edge with all functions. It goes when the player turns to anything else. */
export class MobileFunView extends MobileFunViewUI {
  private readonly heard = [['opendlg', this.close], ['DUSTRIBUTE_ICONPOS', this.refresh], [ModuleEvent.mobileFunViewRedDot, this.refresh], ['gameResizeChange', this.refresh]] as const;

  constructor(private readonly hosts: readonly IconHostBase[] = []) {
    super();
    this.mouseEnabled = true;
    for (const host of hosts) this.addChild(host);
    this.__btnClose.on(Events.click, this, this.close);
    this.__btnMail.on(Events.click, this, () => DialogUtils.openDialogBySystmeId(GameFunNumber.EMAIL_BASE));
    Common.layoutMgr.register(this, { x: 0, y: 0 }, 'abs', 'rb', 'rb');
  }

  protected override onEnable(): void {
    super.onEnable();
    stage.on(Events.mouseDown, this, this.closeOutside);
    for (const [name, method] of this.heard) Common.evtMgr.listen(name as string, this, method);
    this.refresh();
  }

  protected override onDisable(): void {
    stage.off(Events.mouseDown, this, this.closeOutside);
    for (const [name, method] of this.heard) Common.evtMgr.cancel(name, this, method);
    super.onDisable();
  }

  private refresh(): void {
    // As high as the screen, with everything in reach at its lower end.
    this.__imgBg.y = this.height - Game.scaleHeight;
    this.__imgBg.height = Game.scaleHeight;
    this.__labNone.visible = !this.hosts.some(({ btns }) => Object.values(btns).some((button) => button.parent));
    this.__redDot.visible = Logics.mainScreenLogic.hasMobileToolRedDot(GameFunNumber.EMAIL_BASE);
  }

  private close(): void {
    Logics.mainScreenLogic.onMobileSwitch();
  }

  private closeOutside({ target }: PointerEvent): void {
    if (!this.contains(target)) this.close();
  }
}
