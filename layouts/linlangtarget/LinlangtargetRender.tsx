import { Stamp } from '#layout/parts';

/** A target of the treasure world and what it brings. */
export default (
  <cell size={[400, 104]} inline binding="linlangtarget.LinlangtargetRender">
    <image skin="row" size={[400, 104]} />
    <text var="__labDesc" text="Đạt cấp 320" x={18} y={32} size={[101, 41]} kind="note" valign="middle" wordWrap />
    <list var="__listAward" items gap={[5, 25]} x={134} y={20} size={[138, 65]} />
    <button var="__btn" look="gold" label="Nhận" dot="__imgwarning" right={14} center="y" size={[100, 42]} />
    <Stamp name="__imgHasGain" right={4} center="y" />
  </cell>
);
