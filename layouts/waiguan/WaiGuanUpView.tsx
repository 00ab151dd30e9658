import { LinePage } from '../parts';

/** Grades of mount, weapon, wings and clothes: below their names the gear of the chosen one. */
export default (
  <LinePage stars="__star1..10" members={{ __tree: { size: [234, 290] } }}>
    <text var="__labProcess" kind="note" x={766} y={424} width={206} align="center" />
  </LinePage>
);
