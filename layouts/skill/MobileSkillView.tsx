/** A phone's skills, in reach of the right thumb: the attack in the corner, the others around it. */
export default (
  <view size={[410, 388]} mouseThrough>
    <image var="__imgBg" skin="drum" x={170} y={140} size={[230, 230]} visible={false} />
    <skill var="__render1" x={210} y={176} size={[148, 148]} />
    <image var="__imgAttack" skin="mobilemain/img_zjm_pg.png" emblem="winged-sword" x={238} y={204} size={[92, 92]} mouseEnabled={false} />
    <skill var="__render2" x={106} y={224} size={[98, 98]} />
    <skill var="__render3" x={108} y={120} size={[98, 98]} />
    <skill var="__render4" x={260} y={72} size={[98, 98]} />
    <skill var="__render5" x={156} y={16} size={[98, 98]} />
    <skill var="__render6" x={4} y={172} size={[98, 98]} />
    <skill var="__render7" x={8} y={68} size={[98, 98]} />
  </view>
);
