import { Common } from '#game/Common';
import { armoryArms, armoryLevels } from '#game/items/lineTables';
import { growing, percent } from '#game/looks/growing';
import { costs } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { WuKuSystemStepViewUI } from '#layouts/wukusystemui/WuKuSystemStepViewUI';
import { WuKuSystemUpDialogUI } from '#layouts/wukusystemui/WuKuSystemUpDialogUI';
import { WuKuSystemViewUI } from '#layouts/wukusystemui/WuKuSystemViewUI';
import { armOf, type ArmoryPart, nextLevel } from '../levels';
import { module } from '../WuKuSystemModule';

const names: Readonly<Record<ArmoryPart, string>> = { level: 'Vũ Khố', sword: 'Kiếm Trấn Khố', belt: 'Đai Trấn Khố' };
const way = (part: ArmoryPart) => ({ press: () => void Common.dlgMgr.openByName('wukusystem', 'WuKuSystemUpDialog', part), waits: () => module.can(part) });

export class WuKuSystemDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = module.hub;
}

export class WuKuSystemStepView extends raisePage(WuKuSystemStepViewUI, module, 'up') {}
export class WuKuSystemView extends gearPage(WuKuSystemViewUI, module, {
  ways: { __btnSword: way('sword'), __btnBelt: way('belt'), __btn: way('level'), __btnUp: { page: WuKuSystemStepView, step: 'up' } },
  isQuick: true,
}) {
  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => {
      const shown = Common.dlgMgr.getDialogByName('wukusystem', 'WuKuSystemUpDialog');
      if (shown?.isPopup) Common.dlgMgr.close(shown);
    });
  }
}

/** Raises the armory, its sword or its belt. */
export class WuKuSystemUpDialog extends WuKuSystemUpDialogUI<ArmoryPart> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => module.raise(this.data));
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { data: part } = this;
    const level = module.level(part);
    const next = nextLevel(part, { level });
    this.__labname.text = `${names[part]} · Cấp ${level}`;
    this.__labdesc.innerHTML = gainTexts(part, level).join('<br/>');
    const price = costs(next);
    this.__imgitem1.showCost(price[0]);
    this.__imgitem2.showCost(price[1]);
    this.__imgitem1.x = price[1] ? 70 : 170;
    this.__btn.visible = next !== undefined;
    this.__imgTipTop.visible = !next;
    this.__btnwarn.visible = module.can(part);
  }
}

/** What a level gives, and what the next one adds. */
function gainTexts(part: ArmoryPart, level: number): string[] {
  if (part === 'level') return growing('Công, Thủ, HP của trang bị Vũ Khố', armoryLevels.row(level)?.baseadd, armoryLevels.row(level + 1)?.baseadd, percent);
  const { atk = 0, def = 0, life = 0 } = armoryArms.row(armOf[part]) ?? {};
  return ([['Công', atk], ['Thủ', def], ['HP', life]] as const).flatMap(([name, each]) => growing(name, each * level, each * (level + 1)));
}
