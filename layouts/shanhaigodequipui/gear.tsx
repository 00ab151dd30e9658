/*
 * Two windows over the same eight slots, `__item1` to `__item8`: one shows the gear with its pill,
 * the other raises it.
 */
import { Dot, GearPage, RaisePage } from '#layout/parts';

export const ShanHaiGodEquipView = (
  <GearPage scene="cloudSea" slots="__item1..8" pages buttons={{ __upBtn: 'Hóa Hình', __btnUp: 'Nâng Cấp' }} members={{ __txtMore: { size: [333, 230] } }}>
    <button var="__tips" label="?" look="quiet" size={[40, 40]} x={20} y={20} />
    <item var="__imgPill" x={886} y={386} />
    <Dot name="__tipsPill" x={940} y={376} />
    <text var="__pillNum" fontSize={15} x={848} y={456} width={140} align="center" />
  </GearPage>
);
/**
 * Each slot has a `__lev` text of the same number.
 */
export const ShanHaiGodEquipUpView = <RaisePage scene="cloudSea" slots="__item1..8" texts="__lev1..8" />;
