import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { PackWatch } from '#game/mainscreen/PackWatch';
import { standAs } from '#game/mainscreen/screenPlan';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { MobileSwitchViewUI } from '#layouts/mainscreen/MobileSwitchViewUI';
import { MobilePackageTipView } from './MobilePackageTipView';

/** From this role level on the game hints how to grow. */
const HINTS_FROM_LEVEL = 90;

/** Between the skills and the map's name: hints how to grow, the pack, and the drawer with all functions. */
export class MobileSwitchView extends MobileSwitchViewUI {
  private light: MovieAnimation | null = null;
  private readonly packTip = new MobilePackageTipView();
  private readonly packWatch = new PackWatch((isOn) => void (isOn ? this.addChild(this.packTip) : this.packTip.removeSelf()));

  constructor() {
    super();
    Common.layoutMgr.register(this, { x: -25, y: -296 }, 'abs', 'rb', 'rb');
    // Beside the pack; where small icons have come there, below them.
    standAs(this.packTip, 'note', { spots: () => [{ right: 412, top: Game.scaleHeight - 375, to: 'down', overRole: true }] });
    Common.hotSpotManager.registerHotspot(`distribute_open${GameFunNumber.PACKAGE_BASE}`, this.__btnPackage, GuideStringTable.pressHere, 2);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnSwitch, () => Logics.mainScreenLogic.onMobileSwitch());
    this.onClick(this.__btnPackage, () => DialogUtils.openDialogBySystmeId(GameFunNumber.PACKAGE_BASE));
    this.onClick(this.__btnTarget, () => Logics.targetLogic.switchList());
    this.onClick(this.__btnAscension, () => Logics.hintMiniLogic.switchDialog());
    this.listen(ModuleEvent.mobileFunViewRedDot, this.updateSwitchRedDot);
    this.listen(ModuleEvent.mobilePackageRedDot, this.updatePackageRedDot);
    this.listen(ModuleEvent.showmainupbtn, this.updateUpBtn);
    this.packWatch.start();
    this.whileShown(() => this.packWatch.stop());
    this.updateSwitchRedDot();
    this.updatePackageRedDot();
  }

  protected override onDisable(): void {
    this.setLight(false);
    super.onDisable();
  }

  updatePackageRedDot(): void {
    this.__redDot1.visible = Logics.mainScreenLogic.mobilePackageRedDot;
  }

  updateUpBtn(isShown: boolean): void {
    this.__btnAscension.visible = isShown;
    // Hints know the button as placed from here on: only then it has a light of its own.
    Common.evtMgr.dispatch(ModuleEvent.hintDialogPositionChange);
    this.setLight(isShown && !Logics.hintMiniLogic.hintViewIsPopup);
  }

  setBtnAscensionShow(isShown: boolean): void {
    this.updateUpBtn(isShown);
  }

  /** Hints open beside it. */
  getBtnAscensionPos(): Sprite {
    return this.__btnAscension;
  }

  /** A hint has moved into the button, which takes the place of the hint's own. Type 1: the bar is only being built. */
  setBtnShow(type: number, isShown: boolean, button?: Sprite | null): void {
    button?.destroy();
    if (type === 1) return;
    this.updateUpBtn(isShown && Game.player.level >= HINTS_FROM_LEVEL);
  }

  private updateSwitchRedDot(): void {
    this.__redDot.visible = Logics.mainScreenLogic.mobileToolRedDot;
  }

  private setLight(isOn: boolean): void {
    if (isOn === Boolean(this.light)) return;
    this.light?.destroy();
    this.light = null;
    if (!isOn) return;
    this.light = this.__btnAscension.addChild(new MovieAnimation('tsan_', 'mainscreen/status', 14));
    this.light.interval = 100;
    this.light.mouseEnabled = false;
    this.light.play(0, true);
  }
}
