import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { ItemEvents } from '#game/items/ItemEvents';
import { openLights } from '#game/items/lineTables';
import { gearPage } from '#game/ui/gear/gearPage';
import type { GearStoreOpening } from '#game/ui/gear/GearStoreDialog';
import { raisePage } from '#game/ui/gear/raisePage';
import { toggleBeside } from '#game/ui/toggleBeside';
import { PutiEquipOpenLightViewUI } from '#layouts/putiequip/PutiEquipOpenLightViewUI';
import { PutiEquipUpLevViewUI } from '#layouts/putiequip/PutiEquipUpLevViewUI';
import { PutiEquipViewUI } from '#layouts/putiequip/PutiEquipViewUI';
import { module } from '../index';

const lightName = (level: number): string => openLights.row(100 * module.positions[0] + level)?.colorname ?? 'Chưa khai quang';
/** Offers the first awakening that he has an item for. */
const awake = (): void => {
  const item = module.positions.map((position) => module.getJuexinItem(position)).find(Boolean);
  if (item) Common.evtMgr.dispatch(ItemEvents.USE_PUTIEQUIPJUEXINGITEM, item);
};

export class PutiEquipUpLevView extends raisePage(PutiEquipUpLevViewUI, module, 'up') {}
export class PutiEquipOpenLightView extends raisePage(PutiEquipOpenLightViewUI, module, 'putiLight', { called: lightName }) {}
export class PutiEquipView extends gearPage(PutiEquipViewUI, module, {
  ways: {
    __btnAwake: { press: awake, waits: () => module.dots.has('awake'), refusal: () => (module.dots.has('awake') ? undefined : 'Chưa có vật phẩm thức tỉnh phù hợp') },
    __btnOpenLight: { page: PutiEquipOpenLightView, step: 'putiLight', sub: F.PUTIEQUIPOPENLIGHT },
    __btnUp: { page: PutiEquipUpLevView, step: 'up', sub: F.PUTIEQUIPUPLEV },
  },
}) {
  protected override onEnable(): void {
    super.onEnable();
    const store: GearStoreOpening = { line: 'isPutiEquip', more: { name: 'Ghép Nhanh', press: () => module.makeAll(), waits: () => module.canMake } };
    this.onClick(this.__btnpack, () => toggleBeside(this, 'common', 'GearStoreDialog', store));
    this.keepDrawn(() => { this.__packDot.visible = module.dots.has('wear') || module.canMake; });
  }
}
