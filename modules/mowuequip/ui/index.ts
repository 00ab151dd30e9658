/*
 * Builds the gear page and leads its __btnadv button to the raising view; the button's waiting
 * state is asked of runes each time.
 */
import { gearPage } from '#game/ui/gear/gearPage';
import { MoWuEquipViewUI } from '#layouts/mowuequip/MoWuEquipViewUI';
import { module } from '../index';
import { runes } from '../targets';
import { MoWuEquipAdvanceView } from './MoWuEquipAdvanceView';

export { MoWuEquipAdvanceView };
export class MoWuEquipView extends gearPage(MoWuEquipViewUI, module, { ways: { __btnadv: { page: MoWuEquipAdvanceView, waits: () => runes.isWaiting } } }) {}
