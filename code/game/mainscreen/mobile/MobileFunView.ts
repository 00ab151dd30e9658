import type { Dialog } from '#engine/Dialog';
import { Events, type PointerEvent } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { IconHostBase } from '#game/mainscreen/IconHostBase';
import { arrangeSoon } from '#game/mainscreen/screenPlan';
import { DRAWER_ICON } from '#game/mainscreen/screenSpace';
import { isBehind } from '#game/managers/DialogManager';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { MobileFunViewUI } from '#layouts/mobilemain/MobileFunViewUI';

const [LEAST_WIDTH, LEAST_HEIGHT] = [546, 330];
/** A column of either host, and where the second one begins. */
const [COLUMN, TOOLS_AT] = [100, 330];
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
    const icons = this.hosts.map((host) => Object.values(host.btns).filter((button) => button.parent));
    const heights = icons.map((buttons, i) => Math.max(0, ...buttons.map(({ y }) => this.hosts[i].y + y + DRAWER_ICON)));
    const widths = icons.map((buttons) => Math.max(0, ...buttons.map(({ x }) => x + COLUMN)));
    // Before the first function opens, the grid would be a hole.
    this.__labNone.visible = !heights[0];
    this.__redDot.visible = Logics.mainScreenLogic.hasMobileToolRedDot(GameFunNumber.EMAIL_BASE);
    this.widen(widths);
    this.fit(Math.max(LEAST_HEIGHT, ...heights));
  }

  /** It grows to the left with its columns. */
  private widen([grid = 0, tools = 0]: readonly number[]): void {
    const [, second] = this.hosts;
    if (second) second.x = Math.max(TOOLS_AT, TOOLS_AT - 3 * COLUMN + grid);
    const width = Math.max(LEAST_WIDTH, (second?.x ?? 0) + tools + LEAST_WIDTH - TOOLS_AT - 2 * COLUMN);
    for (const right of [this.__btnMail, this.__redDot, this.__btnClose]) right.x += width - this.width;
    for (const ground of [this.__imgBg1, this.__imgBg2]) ground.width += width - this.width;
    this.width = width;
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
