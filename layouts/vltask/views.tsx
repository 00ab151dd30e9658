import { Items } from '#layout/parts';

/** A kill task, and what it brings. */
export const VLTaskView = (
  <view size={[996, 579]}>
    <image skin="panel" x={12} y={12} size={[972, 555]} />
    <image skin="drum" x={298} y={40} size={[400, 400]} alpha={0.14} />
    <text var="__tasknum" kind="title" x={268} y={70} width={460} align="center" />
    <text var="__desctxt" kind="heading" fontSize={24} x={148} y={134} width={700} align="center" />
    <text kind="note" text="Phần thưởng" x={348} y={204} width={300} align="center" />
    <Items name="__listAward" columns={2} x={430} y={236} />
    <text var="__tasktime" kind="value" x={248} y={330} width={500} align="center" />
    <button var="__gettask" visible={false} look="gold" label="Nhận lệnh" x={398} y={372} size={[200, 56]} />
    <row gap={40} x={278} y={372}>
      <button var="__btn1" look="gold" label="Đi diệt quái" size={[200, 56]} />
      <button var="__btn2" label="Xong ngay" size={[200, 56]} />
    </row>
    <text var="__freenum" kind="note" x={518} y={436} width={200} align="center" />
    <check var="__autofight" label="Tự làm liên tục" x={410} y={468} size={[200, 30]} />
    <text var="__card2" kind="note" x={198} y={506} width={600} align="center" mouseEnabled />
    <text var="__vipcard" kind="note" x={198} y={532} width={600} align="center" mouseEnabled />
    <button var="__tipsbtn" label="?" x={36} y={36} size={[36, 36]} />
    <button var="__expbool" label="Hồ EXP" labelSize={15} x={736} y={36} size={[220, 50]} />
    <text var="__desc" kind="note" x={734} y={90} size={[224, 40]} align="center" wordWrap />
  </view>
);
