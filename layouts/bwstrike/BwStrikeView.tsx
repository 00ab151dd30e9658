import { Countdown } from '#layout/parts';

/** Four targets of the first days. */
export default (
  <dialog size={[900, 540]} autoDestroyAtClosed>
    <frame title="Bí Tịch Tập Kích" />
    <Countdown name="__time" width={380} x={260} y={54} />
    <list var="__list" x={34} y={104} size={[832, 412]} cell={[410, 200]} shows="bwstrike.BwStrikeRender" columns={2} rows={2} gap={12} />
  </dialog>
);
