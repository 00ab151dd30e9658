/** Calls the player to an event of the day. */
export const ActHallEnterView = (
  <view size={[340, 132]} mouseThrough>
    <image skin="tipPlain" size={[340, 132]} mouseEnabled />
    <image var="__icon" skin="res/gui/acthallenter/icon_acthallenter_3v3.png" x={16} y={20} size={[92, 92]} />
    <image var="__title" skin="res/gui/acthallenter/title_acthall_3v3.png" words="Luận Kiếm 3v3" x={118} y={18} size={[170, 34]} />
    <button var="__btnGo" look="gold" label="Vào ngay" x={124} y={66} size={[190, 48]} />
    <button var="__btnClose" look="close" size={[32, 32]} right={6} y={6} />
  </view>
);

/** An event of the day: what it is, and the time until it opens or ends. */
export const ActHallIconView = (
  <cell size={[176, 160]}>
    <image skin="panel" size={[176, 160]} />
    <image var="__icon" skin="res/gui/acthallicon/icon_acthall_3v3.png" center="x" y={10} size={[72, 72]} />
    <text var="__name" kind="heading" text="Luận Kiếm 3v3" x={6} y={86} width={164} align="center" />
    <text var="__time" kind="note" text="Mở sau 01 giờ 02 phút" x={6} y={114} width={164} align="center" wordWrap leading={0} />
  </cell>
);

/** All events of the day, and above them the one that runs or comes next. */
export const ActHallView = (
  <view size={[996, 579]}>
    <group var="__next" x={12} y={10} size={[972, 92]}>
      <image skin="rowReady" size={[972, 92]} />
      <image var="__icon" skin="res/gui/acthallicon/icon_acthall_3v3.png" x={24} y={10} size={[72, 72]} />
      <text var="__name" kind="title" text="Luận Kiếm 3v3" x={116} y={14} width={560} overflow="shrink" />
      <text var="__time" kind="value" text="Mở sau 01 giờ 02 phút" x={116} y={54} width={560} />
      <button var="__btnGo" look="gold" label="Vào ngay" right={24} center="y" size={[180, 54]} />
    </group>
    <image skin="panel" x={12} y={110} size={[972, 457]} />
    <list var="__list" x={32} y={126} size={[936, 426]} cell={[176, 160]} shows="acthall.ActHallIconView" columns={5} gap={12} scroll="hidden" />
  </view>
);
