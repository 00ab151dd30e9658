/*
 * Lays out the gear page with its nine slots, skills and five special pieces, and two dialogs for
 * raising and fusing. Both dialogs come from `Growing`, so they share every member name and differ
 * only in their title and button label.
 */
import { EDGED, GearPage } from '#layout/parts';

/**
 * The five special pieces stand 62 apart, 58 wide with 4 between: the first at 274, the fifth at
 * 274 + 62 x 4 = 522. Each degree text takes the x of its piece, so the two formulas must change
 * together.
 */
export const YuanShenEquipView = (
  <GearPage
    scene="moonPalace"
    feet={370}
    slots="__item1..9"
    pages
    buttons={{ __btnchuzhan: 'Hóa Thân' }}
    members={{ __txtMore: { size: [333, 232] }, __power: { x: -56 } }}
  >
    <row gap={12} x={640} y={404}><skill var="__skill1..3" /></row>
    <text var="__txtSkill" x={724} y={404} size={[240, 64]} valign="middle" wordWrap mark {...EDGED} />
    {[1, 2, 3, 4, 5].flatMap((n) => [
      <item var={`__equipSpe${n}`} x={274 + 62 * (n - 1)} y={416} size={[58, 58]} />,
      <text var={`__degree${n}`} kind="note" x={274 + 62 * (n - 1)} y={478} width={58} align="center" />,
    ])}
  </GearPage>
);

/** A core as it is and as it will be, and what that takes. */
const Growing = ({ title, run }: { title: string; run: string }) => (
  <dialog size={[580, 470]} autoDestroyAtClosed>
    <frame title={title} />
    <image skin="drum" center="x" y={60} size={[280, 280]} alpha={0.1} />
    <item var="__now" x={118} y={70} size={[76, 76]} />
    <clip var="__arrow" skin="arrow" x={268} y={90} />
    <item var="__next" x={386} y={70} size={[76, 76]} />
    <text var="__txtNow" kind="name" x={36} y={154} width={240} align="center" />
    <text var="__txtNext" kind="name" x={304} y={154} width={240} align="center" />
    <text var="__descNow" x={36} y={186} width={240} align="center" wordWrap />
    <text var="__descNext" x={304} y={186} width={240} align="center" wordWrap />
    <row gap={40} width={580} justify="center" y={334}><cost var="__imgItem1..2" /></row>
    <text var="__why" kind="note" x={40} y={370} width={500} align="center" />
    <button var="__btnRun" look="gold" label={run} dot="__warn" pale size={[200, 54]} center="x" bottom={22} />
  </dialog>
);
/**
 * A change to `Growing` for this dialog also alters the fusing one.
 */
export const YuanShenEquipUpLevDialog = <Growing title="Tăng Bậc Nguyên Thần" run="Tăng Bậc" />;
export const YuanShenEquipSynDialog = <Growing title="Dung Hợp Cốt Lõi" run="Dung Hợp" />;
