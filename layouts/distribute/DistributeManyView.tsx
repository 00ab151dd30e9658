/** Many functions that have opened at once, by their names. */
export default (
  <view size={[800, 280]} mouseThrough>
    <image skin="plateCenter" size={[800, 280]} />
    <image skin="lineCenter" x={150} y={20} size={[500, 3]} />
    <text
      var="__title"
      text="21 tính năng mới"
      kind="heading"
      y={32}
      size={[800, 40]}
      align="center"
      valign="middle"
      fontSize={28}
      bold
      stroke={4}
      strokeColor="#2c1505"
    />
    <text
      var="__names"
      text="Thú Cưỡi, Pháp Bảo, Bảo Thạch, Săn BOSS, Áp Tiêu, Đơn Đấu, Luận Kiếm, Vạn Bảo Các, Tiên Minh, Chợ Đêm, Đấu Giá, Cảnh Giới, Ngoại Hình, Giờ Vàng, Danh Hiệu, Thần Binh, Dị Thú, Sơn Hải Giới, Chuyển Sinh, Thần Thụ Bồ Đề, Tầm Bảo Mỗi Tuần, Mục Tiêu Tầm Bảo, Thưởng Đơn Đấu, Trang Bị Bá Vương và 12 tính năng khác"
      x={70}
      y={82}
      size={[660, 172]}
      align="center"
      valign="middle"
      fontSize={20}
      leading={8}
      wordWrap
      color="#f8e7b6"
      stroke={2}
    />
    <image skin="lineCenter" x={150} y={262} size={[500, 3]} />
  </view>
);
