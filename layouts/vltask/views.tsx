import { EDGED, Items, OVER_SCENE, SceneIn } from '#layout/parts';

/** A kill task, and what it brings. */
export const VLTaskView = (
  <view size={[996, 579]}>
    <image skin="panel" x={12} y={12} size={[972, 555]} />
    <SceneIn name="pilgrimRoad" feet={[236, 470]} room={[15, 15, 966, 549]} />
    <text var="__place" kind="heading" x={76} y={496} width={320} align="center" {...EDGED} />
    <image skin="panel" x={442} y={28} size={[532, 523]} alpha={OVER_SCENE} />
    <text var="__tasknum" kind="title" x={478} y={70} width={460} align="center" />
    <text var="__desctxt" kind="heading" fontSize={24} x={450} y={134} width={516} align="center" overflow="shrink" />
    <text var="__labAward" kind="note" text="Phần thưởng" x={558} y={204} width={300} align="center" />
    <Items name="__listAward" columns={2} x={640} y={236} />
    <text var="__tasktime" kind="value" x={458} y={330} width={500} align="center" />
    <button var="__gettask" visible={false} look="gold" label="Nhận lệnh" x={608} y={372} size={[200, 56]} />
    <row gap={40} x={488} y={372}>
      <button var="__btn1" look="gold" label="Đi diệt quái" size={[200, 56]} />
      <button var="__btn2" label="Xong ngay" size={[200, 56]} />
    </row>
    <text var="__freenum" kind="note" x={728} y={436} width={200} align="center" />
    <check var="__autofight" label="Tự làm liên tục" x={620} y={468} size={[200, 30]} />
    <text var="__card2" kind="note" x={450} y={500} width={516} overflow="shrink" align="center" mouseEnabled />
    <text var="__vipcard" kind="note" x={450} y={522} width={516} overflow="shrink" align="center" mouseEnabled />
    <button var="__tipsbtn" label="?" x={36} y={36} size={[36, 36]} />
    <button var="__expbool" label="Hồ EXP" labelSize={15} x={126} y={36} size={[220, 50]} />
    <text var="__desc" kind="note" x={104} y={90} size={[264, 44]} align="center" wordWrap {...EDGED} />
  </view>
);
