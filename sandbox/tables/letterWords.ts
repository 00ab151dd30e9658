import { lookStone } from './skinunreal';

/** Letters that people write when the player has done a task. */
export const lettersAfter: Readonly<Record<number, readonly [sender: string, title: string, content: string, gift?: readonly [item: number, amount: number]] | undefined>> = {
  4203: ['Mạc Tiểu Vũ', 'Sư tỷ quên dặn', 'Đừng ra giếng lúc nửa đêm, nó hay hỏi chuyện. Ta trả lời nó một lần, thế là nói tới sáng. Gửi ngươi ít đan mang theo đường.', [960000601, 10]],
  4206: ['Bà Lão Bán Trà', 'Gói trà cho cháu', 'Trà có nhạt thì cầm trong tay vẫn ấm. Đi xa nhớ uống nước, đánh nhau xong nhớ ăn cơm.', [960000010, 2]],
  4208: ['Lạc Vân', 'Ta viết thư đây', 'Đã hứa viết thư nên ta viết. Hết. Tái bút: chiếc vòng này ta mua nhầm cỡ, ngươi đeo thử xem.', [136600001, 1]],
  4211: ['Thiết Sơn', 'Về quả chuông', 'Đừng kể với ai chuyện ta chưa sửa chuông. Kèm ít đá, coi như tiền giữ miệng. Mà thôi, ta vừa kể với cả phố rồi, nhịn không nổi.', [980000715, 5]],
  4215: ['Diệp Cô Tinh', 'Thư từ phương Bắc', 'Ta tìm rồng ở phương Bắc mười ngày, chưa thấy. Chắc nó nghe danh ta nên trốn. Khoan hãy kể với Lạc Vân.'],
  4218: ['Hộ Vệ Nam Môn', 'Đừng đưa anh ta xem', 'Nhờ ngươi để ý xem anh ta còn giữ bàn cờ cũ không. Ta hỏi cho vui thôi. Xem xong viết lại cho ta ngay nhé.'],
  4220: ['Tiền Chưởng Quỹ', 'Về món nợ của ngài', 'Lão bản ngủ gật trên sổ, nước trà nhòe mất dòng nợ của đạo hữu. Tiểu nhân tra không ra, đành coi như xong. Kính báo.', [960000010, 3]],
  4223: ['A Phúc', 'CON VIẾT CHỮ TO', 'THẦY DẠY VIẾT NHỎ NHƯNG CON THÍCH TO. CON GỬI NGƯỜI VIÊN ĐÁ ĐẸP NHẤT CỦA CON. NGƯỜI ĐỪNG LÀM MẤT NHÉ.', [950001001, 1]],
  4232: ['Tiếng Vọng', 'Ngủ ngon', 'Ta gửi ngươi ít ngọc nằm cấn lưng ta đã ba trăm năm. Đừng mang trả. Cháo trong thành... có cho hành không?', [980000930, 5]],
  4233: ['Mộ Dung', 'Tám kẻ còn lại', 'Lão phu định chép cho ngươi tên của tám kẻ còn lại. Chép tới kẻ thứ hai thì trời đẹp quá. Mai chép tiếp.'],
  4431: ['Lão Lái Đò', 'Ta vừa nói thử', 'Ngủ ngon nhé. Viết ra giấy thì không rơi xuống nước. Bốn mươi năm ta mới nghĩ ra.', [960000011, 2]],
  4435: ['Lân Gác Đêm', 'Bàn giao ca ba', 'Đêm yên. Nước yên. Có một con cá ngáp. Hết ca.', [980000761, 3]],
  4439: ['Rồng Khóc Đêm', 'Ngươi cũng ngủ ngon nhé', 'Ta giữ lại câu của cậu bé có chữ to. Mấy câu kia trả lại cả thành, ai cần thì lấy.', [980000930, 5]],
  4441: ['Hồ Rơi Mãi', 'Ta chạm đất rồi', 'Đất êm hơn ta tưởng. Đôi cánh này ta mượn để khỏi rơi, giờ không cần nữa. Ngươi đeo thử, nhớ nhìn xuống trước khi nhảy.', [lookStone(330), 3]],
  4442: ['Diệp Cô Tinh', 'Ta không lạc', 'Ta chỉ đi đường vòng. Có điều vòng này hơi to. Ai treo đèn phía bắc thế, đẹp lắm.'],
  4444: ['Diệp Cô Tinh', 'Về rồi', 'Ta cầm bản đồ ngược suốt ba năm. Nhờ vậy nhặt được vầng trăng rơi ở phương bắc. Tặng ngươi. Lạc Vân bảo nàng không cần trăng.', [lookStone(230), 3]],
  4445: ['Mộ Dung', 'Kẻ thứ ba', 'Nó ngáy ra khói, vậy là nóng trong người. Lão phu đang hỏi Tố Vấn. Ngươi nghỉ đi, trăm cấp rồi còn gì.', [960000011, 5]],
  4448: ['Hồ Sưởi Tay', 'Về chuyện đậu', 'Bọn ta xin lỗi dì. Gửi ngươi đứa em út, nó ấm nhất nhà, cưỡi mùa đông rất thích. Nó ăn đậu rang.', [lookStone(130), 3]],
  4450: ['A Phúc', 'CON NO RỒI', 'CON NẾM THÊM BA LẦN NỮA CHO CHẮC. ĐAN NÀY CON NHẶT DƯỚI ĐÁY NỒI. CHẮC LÀ CỦA NGƯỜI.', [960000011, 5]],
  4452: ['Chim Ngáy Khói', 'Tổ không cháy', 'Ta tỉnh dậy đếm lại, tổ còn nguyên. Cái quạt này làm ta mơ thấy lửa, ngươi cất giúp ta. Cháo còn không?', [lookStone(231), 3]],
  4404: ['Hộ Vệ Bắc Môn', 'Kết quả ván cờ', 'Hòa. Cả hai cùng rửa chén. Vỡ mất một cái, bọn ta nhất trí là tại ngươi. Kèm chút quà để ngươi khỏi cãi.', [980000715, 5]],
  4407: ['Lão Lái Đò', 'Về tới nhà', 'Trà nhà vẫn nhạt như xưa, ta uống liền ba chén. Đò buộc ở bến, ai cần thì cứ chèo. Nhớ buộc lại cho chắc.', [980000520, 2]],
};
