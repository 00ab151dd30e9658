import { Countdown, ListPanel } from '#layout/parts';

/** The paid assistant: which bosses it goes to, how long it serves, and what it brings with each purchase and each day. */
export default (
  <ListPanel
    scene="guildHall"
    size={[948, 579]}
    title="Trợ Thủ"
    desc="__labLevel"
    help="__btnTips"
    cell={[290, 62]}
    shows="helperui.HelperBossRender"
    columns={3}
    members={{ __list: { height: 352 }, __labLevel: { width: 160 }, __scene: { alpha: 0.4 } }}
  >
    <group var="__boxTime" x={648} y={12} size={[230, 40]} mark><Countdown name="__labTime" /></group>
    <group var="__buying" x={30} y={430} size={[320, 124]} mouseThrough>
      <text kind="dim" text="Mỗi lần mua:" y={20} />
      <item var="__item1" x={110} />
      <item var="__item2" x={182} />
      <button var="__btnBuy" look="gold" label="Kích Hoạt (38K Xu)" y={72} size={[220, 52]} />
      <button var="__btnUp" look="gold" label="Nâng Cấp" x={226} y={76} size={[94, 44]} labelSize={16} />
    </group>
    <button var="__btnLevels" label="Các cấp" look="quiet" x={510} y={14} size={[110, 36]} labelSize={16} />
    <button var="__btnStart" look="gold" label="Bắt đầu" x={364} y={502} size={[220, 52]} />
    <text kind="dim" text="Mỗi ngày:" x={742} y={450} />
    <item var="__item3" x={848} y={430} />
    <button var="__btnAward" label="Nhận" dot="__imgWarn" x={742} y={506} size={[170, 44]} />
    <group var="__levels" size={[948, 579]} mark>
      <image var="__veil" skin="veil" size={[948, 579]} mouseEnabled />
      <image skin="tipPlain" x={174} y={60} size={[600, 340]} mouseEnabled />
      <text text="Các cấp Trợ Thủ" kind="heading" x={204} y={84} width={540} align="center" />
      <text var="__labLevels" x={204} y={126} width={540} wordWrap leading={8} />
      <button var="__btnClose" look="close" x={732} y={68} size={[32, 32]} />
    </group>
  </ListPanel>
);
