import { Countdown, Winners } from '#layout/parts';

/** What all players have rolled together: the number rolls up, and whoever rolled is named. */
export default (
  <content size={[996, 579]} loads={[...'0123456789'].map((digit) => `powerupdate/number_04_${digit}.png`)}>
    <image skin="panel" x={8} y={8} size={[684, 128]} />
    <text kind="heading" text="Cả máy chủ cùng tụ bảo" x={30} y={40} width={236} />
    <group var="__boxCount" x={270} y={24} size={[130, 56]} />
    <Countdown name="__time" width={290} x={396} y={18} />
    <text var="__labNext" kind="note" x={30} y={94} width={640} />
    <Winners title="Vừa tụ bảo" none="__noWinner" x={700} y={8} size={[288, 563]} />
  </content>
);
