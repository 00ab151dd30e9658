/** A camp of monsters: its mark, with name above and the time to its return below. */
export default (
  <plain size={[140, 60]} inline mouseThrough>
    <button var="__btn" skin="maptop/btn_dt_5.png" states={3} x={58} y={22} size={[24, 24]} />
    <label var="__label" y={2} width={140} height={20} fontSize={14} color="#ffd9a0" stroke={2} align="center" />
    <label var="__refreshTime" y={46} width={140} height={18} fontSize={13} stroke={2} align="center" />
  </plain>
);
