/** What people say later on: the last line whose task the player has done takes the place of their first one. */
export const later: Readonly<Record<number, readonly (readonly [task: number, talk: string])[]>> = {
  // Lão Lái Đò
  401: [
    [4202, 'Khách qua đò ta nhớ mặt từng người. Chỉ quên mỗi chuyện mình từ đâu tới.'],
    [4232, 'Đêm qua gió đưa tiếng gì nghe quen lắm. Ba chậm, hai mau... tay ta cứ tự gõ theo mạn đò.'],
    [4407, 'Sáng ta chèo đò, chiều về uống trà. Muộn một khắc là bà ấy khóa cửa.'],
  ],
  // Mạc Tiểu Vũ
  402: [
    [4203, 'Ngày đầu tới đây ai cũng khóc. Ta thì không, ta chỉ bị cháo nóng thôi.'],
    [4211, 'Ngươi vào thành rồi à? Ta ở lại đón người mới, đón đủ một trăm người là ta lên chức.'],
    [4232, 'Hôm nay đò chở tới bốn người, ai cũng hỏi chuyện người ru rồng. Ta bảo: người nhà ta đấy. Oai hẳn.'],
  ],
  // Thầy Đồ Cảnh
  403: [
    [4209, 'Bia ngoài đồng ư? Ta có bản chép, thiếu mỗi chữ cuối. Hôm ấy hết mực.'],
    [4232, 'Học trò ngủ gật trong lớp, ba năm nay mới thấy lại. Ta đứng nhìn mà cảm động, quên cả mắng.'],
  ],
  // Dì Hạnh Cháo
  404: [
    [4204, 'Năm con hồ ấy quay lại rồi. Lần này chúng xếp hàng, có mang bát. Dì múc cho luôn.'],
    [4232, 'Đêm qua dì mơ thấy một con rồng hỏi xin bát cháo. Dì để phần rồi, nồi to lắm.'],
  ],
  // Sứ Giả Chiến Minh
  105: [
    [4223, 'Nghe nói ngươi chặn Mãnh Hổ cho lò rèn? Chiến minh đang thiếu đúng hạng người như thế.'],
    [4232, 'Ngủ đủ ba đêm, người của ta đánh hăng hẳn. Ngươi cứ vào thử sức mà xem.'],
  ],
  // Trưởng Lão Thăng Giai
  108: [
    [4211, 'Bốn giấc mộng: tiền, danh, sợ và nhớ. Ai cũng nói mình chỉ vướng một. Ai cũng nói dối.'],
    [4232, 'Rồng còn ngủ yên được, ngươi còn chờ gì mà chưa bước qua cửa của mình?'],
  ],
  // Thợ Luyện Hóa
  109: [
    [4223, 'Trong chuông có một phần cái mũ cũ của ngươi đấy. Nghe kỹ mà xem, nó ngân hơi vênh.'],
    [4232, 'Ngủ đủ giấc, lò cháy đều hẳn. Hay là trước giờ ta châm nhầm củi?'],
  ],
  // Thủ Khố Nhân
  110: [
    [4211, 'Ba năm gác kho ta chưa chợp mắt. Không phải vì chăm, mà vì không ngủ được.'],
    [4232, 'Đêm qua ta ngủ quên. Sáng dậy đếm lại không thiếu gì, còn thừa một cây kim. Của ngươi à?'],
  ],
  // Tượng Thành Chủ
  112: [
    [4232, 'Có ai vừa lau tượng. Nét mặt trông cũng bớt buồn ngủ.'],
  ],
  // Sứ Giả Treo Thưởng
  1301: [
    [4211, 'Bảng thưởng ta dán thấp xuống một gang. Dạo này ai cũng cúi đầu vì buồn ngủ.'],
    [4232, 'Mộng dữ vẫn còn, chỉ là giờ chúng biết xếp hàng. Ngươi chọn con nào thì chọn.'],
  ],
  // Trưởng Lão Mộ Dung
  201: [
    [4210, 'Chín kẻ ngủ, mỗi kẻ gối đầu lên một nguồn nước. Đừng hỏi tên từng kẻ, ta hay lẫn với tên món ăn.'],
    [4223, 'Tiếng chuông thử đêm qua ta có nghe. Ta không ngủ đâu, ta nhắm mắt nghe cho rõ.'],
    [4232, 'Còn tám kẻ nữa. Để ta chợp mắt một lát rồi kể tiếp, chuyện dài lắm.'],
    [4439, 'Hai kẻ yên rồi, còn bảy. Đêm ấy ta thức trọn, cả thành kéo tới xem như xem hội.'],
    [4452, 'Ba kẻ yên, còn sáu. Dạo này ta ngáy có mùi đậu xanh, chẳng rõ vì sao.'],
    [4461, 'Bốn kẻ yên, còn năm. Cái chăn ấy ta có ngồi lên góp sức, ngươi nhớ chứ?'],
    [4469, 'Năm kẻ yên, còn bốn. Giá rau muống ta thuộc rồi, hỏi ta đi.'],
    [4472, 'Bốn quả chuông còn trên giá. Đêm đêm ta nghe ngóng giúp, mắt nhắm mà tai thức.'],
  ],
  // Lão Bản Tiên Phường
  202: [
    [4211, 'Thuốc ngủ à? Hết từ ba năm trước. Thùng cuối ta uống rồi, vẫn ngồi đây tính sổ.'],
    [4222, 'Không còn cân, ta bán bằng lương tâm. Khách khen rẻ, ta nghe mà đau.'],
    [4232, 'Đêm qua ta mơ thấy cái cân. Nó ở trên cao, vừa đung đưa vừa hát. Thôi, ta không tiếc nữa.'],
  ],
  // Dược Sư Tố Vấn
  203: [
    [4207, 'Thuốc đắng cho người lớn, thuốc ngọt cho trẻ con. Ngươi đánh được sói rồi, uống loại đắng nhé.'],
    [4220, 'Hương còn ba nén, ta khóa tủ rồi. A Phúc thắp thử một nén, ngủ từ sáng tới bữa tối.'],
    [4232, 'Cả tuần không ai tới xin thuốc ngủ. Ta mừng cho họ, rồi mới lo cho tiệm.'],
  ],
  // Hộ Vệ Bắc Môn
  204: [
    [4205, 'Ta nhắm mắt là để tai nghe cho rõ. Binh pháp cả đấy.'],
    [4218, 'Hắn có hỏi gì về ta không? Không à? Ta cũng có hỏi gì đâu.'],
    [4404, 'Tối nay em ta mang cờ sang. Ta nhường nó một quân. Một thôi nhé.'],
  ],
  // Tiểu Đồng A Phúc
  205: [
    [4208, 'Người đánh tan mười con sói thật ạ? Con cũng đánh tan một con rồi. Nó bằng đất.'],
    [4223, 'Con góp vào chuông cái lục lạc hồi bé. Lắng tai mà nghe, tiếng lanh canh ấy là con đấy!'],
    [4232, 'Đêm qua con mơ thấy rồng. Rồng hỏi cháo nấu thế nào, con bảo cứ cho nhiều hành.'],
  ],
  // Thợ Rèn Thiết Sơn
  206: [
    [4211, 'Ta nợ thành này một quả chuông. Nợ lâu quá, đến búa ta cũng không dám gõ to.'],
    [4223, 'Chuông xong rồi, giờ ta gõ búa cả ngày. Hàng xóm bảo họ nhớ cái hồi ta còn xấu hổ.'],
    [4232, 'Từ nay ai đặt hàng ta cũng hẹn ba năm. Lỡ xong sớm thì khách mừng.'],
    [4443, 'Đèn xong đúng một ngày! Ta đóng khung tờ hẹn treo trước lò, khách cứ tưởng tranh.'],
  ],
  // Nữ Hiệp Lạc Vân
  207: [
    [4208, 'Có thấy Diệp Cô Tinh không? Hắn lên phương bắc tìm rồng. Mà rồng thì ở phía đông.'],
    [4223, 'Ta không sợ ma, không sợ rồng. Ta chỉ sợ Diệp Cô Tinh kể lại chuyện này thành công của hắn.'],
    [4232, 'Cô Tinh viết thư bảo phương bắc yên ổn là nhờ hắn trấn giữ. Ngươi đừng nói gì nhé, để hắn vui.'],
    [4444, 'Hắn về rồi. Ta có chờ đâu, ta ra bến hóng gió thôi. Hóng đúng hôm đò cập.'],
  ],
  // Bà Lão Bán Trà
  208: [
    [4206, 'Bà nhìn mắt là biết. Ai mất ngủ thì mắt đỏ, còn mắt cháu trong như nước đầu nguồn.'],
    [4219, 'Ba chậm, hai mau, một để dành. Cháu thuộc rồi thì đừng gõ lên bàn, chén của bà rung hết.'],
    [4233, 'Tiếng để dành ấy à? Bà để cho ông nhà bà. Ông đi đò ra sương, chắc sắp về rồi.'],
    [4407, 'Chiều nào ông ấy cũng về rửa chén. Chén bẩn bốn mươi năm, bà để dành cho ông cả đấy.'],
    [4470, 'Uống trà đi cháu. Chuyện tiếng để dành, bà đang nhớ lại cho đúng thứ tự.'],
    [4472, 'Chín kẻ yên cả thì bà gõ tiếng để dành. Cháu cứ đi chơi, tới hôm ấy bà gọi.'],
  ],
  // Họa Sư Mặc Trúc
  209: [
    [4215, 'Tai rồng ngắn hơn tai thỏ, giờ ta biết rồi. Người vẽ mà, phải đi mới tới.'],
    [4232, 'Ta vẽ lại con rồng đang ngủ, tai giấu trong chăn. Khỏi ai cãi nữa.'],
  ],
  // Hộ Vệ Nam Môn
  210: [
    [4218, 'Chỉ một con tốt thôi. Nhưng là con tốt đã sang sông.'],
    [4404, 'Anh ta nhường ta một quân. Ta biết chứ, nên ta cũng nhường lại một quân. Thành ra hòa.'],
  ],
  // Tiều Phu Lão Trần
  301: [
    [4215, 'Ba mươi năm đốn củi, ta chưa chặt nhầm cây nào đang ngủ. Nghe tiếng là biết.'],
    [4232, 'Rừng đêm nay ngáy đều lắm. Ta để rìu ở nhà cho khỏi ồn.'],
  ],
  // Thợ Săn Hắc Ưng
  302: [
    [4215, 'Bức tranh tai thỏ ta treo trước lều. Thú dữ thấy là bỏ đi, chẳng rõ vì sợ hay vì ngại.'],
    [4232, 'Rồng ngủ rồi, thỉnh thoảng vẫn mơ thấy mình dậy. Đòn trong mơ của nó cũng đau thật, cẩn thận.'],
  ],
  // Đạo Sĩ Vân Du
  303: [
    [4209, 'Chữ trên bia bần đạo đọc được cả rồi. Chỉ là đọc ngược nên chưa hiểu.'],
    [4232, 'Bần đạo định vân du tiếp. Mai đi. Năm ngoái cũng định mai đi.'],
  ],
  // Cô Nương Hái Thuốc
  304: [
    [4207, 'Mười cây ngươi hái không dập lá nào. Ta ghi vào sổ rồi, trang dành cho người tử tế.'],
    [4232, 'Hoa bên suối lại khép cánh khi trời tối. Ba năm nay chúng thức cùng chúng ta đấy.'],
  ],
};
