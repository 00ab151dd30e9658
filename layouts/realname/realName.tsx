/** The form with name and identity number; `__show` goes when the player must not play now. */
export const RealNameView = (
  <view size={[560, 470]}>
    <group var="__show" size={[560, 470]}>
      <image skin="window" size={[560, 470]} mouseEnabled />
      <image skin="title" center="x" y={-12} size={[480, 58]} />
      <label text="Xác Minh Danh Tính" kind="title" center="x" y={-2} width={360} align="center" />
      <text kind="dim" text="Điền họ tên và số giấy tờ tùy thân để nhận quà." x={40} y={64} width={480} align="center" />
      <text kind="heading" text="Họ tên" x={48} y={116} width={120} />
      <input var="__inputName" x={176} y={108} size={[336, 42]} maxChars={50} prompt="Như trên giấy tờ" />
      <text kind="heading" text="Số giấy tờ" x={48} y={172} width={120} />
      <input var="__inputNo" x={176} y={164} size={[336, 42]} maxChars={18} prompt="12 hoặc 18 ký tự" />
      <image skin="panel" x={40} y={226} size={[480, 130]} />
      <text kind="dim" text="Quà xác minh" x={40} y={240} width={480} align="center" />
      <list var="__list" columns={3} gap={16} items x={168} y={274} size={[224, 64]} />
      <button var="__btn" look="gold" label="Xác minh" center="x" bottom={38} size={[200, 54]} />
      <button var="__btnClose" look="close" size={[44, 44]} right={8} y={4} />
    </group>
  </view>
);

/** Tells that an identity is not proven, or that a minor may not play now. */
export const RealNameView1 = (
  <view size={[480, 250]}>
    <image skin="window" size={[480, 250]} mouseEnabled />
    <image skin="title" center="x" y={-12} size={[360, 58]} />
    <label text="Thông Báo" kind="title" center="x" y={-2} width={320} align="center" />
    <text var="__text" x={44} y={64} size={[392, 90]} align="center" valign="middle" wordWrap fontSize={18} leading={6} />
    <button var="__btn" look="gold" label="Đi xác minh" center="x" bottom={30} size={[190, 50]} />
  </view>
);
