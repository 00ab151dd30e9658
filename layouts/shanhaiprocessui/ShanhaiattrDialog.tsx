const lines = (members: string, y: number) => <column gap={8} x={30} y={y}><text var={members} kind="value" width={250} /></column>;

/** What the mountain-sea adds up to, beside its window. */
export default (
  <dialog size={[310, 622]}>
    <frame look="small" title="Thuộc Tính" />
    <image skin="panel" x={16} y={52} size={[278, 112]} />
    {lines('__atk __def __life', 66)}
    <image skin="panel" x={16} y={172} size={[278, 144]} />
    {lines('__proatk __prodef __prolife __proper', 186)}
    <text var="__fightpower" kind="good" x={30} y={328} width={250} />
    <text var="__miaoshu" kind="dim" x={26} y={362} size={[260, 110]} wordWrap leading={3} />
    <column gap={6} x={75} y={470}>
      <button var="__equip" label="Dị Thú" size={[160, 40]} />
      <button var="__tujian" label="Đồ Giám" size={[160, 40]} />
      <button var="__tunshi" label="Cự Côn" size={[160, 40]} />
    </column>
  </dialog>
);
