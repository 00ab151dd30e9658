/*
 * Shows the armory and lets the player raise it, its sword or its belt. The page draws the two
 * arms with their levels, tips and dots, and a press on one of them, or on the armory's button,
 * opens one shared dialog with that part as its data. The dialog reads level and price anew at
 * each drawing and hands the press to module.raise; it changes no level itself. Page and dialog
 * take their lines from gainTexts, so both tell the same gains.
 */
import { Common } from '#game/Common';
import { armoryArms, armoryLevels } from '#game/items/lineTables';
import { growing } from '#game/looks/growing';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { costs } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { percent } from '#game/utils/StringsCommonUtils';
import { WuKuSystemStepViewUI } from '#layouts/wukusystemui/WuKuSystemStepViewUI';
import { WuKuSystemUpDialogUI } from '#layouts/wukusystemui/WuKuSystemUpDialogUI';
import { WuKuSystemViewUI } from '#layouts/wukusystemui/WuKuSystemViewUI';
import { armOf, armPicture, type ArmoryPart, nextLevel, titlePicture } from '../levels';
import { module } from '../WuKuSystemModule';

const names: Readonly<Record<ArmoryPart, string>> = { level: 'Vũ Khố', sword: 'Kiếm Trấn Khố', belt: 'Đai Trấn Khố' };
const open = (part: ArmoryPart): void => void Common.dlgMgr.openByName('wukusystem', 'WuKuSystemUpDialog', part);

export class WuKuSystemDialog extends HubDialogBase {
  override _need3D = true;
  /** The character panel that leads here stays open. */
  override _closeOther = false;
  override readonly hub = module.hub;
}

export class WuKuSystemStepView extends raisePage(WuKuSystemStepViewUI, module, 'up') {}
export class WuKuSystemView extends gearPage(WuKuSystemViewUI, module, {
  ways: { __btn: { press: () => open('level'), waits: () => module.can('level') }, __btnUp: { page: WuKuSystemStepView, step: 'up' } },
  isQuick: true,
  // Of another player's armory only the pieces are told.
  own: ['__imgsword', '__imgbelt', '__labsword', '__labbelt', '__imgsowrdwarn', '__imgbeltwarn', '__imgtitle'],
}) {
  protected override onEnable(): void {
    super.onEnable();
    for (const [part, picture] of [['sword', this.__imgsword], ['belt', this.__imgbelt]] as const) {
      this.onClick(picture, () => open(part));
      // showArms registers a tip on the picture at each drawing, so it is taken off again when the
      // page goes.
      this.whileShown(() => Common.tipsManager.unregister(picture));
    }
    this.keepDrawn(this.showArms);
    // The raising dialog is a window of its own and would outlive the page that opened it, so it
    // is closed along with it, if it is up.
    this.whileShown(() => {
      const shown = Common.dlgMgr.getDialogByName('wukusystem', 'WuKuSystemUpDialog');
      if (shown?.isPopup) Common.dlgMgr.close(shown);
    });
  }

  private showArms(): void {
    for (const [part, picture, text, dot] of [
      ['sword', this.__imgsword, this.__labsword, this.__imgsowrdwarn],
      ['belt', this.__imgbelt, this.__labbelt, this.__imgbeltwarn],
    ] as const) {
      const level = module.level(part);
      picture.skin = armPicture(part, level);
      text.text = `Cấp ${level}`;
      dot.visible = module.can(part);
      // The text holds the level and its gains, so it is registered anew at each drawing;
      // otherwise the tip would go on telling the old level.
      Common.tipsManager.register(
        picture,
        CommonTips,
        [`<font color='#f0d596'>${names[part]} · Cấp ${level}</font>`, ...gainTexts(part, level)].join('<br/>'),
        HOVER_ONLY,
      );
    }
    this.__imgtitle.skin = titlePicture(module.level('level'));
  }
}

/** Where the title of now and the next one stand. */
const TITLES = [28, 252];

/** Raises the armory, its sword or its belt. */
export class WuKuSystemUpDialog extends WuKuSystemUpDialogUI<ArmoryPart> {
  override _closeOther = false;
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    // The part is read at the press, so the button raises whichever part the dialog holds at that
    // time.
    this.onClick(this.__btn, () => module.raise(this.data));
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { data: part } = this;
    const level = module.level(part);
    // For the armory this is missing at the top. Sword and belt have one row for all levels, so
    // their button does not vanish as they grow.
    const next = nextLevel(part, { level });
    this.__labname.text = `${names[part]} · Cấp ${level}`;
    this.__labdesc.innerHTML = gainTexts(part, level).join('<br/>');
    const isLevel = part === 'level';
    this.__imgbelt.visible = !isLevel;
    if (!isLevel) this.__imgbelt.skin = armPicture(part, level);
    // Without one of the two the other stands in the middle.
    const titles = isLevel ? [titlePicture(level), titlePicture(level + 1)] : ['', ''];
    // A level without a title gives an empty string, as does the one after the top. Then the arrow
    // goes too, for there is nothing to lead from or to.
    const isBoth = titles.every(Boolean);
    [this.__imgtype1, this.__imgtype2].forEach((picture, i) => {
      picture.visible = titles[i] !== '';
      picture.skin = titles[i];
      picture.x = isBoth ? TITLES[i] : (this.width - picture.width) / 2;
    });
    this.__imgarrow.visible = isBoth;
    const price = costs(next);
    this.__imgitem1.showCost(price[0]);
    this.__imgitem2.showCost(price[1]);
    // A lone price stands at 170; when there is a second one, the first gives way to 70.
    this.__imgitem1.x = price[1] ? 70 : 170;
    // The button stays even while the level cannot be raised, because a press then tells the
    // reason. Only the warning dot follows what can be done now.
    this.__btn.visible = next !== undefined;
    this.__imgTipTop.visible = !next;
    this.__btnwarn.visible = module.can(part);
  }
}

/** What a level gives, and what the next one adds. */
function gainTexts(part: ArmoryPart, level: number): string[] {
  // The armory's rows hold the whole bonus of a level, not a step, so the two rows are compared as
  // they are. At the top the next one is undefined.
  if (part === 'level') return growing('Công, Thủ, HP của trang bị Vũ Khố', armoryLevels.row(level)?.baseadd, armoryLevels.row(level + 1)?.baseadd, percent);
  const { atk = 0, def = 0, life = 0 } = armoryArms.row(armOf[part]) ?? {};
  // Sword and belt grow evenly, as armGains counts them: with 50 a level, level 2 gives 100 now
  // and 150 next.
  return ([['Công', atk], ['Thủ', def], ['HP', life]] as const).flatMap(([name, each]) => growing(name, each * level, each * (level + 1)));
}
