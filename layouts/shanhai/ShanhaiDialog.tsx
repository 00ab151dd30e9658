/** The window of the mountain-sea. Its pages cover all below the title. */
export default (
  <dialog size={[1010, 622]}>
    <frame title="Sơn Hải" />
    <list var="__tabList" x={-128} y={64} size={[132, 532]} cell={[132, 50]} shows="common.HubTabRender" columns={1} gap={8} />
    <text var="__power" kind="value" x={30} y={12} width={300} />
    <button var="__btnAttr" label="Thuộc Tính" look="quiet" size={[112, 32]} x={836} y={5} labelSize={15} />
  </dialog>
);
