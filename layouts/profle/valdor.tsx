import { GearPage, RaisePage, RecipePage } from '#layout/parts';

export const ValdorEquipView = (
  <GearPage scene="blackKeep" slots="__item1..18" skills="__skill1..3" buttons={{ __btnBoss: 'BOSS', __btnSyn: 'Chế Tạo', __btnUp: 'Nâng Cấp' }} />
);
export const ValdorEquipUpView = <RaisePage scene="blackKeep" slots="__item1..18" texts="__lev1..18" />;
export const ValdorSynthesisView = (
  <RecipePage none="Mọi trang bị đã đạt cấp cao nhất">
    <button var="__btnExit" label="Quay lại" size={[120, 44]} x={290} y={508} />
  </RecipePage>
);
