export const AccountInputView = (
  <plain size={[600, 600]}>
    <label center="x" y={120} width={400} height={34} kind="heading" align="center" text="Tài khoản" />
    <image skin="field" center="x" y={170} size={[400, 60]} />
    <input var="account" x={124} y={182} width={352} height={36} fontSize={24} align="center" maxChars={40} />
    <button var="enter" look="gold" center="x" y={280} size={[260, 72]} labelSize={26} label="Tiếp tục" />
  </plain>
);

export const EnterView = (
  <plain size={[600, 600]}>
    <label center="x" y={120} width={400} height={34} kind="heading" align="center" text="Máy chủ" />
    <image skin="field" center="x" y={170} size={[400, 60]} />
    <image var="status" skin="mobile/img_xf_bq3.png" x={118} y={184} size={[32, 32]} />
    <label var="server" x={160} y={184} width={220} height={34} fontSize={22} />
    <button var="reset" look="quiet" x={390} y={178} size={[104, 44]} label="Đổi" />
    <button var="enter" look="gold" center="x" y={280} size={[260, 72]} labelSize={26} label="Vào Game" />
  </plain>
);

export const SelectServerView = (
  <plain size={[600, 600]}>
    <image skin="panel" size={[600, 600]} />
    <group var="tabs" x={16} y={20} width={180} height={200} />
    <label var="title" x={212} y={20} width={370} height={34} kind="heading" />
    <group var="rows" x={212} y={64} width={372} height={516} />
  </plain>
);

export const ServerNameRender = (
  <plain size={[180, 56]}>
    <button var="button" look="sideTab" size={[180, 56]} labelSize={17} />
  </plain>
);

export const ServerSelectRender = (
  <plain size={[356, 58]}>
    <image skin="row" size={[356, 58]} />
    <image var="status" skin="mobile/img_xf_bq3.png" x={14} y={13} size={[32, 32]} />
    <label var="server" x={58} y={14} width={280} height={30} fontSize={20} />
  </plain>
);

export const ButtonView = (
  <plain size={[420, 50]}>
    <button var="exit" look="quiet" size={[160, 50]} />
    <button var="delete" look="red" x={180} size={[160, 50]} visible={false} />
    <button var="gonggao" look="quiet" x={360} size={[50, 50]} visible={false} />
  </plain>
);

export const MessageTips = (
  <plain size={[600, 60]}>
    <group var="container" width={600} height={60}>
      <image skin="tipPlain" size={[600, 60]} />
      <label var="textTips" x={16} y={14} width={568} height={32} fontSize={22} align="center" />
    </group>
  </plain>
);
