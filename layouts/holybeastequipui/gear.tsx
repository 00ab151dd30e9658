/*
 * Lays out the gear page with six slots and the three pages that raise them. The texts of needed
 * realms stand in two columns of three: number 5 comes to x 477 and y 134 + 92 * 1 = 226.
 */
import { EDGED, GearPage, RaisePage } from '#layout/parts';

/** Under each place stands the realm that opens it. */
export const HolyBeastEquipView = (
  <GearPage scene="totems" slots="__item1..6" skills="__skill1..3" select buttons={{ __btn1: 'Tượng Hình', __btn2: 'Tăng Bậc', __btn3: 'Đồ Đằng' }}>
    {[1, 2, 3, 4, 5, 6].map((n) => (
      <text
        var={`__labneed${n}`}
        kind="bad"
        x={n > 3 ? 477 : 12}
        y={134 + 92 * ((n - 1) % 3)}
        width={124}
        align="center"
        overflow="shrink"
        fontSize={14}
        {...EDGED}
      />
    ))}
    <button var="__btn4" label="Thánh Thú Điện" dot="__btn4Dot" x={32} y={506} size={[170, 44]} />
  </GearPage>
);
/**
 * This page and the next two share scene, slots and texts, and differ only in the label of the run
 * button.
 */
export const HolyBeastEquipUpLevView = <RaisePage scene="totems" slots="__item1..6" texts="__lev1..6" runLabel="Tăng Bậc" />;
export const HolyBeastEquipXiangXingView = <RaisePage scene="totems" slots="__item1..6" texts="__lev1..6" runLabel="Tăng Tượng Hình" />;
export const HolyBeastEquipTuTengView = <RaisePage scene="totems" slots="__item1..6" texts="__lev1..6" runLabel="Khắc Đồ Đằng" />;
