import { SceneIn } from '#layout/parts';

/** All boss passes in one purchase, beside their window. */
export default (
  <dialog size={[310, 420]} autoDestroyAtClosed>
    <frame look="small" title="Chiến Lệnh" />
    <image skin="panel" x={16} y={52} size={[278, 272]} />
    <SceneIn name="summit" feet={[155, 252]} room={[19, 55, 272, 266]} />
    <text kind="title" text="188K Xu" x={16} y={76} width={278} align="center" />
    <text var="__txtDesc" kind="text" x={36} y={122} size={[238, 130]} wordWrap align="center" leading={6} />
    <text var="__txtTime" kind="time" x={16} y={264} size={[278, 48]} wordWrap align="center" leading={2} />
    <button var="__btnbuy" label="Mua Cả 5" look="gold" size={[200, 54]} x={55} y={340} />
  </dialog>
);
