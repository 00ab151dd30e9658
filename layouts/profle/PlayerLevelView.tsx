/*
 * Shows the player's figure with his strength and three attributes at the left, and the ring of
 * experience with the button for levelling at the right. The pieces of the ring subtract half
 * their size from `RING`, so they stay concentric when it moves: the item of 88 starts at 859 - 44
 * = 815. `RING.x` is itself the middle of the right panel, 730 + 258 / 2, and must follow if that
 * panel moves.
 */
import { Caption, SceneIn } from '#layout/parts';

/** The middle of the ring; the light at its end goes round it. */
const RING = { x: 859, y: 342 };

/** Raises the player's level with items. */
export default (
  <view size={[996, 579]}>
    <image skin="panel" x={8} y={8} size={[712, 563]} />
    <SceneIn name="summit" feet={[210, 402]} room={[11, 11, 706, 557]} />
    <group var="__figure" x={30} y={60} size={[340, 440]} />
    <Caption text="Lực chiến hiện tại" x={390} y={30} width={316} />
    <digits var="__fontFight" value="0" x={396} y={76} size={[300, 50]} />
    <column x={390} y={146} gap={4}>
      {['attack', 'defense', 'life'].map((name, i) => {
        // Pairs the long name with the short one by position, so both arrays need the same order:
        // `attack` gives `__label_attack`, `__imgAtkAdd` and `__txtAtkAdd`.
        const kind = ['Atk', 'Def', 'Life'][i];
        // A row has no y of its own; the column stacks them, 34 high and 4 apart.
        return (
          <area size={[316, 34]}>
            <image skin="stripe" size={[316, 34]} />
            <text var={`__label_${name}`} kind="value" x={14} y={6} width={180} />
            <image var={`__img${kind}Add`} skin="up" x={200} y={7} size={[18, 20]} />
            <text var={`__txt${kind}Add`} kind="good" x={226} y={6} width={84} />
          </area>
        );
      })}
    </column>
    <Caption text="Vật phẩm của cấp này" x={390} y={290} width={316} />
    <text var="__desc" kind="dim" x={404} y={336} size={[290, 120]} leading={6} wordWrap />
    <button var="__btnGuide" label="Nơi nhận" x={470} y={500} size={[160, 48]} />

    <image skin="panel" x={730} y={8} size={[258, 563]} />
    <text var="__fontTLev" kind="title" x={738} y={34} size={[242, 40]} align="center" />
    <text var="__txtExp" kind="value" x={738} y={92} size={[242, 26]} align="center" />
    <item var="__render" x={RING.x - 32} y={130} />
    <text var="__labelExp" kind="note" x={738} y={200} size={[242, 24]} align="center" />
    <image skin="playerlevel/img_di.png" x={RING.x - 109} y={RING.y - 109} size={[218, 218]} mouseEnabled={false} />
    <image var="__imgProcess" skin="playerlevel/img_jdq.png" x={RING.x - 104} y={RING.y - 104} size={[208, 208]} mouseEnabled={false} />
    <item var="__item" x={RING.x - 44} y={RING.y - 44} size={[88, 88]} />
    <text var="__itemCount" kind="value" x={738} y={466} size={[242, 26]} align="center" />
    <button var="__uplev" look="gold" label="Thăng Cấp" dot="__btnWarning" pale x={779} y={506} size={[160, 50]} />
  </view>
);
