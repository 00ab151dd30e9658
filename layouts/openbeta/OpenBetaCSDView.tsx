import { Caption } from '#layout/parts';

/** What all players have rolled together: the number rolls up, and whoever rolled is named. */
export default (
  <content size={[996, 579]} loads={[...'0123456789'].map((digit) => `powerupdate/number_04_${digit}.png`)}>
    <image skin="panel" x={8} y={8} size={[684, 128]} />
    <image skin="drum" x={276} y={12} size={[148, 120]} alpha={0.2} />
    <text kind="heading" text="Cả máy chủ đã thả bồn" x={30} y={22} width={300} />
    <text var="__labNext" kind="note" x={30} y={92} width={640} />
    <group var="__boxCount" x={350} y={40} size={[300, 56]} />
    <image skin="panel" x={700} y={8} size={[288, 563]} />
    <Caption text="Vừa thả bồn" x={712} y={18} width={260} />
    <text var="__noWinner" kind="note" text="Chưa có ai. Hãy là người đầu tiên!" x={712} y={270} width={264} align="center" wordWrap mark />
    <list var="__list" x={716} y={58} size={[256, 504]} cell={[240, 40]} columns={1} gap={2} scroll="hidden" />
  </content>
);
