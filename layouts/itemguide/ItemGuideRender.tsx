/** One place where an item can be had. */
export default (
  <cell size={[72, 74]} inline binding="code/game/modules/itemguide/ItemGuideRender">
    <button var="__btn" skin="activityicon/icon-11000.png" size={[72, 74]} />
  </cell>
);
