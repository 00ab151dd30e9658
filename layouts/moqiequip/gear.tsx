/*
 * Shows eight gear slots in the dark forge, once to view and once to raise.
 */
import { GearPage, RaisePage } from '#layout/parts';

export const MoQiEquipView = <GearPage scene="darkForge" slots="__item1..8" buttons={{ __btnadv: 'Tăng Bậc' }} />;
export const MoQiEquipAdvanceView = <RaisePage scene="darkForge" slots="__item1..8" texts="__lev1..8" runLabel="Tăng" />;
