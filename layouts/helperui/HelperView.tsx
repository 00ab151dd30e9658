import { ListPanel } from '#layout/parts';

/** The paid assistant: which bosses it goes to, how long it serves, and what it brings with each purchase and each day. */
export default (
  <ListPanel
    scene="guildHall"
    size={[948, 579]}
    title="Trợ Thủ"
    desc="__labLevel"
    time="__labTime"
    help="__btnTips"
    cell={[290, 62]}
    shows="helperui.HelperBossRender"
    columns={3}
    members={{ __list: { height: 352 } }}
  >
    <text kind="dim" text="Mỗi lần mua:" x={30} y={450} />
    <item var="__item1" x={140} y={430} />
    <item var="__item2" x={212} y={430} />
    <button var="__btnBuy" label="Kích hoạt (38K Xu)" x={30} y={506} size={[246, 44]} />
    <button var="__btnStart" look="gold" label="Bắt đầu" center="x" y={490} size={[220, 60]} />
    <text kind="dim" text="Mỗi ngày:" x={742} y={450} />
    <item var="__item3" x={848} y={430} />
    <button var="__btnAward" label="Nhận" dot="__imgWarn" x={742} y={506} size={[170, 44]} />
  </ListPanel>
);
