import { EDGED, GearPage, RaisePage } from '#layout/parts';

/** Six special places, six plain ones behind them; the pills stand below, each with how many were eaten. */
export const MiniKerunEquipView = (
  <GearPage scene="bambooMoon" feet={332} slots="__item1..12" pages buttons={{ __btnchuzhan: 'Xuất Chiến', __btnUp: 'Tăng Sao' }}>
    <text var="__clipKRZL" kind="name" x={204} y={66} width={200} align="center" {...EDGED} />
    <row gap={28} x={170} y={384}><item var="__pellet1..3" /></row>
    <row gap={28} x={170} y={450}><text var="__txtPellet1..3" kind="note" width={64} align="center" {...EDGED} /></row>
  </GearPage>
);
export const MiniKerunEquipUpLevView = <RaisePage scene="bambooMoon" slots="__item1..6" texts="__lev1..6" runLabel="Tăng Sao" pages />;
