/** Packs with awakening items, side by side. */
export const BodhiActPanel = (
  <content size={[990, 446]}>
    <list var="__tabList" x={2} y={4} size={[986, 438]} cell={[190, 438]} columns={5} rows={1} gap={9} shows="bodhiactdlg.BodhiActRender" scroll="hidden" />
  </content>
);

/**
 * Five cells fill the list exactly, 5 * 190 + 4 * 9 = 986, so a new width must be changed here, in
 * the list's cell and in its size. The sold-out picture lies across the button's place and is
 * drawn after it, hence on top.
 */
export const BodhiActRender = (
  <cell size={[190, 438]}>
    <image skin="panel" size={[190, 438]} />
    <image var="__imgbg" skin="bodhiactdlg/img_ptjx_nrd1.png" x={47} y={54} size={[96, 96]} />
    <text var="__name" kind="name" x={8} y={18} width={174} align="center" overflow="shrink" />
    <list var="__items" items columns={2} gap={12} x={25} y={170} />
    <text var="__left" kind="dim" x={8} y={334} width={174} align="center" />
    <button var="__btn" look="gold" label="10K Xu" dot="__imgwarning" size={[156, 50]} x={17} y={368} />
    <image var="__imgOver" skin="soldOut" x={35} y={356} size={[120, 70]} mark />
  </cell>
);
