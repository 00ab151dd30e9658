export default (
  <cell size={[200, 65]} inline>
    <image var="__imgSelect" name="selectBox" size={[200, 65]} />
    <button var="__btn" skin="vipdialog/btn_ggqp1_hlh.png" size={[200, 65]} dot="__imgWarning" />
    <image var="__imgLock" skin="lockedSlot" x={150} y={16} size={[32, 32]} />
  </cell>
);
