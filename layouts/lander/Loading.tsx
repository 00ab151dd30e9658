/** First screen of all: a turning drum and what the launcher is doing. */
export default (
  <plain
    size={[1920, 1080]}
    animations={[{ name: 'ani1', tracks: [{ member: '__imgC', property: 'rotation', keys: [[0, 0], [2400, 360]] }] }]}
  >
    <group var="__box">
      <image var="__imgC" skin="loading/loading.png" size={[220, 220]} anchorX={0.5} anchorY={0.5} />
    </group>
    <label
      var="message"
      x={960}
      y={680}
      width={900}
      height={64}
      anchorX={0.5}
      kind="value"
      fontSize={28}
      color="#ffffff"
      align="center"
      valign="middle"
      text="Đang khởi tạo game…"
    />
  </plain>
);
