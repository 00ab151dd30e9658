/** A place in the list beside the map. */
export default (
  <cell size={[205, 34]} inline>
    <image var="__bg" skin="stripe" size={[205, 34]} />
    <label var="__txtName" x={14} y={7} width={178} height={20} fontSize={16} color="#d8ccb4" />
  </cell>
);
