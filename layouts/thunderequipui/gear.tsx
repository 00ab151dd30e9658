/*
 * Sets the shared gear and raising pages to the thunder scene, with slots __item1..8.
 */
import { GearPage, RaisePage } from '#layout/parts';

export const ThunderEquipView = <GearPage scene="thunder" slots="__item1..8" buttons={{ __btn: 'Linh Đan', __btnUp: 'Nâng Cấp' }} />;
export const ThunderEquipUpLevView = <RaisePage scene="thunder" slots="__item1..8" texts="__lev1..8" />;
