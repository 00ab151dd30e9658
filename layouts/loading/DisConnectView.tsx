/** The game cannot go on: the page is loaded anew, or the player goes to the official site. */
export default (
  <plain size={[1920, 1080]}>
    <group var="_container" x={680} y={380} width={560} height={320}>
      <image var="__imgbg" skin="window" width={560} height={320} />
      <label y={12} width={560} height={28} kind="title" fontSize={20} align="center" text="Đã ngắt kết nối" />
      <label var="__why" x={50} y={112} width={460} height={80} align="center" kind="text" wordWrap leading={6}
        text="Kết nối với máy chủ đã kết thúc. Hãy tải lại trò chơi để tiếp tục, hoặc đến trang chủ để xem thông báo." />
      <button var="__btnUrl" x={70} y={226} width={190} height={50} look="quiet" label="Trang chủ" />
      <button var="__btnUpdate" x={300} y={226} width={190} height={50} look="gold" label="Tải lại" />
    </group>
  </plain>
);
