import { Attrs, Caption, Scene } from '#layout/parts';

/** The tree at the left with its prize and its six bonuses; what watering costs and brings at the right. */
export const PutiTreeView = (
  <view size={[996, 579]}>
    <Scene name="meadow" size={[996, 579]} />
    <image var="__imgTree" skin="putitree/img_tree_0.png" x={113} y={-142} size={[435, 551]} />
    <text var="__fontLev" kind="name" x={8} y={18} width={644} align="center" />
    <digits var="__fontFight" value="" x={220} y={46} size={[220, 50]} />
    <image skin="panel" x={40} y={408} size={[580, 150]} alpha={0.8} />
    {[1, 2, 3].map((n) => (
      <group var={`__fruit${n}`} x={120 + 80 * n} y={200} size={[104, 116]} mouseThrough>
        <group var={`__hang${n}`} size={[104, 116]} mouseThrough>
          <image var={`__imgBubble${n}`} skin="putitree/img_fruit_0.png" size={[104, 116]} />
          <item var={`__item${n}`} x={26} y={40} size={[52, 52]} />
        </group>
      </group>
    ))}
    <text var="__noFruit" visible={false} kind="dim" text="Chưa có quả. Hãy tưới cây!" x={40} y={472} width={580} align="center" />
    <text var="__labAwardTime" kind="note" x={60} y={480} width={260} align="center" />
    <button var="__imgKlq1" visible={false} label="Nhận thưởng" look="gold" dot="__klqDot" x={110} y={460} size={[160, 46]} />
    <grid columns={2} gap={8} x={340} y={428}><text var="__plus1..6" kind="value" size={[126, 30]} /></grid>
    <image skin="panel" x={668} y={8} size={[320, 224]} alpha={0.8} />
    <image skin="panel" x={668} y={444} size={[320, 127]} alpha={0.8} />
    <Attrs values="__label_attack __label_defense __label_life" gains="__labAtkUp __labDefUp __labLifeUp" arrows="__imgUp1..3" x={682} y={22} width={292} />
    <group var="__next" x={682} y={150} size={[292, 70]}>
      <Caption text="Thưởng mốc tiếp theo" width={292} />
      <text var="__labPlusDesc" kind="good" x={14} y={42} width={264} />
    </group>
    <cost var="__itemNeed" x={788} y={464} />
    <image var="__imgTipTop" skin="common/img_tip_top.png" words="Đã đạt cấp cao nhất" x={698} y={484} size={[260, 48]} mark />
    <button var="__btnWater" label="Tưới Cây" look="gold" dot="__imgWarn2" pale x={738} y={503} size={[180, 50]} />
  </view>
);
