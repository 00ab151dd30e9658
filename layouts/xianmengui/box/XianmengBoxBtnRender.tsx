/** A member of the guild who asks for help with a box. */
export default (
  <cell size={[240, 40]} inline binding="xianmeng.XianmengBoxBtnRender">
    <image skin="stripe" y={3} size={[240, 34]} />
    <label var="__position" text="Thanh Vân Sơn" x={10} y={9} width={122} />
    <button var="__btn" look="gold" label="Trợ Lực" labelSize={16} right={0} center="y" size={[100, 40]} />
    <image var="__imgWarning" skin="dot" right={-2} y={0} />
  </cell>
);
