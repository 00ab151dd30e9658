import { Dot, EDGED, LookPage, OVER_SCENE, PlacePanel } from '#layout/parts';

/** The player under his title, beside him the six kinds of titles; and over them the page of one. */
export const ProfileTittleDialog = (
  <dialog size={[1010, 622]}>
    <frame title="Danh Hiệu" />
    <group var="__front" size={[1010, 622]}>
      <PlacePanel name="summit" x={36} y={60} size={[340, 530]} feet={[0.5, 0.76]} />
      <image var="__imgWorn" x={56} y={88} size={[300, 48]} mark />
      <text var="__labNone" kind="dim" text="Chưa đeo danh hiệu" x={36} y={100} width={340} align="center" mark {...EDGED} />
      <image skin="panel" x={44} y={508} size={[324, 74]} alpha={OVER_SCENE} />
      <text var="__labStars" kind="value" x={36} y={520} width={340} align="center" />
      <text var="__labPoint" kind="dim" x={36} y={548} width={340} align="center" />
      <list var="__list" x={392} y={60} size={[582, 530]} cell={[285, 166]} shows="profiletittleui.ProfileTittleRender" columns={2} gap={[12, 16]} />
    </group>
  </dialog>
);

/** A kind of titles, and how many of it the player has. */
export const ProfileTittleRender = (
  <cell size={[285, 166]}>
    <PlacePanel name="summit" size={[285, 166]} isDark />
    <image var="__imgprofile" skin="profiletitle/img_ch_tt1.png" x={16} y={38} size={[90, 90]} />
    <image var="__imgtittletype" skin="profiletitle/img_ch_name1.png" x={104} y={48} size={[176, 28]} />
    <image var="__progressbg" skin="bar" x={116} y={92} size={[152, 22]} />
    <bar var="__progress" fill="jade" value={0.5} x={126} y={96} size={[132, 14]} />
    <text var="__labcurr" kind="note" x={116} y={118} width={152} align="center" />
    <Dot name="__bubble" right={-2} y={-4} />
  </cell>
);

/** The titles of a kind, eight at a time. */
export const ProfileTittleView = (
  <LookPage scene="summit" autoDestroyAtClosed members={{ __tree: { height: 496 } }}>
    <button var="__btnReturn" label="Quay lại" x={284} y={526} size={[100, 38]} />
    <button var="__btnLeft" look="arrow" dot="__leftWarn" x={60} y={522} size={[36, 36]} scaleX={-1} />
    <text var="__labPage" kind="value" x={84} y={529} width={106} align="center" />
    <button var="__btnRight" look="arrow" dot="__rightWarn" x={214} y={522} size={[36, 36]} />
    <group var="__replacement" mark x={668} y={466} size={[320, 32]}>
      <check var="__check" x={20} size={[32, 32]} />
      <text var="__labCheck" x={58} y={6} width={250} overflow="shrink" />
    </group>
  </LookPage>
);

/** A title by its picture, grey until it is owned. */
export const ProfileTittleVRender = (
  <cell size={[222, 50]}>
    <image skin="row" size={[222, 50]} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={[222, 50]} mark />
    <image var="__imgtype" x={6} y={7} size={[206, 33]} />
    <image var="__using" skin="common/img_ggqp_syz.png" words="Đang dùng" size={[62, 20]} right={8} bottom={0} mark />
    <Dot name="__bubble" right={-2} y={-4} />
  </cell>
);

/** A title that has just been won, beside the one that is worn. */
export const ProfileTittleRemindDialog = (
  <dialog size={[860, 470]} autoDestroyAtClosed>
    <frame title="Danh Hiệu Mới" look="small" />
    <group var="__old" x={40} y={70} size={[370, 270]}>
      <image skin="panel" size={[370, 270]} />
      <text text="Đang đeo" kind="dim" y={16} width={370} align="center" />
      <image var="__imgOld" x={35} y={110} size={[300, 48]} />
    </group>
    <group var="__new" x={450} y={70} size={[370, 270]}>
      <image skin="panel" size={[370, 270]} />
      <image skin="drum" center="xy" size={[230, 230]} alpha={0.18} />
      <text text="Vừa nhận" kind="good" y={16} width={370} align="center" />
      <image var="__imgNew" x={35} y={110} size={[300, 48]} />
      <text var="__labGain" kind="value" y={190} width={370} align="center" />
    </group>
    <button var="__btnLater" label="Để sau" x={220} y={376} size={[180, 50]} />
    <button var="__btnWear" look="gold" label="Đeo DH" x={460} y={376} size={[180, 50]} />
  </dialog>
);

/** An item has come that wins a title. */
export const ProfileTittleActiveView = (
  <view size={[300, 190]} mouseThrough autoDestroyAtClosed>
    <image skin="tipPlain" size={[300, 190]} mouseEnabled />
    <text text="Nhận được danh hiệu mới" kind="heading" x={20} y={18} width={236} />
    <button var="__closeBtn" look="close" size={[32, 32]} right={6} y={8} />
    <image var="__imgHead" x={30} y={64} size={[240, 38]} />
    <button var="__btn" look="gold" label="Kích Hoạt" size={[220, 44]} center="x" bottom={18} />
  </view>
);
