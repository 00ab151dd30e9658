import { EDGED, GearPage, RaisePage } from '#layout/parts';

/** A hero at a time: his picture or figure between his places, the last of them the special one. */
export const FengShenEquipView = (
  <GearPage
    scene="lotusPond" feet={386} slots="__item1..7" pages buttons={{ __btnUp: 'Tăng Bậc' }}
    behind={<image var="__imgRole" skin="fengshenequip/img_txxq_fs1.png" x={144} y={74} size={[316, 353]} visible={false} />}
  >
    <button var="__switchBtn" label="Xem Tranh" size={[150, 40]} x={228} y={432} />
    <item var="__btndan" x={540} y={400} />
    <text var="__txtdan" kind="note" x={492} y={468} width={160} align="center" {...EDGED} />
  </GearPage>
);
export const FengShenEquipLevUpView = <RaisePage scene="lotusPond" slots="__item1..7" texts="__lev1..7" runLabel="Tăng Bậc" />;
