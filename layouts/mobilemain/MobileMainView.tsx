/** A phone's lower edge: the last words of the chat, life, realm, and what plays by itself. */
export default (
  <view size={[840, 150]} mouseThrough>
    <image var="__imgChatBg" skin="plate" x={0} y={34} size={[306, 90]} visible={false} />
    <text var="__htmlLabel" x={18} y={40} size={[260, 80]} fontSize={18} leading={1.6} stroke={2} valign="bottom" wordWrap />
    <button var="__btnHide" look="arrow" x={262} y={56} size={[44, 44]} visible={false} />
    <button var="__btnChat" skin="mobilemain/btn_zjm_lt.png" emblem="chat-bubble" states={3} x={236} y={-38} size={[68, 68]} visible={false} />
    <button var="__btnEasy" skin="mobilemain/btn_zjm_jj.png" emblem="eye" states={3} x={320} y={40} size={[84, 84]} />
    <label
      var="__txtEasy"
      x={302}
      y={98}
      width={120}
      height={30}
      fontSize={22}
      bold
      stroke={4}
      strokeColor="#0b0e14"
      align="center"
      text="Hiện nút"
      visible={false}
    />
    <image var="__imgLife" skin="mainscreen/img_jnl_xq7.png" x={433} y={12} size={[96, 96]} mouseEnabled />
    <image skin="mainscreen/img_jnl_quan2.png" x={415} y={-6} size={[132, 132]} mouseEnabled={false} />
    <label var="__txtLife" x={415} y={44} width={130} height={30} fontSize={24} bold stroke={4} strokeColor="#0b0e14" align="center" />
    <image var="__imgwarning" skin="dot" x={516} y={2} size={[28, 28]} visible={false} />
    <button var="__realmbg" skin="mobilemain/btn_zjm_jjdk.png" states={3} x={555} y={30} size={[96, 96]} />
    <image var="__realmgross" skin="mainscreen/img_zjm_jjq.png" x={555} y={30} size={[96, 96]} />
    <image var="__imgrealm" skin="mainscreen/img_zjm_jj0.png" x={569} y={44} size={[68, 68]} />
    <image var="__imglock" skin="lock" x={618} y={90} size={[32, 32]} />
    <button var="__btnAuto" skin="mobilemain/btn_zjm_gj.png" emblem="crossed-swords" states={3} x={660} y={40} size={[84, 84]} />
    <button var="__btnRide" skin="mainscreen/btn_zjm_qc.png" emblem="horse-head" states={3} x={326} y={-38} size={[68, 68]} visible={false} />
    <button var="__btnHelper" skin="mobilemain/btn_zjm_zl.png" emblem="meditation" states={3} x={752} y={40} size={[84, 84]} />
    <image var="__imgExpBg" skin="veil" y={128} size={[840, 22]} mouseEnabled />
    <bar var="__progExp" fill="gold" y={130} size={[840, 18]} />
    <label var="__txtExp" y={128} width={840} height={22} fontSize={17} bold stroke={3} strokeColor="#0b0e14" align="center" />
  </view>
);

/** The phone's chat, as high as the screen at its left edge. */
export const MobileMainBigView = (
  <view size={[690, 720]}>
    <image skin="panel" size={[624, 720]} mouseEnabled />
    <tabs var="__tab" x={16} y={14} />
    <panel var="__htmlpanel" x={24} y={84} size={[584, 540]} scroll />
    <button var="__emotionBtn" skin="emotion/bq_01.png" states={1} x={18} y={644} size={[56, 56]} />
    <input var="__input" prompt="Nhập lời nhắn…" x={86} y={640} size={[386, 64]} fontSize={26} overflow="hidden" />
    <button var="__send" look="jade" label="Gửi" x={484} y={640} size={[124, 64]} labelSize={26} />
    <button var="__btnHide" look="arrow" x={690} y={310} size={[72, 72]} scaleX={-1} />
  </view>
);
