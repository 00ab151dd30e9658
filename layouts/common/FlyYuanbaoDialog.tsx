/** How much was gained, over the coins that fly. It lets clicks through. */
export default (
  <dialog size={[500, 438]} mouseThrough autoDestroyAtClosed>
    <digits var="__fontclip" skin="common/img_ggsz_yb.png" sheet="0123456789+" value="" x={250} y={219} anchorX={0.5} anchorY={0.5} spaceX={-12} />
  </dialog>
);
