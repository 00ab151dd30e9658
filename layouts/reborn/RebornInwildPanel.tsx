/** The role lies dead: by whose hand, and how it comes back. */
export default (
  <view size={[1028, 400]} inline mouseThrough>
    <image skin="drum" center="x" y={-100} size={[600, 600]} alpha={0.16} />
    <image skin="plateCenter" x={-60} y={48} size={[1148, 300]} />
    <image skin="lineCenter" center="x" y={46} size={[900, 3]} />
    <image skin="lineCenter" center="x" y={347} size={[900, 3]} />
    <text text="Trọng Thương" kind="title" fontSize={40} center="x" y={64} width={500} align="center" color="#f2664a" stroke={4} />
    <text var="__killname" kind="heading" fontSize={22} center="x" y={122} width={800} align="center" />
    <group center="x" y={158} size={[420, 30]} mouseThrough>
      <image var="__lianxudi" skin="plateCenter" size={[420, 30]} />
      <text var="__lianxudeathnum" fontSize={17} x={44} y={4} width={332} align="center" />
      <button var="__btnwenhao" label="?" look="quiet" x={386} y={1} size={[28, 28]} />
    </group>

    <image var="__img2" skin="plateCenter" x={236} y={200} size={[270, 34]} />
    <text var="__lblhavecard" fontSize={17} x={236} y={206} width={270} align="center" />
    <item var="__labelName" x={339} y={192} visible={false} />
    <image var="__img3" skin="plateCenter" x={522} y={200} size={[270, 34]} />
    <text var="__txtDesc" fontSize={17} x={522} y={206} width={270} align="center" />

    <button var="__buttonReborn" look="gold" label="Hồi sinh tại chỗ" labelSize={19} x={236} y={270} size={[270, 60]} />
    <button var="__buttonBackCity" look="jade" label="Về Thành Hồi Sinh" labelSize={19} x={522} y={270} size={[270, 60]} />
    <digits var="__publishTime" look="damage" value="05" x={805} y={274} />
  </view>
);
