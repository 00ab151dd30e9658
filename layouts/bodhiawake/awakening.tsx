/*
 * Lays out two separate windows, one to start an awakening and one to announce it, with no nodes
 * in common.
 */
import { ResultDialog } from '#layout/parts';

/** A worn bodhi piece, the material, and what the awakening adds. */
export const BodhiEquipAwakeDialog = (
  <dialog size={[480, 400]}>
    <frame title="Thức Tỉnh Bồ Đề" />
    <item var="__item1" x={130} y={72} />
    <cost var="__imgItem1" x={250} y={80} />
    <text var="__txtAttr" x={40} y={168} size={[400, 130]} align="center" wordWrap />
    <button var="__btnStartOnce" label="Thức tỉnh" look="gold" dot="__btnwarn" size={[190, 54]} center="x" bottom={24} />
  </dialog>
);

/**
 * The button's name is __btnok with a small k, unlike the __btnOk of other result windows.
 */
export const BodhiSucessDialog = <ResultDialog mood="rise" size={[460, 330]} words="Đã Thức Tỉnh" item="__icon" text="__text" ok="__btnok" />;
