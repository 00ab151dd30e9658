/**
 * Draws the bar of the chosen target, with one dark outline spread into its texts so that they
 * stay readable over the scene. Three pictures of the same 470 by 20 lie on each other in
 * `__tubes`: `__under`, then `__trail` and `__front`, which use the same picture, so only their
 * size or tint can tell them apart. The life text ends at x 470 and `__labnum` starts at 480, so a
 * long number does not run into the count. Most parts ignore the mouse; `__btndrop`, `__imgarrow`
 * and `__btnfold` do not, so a new part laid over them should ignore it too.
 */
const outline = { stroke: 3, strokeColor: '#0b0e14' };

/** The chosen target: who it is, how it fares, what it carries. Its screen makes it narrower for others than bosses, and lower for phones. */
export default (
  <view size={[600, 124]} mouseThrough>
    <image var="__bg" skin="world/targetboss/img_gwxt_db.png" sizeGrid="0,60,0,120" size={[600, 92]} mouseEnabled={false} />
    <image var="__imghead" x={17} y={17} size={[58, 58]} mouseEnabled={false} />
    <image var="__btndrop" skin="world/targetboss/img_gwxt_dl.png" emblem="open-treasure-chest" x={56} y={56} size={[30, 30]} mark />
    <text var="__labname" kind="name" x={102} y={8} size={[300, 26]} mouseEnabled={false} {...outline} />
    <text var="__lablev" x={410} y={12} size={[90, 22]} fontSize={16} color="#d8ccb4" mouseEnabled={false} {...outline} />
    <group var="__tubes" x={100} y={38} size={[470, 20]} mouseEnabled={false}>
      <image var="__under" skin="world/targetboss/img_gwxt_1.png" size={[470, 20]} />
      <image var="__trail" skin="world/targetboss/img_gwxt_0.png" size={[470, 20]} />
      <image var="__front" skin="world/targetboss/img_gwxt_0.png" size={[470, 20]} />
    </group>
    <text var="__lablife" x={100} y={36} size={[370, 24]} fontSize={16} bold align="center" valign="middle" mouseEnabled={false} {...outline} />
    <text var="__labnum" x={480} y={35} size={[84, 26]} fontSize={18} bold align="right" valign="middle" mouseEnabled={false} {...outline} />
    <group var="__shield" x={100} y={64} size={[224, 18]} mouseEnabled={false}>
      <image var="__shieldbar" skin="fillBlue" size={[224, 8]} />
      <text var="__labshield" y={-2} size={[224, 22]} fontSize={14} bold align="center" valign="middle" {...outline} />
    </group>
    <text var="__labowner" x={330} y={64} size={[240, 22]} fontSize={15} color="#f0d596" align="right" overflow="shrink" {...outline} />
    <image var="__imgarrow" skin="common/btn_ggqp_jt.png" x={574} y={64} size={[22, 22]} mark />
    <button var="__btnfold" skin="world/targetboss/btn_gwxtyh_sq.png" states={3} x={572} y={6} size={[26, 26]} />
  </view>
);
