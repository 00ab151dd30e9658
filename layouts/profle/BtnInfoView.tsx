/** Small buttons under the map's name. */
export default (
  <view size={[244, 86]} mouseThrough>
    <row x={2} y={40} gap={4}>
      <button var="__btnMail" skin="profle/btn_zjm_yj.png" emblem="envelope" states={3} size={[42, 42]} />
      <button var="__btnRank" skin="profle/btn_zjm_ph.png" emblem="trophy-cup" states={3} size={[42, 42]} />
      <button var="__btnauction" skin="profle/btn_zjm_pm.png" emblem="flat-hammer" states={3} size={[42, 42]} />
      <button var="__btnteamup" skin="profle/btn_zjm_zd.png" emblem="flying-flag" states={3} size={[42, 42]} />
      <button var="__btnSetting" skin="profle/btn_zjm_sz.png" emblem="gear-hammer" states={3} size={[42, 42]} />
    </row>
    <image var="__warnRed" skin="dot" x={26} y={32} size={[24, 24]} visible={false} />
    <text var="__warnNum" x={26} y={32} size={[24, 24]} fontSize={14} bold align="center" valign="middle" visible={false} />
  </view>
);
