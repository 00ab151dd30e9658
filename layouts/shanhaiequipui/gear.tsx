/*
 * Lays out nine gear slots over the mine scene, and a page that raises them, pairing __item1..9
 * with __lev1..9.
 */
import { GearPage, RaisePage } from '#layout/parts';

export const ShanHaiEquipView = (
  <GearPage scene="mine" slots="__item1..9" pages buttons={{ __upBtn: 'Hóa Hình', __btnAwake: 'Thức Tỉnh' }}>
    <button var="__tips" label="?" look="quiet" size={[40, 40]} x={20} y={20} />
  </GearPage>
);
export const ShanHaiEquipUpView = <RaisePage scene="mine" slots="__item1..9" texts="__lev1..9" runLabel="Thức Tỉnh" />;
