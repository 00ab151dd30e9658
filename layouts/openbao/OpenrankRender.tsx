/** A line of the opening boss's ranking, in the colour of its place. */
const text = { as: 'plainText', fontSize: 15, color: '#ff4d4d', y: 5, overflow: 'shrink' } as const;

export default (
  <cell size={[300, 30]} inline binding="openbao.OpenrankRender">
    <text var="__txt1" text="1" {...text} x={10} width={36} />
    <text var="__play1" text="Trống" {...text} x={50} width={140} align="center" />
    <text var="__num1" text="0" {...text} x={194} width={86} align="right" />
  </cell>
);
