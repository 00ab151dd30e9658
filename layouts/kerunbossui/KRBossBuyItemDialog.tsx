import { BuyDialog } from '#layout/parts';

/** Uses tickets for more tries. */
export default (
  <BuyDialog
    title="Thêm Lượt" size={[460, 350]} name="__txtName" limit="__txtNum" amount
    okLabel="Sử dụng" cancel="__cancelBtn"
  >
    <text var="__txtUse" x={40} y={230} size={[380, 28]} align="center" />
  </BuyDialog>
);
