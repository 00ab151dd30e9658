import type { NameLists } from './roleName';

/** Names that the creation screen draws from: as heroes of cultivation tales have them. */
export const nameLists: NameLists = {
  // With their blank: a family name is followed by the given one as it is.
  last: [
    'Lạc ', 'Mộ ', 'Diệp ', 'Lâm ', 'Tiêu ', 'Cố ', 'Tần ', 'Sở ', 'Hàn ', 'Bạch ', 'Thẩm ', 'Ôn ', 'Lục ', 'Tạ ', 'Giang ', 'Vân ', 'Tô ', 'Phong ',
    'Kỷ ', 'Liễu ', 'Mạc ', 'Yến ', 'Thạch ', 'Lăng ', 'Dạ ', 'Tư ', 'Quân ', 'Hạ ', 'Thu ', 'Đường ',
  ],
  first: {
    male: [
      'Vân Hàn', 'Trường Ca', 'Vô Trần', 'Kinh Hồng', 'Tử Mặc', 'Thiên Hành', 'Phá Quân', 'Lăng Tiêu', 'Cửu Uyên', 'Huyền Dạ', 'Tinh Hà',
      'Bất Phàm', 'Chiến', 'Mặc Ngôn', 'Thanh Phong', 'Dật', 'Hạo Nhiên', 'Trục Nhật', 'Quy Trần', 'Minh Viễn', 'Thần', 'Vấn Kiếm',
      'Cô Hồng',
    ],
    female: [
      'Thanh Y', 'Nguyệt Dao', 'Tuyết Nhi', 'Như Yên', 'Tử Hà', 'Vân Thường', 'Linh Lung', 'Thiên Tầm', 'Cẩm Sắt', 'Sơ Ảnh', 'Minh Nguyệt',
      'Lưu Ly', 'Dao Cầm', 'Hồng Lăng', 'Bích Lạc', 'Tịch Nhan', 'Uyển Nhi', 'Khuynh Thành', 'Mộng Điệp', 'Sương', 'Lan Chi', 'Ngọc Trúc',
      'Y Nhân', 'Lạc Tuyết', 'Diên Vĩ',
    ],
  },
  other: [
    'Túy Tiên', 'Vô Danh', 'Nhất Kiếm', 'Bán Hồ Tửu', 'Lãng Khách', 'Hồng Trần', 'Cửu Vĩ', 'Thính Vũ', 'Vong Xuyên', 'Phi Tuyết', 'Dạ Vũ',
    'Tàn Nguyệt', 'Trúc Ảnh', 'Tiêu Dao', 'Mặc Trúc', 'Cô Tinh', 'Bạch Lộc', 'Thương Hải', 'Yên Vũ', 'Vân Du',
  ],
};
