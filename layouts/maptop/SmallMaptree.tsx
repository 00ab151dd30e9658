/** Heading of a group in the list beside the map. */
export default (
  <cell size={[205, 44]} inline>
    <image skin="row" size={[205, 44]} />
    <image name="selectBox" skin="rowChosen" size={[205, 44]} visible={false} />
    <label var="__txtName" y={10} width={205} height={24} kind="heading" align="center" />
  </cell>
);
