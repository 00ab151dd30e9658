/*
 * Lays out the zodiac gear page, its making page and the blessing window. The blessing window
 * holds two groups over the same area, one for choosing a beast and one for its stars, so they are
 * meant to be shown in turn. Both draw their beasts from one table.
 */
import { GearPage, MakingPage, PlacePanel, SceneIn } from '#layout/parts';

/**
 * The ranges stand for numbered members: twelve item slots and two skills.
 */
export const ZodiacEquipView = (
  <GearPage scene="starHall" slots="__item1..12" skills="__skill1..2" buttons={{ __btnBless: 'Chúc Phúc', __btnUp: 'Nâng Cấp' }} />
);
export const ZodiacEquipStarView = <MakingPage scene="starHall" />;

/**
 * Each entry gives the member name part, picture number, emblem, label, x and backdrop. Tiger
 * yields `__imgTigerOff` and `__imgTiger`, both with img_sxzb_2.png; the picture numbers run
 * against the order of the table. Only the choosing group uses x and backdrop. The star group
 * places beasts by index, at y 64 and 264, so reordering the entries swaps them there but not in
 * the choosing group.
 */
const BEASTS = [['Tiger', 2, 'tiger-head', 'Bạch Hổ', 60, 'bambooMoon'], ['Dragon', 1, 'spiked-dragon-head', 'Thanh Long', 420, 'deepSea']] as const;

/** Tiger or dragon first, then its stars. */
export const ZodiacBlessUpView = (
  <dialog size={[780, 520]}>
    <frame title="Chúc Phúc Hộ Thần" />
    <group var="__spBlessOff" size={[780, 500]}>
      {BEASTS.map(([beast, n, emblem, name, x, place]) => [
        <PlacePanel name={place} x={x} y={70} size={[300, 340]} />,
        <image var={`__img${beast}Off`} skin={`zodiacequipbless/img_sxzb_${n}.png`} emblem={emblem} x={x + 30} y={90} size={[240, 240]} />,
        <text kind="heading" text={name} x={x} y={350} width={300} align="center" />,
      ])}
      <text kind="dim" text="Chọn Hộ Thần để chúc phúc" y={436} width={780} align="center" />
    </group>
    <group var="__spBlessOn" size={[780, 500]}>
      {BEASTS.map(([beast, n, emblem, name], i) => [
        <image var={`__img${beast}`} skin={`zodiacequipbless/img_sxzb_${n}.png`} emblem={emblem} x={52} y={64 + 200 * i} size={[140, 140]} />,
        <text kind="note" text={name} x={42} y={206 + 200 * i} width={160} align="center" />,
      ])}
      <image skin="panel" x={222} y={56} size={[520, 420]} />
      <SceneIn name="bambooMoon" feet={[482, 340]} room={[225, 59, 514, 414]} alpha={0.6} />
      <item var="__item1" size={[76, 76]} x={340} y={88} />
      <clip var="__imgArrow1" skin="arrow" x={460} y={104} />
      <item var="__item2" size={[76, 76]} x={548} y={88} />
      <row gap={4} x={222} width={520} justify="center" y={186}><clip var="__clip0..9" skin="star" /></row>
      <text var="__labAtk" kind="value" x={282} y={228} width={190} align="center" />
      <text var="__labAtkNext" kind="good" x={492} y={228} width={190} align="center" />
      <text var="__labCondition" x={242} y={268} width={480} align="center" />
      <cost var="__imgItemIcon" x={420} y={318} />
      <image var="__imgMax" skin="common/img_tip_top.png" words="Đã đạt cấp cao nhất" x={352} y={330} size={[260, 48]} mark />
      <button var="__btnUpBless" label="Chúc phúc" look="gold" dot="__btnwarn" pale size={[200, 54]} x={382} y={396} />
    </group>
  </dialog>
);
