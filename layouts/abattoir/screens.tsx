/*
 * Holds the layouts for the battlefield from the entry screen to the closing notice, each a ready
 * element that is destroyed when it closes. Parts with a var or name are the ones other code can
 * fill. On the entry screen the stamp __imgOver starts at x 766, within __btnEnter, which spans
 * 744 to 944, so the two are meant for the same spot. The trace panel lists ten digit pictures to
 * load, ending in 0 to 9.
 */
import { AskDialog, ResultDialog, Scene, Stamp, TracePanel } from '../parts';

/** The slaughter field: what the day has brought, and the way in. */
export const AbattoirView = (
  <view size={[996, 579]} autoDestroyAtClosed>
    <Scene name="soulRiver" size={[996, 579]} />
    <image skin="panel" x={24} bottom={24} size={[948, 150]} alpha={0.85} />
    <text var="__labHours" kind="time" x={52} bottom={136} width={520} />
    <text var="__desc" x={52} bottom={96} width={490} fontSize={20} />
    <text var="__lillnum" kind="value" x={52} bottom={56} width={360} />
    <button var="__getup" label="Thẻ Chí Tôn" size={[160, 50]} x={560} bottom={72} />
    <button var="__tips" label="?" size={[40, 40]} x={916} y={20} />
    <button var="__btnEnter" look="gold" dot="__tisp" size={[200, 64]} x={744} bottom={66} />
    <Stamp name="__imgOver" kind="done" x={766} bottom={70} />
  </view>
);

/** On the field: kills and merit of the day, and the way to the middle. */
export const AbattoirTraceView = (
  <TracePanel size={[280, 308]} titleText="__labName" autoDestroyAtClosed loads={[...'0123456789'].map((digit) => `abattoirtrace/img_pz_jbsz_${digit}.png`)}>
    <text var="__labTime" kind="time" x={16} y={48} width={200} stroke={1} />
    <button var="__tips" label="?" size={[44, 44]} right={6} y={3} />
    <text var="__labKills" kind="note" x={16} y={88} width={130} stroke={1} />
    <group var="__boxKills" x={150} y={78} size={[116, 36]} />
    <text var="__armnum" x={16} y={124} width={206} overflow="shrink" stroke={1} />
    <button var="__add" look="gold" label="+" size={[52, 44]} right={12} y={114} />
    <text var="__fightup" kind="note" x={16} y={154} width={248} stroke={1} />
    <text var="__standup" kind="note" x={16} y={180} width={248} stroke={1} />
    <button var="__btnCenter" look="gold" label="Ra giữa bãi" size={[122, 52]} x={14} bottom={16} />
    <button var="__btnExit" label="Rời khỏi" size={[122, 52]} right={14} bottom={16} />
  </TracePanel>
);

/** It is over: ten seconds until the player is taken out. */
export const AbattarLeaveDIalog = <ResultDialog size={[480, 240]} words="Kết Thúc" text="__labText" ok="__okBtn" okLabel="Rời khỏi" autoDestroyAtClosed />;

/**
 * The rules are running text, so members sets __labRule to the left and top, with its own line
 * spacing and font size. The key there repeats the name given in text; renaming one means renaming
 * both.
 */
export const AbattoirRuleDialog = (
  <AskDialog
    title="Bãi Tỉnh Mộng"
    size={[580, 500]}
    text="__labRule"
    ok="__okBtn"
    okLabel="Đã hiểu"
    autoDestroyAtClosed
    members={{ __labRule: { align: 'left', valign: 'top', leading: 6, fontSize: 16 } }}
  />
);
