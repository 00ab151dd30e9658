import { dreams, lords } from './monstertype.sleepers';
import type { Told } from './task';

/** The fifth of the nine sleepers walks in its sleep, an island on its back. From level 141 on, one task after the other; `$1` is the player. */
export const fifthSleeper: readonly Told[] = [
  {
    id: 4463, type: 3, name: 'Rắn Hỏi Đường', minlev: 141, pretask: 4462, startnpc: 402, finishnpc: 402, monster1: dreams[12], amount1: 24, prize: [2910000, 6000, 980000715, 60],
    desc: 'Tiểu Vũ chỉ đường từ sáng, khản cả giọng', objective: 'Chỉ đường cho Rắn Quên Đường',
    accepttext: 'Đảo trôi sát bến, rắn trên đảo bò sang hỏi thăm: "Nhà ta đâu?" Ta chỉ bên trái, quay lại thì nhà đã sang bên phải! Ngươi lên đảo chỉ giúp sư tỷ với.',
    duringtext: 'Chỉ bằng kiếm chúng nhớ lâu hơn.',
    finishtext: 'Chúng về hang rồi! Một con còn hỏi ta có phải đảo không. Ta đón khách chín mươi chín người, chưa ai hỏi câu ấy.',
    acceptanswer: 'Chỉ đường thì ta giỏi.', finishanswer: 'Sư tỷ trả lời sao?',
  },
  {
    id: 4464, type: 8, name: 'Đừng Gọi Dậy', minlev: 143, pretask: 4463, startnpc: 403, finishnpc: 203, prize: [4540000, 6000, 960000011, 42],
    desc: 'Thầy Đồ Cảnh giở tới trang bảy', objective: 'Hỏi Dược Sư Tố Vấn về người mộng du',
    accepttext: 'Trang bảy viết: "Kẻ đi trong mơ chớ gọi dậy, phải..." Phải gì thì ướt mất rồi. Lại là trang bảy! Ngươi hỏi Dược Sư xem phải làm sao.',
    duringtext: 'Nói khẽ thôi, lỡ nó đang nghe.',
    finishtext: 'Phải nắm tay dắt về giường, vừa đi vừa nói chuyện thường ngày. Gọi giật một tiếng là nó ngã, mà nó ngã thì Bến Mộng ướt hết.',
    acceptanswer: 'Thầy nên phơi sách.', finishanswer: 'Tay nó ở đâu nhỉ?',
  },
  {
    id: 4465, type: 3, name: 'Dắt Thử Gấu', minlev: 146, pretask: 4464, startnpc: 304, finishnpc: 304, monster1: dreams[13], amount1: 24, prize: [3140000, 6000, 980000299, 30],
    desc: 'Cô Nương Hái Thuốc muốn tập trước', objective: 'Dắt Gấu Mộng Du về bụi trúc',
    accepttext: 'Trên đảo có đàn gấu cũng mộng du, cứ đâm đầu vào gốc trúc. Ngươi tập dắt hai tá con trước đi. Dắt được gấu thì dắt được thứ to hơn.',
    duringtext: 'Chúng đánh ngươi thì coi như chúng đang mơ.',
    finishtext: 'Con nào cũng nằm đúng bụi của nó! Ta nghe ngươi kể cho chúng chuyện giá rau. Khéo lắm, nghe mà ta cũng buồn ngủ.',
    acceptanswer: 'Gấu thì to sẵn rồi.', finishanswer: 'Rau dạo này đắt thật.',
  },
  {
    id: 4466, type: 8, name: 'Bản Đồ Đúng', minlev: 148, pretask: 4465, startnpc: 207, finishnpc: 401, prize: [4890000, 6000, 960000011, 44],
    desc: 'Lạc Vân xoay tấm bản đồ bốn lần', objective: 'Đưa bản đồ ngược cho Lão Lái Đò',
    accepttext: 'Ngươi đừng kể với hắn. Tối qua đảo quay ngược, thế là tấm bản đồ cầm ngược của Diệp Cô Tinh lại đúng từng bụi cây! Đem cho ông lái đò, nhanh, kẻo đảo quay lại.',
    duringtext: 'Đúng một lần trong ba năm. Ta vẫn tính là lạc.',
    finishtext: 'Cầm ngược à? Để ta đứng ngược xem... Ồ, thấy cái giường rồi! Một vũng cát in hình mai rùa, ở tận cuối sương. Nó đi xa nhà quá.',
    acceptanswer: 'Ta không kể đâu.', finishanswer: 'Ông đứng lại cho vững.',
  },
  {
    id: 4467, type: 3, name: 'Gà Gáy Nhầm', minlev: 151, pretask: 4466, startnpc: 204, finishnpc: 204, monster1: dreams[14], amount1: 24, prize: [3380000, 6000, 980000715, 64],
    desc: 'Hộ Vệ Bắc Môn đổi ca mười một lần', objective: 'Dỗ Gà Gáy Nhầm ở Đảo Mộng Du',
    accepttext: 'Gà gáy thì đổi ca, lệ là thế. Mà gà trên đảo cứ nửa canh gáy một lần! Con rùa tưởng sáng, đứng dậy đi làm. Ngươi cho chúng ngủ đi, ta xin đấy.',
    duringtext: 'Lại gáy. Ta đi đổi ca đây. Ngươi thấy khổ chưa?',
    finishtext: 'Im rồi. Lần đầu trong tuần ta đứng hết một ca. Cây Bồ Đề trong thành cũng trổ lá, hình như nó cũng ngủ đủ giấc.',
    acceptanswer: 'Gà gì mà khỏe thế.', finishanswer: 'Ngủ ngon nhé, hộ vệ.',
  },
  {
    id: 4468, type: 8, name: 'Đèn Mũi Đò', minlev: 153, pretask: 4467, startnpc: 206, finishnpc: 401, prize: [5260000, 6000, 960000011, 46],
    desc: 'Thiết Sơn tháo ngọn đèn to bằng chuông', objective: 'Đưa đèn ra đò cho Lão Lái Đò',
    accepttext: 'Dắt thứ to như thế thì nó phải thấy đường. Lấy ngọn đèn của Lạc Vân đi, ta đã hỏi. Người lạc về rồi, đèn giờ rảnh. Nhớ bảo ông lái đò ngồi lùi lại.',
    duringtext: 'Đèn nặng bằng sáu người. Đò chở bảy. Vừa khéo.',
    finishtext: 'Mũi đò chúc xuống, đuôi đò vểnh lên, ta chèo trong không khí! Được rồi, ngươi sang ngồi đằng đuôi. Ta đi trước, nó đi theo đèn.',
    acceptanswer: 'Đèn này nổi tiếng rồi.', finishanswer: 'Ta ngồi thật nặng.',
  },
  {
    id: 4469, type: 3, name: 'Rùa Về Giường', minlev: 156, pretask: 4468, startnpc: 201, finishnpc: 201, monster1: lords[3].id, amount1: 1, prize: [5490000, 6000, 960000011, 48],
    desc: 'Mộ Dung lần đầu thức trọn một đêm', objective: 'Dắt Rùa Cõng Đảo theo ánh đèn',
    accepttext: 'Đò đi trước soi đèn, cả thành đứng trên bến kể giá rau cho nó nghe. Ngươi đi cạnh, nó chệch hướng thì ngươi huých nhẹ. Nhẹ theo kiểu của ngươi.',
    duringtext: 'Rau muống hai đồng... rau cải ba đồng... nó nghe kìa!',
    finishtext: 'Nằm xuống đúng chỗ, thở phào một cái, sóng đánh ướt giày cả thành. Treo chuông con lên mai nó nhé. Năm kẻ yên, còn bốn. Lão phu... ngủ bù đây.',
    acceptanswer: 'Nhẹ theo kiểu của ta.', finishanswer: 'Chúc ngài ngủ ngon.',
  },
  {
    id: 4470, type: 8, name: 'Giường Còn Ấm', minlev: 159, pretask: 4469, startnpc: 303, finishnpc: 208, prize: [4500000, 6000, 960000011, 50],
    desc: 'Bia đá hiện một dòng mà Vân Du không đọc', objective: 'Đem dòng chữ cho Bà Lão Bán Trà xem',
    accepttext: 'Giường kẻ thứ sáu trống không, mà chiếu còn ấm, in hình một người nằm. Vừa đúng vóc ngươi, $1 ạ. Ngươi hỏi bà bán trà đi, bần đạo không dám.',
    duringtext: 'Bần đạo đo bằng mắt thôi. Mắt bần đạo hay nhầm lắm.',
    finishtext: 'Tiếng chuông để dành, bà vẫn tưởng cho ông nhà bà. Nhưng ông về rồi, mà tiếng ấy còn nguyên. Cháu qua đò, ngủ say, không mơ... Uống trà đã. Mai bà kể.',
    acceptanswer: 'Ta có bao giờ nằm mơ đâu.', finishanswer: 'Trà hôm nay đậm quá, bà ơi.',
  },
  // Here the story rests: what is left of it is named, and the town sits together.
  {
    id: 4471, type: 8, name: 'Chuyện Bà Nợ', minlev: 160, pretask: 4470, startnpc: 208, finishnpc: 206, prize: [4600000, 6000, 960000011, 52],
    desc: 'Bà Lão Bán Trà pha ấm mới, rồi kể', objective: 'Nhờ Thợ Rèn Thiết Sơn lau chày chuông',
    accepttext: 'Tiếng để dành là để gọi một người về, cháu ạ. Chín kẻ yên giấc cả thì người ấy mới nghe thấy. Còn bốn kẻ, nên bà chưa gõ. Tối nay ta chỉ ngồi nghe thôi.',
    duringtext: 'Chuyện dài, bà kể dần. Trà còn cả ấm.',
    finishtext: 'Tối nay à? Cả thành kê ghế ra ngồi rồi. Ta lau chày ba lượt. Chuông này không nứt nữa đâu, ta thề trên cái búa.',
    acceptanswer: 'Cháu đợi được, bà ạ.', finishanswer: 'Để dành ta một ghế.',
  },
  {
    id: 4472, type: 8, name: 'Nghe Chuông', minlev: 160, pretask: 4471, startnpc: 206, finishnpc: 201, prize: [4700000, 6000, 980000930, 12],
    desc: 'Cả thành ngồi một chỗ mà không ai ngáp', objective: 'Ngồi nghe chuông cạnh Trưởng Lão Mộ Dung',
    accepttext: 'Ba chậm. Hai mau. Nghe chưa? Chuông lớn vừa dứt, năm quả chuông con ngoài xa đáp lại. Sang ngồi cạnh Mộ Dung đi, lão giữ ghế cho ngươi đấy.',
    duringtext: 'Suỵt. Còn ngân.',
    finishtext: 'Năm kẻ ngủ yên. Bốn quả chuông còn trên giá, một tiếng còn để dành, một cái giường còn ấm. Chuyện của mai cả. Tối nay, $1, cứ ngồi đây đã.',
    acceptanswer: 'Ta nghe rồi.', finishanswer: 'Ngồi thêm một lát thôi.',
  },
];
