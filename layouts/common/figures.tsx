import { SceneIn } from '../parts';

/** Something new shows itself: in the middle, or beside what it was before. */
export const NewFigureDialog = (
  <dialog size={[720, 580]} autoDestroyAtClosed>
    <frame var="__frame" title="Chúc Mừng" />
    <SceneIn name="cloudSea" feet={[360, 392]} room={[12, 40, 696, 528]} />
    <image var="__drum1" skin="drum" x={40} y={100} size={[280, 280]} alpha={0.1} />
    <image var="__drum2" skin="drum" x={390} y={90} size={[300, 300]} alpha={0.16} />
    <text var="__name1" kind="note" x={30} y={66} width={300} align="center" />
    <text var="__name2" kind="name" x={390} y={62} width={300} align="center" />
    <text var="__text" x={40} y={404} width={640} align="center" wordWrap />
    <button var="__btn" look="gold" label="Tuyệt quá" center="x" bottom={46} size={[180, 50]} />
    <text var="__labTime" kind="note" x={20} bottom={18} width={680} align="center" />
  </dialog>
);
