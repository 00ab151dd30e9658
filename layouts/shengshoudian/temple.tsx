import { ListDialog } from '../parts';

/** Who has won what from the holy beasts. */
export const ShengsDianRankView = (
  <ListDialog title="Thưởng Thánh Thú" size={[760, 560]} cell={[690, 48]} shows="shengshoudian.ShengsDianRankRender" columns={1} gap={4} autoDestroyAtClosed members={{ __list: { height: 412 } }}>
    <button var="__btnLeft" look="arrow" x={296} bottom={24} size={[36, 36]} pivotX={18} scaleX={-1} />
    <text var="__labPage" kind="value" bottom={32} center="x" width={100} align="center" />
    <button var="__btnRight" look="arrow" x={446} bottom={24} size={[36, 36]} />
  </ListDialog>
);

export const ShengsDianRankRender = (
  <cell size={[690, 48]}>
    <image skin="row" size={[690, 48]} />
    <text var="__labName" kind="value" x={18} y={13} width={190} overflow="shrink" />
    <text var="__labLevel" kind="note" x={216} y={15} width={90} />
    <text var="__labPower" kind="note" x={312} y={15} width={130} />
    <text var="__labDesc" kind="value" x={448} y={13} width={228} align="right" overflow="shrink" />
  </cell>
);

/** Privileges of the holy beasts' temple. */
export const TeQuanView = (
  <view size={[996, 579]}>
    <image skin="panel" x={8} y={12} size={[980, 555]} />
    <text kind="dim" text="Chưa có Đặc Quyền Thánh Thú nào" y={276} size={[996, 28]} align="center" />
  </view>
);
