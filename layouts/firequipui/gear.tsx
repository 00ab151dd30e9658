/*
 * Sets up two pages over the same eight places, __item1 to __item8, the second with level texts.
 */
import { GearPage, RaisePage } from '#layout/parts';

export const FireEquipView = <GearPage scene="volcano" slots="__item1..8" buttons={{ __btn: 'Linh Đan', __btnUp: 'Nâng Cấp' }} />;
export const FireEquipUpLevView = <RaisePage scene="volcano" slots="__item1..8" texts="__lev1..8" />;
