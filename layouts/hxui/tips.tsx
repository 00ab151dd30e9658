import { OVER_SCENE, SceneIn } from '../parts';

/** A new look beside the one worn. */
export const HXIsUralDialog = (
  <dialog size={[860, 560]} autoDestroyAtClosed>
    <frame title="Hóa Hình Mới" />
    <SceneIn name="cloudSea" feet={[430, 400]} room={[12, 40, 836, 508]} />
    <image var="__bg1" skin="panel" x={24} y={56} size={[400, 410]} alpha={OVER_SCENE} />
    <image var="__redbg1" skin="drum" x={74} y={100} size={[300, 300]} alpha={0.12} />
    <image var="__redbg2" skin="drum" x={486} y={100} size={[300, 300]} alpha={0.12} />
    <text var="__name1" kind="name" x={24} y={72} width={400} align="center" />
    <text var="__name2" kind="name" x={436} y={72} width={400} align="center" />
    <text var="__worn" kind="note" text="Đang dùng" x={24} y={436} width={400} align="center" />
    <row gap={24} center="x" bottom={24}>
      <button var="__btn1" label="Để sau" size={[160, 48]} />
      <button var="__btn2" look="gold" label="Ảo Hóa" size={[160, 48]} />
    </row>
  </dialog>
);
