/** What all lucky draws say. */
export const XunBaoStringTable = {
  storeFull: 'Kho Tầm Bảo không đủ chỗ, hãy lấy bớt bảo vật ra',
  packFull: 'Ba lô đã đầy, số còn lại vẫn nằm trong kho',
  nothingToSmelt: 'Không có trang bị nào để luyện hóa',
  upgradeFirst: 'Hãy nâng cấp kho báu rồi mới tìm tiếp',
  notForGold: 'Không đủ %1, vật này không bán bằng KNB',
  needsNoSmelting: 'Bảo vật trong kho này không cần luyện hóa, hãy lấy về ba lô',
  pointsHint: 'Mỗi lần tầm bảo được 1 điểm. Dùng điểm đổi bảo vật ở đây.',
  tooFewPoints: 'Không đủ điểm Tầm Bảo',
  buyMissingWithExp: 'Dùng <font color="#ffe81f">%1 KNB</font> mua <font color="#6bff1b">%3</font> còn thiếu?<br/>Tặng thêm %2 EXP',
  buyMissing: 'Dùng <font color="#ffe81f">%1 KNB</font> mua <font color="#6bff1b">%2*%3</font> còn thiếu?',
  drawForGold: 'Dùng <font color="#ffe81f">%1 KNB</font> để rút thưởng?<br/>Tặng thêm %2 EXP',
  storeEmpty: 'Kho đang trống',
  storeHolds: 'Đang có: %1/%2',
  LEFT: 'Còn <font color="#ffe81f">%1</font> lần nữa là chắc chắn nhận bảo vật quý',
  POOL: 'Kho báu cấp <font color="#ffe81f">%1</font>',
  LEFT_TWICE: 'Quà quý sau <font color="#ffe81f">%1</font> lần, bảo vật hiếm sau <font color="#ffe81f">%2</font> lần',
};
