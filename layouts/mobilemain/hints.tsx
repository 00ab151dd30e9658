/** Ways to get what is missing. Its screen sizes it by their number. */
export const MobileHintDialog = (
  <dialog size={[250, 225]} autoDestroyAtClosed>
    <image var="__imgbg" skin="tipPlain" size={[250, 225]} />
    <list var="__list" x={15} y={13} size={[220, 200]} columns={1} gap={0} scroll="hidden" shows="mobilemain.MobileHintRender" cell={[220, 50]} />
  </dialog>
);

export const MobileHintRender = (
  <cell size={[220, 50]}>
    <image var="__hover" skin="rowReady" size={[220, 50]} mouseEnabled={false} visible={false} />
    <button var="__btn" labelSize={16} x={2} y={3} size={[216, 44]} />
    <image var="__imgtag" x={166} y={0} size={[52, 22]} mouseEnabled={false} />
  </cell>
);
