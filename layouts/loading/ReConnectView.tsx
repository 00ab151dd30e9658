/** Covers the game while the connection is lost and counts down to the next try. */
export default (
  <plain size={[1920, 1080]}>
    <image var="bg" skin="veil" width={1920} height={1080} />
    <group var="container" x={700} y={420} width={520} height={240}>
      <image skin="tipPlain" width={520} height={240} />
      <image var="run" skin="loading/loading.png" x={80} y={120} width={96} height={96} anchorX={0.5} anchorY={0.5} />
      <label x={150} y={62} width={340} height={32} kind="title" text="Mất kết nối với máy chủ" />
      <label var="__why" x={150} y={100} width={340} height={52} kind="dim" text="Đang kết nối lại, xin đừng đóng trò chơi." wordWrap leading={4} />
      <label var="__labeltime" x={150} y={168} width={150} height={30} kind="time" />
      <button var="__btnUpdate" x={320} y={158} width={160} height={50} look="gold" label="Tải lại" visible={false} />
    </group>
  </plain>
);
