import { dreams, lords } from './monstertype.sleepers';
import type { Told } from './task';

/** The third of the nine sleepers sleeps, but hotly. From level 101 on, one task after the other; `$1` is the player. */
export const thirdSleeper: readonly Told[] = [
  {
    id: 4446, type: 3, name: 'Núi Biết Ngáy', minlev: 101, pretask: 4445, startnpc: 302, finishnpc: 302, monster1: dreams[6], amount1: 24, prize: [2080000, 4000, 980000715, 48],
    desc: 'Hắc Ưng tìm ra đường lên núi ngáy', objective: 'Dập Than Ngủ Gật ở Triền Núi Ngáy',
    accepttext: 'Mai rồi đấy, đi núi lửa thôi! Sau Thềm Vực Gió có cái triền núi cứ ngáy là nhả khói. Than nằm đầy đường, gật gù mà đỏ rực. Ngươi dập hai tá lấy lối đi.',
    duringtext: 'Đừng thổi. Thổi là chúng tỉnh.',
    finishtext: 'Có lối rồi. Ta đặt tay lên vách núi: nóng hầm hập, như trẻ con lên cơn sốt. Phải hỏi thầy thuốc chứ không hỏi thợ săn.',
    acceptanswer: 'Mai đến nhanh thật.', finishanswer: 'Ta đi gọi Tố Vấn.',
  },
  {
    id: 4447, type: 8, name: 'Núi Bị Sốt', minlev: 103, pretask: 4446, startnpc: 203, finishnpc: 404, prize: [3210000, 4000, 960000011, 20],
    desc: 'Dược Sư Tố Vấn kê đơn cho một ngọn núi', objective: 'Đưa đơn thuốc cho Dì Hạnh Cháo',
    accepttext: 'Ngáy ra khói, mơ thấy lửa, trán nóng: nóng trong người. Không cần kiếm, cần cháo đậu xanh để nguội. Chỉ có điều bệnh nhân cao ba trăm trượng.',
    duringtext: 'Nhắc dì ấy: đừng cho hành. Lần này thật sự đừng.',
    finishtext: 'Cháo cho ba trăm trượng à? Dì chưa từng nấu ít hơn người ta ăn. Nhưng đậu xanh của dì vừa bị trộm sạch, con ạ.',
    acceptanswer: 'Ngày mấy bát?', finishanswer: 'Để con đoán: lại là hồ.',
  },
  {
    id: 4448, type: 3, name: 'Hồ Sưởi Tay', minlev: 106, pretask: 4447, startnpc: 404, finishnpc: 404, monster1: dreams[7], amount1: 24, prize: [2320000, 4000, 980000299, 30],
    desc: 'Dì Hạnh lại mất đồ, lần này là đậu', objective: 'Đòi đậu xanh của Hồ Sưởi Tay',
    accepttext: 'Năm con hồ ngày trước giờ rủ cả họ lên núi sưởi tay. Chúng đem đậu của dì ra rang! Con đòi lại giúp dì, còn sống hay đã rang đều lấy.',
    duringtext: 'Con nào tay ấm mà mắt nhìn đi chỗ khác là đúng nó.',
    finishtext: 'Được hai bao. Một bao rang thơm quá, dì để dành nhắm trà. Giờ chỉ thiếu một cái nồi to bằng... con biết rồi đấy.',
    acceptanswer: 'Lại là hồ, con biết mà.', finishanswer: 'To bằng cái chuông.',
  },
  {
    id: 4449, type: 8, name: 'Khuôn Dùng Lại', minlev: 108, pretask: 4448, startnpc: 206, finishnpc: 208, prize: [3570000, 4000, 960000011, 22],
    desc: 'Thiết Sơn đã lau sẵn cái khuôn chuông', objective: 'Xin trà nhạt của Bà Lão Bán Trà',
    accepttext: 'Chuông, đèn, giờ là nồi. Cái khuôn này nuôi sống ta đấy! Nồi xong rồi, nhưng cháo nóng thì nguội sao kịp. Ngươi xin bà bán trà thứ gì thật nhạt để pha vào.',
    duringtext: 'Ta hẹn một ngày, làm nửa ngày. Ngươi kể cho cả phố nghe nhé.',
    finishtext: 'Bốn mươi năm người ta chê trà bà nhạt. Hóa ra nó để dành cho hôm nay. Cháu bê cả chum đi.',
    acceptanswer: 'Nhạt thì ta biết một chỗ.', finishanswer: 'Cháu chưa chê lần nào.',
  },
  {
    id: 4450, type: 3, name: 'Lân Ợ Khói', minlev: 111, pretask: 4449, startnpc: 205, finishnpc: 205, monster1: dreams[8], amount1: 24, prize: [2560000, 4000, 980000715, 52],
    desc: 'A Phúc đi theo nồi cháo từ sáng', objective: 'Đuổi Lân Ợ Khói khỏi nồi cháo',
    accepttext: 'Người ơi! Cháo vừa nguội thì bọn lân tới ợ một cái, nóng lại như cũ! Con quạt mỏi cả tay. Người đuổi chúng đi, con canh nồi. Con không ăn vụng đâu.',
    duringtext: 'Con chỉ nếm thôi. Nếm là việc của người canh.',
    finishtext: 'Nguội rồi! Con nếm bảy lần cho chắc. Giờ ai bưng lên cho núi ạ? Con thì con còn thấp.',
    acceptanswer: 'Canh cho kỹ nhé.', finishanswer: 'Để ta bưng.',
  },
  {
    id: 4451, type: 8, name: 'Kẻ Trong Lò', minlev: 113, pretask: 4450, startnpc: 303, finishnpc: 207, prize: [3940000, 4000, 960000011, 24],
    desc: 'Vân Du nhìn khói mà đoán ra hình', objective: 'Hỏi Lạc Vân chuyện ở phương bắc',
    accepttext: 'Bần đạo nhìn khói ba hôm. Không phải núi ngáy, là con gì nằm trong núi. Có cánh. Diệp Cô Tinh từng thấy nó, mà hắn chỉ kể với một người.',
    duringtext: 'Gõ cửa to vào. Hai người họ đang cãi nhau về tấm bản đồ.',
    finishtext: 'Hắn bảo thấy một con chim đỏ nằm ôm trứng đá, mơ thấy cháy tổ nên cứ quạt cánh. Càng quạt càng cháy. Đồ ngốc, y như hắn!',
    acceptanswer: 'Ta biết là ai.', finishanswer: 'Để ta đi dỗ nó.',
  },
  {
    id: 4452, type: 3, name: 'Chim Ngáy Khói', minlev: 116, pretask: 4451, startnpc: 201, finishnpc: 201, monster1: lords[1].id, amount1: 1, prize: [4180000, 4000, 960000011, 26],
    desc: 'Mộ Dung muốn xem cho chim ăn cháo', objective: 'Dỗ Chim Ngáy Khói trên Triền Núi Ngáy',
    accepttext: 'Kẻ thứ ba không mất ngủ, nó mất một giấc mơ lành. Ngươi giữ cánh nó lại, cho ăn hết nồi cháo, rồi nói với nó là tổ không cháy. Nói to, nó ngủ say lắm.',
    duringtext: 'Nó quạt lửa thì ngươi nép sang bên. Lão phu đứng đây cổ vũ.',
    finishtext: 'Khói tan rồi! Nó trở mình, ợ một tiếng mùi đậu xanh. Treo chuông con lên. Ba kẻ ngủ yên, còn sáu. Trứng đá ấy à? Ba trăm năm nữa hẵng hay.',
    acceptanswer: 'Ngài đứng xa chút.', finishanswer: 'Sáu kẻ nữa thôi.',
  },
  {
    id: 4453, type: 8, name: 'Tuyết Giữa Hè', minlev: 119, pretask: 4452, startnpc: 404, finishnpc: 201, prize: [4440000, 4000, 960000011, 30],
    desc: 'Nồi cháo rửa xong thì đóng băng', objective: 'Đưa Mộ Dung xem bông tuyết',
    accepttext: 'Dì vừa rửa nồi, quay đi quay lại nước đã đóng băng. Giữa hè đấy con! Có bông tuyết này không chịu tan. Con đem cho Trưởng Lão xem, đi nhanh kẻo dì rét.',
    duringtext: 'Cầm tay không cũng được con ạ. Dì hơ trên bếp rồi mà nó có tan đâu.',
    finishtext: 'Kẻ thứ tư đạp chăn, lạnh cả vùng. Cái đèo sau núi ngáy trắng xóa, gió thổi bật cả cổng Đại Hoang. Mặc ấm vào, $1. Lão phu ngủ trước đây.',
    acceptanswer: 'Con mượn cái áo.', finishanswer: 'Ngài lúc nào chẳng ngủ trước.',
  },
];
