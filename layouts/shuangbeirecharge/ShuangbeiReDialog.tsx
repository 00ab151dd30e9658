import { Stamp } from '#layout/parts';

/** The pack that is on sale, and the way to the shops that take its shells. */
export default (
  <dialog size={[620, 420]}>
    <frame title="Gói Song Bội" />
    <image skin="drum" center="x" y={70} size={[260, 260]} alpha={0.2} />
    <text var="__name" kind="title" x={30} y={62} size={[560, 36]} align="center" />
    <text var="__desc" kind="dim" x={30} y={104} size={[560, 24]} align="center" />
    <list var="__list" items columns={5} gap={14} scaleX={1.3} scaleY={1.3} center="x" y={156} />
    <cost var="__shells" x={256} y={268} />
    <button var="__zhenbei" label="Tiệm Trân Bối" dot="__firstwarning" x={84} y={324} size={[210, 56]} />
    <button var="__btn2" look="gold" label="10K Xu mua" x={326} y={324} size={[210, 56]} />
    <Stamp name="__imghasbuy" kind="done" x={352} y={322} />
  </dialog>
);
