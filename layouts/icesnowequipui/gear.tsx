/*
 * Builds three pages over the frost lake scene: one shows nine gear slots, two raise the pieces by
 * level or by star.
 */
import { GearPage, RaisePage } from '#layout/parts';

export const IceSnowEquipView = (
  <GearPage scene="frostLake" slots="__item1..9" buttons={{ __btn: 'Linh Đan', __btn3: 'Tăng Sao', __btn2: 'Nâng Cấp' }}>
    <button var="__btnrule" label="?" look="quiet" size={[40, 40]} x={20} y={20} />
  </GearPage>
);
export const IceSnowEquipUpLevView = <RaisePage scene="frostLake" slots="__item1..9" texts="__lev1..9" />;
/**
 * Star raising covers slots 1 to 6 only, with as many level texts.
 */
export const IceSnowEquipUpStarView = <RaisePage scene="frostLake" slots="__item1..6" texts="__lev1..6" runLabel="Tăng Sao" />;
