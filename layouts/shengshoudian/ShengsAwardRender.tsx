/** What a place in the ranking brings. */
export default (
  <cell size={[220, 64]} inline binding="shengshoudian.ShengsAwardRender">
    <text var="__txt1" as="richLabel" text="Hạng 1" kind="value" x={4} y={21} width={56} />
    <list var="__listaward" items columns={2} rows={1} gap={[20, 5]} x={74} y={6} scaleX={0.8} scaleY={0.8} />
  </cell>
);
