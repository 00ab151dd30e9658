/*
 * Two windows over the same twelve slots, one to view and one to raise.
 */
import { GearPage, RaisePage } from '#layout/parts';

export const ShenQiEquipView = <GearPage scene="altar" slots="__item1..12" buttons={{ __btnsj: 'Tăng Bậc' }} />;
export const ShenQiEquipAdvanceView = <RaisePage scene="altar" slots="__item1..12" texts="__lev1..12" runLabel="Tăng" />;
