import { ResultDialog } from '#layout/parts';

/** A VIP level was reached; its award waits. */
export default (
  <ResultDialog mood="prize" size={[560, 390]} words="Thăng Cấp VIP" ok="__btnOk" okLabel="Xem quà VIP" autoDestroyAtClosed>
    <digits
      var="__fontLevel"
      skin="vipdialog/VIP0123456789.png"
      sheet="VIP0123456789"
      value="VIP5"
      spaceX={-4}
      size={[240, 40]}
      scaleX={1.8}
      scaleY={1.8}
      x={64}
      y={72}
    />
    <text var="__desc" text="Chúc mừng bạn đạt VIP 5! Quà của cấp này:" x={40} y={168} width={480} align="center" />
    <list var="__listAward" columns={6} gap={12} items x={56} y={212} size={[448, 64]} />
    <button var="__btnClose" look="close" size={[40, 40]} right={22} y={22} />
  </ResultDialog>
);
