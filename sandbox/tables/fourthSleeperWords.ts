import { dreams, lords } from './monstertype.sleepers';
import type { Told } from './task';

/** The fourth of the nine sleepers kicks off its blanket. From level 121 on, one task after the other; `$1` is the player. */
export const fourthSleeper: readonly Told[] = [
  {
    id: 4455, type: 3, name: 'Chăn Rách', minlev: 121, pretask: 4453, startnpc: 302, finishnpc: 302, monster1: dreams[9], amount1: 24, prize: [2080000, 5000, 980000715, 54],
    desc: 'Hắc Ưng mặc áo bông giữa mùa hè', objective: 'Gom mảnh chăn của Thỏ Trùm Chăn',
    accepttext: 'Sau Triền Núi Ngáy có cái đèo, giữa hè mà tuyết ngập gối. Thỏ ở đó con nào cũng trùm một mảnh chăn, cùng một thứ vải. Ngươi gom hai tá mảnh, ta ghép thử.',
    duringtext: 'Kéo chăn thôi, đừng kéo tai. Ta thử rồi.',
    finishtext: 'Ghép hết vẫn chưa được một góc. Tấm chăn này phải phủ kín cả ngọn đèo! Kẻ thứ tư đạp chăn rách bươm, thảo nào rét.',
    acceptanswer: 'Ta cũng cần một cái.', finishanswer: 'Vậy phải may tấm mới.',
  },
  {
    id: 4456, type: 8, name: 'Nợ Một Lần', minlev: 123, pretask: 4455, startnpc: 208, finishnpc: 202, prize: [3270000, 5000, 960000011, 32],
    desc: 'Bà Lão Bán Trà rành chuyện đạp chăn', objective: 'Hỏi mua lụa của Lão Bản Tiên Phường',
    accepttext: 'Ông nhà bà cũng đạp chăn, mắng chẳng ăn thua, chỉ có nước đắp lại. Chăn rộng cả ngọn đèo thì hỏi Lão Bản. Lão còn đủ mười rương lụa đấy.',
    duringtext: 'Cứ uống xong chén trà đã. Ra khỏi cửa là rét.',
    finishtext: 'Cả mười rương? Đó là vốn liếng ba đời nhà ta! Nhưng xe lụa ấy qua được đèo là nhờ ngươi... Cắt! Cắt nhanh đi, kẻo ta nghĩ lại.',
    acceptanswer: 'Lão sẽ khóc mất.', finishanswer: 'Lão bản nhắm mắt vào.',
  },
  {
    id: 4457, type: 3, name: 'Chỉ Râu Hổ', minlev: 126, pretask: 4456, startnpc: 206, finishnpc: 206, monster1: dreams[10], amount1: 24, prize: [2280000, 5000, 980000299, 30],
    desc: 'Thiết Sơn rèn cây kim dài bằng mái chèo', objective: 'Xin râu của Hổ Run Cầm Cập',
    accepttext: 'Kim thì có rồi, dài bằng mái chèo, còn chỉ thì đứt suốt. Râu hổ trên Đèo Đạp Chăn dai nhất, mà chúng run quá nên râu rụng đầy. Ngươi xin hai tá con.',
    duringtext: 'Chúng run vì rét. Có khi cũng vì ngươi.',
    finishtext: 'Dai lắm, kéo gãy cả kìm! Dưới cội Bồ Đề có cái bóng thích bị đánh, ngươi ra đó múa vài đường cho ấm tay. Đường kim đầu để ta.',
    acceptanswer: 'Râu rụng thì ta nhặt.', finishanswer: 'Kim ấy ai cầm nổi?',
  },
  {
    id: 4458, type: 8, name: 'Đo Giường Hổ', minlev: 128, pretask: 4457, startnpc: 204, finishnpc: 210, prize: [3560000, 5000, 960000011, 34],
    desc: 'Hai anh em hộ vệ nhận việc đo giường', objective: 'Cầm đầu dây sang chỗ Hộ Vệ Nam Môn',
    accepttext: 'May chăn phải đo giường. Ta giữ đầu dây này, ngươi cầm đầu kia sang cho em ta. Bảo nó căng lên, mà đừng giật. Hồi bé nó hay giật.',
    duringtext: 'Dây chùng quá. Nó lại vừa đi vừa ăn bánh bao rồi.',
    finishtext: 'Đo xong: dài bằng hai anh em ta không nói chuyện ba năm. Thế là dài lắm. Ta ghi "rất dài" cho thợ may dễ hiểu.',
    acceptanswer: 'Ta cầm chắc rồi.', finishanswer: 'Thợ may hiểu chứ?',
  },
  {
    id: 4459, type: 3, name: 'Người Tuyết', minlev: 131, pretask: 4458, startnpc: 207, finishnpc: 207, monster1: dreams[11], amount1: 24, prize: [2480000, 5000, 980000715, 58],
    desc: 'Lạc Vân nhìn lên đèo, không chớp mắt', objective: 'Đuổi Bà Rét khỏi Đèo Đạp Chăn',
    accepttext: 'Diệp Cô Tinh lên đèo dò đường, sáng nay thành người tuyết, tay vẫn cầm bản đồ ngược. Tại mấy Bà Rét thổi đấy. Ngươi đuổi chúng đi, ta... ta đun nước.',
    duringtext: 'Ta không lo. Ta đun ba nồi vì thích ba nồi.',
    finishtext: 'Tan rồi! Câu đầu tiên hắn nói là "ta không lạc". Câu thứ hai ta không kể đâu. Điện Nguyên Thần sáng đèn kìa, ngươi sang đó mà xem, đừng đứng đây cười.',
    acceptanswer: 'Nước sôi rồi kìa.', finishanswer: 'Ta có cười đâu.',
  },
  {
    id: 4460, type: 8, name: 'Góc Chăn Nhỏ', minlev: 133, pretask: 4459, startnpc: 205, finishnpc: 202, prize: [3870000, 5000, 960000011, 36],
    desc: 'A Phúc ôm một cái chăn đã bạc màu', objective: 'Đưa chăn của A Phúc cho Lão Bản',
    accepttext: 'Chăn to còn hở một góc, con đo rồi, vừa đúng chăn của con! Con ngủ với nó bảy năm, chưa đêm nào mơ xấu. Người đưa Lão Bản khâu vào giúp con.',
    duringtext: 'Con lớn rồi mà. Con đắp áo cũng được.',
    finishtext: 'Cái này... của thằng bé? Góc này ta khâu hai lần chỉ. Đừng ghi sổ. Ngươi thấy mắt ta đỏ là tại bụi lụa, nghe chưa.',
    acceptanswer: 'Con chắc chứ?', finishanswer: 'Bụi lụa nhiều thật.',
  },
  {
    id: 4461, type: 3, name: 'Hổ Đạp Chăn', minlev: 136, pretask: 4460, startnpc: 201, finishnpc: 201, monster1: lords[2].id, amount1: 1, prize: [4070000, 5000, 960000011, 38],
    desc: 'Mộ Dung khiêng chăn bằng cách ngồi lên', objective: 'Giữ chân Hổ Đạp Chăn mà đắp chăn',
    accepttext: 'Chăn xong rồi, cả thành khiêng lên tới lưng đèo. Còn lại là việc của ngươi: con hổ trắng ấy đạp khỏe lắm. Giữ cho nó nằm yên một lát, bọn ta phủ chăn.',
    duringtext: 'Chân sau! Coi chừng chân sau!',
    finishtext: 'Nó ôm góc chăn của A Phúc, ngủ như mèo con. Tuyết tan rồi, $1. Chuông con treo trên đèo, gió lay là ngân. Bốn kẻ yên, còn năm.',
    acceptanswer: 'Ai giữ bốn chân nó?', finishanswer: 'Để A Phúc kể với bạn.',
  },
  {
    id: 4462, type: 8, name: 'Đảo Đổi Chỗ', minlev: 139, pretask: 4461, startnpc: 401, finishnpc: 403, prize: [2820000, 5000, 960000011, 40],
    desc: 'Lão Lái Đò chèo một đường, tới một nẻo', objective: 'Kể cho Thầy Đồ Cảnh về hòn đảo',
    accepttext: 'Hòn đảo hôm qua nằm bên trái, sáng nay ở bên phải. Ta chèo đò bốn mươi năm, chưa say bao giờ! Ngươi hỏi thầy đồ xem sách có viết về đảo biết đi không.',
    duringtext: 'Kìa, nó lại nhích. Ta thề là nó nhích.',
    finishtext: 'Đảo biết đi thì không có. Nhưng có câu này: "Kẻ thứ năm ngủ mà chân vẫn bước." Trời đất, nó mộng du! Dắt đảo phải khỏe: ngươi sang vật tay với Rồng Nguyên Thần đi.',
    acceptanswer: 'Ta cũng thấy nó nhích.', finishanswer: 'Đảo mà mộng du ư?',
  },
];
