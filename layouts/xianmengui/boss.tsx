/*
 * Draws the guild boss dialog, with the life bar above, three grades in the middle, and the prizes
 * and the way in below. The grade cards are built from one table, so name, scene and picture stay
 * in step. A single frame, lying over the first card at the start, marks a choice.
 */
import { PlacePanel } from '#layout/parts';

const GRADE = [190, 240] as const;
/**
 * The order counts: the third entry becomes __grade3 with img_xmboss_3 at x = 64 + 2 × 221 = 506.
 * The frame __imgSelect stands 4 outside the first card, so it has to move by the same 221 for
 * each grade.
 */
const grades = [['Mộng Nông', 'cloudSea'], ['Mộng Sâu', 'moonPalace'], ['Mộng Dữ', 'bloodThrone']] as const;

export const XianMengBossDialog = (
  <dialog size={[760, 560]} autoDestroyAtClosed>
    <frame title="BOSS Tiên Minh" />
    <text var="__txtName" kind="title" center="x" y={52} width={420} align="center" />
    <image var="__imgBar" skin="bar" x={259} y={92} size={[242, 26]} />
    <image var="__imgLife" skin="fillRed" x={267} y={98} size={[226, 14]} />
    <text var="__txtLife" kind="note" x={506} y={95} width={70} />
    <button var="__btnTips" label="?" right={28} y={54} size={[32, 32]} />
    {grades.map(([name, place], i) => (
      <group var={`__grade${i + 1}`} x={64 + i * 221} y={140} size={GRADE}>
        <PlacePanel name={place} size={GRADE} />
        <image var={`__img${i + 1}`} skin={`unpack/img_xmboss_${i + 1}.png`} x={15} y={12} size={[160, 170]} />
        <text kind="heading" text={name} y={196} width={190} align="center" />
      </group>
    ))}
    <image var="__imgSelect" skin="chosenSlot" x={60} y={136} size={[198, 248]} />
    <text kind="dim" text="Thắng nhận" x={64} y={430} width={110} />
    <item var="__item1" x={180} y={408} />
    <item var="__item2" x={256} y={408} />
    <text var="__txtLeft" kind="heading" x={350} y={430} width={160} align="center" />
    <button var="__btnGo" look="gold" label="Vào mộng" dot="__tisp" pale right={60} y={412} size={[190, 58]} />
    <text kind="note" text="Hạ được một con, con sau sẽ mạnh hơn." x={40} bottom={26} width={680} align="center" />
  </dialog>
);
