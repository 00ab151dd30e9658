/** What lies in the store of a line of gear. Its feature may bring a button. */
export const GearStoreDialog = (
  <dialog size={[776, 486]}>
    <frame />
    <image skin="title" center="x" y={-18} size={[440, 64]} />
    <text var="__txtTitle" kind="title" center="x" y={2} width={400} align="center" mouseEnabled={false} />
    <image skin="panel" x={52} y={48} size={[672, 366]} />
    <list var="__list" items columns={8} gap={16} x={68} y={58} size={[648, 344]} scroll />
    <text var="__none" kind="dim" text="Kho đang trống. Món nào tháo ra sẽ nằm ở đây." x={128} y={214} width={520} align="center" mark />
    <text var="__txtCount" kind="dim" x={56} bottom={28} width={240} />
    <button var="__btnMore" look="gold" dot="__dotMore" right={52} bottom={14} size={[180, 48]} />
  </dialog>
);
