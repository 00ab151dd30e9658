import { GearPage, MakingPage, RaisePage } from '#layout/parts';

export const ValdorEquipView = (
  <GearPage scene="blackKeep" slots="__item1..18" skills="__skill1..3" buttons={{ __btnBoss: 'BOSS', __btnSyn: 'Chế Tạo', __btnUp: 'Nâng Cấp' }} />
);
export const ValdorEquipUpView = <RaisePage scene="blackKeep" slots="__item1..18" texts="__lev1..18" />;
export const ValdorSynthesisView = <MakingPage scene="blackKeep" />;
