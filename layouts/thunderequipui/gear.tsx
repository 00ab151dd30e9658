import { GearPage, RaisePage } from '#layout/parts';

export const ThunderEquipView = <GearPage slots="__item1..8" buttons={{ __btn: 'Linh Đan', __btnUp: 'Nâng Cấp' }} />;
export const ThunderEquipUpLevView = <RaisePage slots="__item1..8" texts="__lev1..8" />;
