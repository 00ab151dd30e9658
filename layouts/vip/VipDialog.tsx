import { Caption, PlacePanel, Stamp } from '#layout/parts';

/** The VIP levels at the left; the present level and the chosen level's award at the right. */
export default (
  <dialog size={[872, 560]}>
    <frame var="__frame" title="Đặc Quyền VIP" />
    <group var="__column">
      <image skin="panel" x={20} y={52} size={[232, 488]} />
      <image skin="waves" x={26} y={479} size={[220, 55]} alpha={0.3} />
      <list var="__list" x={36} y={68} size={[200, 456]} cell={[200, 65]} shows="vip.VipTabRender" columns={1} gap={6} scroll="hidden" />
    </group>
    <group var="__body">
      <image skin="vip/img_vip_bg.png" emblem="crown" x={264} y={52} size={[588, 190]} />
      <digits skin="vipdialog/VIP0123456789.png" sheet="VIP0123456789" value="VIP" spaceX={-4} scaleX={1.2} scaleY={1.2} x={308} y={76} />
      <digits var="__FontFight" skin="vipdialog/VIP0123456789.png" sheet="VIP0123456789" value={3} spaceX={-4} scaleX={1.2} scaleY={1.2} x={418} y={76} />
      <text var="__words" kind="dim" text="Nạp thêm để lên cấp VIP, nhận quà và thuộc tính của từng cấp." x={308} y={130} width={310} wordWrap />
      <button var="__btnGo" look="gold" label="Đi nạp" x={304} y={184} size={[150, 44]} />
      <PlacePanel name="treasury" x={264} y={254} size={[588, 286]} isDark />
      <Caption name="__labLevel" text="Quà VIP 3" width={560} x={278} y={268} />
      <list var="__listAward" columns={5} gap={12} items x={292} y={322} size={[416, 64]} scaleX={1.25} scaleY={1.25} />
      <text var="__needMoney" kind="dim" x={284} y={426} width={548} align="center" />
      <button var="__btnActive" look="gold" label="Nhận quà" x={468} y={466} size={[180, 50]} />
      <image var="__imgWarning" skin="dot" x={634} y={458} visible={false} />
      <Stamp name="__imgOver" x={498} y={454} />
    </group>
  </dialog>
);
