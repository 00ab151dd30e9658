/** A newer version is out. */
export default (
  <plain size={[520, 240]}>
    <image skin="window" width={520} height={240} />
    <label y={12} width={520} height={28} kind="title" fontSize={20} align="center" text="Có phiên bản mới" />
    <label x={40} y={104} width={440} height={52} kind="text" align="center" wordWrap text="Hãy tải lại trò chơi để cập nhật." />
    <button var="__btnUpdate" center="x" y={166} width={190} height={50} look="gold" label="Tải lại" />
  </plain>
);
