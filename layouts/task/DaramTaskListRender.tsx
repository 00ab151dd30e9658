/** A way that helps with the chapter. */
export default (
  <cell size={[100, 24]}>
    <text var="__txt" kind="good" underline fontSize={16} width={100} mouseEnabled />
  </cell>
);
