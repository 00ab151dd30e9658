/*
 * Draws the arena: the podium at the left, the player's grade with its progress at the right, and
 * the fight buttons along the foot. Drawing order carries the layering: panel, scene, podium
 * picture, then the name plates, so the names stay readable over the stone. The plates come from
 * one helper, and the first place is centred on x 330, the same point where the scene puts its
 * feet.
 */
import { Caption, SceneIn } from '../parts';

/**
 * `place` picks both the medal picture and the field, so place 2 gives `__labplayer2`. `x` and `y`
 * are the plate's corner: the winner's stands at y 406, 16 above the other two, whose centres at
 * 132 and 528 lie 198 to either side of it.
 */
const step = (place: 1 | 2 | 3, x: number, y: number) => (
  <area x={x} y={y} size={[196, 60]}>
    <image skin="caption" size={[196, 34]} />
    <image skin={`common/img_kfdfs_sjpm_xtb${place}.png`} x={-6} y={-8} size={[48, 48]} />
    <text var={`__labplayer${place}`} kind="name" fontSize={16} x={42} y={6} width={150} align="center" stroke={1} />
  </area>
);

/** An arena: the first three of the season, one's own grade, and what can be done. */
export default (
  <dialog size={[1010, 622]}>
    <frame var="__frame" title="Đấu Trường" />
    <image skin="panel" x={18} y={50} size={[624, 418]} />
    <SceneIn name="arena" feet={[330, 410]} room={[21, 53, 618, 412]} />
    <image skin="arena/img_podium.png" x={30} y={348} size={[600, 118]} />
    <Caption text="Ba Người Đứng Đầu" x={32} y={62} />
    <text var="__lablefttime" kind="note" x={340} y={68} width={286} align="right" />
    {step(2, 34, 422)}
    {step(1, 232, 406)}
    {step(3, 430, 422)}
    <image skin="panel" x={652} y={50} size={[340, 418]} />
    <image skin="drum" x={732} y={74} size={[180, 180]} alpha={0.5} />
    <image var="__imgrankbg" skin="arena/img_grade_1.png" x={757} y={98} size={[130, 130]} />
    <text var="__labgrade" kind="heading" fontSize={20} x={662} y={258} width={320} align="center" />
    <image skin="bar" x={682} y={292} size={[280, 26]} />
    <bar var="__imgprogress" fill="gold" x={693} y={298} size={[258, 14]} />
    <text var="__labprogress" kind="dim" x={682} y={322} width={280} align="center" />
    <button var="__btnaward" label="Phần thưởng" dot="__bubbleaward" size={[150, 44]} labelSize={16} x={666} y={356} />
    <button var="__btnrank" label="Xếp hạng" size={[150, 44]} labelSize={16} x={828} y={356} />
    <button var="__btnrule" label="Luật đấu" size={[312, 44]} labelSize={16} x={666} y={408} />
    <button var="__btnshop" label="Cửa hàng" dot="__bubbleshop" size={[150, 44]} labelSize={16} x={828} y={408} mark />
    <image skin="panel" x={18} y={478} size={[974, 126]} />
    <text var="__lableft" x={44} y={500} width={420} wordWrap leading={6} />
    <text var="__labdesc" kind="note" x={44} y={552} width={470} wordWrap leading={3} />
    <button var="__btnAdd" label="+" size={[40, 32]} x={470} y={494} mark />
    <button var="__btnSweep" label="Thắng nhanh" labelSize={20} dot="__bubbleSweep" size={[190, 60]} x={540} y={511} mark />
    <button var="__btnmatch" look="gold" label="Tìm đối thủ" dot="__bubblematch" size={[220, 64]} x={746} y={509} />
  </dialog>
);
