import { GearPage, RaisePage } from '#layout/parts';

export const PutiEquipView = (
  <GearPage scene="bodhi" slots="__item1..6" buttons={{ __btnAwake: 'Thức Tỉnh', __btnOpenLight: 'Khai Quang', __btnUp: 'Nâng Cấp' }}>
    <button var="__btnpack" label="Kho Bồ Đề" dot="__packDot" x={32} y={506} size={[160, 44]} />
  </GearPage>
);
/** A star for each rank of the piece. */
export const PutiEquipUpLevView = <RaisePage scene="bodhi" slots="__item1..6" texts="__lev1..6" stars />;
/** Between the places stands the figure of the chosen one's light. */
export const PutiEquipOpenLightView = (
  <RaisePage scene="bodhi" slots="__item1..6" texts="__lev1..6" runLabel="Khai Quang">
    <image var="__fontStar1..8" skin="putiopenlight/img_ptzbkg_fw1.png" size={[52, 52]} />
  </RaisePage>
);
