/** What made-up players say to the world, one after the other. Whoever has just come learns from it what there is. */
export const talkWords: readonly string[] = [
  'Chào cả thành!', 'Có ai ngủ được chưa?', 'Trà của bà cụ hôm nay lại nhạt.', 'Ai thấy diều hình cá của A Phúc không?', 'Ta vừa đánh nhau với một con rùa. Nó thắng.',
  'Dì Hạnh còn cháo không mọi người?', 'Còn, mà hết hành rồi.', 'Cường hóa kiếm trước hay áo trước nhỉ?', 'Kiếm. Đánh nhanh thì khỏi cần áo.', 'Ta mặc áo trước, giờ đánh lâu nhưng ấm.',
  'Cưỡi hạc say gió, có ai bị thế không?', 'Bay thấp thôi bạn ơi.', 'Ba lô đầy thì luyện hóa đồ cũ đi, ra đá cường hóa đấy.', 'Cảm ơn, ta vừa luyện nhầm cái mũ đang thích.', 'Sơn Quỷ trên đèo đánh trước đó, tân thủ cẩn thận.',
  'Nó đứng chắn đường, ta xin lỗi rồi đi vòng.', 'Có ai đi Đồi Trở Mình không? Sói đang đếm tới tám mươi.', 'Đừng nhắc, ta buồn ngủ theo.', 'Thí Luyện mỗi ngày nhớ vào nhé, kinh nghiệm nhiều lắm.', 'Hôm qua quên vào, hôm nay tìm lại được một nửa.',
  'Hai anh em hộ vệ lại đánh cờ tới khuya.', 'Ai thắng?', 'Ấm trà thắng. Cả hai ngủ gật.', 'Minh nào còn chỗ cho người hay ngủ quên?', 'Minh ta toàn người ngủ quên, vào đi.',
  'Bọn hồ ngoài Thanh Vân Dã liếc bát cháo của ta.', 'Kỹ năng cũng phải nâng, đừng chỉ lo cấp.', 'Ta nâng hết rồi, giờ nghèo.', 'Thiết Sơn giao hàng đúng hẹn! Có ai ghi lại chưa?', 'Ghi rồi, đóng khung treo ở quán trà.',
  'Cảnh giới mở ở cấp mấy vậy?', 'Cấp 30. Ngồi yên mà mạnh lên, hợp với ta lắm.', 'Đầm Nước Thức có ai nhìn ta không chớp mắt.', 'Đừng thi, nó không biết mỏi đâu.', 'Danh hiệu mới của ta đẹp không?', 'Đẹp, che hết cả mặt.',
  'Lạc Vân trả kiếm cho Lão Bản chưa?', 'Trả rồi, mượn lại hai thanh.', 'Mệt thì về thành ngồi, quái không chạy mất đâu.', 'Ta đi ngủ đây, mai lại đi săn giấc mơ của người khác.', 'Ngủ ngon. Nhớ tắt lò.', 'Ta không có lò. Ơ, vậy khói ở đâu ra?',
];
