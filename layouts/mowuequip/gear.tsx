import { GearPage, RecipePage } from '#layout/parts';

export const MoWuEquipView = <GearPage scene="runeHall" slots="__item1..7" buttons={{ __btnadv: 'Tăng Bậc' }} />;

/** What can be reached, and the runes that pay for it. */
export const MoWuEquipAdvanceView = (
  <RecipePage members={{ __btnSyn: { label: 'Tăng' } }}>
    <check var="__check" label="Tự chọn nguyên liệu" size={[230, 32]} x={748} y={507} />
    <button var="__btnExit" label="Quay lại" size={[120, 44]} x={294} y={501} />
  </RecipePage>
);
