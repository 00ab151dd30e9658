import { ResultDialog } from '#layout/parts';

/** What the assistant's next level brings. */
export default (
  <ResultDialog size={[560, 380]} words="Nâng Cấp Trợ Thủ" name="__labLevel" text="__labText" items="__list" ok="__btnBuy" okLabel="Nâng cấp" autoDestroyAtClosed members={{ __labText: { y: 116 }, __list: { y: 200 } }}>
    <button var="__btnClose" look="close" right={4} y={4} size={[32, 32]} />
  </ResultDialog>
);
