/**
 * A button cell with a warning dot that starts hidden.
 */
export default (
  <cell size={[136, 50]} inline>
    <button var="__btn" skin="quietS" labelSize={16} size={[136, 50]} />
    <sprite var="__imgWarn" texture="dot" x={118} y={-4} visible={false} />
  </cell>
);
