import { Caption, EDGED, SceneIn } from '#layout/parts';

/** A tree that changes its colours with each day on which one was there; the days' gifts, and the big prize. */
export default (
  <content size={[990, 580]}>
    <image skin="panel" size={[380, 580]} />
    <SceneIn name="peachGarden" feet={[190, 355]} room={[3, 3, 374, 574]} />
    <Caption name="__labday" text="Liên Tục Đổi Màu: 3 ngày" x={18} y={12} width={344} />
    <image var="__imgtree" skin="csmysign/img_csmy_s0.png" x={40} y={60} size={[300, 380]} />
    <text var="__desc" kind="dim" x={28} y={456} size={[324, 100]} align="center" wordWrap {...EDGED} />
    <image skin="panel" x={392} size={[598, 300]} />
    <Caption text="Quà mỗi ngày" x={404} y={12} width={574} />
    <list
      var="__list"
      x={416}
      y={62}
      size={[560, 226]}
      cell={[146, 135]}
      columns={3}
      gap={[40, 12]}
      shows="shengshouxianshiact5ui.ShengShouXianShiRender5"
      scroll="hidden"
    />
    <image skin="panel" x={392} y={312} size={[598, 268]} />
    <Caption text="Quà lớn" x={404} y={324} width={574} />
    <image skin="drum" x={591} y={356} size={[200, 200]} alpha={0.2} />
    <item var="__icon" x={643} y={398} size={[96, 96]} />
    <image var="__imgcanget" skin="claim" x={635} y={510} size={[112, 38]} />
    <image var="__imghasget" skin="claimed" x={621} y={504} size={[140, 68]} mark />
  </content>
);
