/** What all lucky draws say. */
export const XunBaoStringTable = {
  STRING: {
    0: 'Kho Tầm Bảo không đủ chỗ, hãy lấy bớt bảo vật ra',
    2: 'Ba lô đã đầy, số còn lại vẫn nằm trong kho',
    3: 'Không có trang bị nào để luyện hóa',
    4: 'Hãy nâng cấp kho báu rồi mới tìm tiếp',
    5: 'Không đủ %1, vật này không bán bằng KNB',
    7: 'Bảo vật trong kho này không cần luyện hóa, hãy lấy về ba lô',
    12: 'Mỗi lần tầm bảo được 1 điểm. Dùng điểm đổi bảo vật ở đây.',
    15: 'Không đủ điểm Tầm Bảo',
    26: 'Dùng <font color="#ffe81f">%1 KNB</font> mua <font color="#6bff1b">%3</font> còn thiếu?<br/>Tặng thêm %2 EXP',
    27: 'Dùng <font color="#ffe81f">%1 KNB</font> mua <font color="#6bff1b">%2*%3</font> còn thiếu?',
    28: 'Dùng <font color="#ffe81f">%1 KNB</font> để quay?<br/>Tặng thêm %2 EXP',
  },
  LABELS: {
    2: 'Kho đang trống',
    3: 'Đang có: %1/%2',
  },
  LEFT: 'Còn <font color="#ffe81f">%1</font> lần nữa chắc chắn nhận bảo vật quý',
  POOL: 'Kho báu cấp <font color="#ffe81f">%1</font>',
  LEFT_TWICE: 'Quà quý sau <font color="#ffe81f">%1</font> lần, bảo vật hiếm sau <font color="#ffe81f">%2</font> lần',
};
