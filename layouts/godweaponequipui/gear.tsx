/*
 * Lays out the gear page with its twelve slots and the pages that raise the gear. Step and star
 * pages show six slots, the dragon page all twelve; slots and texts must span the same numbers.
 */
import { GearPage, RaisePage } from '#layout/parts';

/**
 * A scaleX of -1 mirrors the arrow, so one skin serves both directions.
 */
export const GodWeaponEquipView = (
  <GearPage
    scene="swordTomb"
    slots="__item1..12"
    skills="__skill1..2"
    select
    buttons={{ __btnDragon: 'Đúc Rồng', __btnStar: 'Ghép Sao', __btnStep: 'Tăng Bậc' }}
  >
    <button var="__btnLeft" look="arrow" dot="__warnLeft" x={422} y={437} size={[28, 28]} scaleX={-1} />
    <button var="__btnRight" look="arrow" dot="__warnRight" x={568} y={437} size={[28, 28]} />
  </GearPage>
);
export const GodWeaponEquipStepView = <RaisePage scene="swordTomb" slots="__item1..6" texts="__lev1..6" runLabel="Tăng Bậc" stars skills={1} />;
export const GodWeaponEquipStarView = <RaisePage scene="swordTomb" slots="__item1..6" texts="__lev1..6" runLabel="Ghép" />;
export const GodWeaponEquipDragonView = <RaisePage scene="swordTomb" slots="__item1..12" texts="__lev1..12" runLabel="Đúc Rồng" skills={1} />;
