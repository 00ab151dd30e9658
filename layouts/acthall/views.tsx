import { EDGED, NOTCH } from '#layout/parts';

/** A place as wide as its card, from some height of its picture on. */
const Shown = ({ width, height, top }: { width: number; height: number; top: number }) => {
  const size = width / 1000;
  return (
    <image
      var="__scene" skin="scene/arena.jpg" x={2} y={2 - Math.round(top * size)} size={[width - 4, Math.round(560 * size)]}
      clipRect={{ x: 0, y: Math.round(top * size), width: width - 4, height: height - 4, notch: NOTCH }}
    />
  );
};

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

/** An event of the day: its place, what it is, and the time until it opens or ends. */
export const ActHallIconView = (
  <cell size={[226, 138]}>
    <Shown width={226} height={138} top={60} />
    <image skin="thin" size={[226, 138]} />
    <image skin="veil" x={3} y={81} size={[220, 54]} alpha={0.66} />
    <image var="__icon" skin="res/gui/acthallicon/icon_acthall_3v3.png" x={10} y={8} size={[56, 56]} />
    <text var="__name" kind="heading" text="Luận Kiếm 3v3" x={8} y={84} width={210} align="center" {...EDGED} />
    <text var="__time" kind="note" text="Mở sau 01 giờ 02 phút" x={8} y={109} width={210} align="center" {...EDGED} />
  </cell>
);

/** All events of the day, and above them the one that runs or comes next. */
export const ActHallView = (
  <view size={[996, 579]}>
    <group var="__next" x={12} y={10} size={[972, 116]}>
      <Shown width={972} height={116} top={190} />
      <image skin="rowReady" size={[972, 116]} alpha={0.35} />
      <image var="__icon" skin="res/gui/acthallicon/icon_acthall_3v3.png" x={24} y={16} size={[84, 84]} />
      <text var="__name" kind="title" text="Luận Kiếm 3v3" x={128} y={26} width={560} overflow="shrink" {...EDGED} />
      <text var="__time" kind="value" text="Mở sau 01 giờ 02 phút" x={128} y={66} width={560} {...EDGED} />
      <button var="__btnGo" look="gold" label="Vào ngay" right={24} center="y" size={[180, 54]} />
    </group>
    <list var="__list" x={20} y={138} size={[956, 430]} cell={[226, 138]} shows="acthall.ActHallIconView" columns={4} gap={[14, 8]} scroll="hidden" />
  </view>
);
