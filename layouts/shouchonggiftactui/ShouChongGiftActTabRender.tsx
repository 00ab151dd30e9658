import { TabCell } from '#layout/parts';

/** One tier of the first recharge. */
export default <TabCell inline binding="shouchonggiftact.ShouChongGiftActTabRender" size={[132, 50]} keeps={false} label="Nạp 50" dot="__btnWarn" />;
