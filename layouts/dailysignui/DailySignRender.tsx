/** One day of the calendar. */
export default (
  <cell size={[140, 185]} inline binding="dailysign.DailySignRender">
    <image skin="panel" size={[140, 185]} />
    <image var="__imgLight" skin="rowReady" size={[140, 185]} />
    <label var="__txtDay" text="Ngày 1" kind="heading" y={12} width={140} align="center" />
    <image skin="line" x={14} y={42} size={[112, 3]} />
    <item var="__item" center="x" y={50} size={[84, 84]} />
    <button var="__btn" label="Điểm danh bù" labelSize={15} center="x" bottom={6} size={[116, 38]} />
    <image var="__mask" skin="veil" alpha={0.5} size={[140, 185]} />
    <image var="__imgGet" skin="claimed" center="x" bottom={14} size={[120, 58]} />
  </cell>
);
