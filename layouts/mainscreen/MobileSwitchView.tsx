/** Above a phone's skills: foes to choose from, hints how to grow, the pack, and the way to all functions. */
export default (
  <view size={[372, 88]} mouseThrough>
    <button var="__btnTarget" skin="mainscreen/btn_zjm_mb.png" emblem="horned-skull" states={3} x={96} size={[84, 84]} />
    <button var="__btnAscension" skin="mainscreen/btn_zjm_ts.png" emblem="up-card" states={3} x={0} size={[84, 84]} visible={false} />
    <button var="__btnPackage" skin="mainscreen/btn_zjm_bb.png" emblem="knapsack" states={3} x={192} size={[84, 84]} />
    <button var="__btnSwitch" skin="mainscreen/btn_zjm_qh.png" emblem="yin-yang" states={3} x={288} size={[84, 84]} />
    <image var="__redDot1" skin="dot" x={250} y={0} size={[28, 28]} visible={false} />
    <image var="__redDot" skin="dot" x={346} y={0} size={[28, 28]} visible={false} />
  </view>
);
