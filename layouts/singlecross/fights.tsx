/** The seconds that a fight still lasts, over the world. */
export const SinlgeCorssBattleTopTips = (
  <view size={[200, 60]} mouseThrough>
    <image skin="plateCenter" size={[200, 60]} />
    <digits var="__fontclip" look="damage" value="60" center="x" y={4} size={[90, 52]} />
  </view>
);

/**
 * Draws one fighter. `n` numbers the name and score fields, but the picture's field is passed
 * whole because the two portraits do not follow that numbering. With a width of 330, the sides at
 * x 30 and 500 cover 30 to 360 and 500 to 830, leaving exactly the 140 that the VS label takes in
 * the middle.
 */
const side = (n: 1 | 2, picture: string, x: number) => (
  <area x={x} y={0} size={[330, 260]}>
    <image skin="drum" center="x" y={20} size={[160, 160]} alpha={0.5} />
    <image var={picture} skin="userInfo/img_zjm_txq_tx1.png" center="x" y={34} size={[132, 132]} />
    <text var={`__labplayer${n}`} kind="heading" fontSize={20} x={0} y={176} width={330} align="center" stroke={2} />
    <text var={`__labScore${n}`} kind="dim" x={0} y={206} width={330} align="center" stroke={1} />
  </area>
);

/** Who meets whom. */
export const SingleCrossBattleShowDialog = (
  <dialog size={[860, 250]} autoDestroyAtClosed>
    <image skin="plateCenter" size={[860, 250]} />
    <image skin="lineCenter" x={60} y={8} size={[740, 3]} />
    <image skin="lineCenter" x={60} y={238} size={[740, 3]} />
    {side(1, '__imgmyprof', 30)}
    {side(2, '__imgenmeyprof', 500)}
    <label text="VS" kind="title" fontSize={64} center="x" y={84} width={140} align="center" stroke={3} strokeColor="#03201c" />
  </dialog>
);
