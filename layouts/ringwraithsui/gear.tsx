/*
 * Lays out the seven-slot ring page, the page that fuses those rings, and a window for activating
 * a place. The first two take their shape from shared pages and share the ringVault scene; the
 * third is written out element by element.
 */
import { GearPage, RaisePage } from '#layout/parts';

export const RingWraithsEquipView = <GearPage scene="ringVault" slots="__item1..7" buttons={{ __go: 'Cửa Hàng', __btnUp: 'Dung Hợp' }} />;
/**
 * Each slot has a text of the same number, __item3 with __lev3 for instance, so both ranges have
 * to end at the same figure.
 */
export const RingWraithsEquipUpLevView = <RaisePage scene="ringVault" slots="__item1..7" texts="__lev1..7" runLabel="Dung Hợp" />;

/** What the activation of a place asks for, and what it takes. */
export const RingWraithsEquipActiveDialog = (
  <dialog size={[460, 340]}>
    <frame title="Kích Hoạt Giới Linh" />
    <text var="__name" kind="heading" y={70} width={460} align="center" />
    <text kind="dim" text="Cần có trong Ba Lô" x={40} y={112} width={180} align="center" />
    <text kind="dim" text="Tiêu hao" x={240} y={112} width={180} align="center" />
    <cost var="__imgItem1" x={70} y={142} />
    <cost var="__imgItem2" x={270} y={142} />
    <button var="__btnRun" label="Kích Hoạt" look="gold" dot="__imgWarn" pale size={[180, 50]} x={140} y={264} />
  </dialog>
);
