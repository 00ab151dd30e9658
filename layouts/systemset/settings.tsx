import { Caption, HubDialog, SceneIn } from '#layout/parts';

/** The player's settings: what he sees, what he hears, and what the game does for him. */
export const SystemSetDialog = <HubDialog size={[714, 560]} title="Cài Đặt" shows="common.HubTabRender" />;

/** A page of switches. Where they are few, a place lies below them. */
export const SystemSetPanel = (
  <view size={[700, 510]}>
    <image skin="panel" x={12} y={12} size={[676, 418]} />
    <SceneIn name="waterfall" feet={[350, 330]} room={[24, 92, 652, 326]} />
    <list var="__list" x={24} y={24} size={[652, 394]} columns={2} gap={[12, 8]} shows="systemset.SystemSetRender" cell={[320, 58]} />
    <button var="__btnall" look="gold" center="x" y={446} size={[200, 48]} />
  </view>
);

export const SystemSetRender = (
  <cell size={[320, 58]}>
    <image skin="stripe" size={[320, 58]} />
    <text var="__lblDesc" x={16} y={18} width={210} overflow="shrink" />
    <check var="__checkBox" x={272} center="y" size={[32, 32]} />
    <button var="__btnChoice" look="quiet" labelSize={16} x={206} y={10} size={[98, 38]} visible={false} />
  </cell>
);

/** What the game does by itself: fighting, picking up, turning weak gear into materials. */
export const HookSetPanel = (
  <view size={[700, 510]}>
    <image skin="panel" x={12} y={12} size={[676, 482]} />
    <Caption text="Tự đánh" x={24} y={22} />
    <text var="__lblStatus" kind="value" x={40} y={72} width={220} />
    <button var="__btnFight" look="jade" label="Bật" x={440} y={62} size={[112, 38]} />
    <button var="__btnNotFight" look="quiet" label="Tắt" x={562} y={62} size={[112, 38]} />
    <check var="__cbRange" label="Đánh quái trên toàn bản đồ" x={40} y={112} size={[400, 32]} />
    <text text="Kỹ năng tự dùng" kind="dim" x={40} y={164} width={180} />
    <button var="__btnLeft" look="arrow" x={236} y={176} pivotX={22} pivotY={22} scaleX={-1} size={[44, 44]} />
    <list var="__listSkill" x={270} y={146} size={[360, 64]} columns={5} gap={10} cell={[64, 64]} />
    <button var="__btnRight" look="arrow" x={636} y={154} size={[44, 44]} />
    <Caption text="Nhặt đồ" x={24} y={232} />
    <check var="__cbAutoPick" label="Tự nhặt vật phẩm rơi" x={40} y={280} size={[300, 32]} />
    <check var="__cbPickFull" label="Nhặt trên toàn màn hình" x={360} y={280} size={[300, 32]} />
    <Caption text="Luyện hóa" x={24} y={336} />
    <check var="__cbAutoRec" label="Tự luyện hóa đồ yếu" x={40} y={384} size={[300, 32]} />
  </view>
);

/** Whom and what to hide, right above its button. */
export const SysHideView = (
  <view size={[280, 290]}>
    <image skin="tipPlain" size={[280, 290]} />
    <column x={16} y={14} gap={6}>
      <check var="__cb1..7" size={[250, 32]} />
    </column>
  </view>
);

export const SysSoundView = (
  <view size={[280, 98]}>
    <image skin="tipPlain" size={[280, 98]} />
    <column x={16} y={14} gap={6}>
      <check var="__cb1..2" size={[250, 32]} />
    </column>
  </view>
);

/** The device is slow: others are hidden for now. */
export const HideRemindView = (
  <view size={[360, 92]}>
    <image skin="tipPlain" size={[360, 92]} />
    <text var="__lbldesc" x={18} y={12} size={[324, 68]} wordWrap valign="middle" />
  </view>
);
