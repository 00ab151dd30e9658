/** A phone's drawer with all functions: the grid at the left, the player's own things beside it. */
export default (
  <scene size={[546, 720]}>
    <image var="__imgBg1..2" skin="panel" x={-14} size={[560, 720]} />
    <button var="__btnMail" skin="mobilemain/btn_zjm_yj.png" emblem="envelope" states={3} x={336} y={14} size={[84, 84]} />
    <image var="__redDot" skin="dot" x={394} y={14} size={[28, 28]} visible={false} />
    <text
      var="__labNone"
      text="Tính năng sẽ mở dần khi bạn lên cấp."
      kind="dim"
      fontSize={22}
      x={40}
      y={110}
      width={260}
      align="center"
      wordWrap
      visible={false}
    />
    <button var="__btnClose" look="close" x={450} y={14} size={[84, 84]} />
  </scene>
);
