/*
 * Tells the main story and the side errands as short literals and turns them, together with the
 * sleepers' tasks, into complete task rows by id. Texts and prizes are constants, but where a task
 * happens depends on the maps, so the table is a function that has to be given them. For each told
 * task it looks up a place among persons, placed monsters or plants, unpacks the prize and adds
 * what all tasks share. The story is chained by the order of its array, whereas each favour names
 * the task that it waits for.
 */
import { TaskSort, TaskType, type tasks } from '#game/task/taskTables';
import type { MapFacts } from '../art/maps/makeMap';
import { highestLevel } from './levupexp';
import { rows as camps } from './monstersInMap';
import { rows as bosses } from './monstersInMap.dreams';
import { rows as sleepers } from './monstersInMap.sleepers';
import { rows as plants } from './monstertype.plants';
import { rows as people } from './npc';
import { rows as ownMonsters } from './simulator';
import { sleeperTasks } from './sleeperWords';
import type { RowFor, Rows } from './Tables';

/**
 * The row of the game's task table, widened by two fields. The during text is required, so a task
 * that lacks it does not compile, while the time limit may be left out. Told picks its obligatory
 * fields from this type, so a change to one of those fields here reaches every literal below. The
 * remaining fields, such as the sort, the place and the unpacked prize, are not written by hand:
 * they are filled in when the rows are built.
 */
export type TaskRow = RowFor<typeof tasks> & {
  /** What the giver says while the task is under way. */
  duringtext: string;
  /** So long it may take. */
  seconds?: number;
};

/** A task as it is told here; the rest of its row follows. */
export interface Told extends Pick<TaskRow, 'id' | 'type' | 'name' | 'minlev' | 'startnpc' | 'finishnpc' | 'desc' | 'objective' | 'accepttext' | 'duringtext' | 'finishtext' | 'acceptanswer' | 'finishanswer'> {
  /** The one before; of the main story the one above. */
  pretask?: number;
  /**
   * The first ten tasks of the story carry 1 to 10 here, in the order in which they are told; the
   * story tasks after them and the favours leave it out. Nothing below computes or checks the
   * number, it is only copied into the row. A task put in among the first ten therefore needs the
   * numbers behind it moved by hand, unlike the chain of previous tasks, which follows the array
   * by itself.
   */
  schedule?: number;
  /**
   * Besides what is counted for the task, this decides where the task leads: unless a person is
   * named in beside, the place is searched by this number. It need not be something to fight.
   * Tasks for gathering use it too, such as 20101 for the well water in 4203, and the search falls
   * back to the table of plants for numbers that no list of monsters holds. Left out, it counts as
   * 0, which means that there is nothing to search for.
   */
  monster1?: number;
  /**
   * How many the task asks for, which has nothing to do with the amount in the prize. Task 4203
   * asks for 3 and rewards a single item. The number is often repeated in words in the texts, as
   * with the five foxes of 4204 or the ten herbs of 4207, so both have to be changed together. The
   * tasks that are done beside a person have no monster, but they still carry an amount of 1 along
   * with their item.
   */
  amount1?: number;
  /**
   * The item that belongs to doing the task, not the one that rewards it, which stands third in
   * the prize. Among the tasks written out here it goes with a requ text each time, both for
   * gathering and for what is done beside a person. The same item may serve two tasks: 4207 and
   * 4415 both use 960009002, together with the same monster1 and the same amount, so a change to
   * that herb concerns both of them.
   */
  item1?: number;
  /**
   * A short phrase for what the player is busy with, such as fetching water in 4203 or digging
   * earth in 4213. It is text for players and is copied into the row as it stands, without any
   * placeholder being filled in here. In 4232 it holds the rhythm of the bell instead, three slow
   * and two quick, which the story first reveals in 4214, so that wording should stay the same in
   * all of the places.
   */
  requ?: string;
  /**
   * Of the tasks written out here only 4426 sets it. Its 120 seconds are the two minutes for which
   * the old woman says that her tea stays hot, so the number and the accept text have to be
   * changed together. Where it is left out the row has no such key at all, rather than a 0, and
   * whoever reads it has to treat the absence as no limit being given.
   */
  seconds?: number;
  /** It is done next to this person. */
  beside?: number;
  /** Experience, silver, an item and how many. */
  prize: readonly [exp: number, silver: number, item: number, amount: number];
}

/** The bell that sang nine sleepers to rest, from the ferry to the first quiet night. `$1` is the player. */
const story: readonly Told[] = [
  {
    id: 4202, type: 8, name: 'Khách Qua Đò', minlev: 1, startnpc: 401, finishnpc: 402, schedule: 1, prize: [40, 500, 960000601, 10],
    desc: 'Hỏi ông lái đò xem đây là đâu', objective: 'Lên bờ tìm Mạc Tiểu Vũ',
    accepttext: 'Tỉnh rồi hả $1? Bốn mươi năm chèo đò, ta mới gặp một người ngủ say mà không nằm mơ. Lên bờ tìm Tiểu Vũ đi, con bé ngóng từ sáng.',
    duringtext: 'Đò không quay lại đâu, đừng ngoái nữa. Tiểu Vũ đứng ngay trên bến kìa.',
    finishtext: 'A, $1! Ta là Mạc Tiểu Vũ, đến trước ngươi ba ngày nên phải gọi là sư tỷ. Mà ngươi đói chưa?',
    acceptanswer: 'Đa tạ lão bá.', finishanswer: 'Đói rồi, sư tỷ.',
  },
  {
    id: 4203, type: 6, name: 'Nồi Cháo Sớm', minlev: 1, startnpc: 402, finishnpc: 404, schedule: 2, monster1: 20101, amount1: 3, item1: 960009001, requ: 'Đang múc nước', prize: [40, 500, 136900001, 1],
    desc: 'Nghe Tiểu Vũ kể chuyện cháo', objective: 'Múc nước ở Giếng Sương',
    accepttext: 'Ở Bến Mộng, ai mới tới cũng được một bát cháo. Có điều Dì Hạnh hết nước rồi. Ngươi ra giếng múc ba gầu, ta trông nồi cho.',
    duringtext: 'Giếng ở chỗ có sương ấy. Ừ, chỗ nào cũng có sương, nhưng chỗ đó nhiều nhất.',
    finishtext: 'Nước trong quá! Ăn đi con, no bụng rồi hẵng tu tiên. Dì chưa thấy ai đắc đạo mà bụng rỗng cả.',
    acceptanswer: 'Để ta đi múc.', finishanswer: 'Cháo thơm quá!',
  },
  {
    id: 4204, type: 11, name: 'Năm Con Hồ', minlev: 2, startnpc: 404, finishnpc: 304, schedule: 3, monster1: 20001, amount1: 5, prize: [260, 500, 136700001, 1],
    desc: 'Dì Hạnh vừa mất năm bát cháo', objective: 'Đuổi linh hồ trộm cháo ở Thanh Vân Dã',
    accepttext: 'Có năm con Linh Hồ húp trộm cháo của dì rồi chạy ra Thanh Vân Dã. Đừng ngại nặng tay: chúng là mộng, trúng đòn thì tan thành sương thôi.',
    duringtext: 'Con nào mép còn dính hành là đúng nó đấy.',
    finishtext: 'Vừa rồi là ngươi đuổi linh hồ à? Khéo lắm. Chúng là mộng nên không biết đau, chỉ biết xấu hổ.',
    acceptanswer: 'Chúng chạy không thoát đâu.', finishanswer: 'Cháo đã được báo thù.',
  },
  {
    id: 4205, type: 8, name: 'Lối Vào Thành', minlev: 3, startnpc: 304, finishnpc: 204, schedule: 4, prize: [670, 500, 136500001, 1],
    desc: 'Cô Nương Hái Thuốc có điều lo lắng', objective: 'Báo tin cho Hộ Vệ Bắc Môn',
    accepttext: 'Mộng thú mỗi ngày một đông, ta hái thuốc mà cứ phải ngó sau lưng. Ngươi vào Côn Lôn Thành báo Hộ Vệ Bắc Môn giúp ta một tiếng nhé.',
    duringtext: 'Vào thành, thấy ai đứng rất thẳng mà mắt nhắm thì là hộ vệ đấy.',
    finishtext: 'Ta không ngủ gật! Ta đang nghe ngóng. Linh hồ ra tận đường cái ư? Ba năm nay cả thành mất ngủ, giờ đến mộng cũng chẳng chịu ở yên.',
    acceptanswer: 'Ta sẽ nhắn lại.', finishanswer: 'Vì sao cả thành mất ngủ?',
  },
  {
    id: 4206, type: 8, name: 'Chén Trà Nhạt', minlev: 4, startnpc: 204, finishnpc: 208, schedule: 5, prize: [160, 500, 136400001, 1],
    desc: 'Hộ Vệ Bắc Môn nhắc một cái lệ', objective: 'Ghé quán Bà Lão Bán Trà',
    accepttext: 'Muốn biết chuyện trong thành thì ghé quán Bà Lão Bán Trà trước, đó là lệ. Lệ do bà ấy đặt, nhưng chẳng ai dám cãi.',
    duringtext: 'Cứ đi, thấy mùi trà thì rẽ. Không thấy mùi thì là hôm nay trà lại nhạt.',
    finishtext: 'Uống đi cháu. Nhạt phải không? Trà bà vốn nhạt, mà ba năm nay chưa ngủ tròn một giấc, tay bà pha lại càng nhạt.',
    acceptanswer: 'Ta cũng đang khát.', finishanswer: 'Nhạt, nhưng ấm lắm ạ.',
  },
  {
    id: 4207, type: 6, name: 'Tử Vân Chi', minlev: 4, startnpc: 208, finishnpc: 203, schedule: 6, monster1: 20102, amount1: 10, item1: 960009002, requ: 'Đang hái thuốc', prize: [1200, 500, 137000001, 1],
    desc: 'Bà Lão Bán Trà cần một vị thuốc', objective: 'Hái Tử Vân Chi bên suối',
    accepttext: 'Tử Vân Chi pha trà thì dễ ngủ. Nó mọc bên suối ở Thanh Vân Dã. Cháu hái mười cây, nhờ Dược Sư Tố Vấn sao khô giúp bà.',
    duringtext: 'Hái nhẹ tay thôi cháu. Cây thuốc cũng có giấc của nó.',
    finishtext: 'Mười cây, rễ còn nguyên, người mới mà khéo thật. Ta sao một nửa cho quán trà, nửa kia cất đi. Linh cảm của thầy thuốc thôi.',
    acceptanswer: 'Cháu đi ngay.', finishanswer: 'Nhờ dược sư cả.',
  },
  {
    id: 4208, type: 3, name: 'Sói Đến Gần', minlev: 5, startnpc: 207, finishnpc: 207, schedule: 7, monster1: 20002, amount1: 10, prize: [4300, 1500, 136800001, 1],
    desc: 'Nữ Hiệp Lạc Vân đang tìm người giúp', objective: 'Đánh tan Sói Xám ở Thanh Vân Dã',
    accepttext: 'Ngươi là người không nằm mơ phải không? Tốt, mộng thú khó làm ngươi lẫn. Đánh tan giúp ta mười con Sói Xám, chúng sắp tới chân thành rồi.',
    duringtext: 'Tan rồi lát nữa chúng lại về. Không sao, mỗi lần về chúng lại nhớ đòn hơn một chút.',
    finishtext: 'Gọn gàng lắm! Từ nay ngươi là bằng hữu của Lạc Vân này. Có chuyện gì cứ gửi thư, ta đọc hết, chỉ hay quên trả lời.',
    acceptanswer: 'Mười con, nhớ rồi.', finishanswer: 'Hân hạnh kết giao.',
  },
  {
    id: 4209, type: 9, name: 'Bia Đá Sáng', minlev: 7, startnpc: 207, finishnpc: 303, schedule: 8, amount1: 1, item1: 960009003, requ: 'Đang soi bia', beside: 303, prize: [4400, 1500, 137100001, 1],
    desc: 'Lạc Vân nhắc tới tấm bia phát sáng', objective: 'Cầm đèn soi bia đá ở Thanh Vân Dã',
    accepttext: 'Đêm qua bia đá ở Thanh Vân Dã lại phát sáng. Cầm chiếc đèn này ra soi thử đi. Ta không sợ ma đâu, chỉ là hôm nay ta bận.',
    duringtext: 'Soi cho kỹ, chữ trên bia mờ lắm. Nếu có ai vỗ vai thì cứ vỗ lại.',
    finishtext: 'Ngươi đọc được ư? "Chuông còn ngân, chín kẻ còn ngủ." Bần đạo ngồi cạnh bia mười năm, cứ tưởng là biển chỉ đường.',
    acceptanswer: 'Nữ hiệp cứ bận đi.', finishanswer: 'Chín kẻ nào vậy?',
  },
  {
    id: 4210, type: 8, name: 'Chín Kẻ Ngủ', minlev: 8, startnpc: 303, finishnpc: 201, schedule: 9, prize: [5800, 1500, 137300001, 1],
    desc: 'Đạo Sĩ Vân Du biết ai biết chuyện', objective: 'Hỏi chuyện Trưởng Lão Mộ Dung',
    accepttext: 'Chuyện chín kẻ ngủ, trong thành chỉ có Trưởng Lão Mộ Dung là rành. Nhớ gọi thật to, ngài là người duy nhất còn ngủ được.',
    duringtext: 'Gọi ba lần chưa dậy thì nói thật khẽ: cơm chín rồi.',
    finishtext: 'Hửm? Ta thức mà. Dưới đất Côn Lôn có chín kẻ ngủ. Họ ngủ không yên thì mộng tràn lên, hóa thành thú. Ngày trước chiều nào cũng có chuông ru họ.',
    acceptanswer: 'Ta sẽ gọi thật to.', finishanswer: 'Vậy chuông đâu rồi?',
  },
  {
    id: 4211, type: 8, name: 'Chuông Đi Đâu', minlev: 9, startnpc: 201, finishnpc: 206, schedule: 10, prize: [7500, 1500, 137200001, 1],
    desc: 'Mộ Dung nhớ ra một lời hẹn cũ', objective: 'Hỏi Thợ Rèn Thiết Sơn về quả chuông',
    accepttext: 'Ba năm trước chuông nứt, ta giao cho Thiết Sơn sửa. Hắn hẹn ba ngày. Ngươi tới hỏi xem ba ngày ấy còn mấy ngày nữa.',
    duringtext: 'Hắn mà bảo mai xong, thì ngươi cứ ngồi lại chờ đến mai.',
    finishtext: 'Suỵt! Chuông này hàn lại thì câm tiếng, phải đúc mới hoàn toàn, mà ta không dám nói với ai. $1, giúp ta một tay nhé?',
    acceptanswer: 'Để ta đi hỏi.', finishanswer: 'Được, ta giúp.',
  },
  {
    id: 4212, type: 13, name: 'Trâu Giữ Đất', minlev: 10, startnpc: 206, finishnpc: 206, monster1: 20003, amount1: 10, prize: [20000, 2500, 980000715, 10],
    desc: 'Thiết Sơn cần một bãi đất trống', objective: 'Đánh tan Thủy Ngưu Hoang, về gặp thợ rèn',
    accepttext: 'Đúc chuông phải có khuôn, làm khuôn phải có đất sét đỏ, mà bãi đất ấy bị đàn Thủy Ngưu Hoang nằm kín. Ngươi mời chúng đi chỗ khác giúp ta.',
    duringtext: 'Đừng mặc áo đỏ. À không, trâu trong mộng ghét màu tím hơn, chẳng rõ vì sao.',
    finishtext: 'Mười con cả thảy? Ngươi khỏe thật. Cầm ít đá này mài lại kiếm đi, ta nhìn mấy chỗ mẻ mà xót ruột.',
    acceptanswer: 'Ta sẽ mời thật lịch sự.', finishanswer: 'Kiếm ta mẻ thật à?',
  },
  {
    id: 4213, type: 6, name: 'Đất Sét Đỏ', minlev: 12, startnpc: 206, finishnpc: 209, monster1: 20103, amount1: 6, item1: 960009004, requ: 'Đang đào đất', prize: [31000, 2500, 137400002, 1],
    desc: 'Bãi đất đã trống, Thiết Sơn đang chờ', objective: 'Đào đất sét đỏ ở Thanh Vân Dã',
    accepttext: 'Giờ đào được rồi. Sáu sọt thôi, mang tới Họa Sư Mặc Trúc. Khuôn chuông phải khắc chữ, mà chữ ta thì trâu nhìn cũng cười.',
    duringtext: 'Đất đỏ nằm gần bãi trâu. Giày lấm thì cứ để lấm, thợ nào mà giày sạch.',
    finishtext: 'Đất mịn lắm. Nhưng khắc chữ gì bây giờ? Bài minh trên chuông cũ mòn hết rồi. Nghe nói ngoài đồng có loài rùa lớn cõng chữ trên mai.',
    acceptanswer: 'Sáu sọt, có ngay.', finishanswer: 'Rùa mà biết chữ ư?',
  },
  {
    id: 4214, type: 3, name: 'Mai Rùa Có Chữ', minlev: 14, startnpc: 209, finishnpc: 209, monster1: 20004, amount1: 8, prize: [42000, 2500, 137500002, 1],
    desc: 'Mặc Trúc muốn xem mai của Cự Quy', objective: 'Nhặt chữ từ mai Cự Quy',
    accepttext: 'Cự Quy cõng trên mai những chữ mà người đời đã quên. Đánh tan tám con, chữ sẽ rơi ra cùng với sương. Nhớ nhặt cho đủ dấu.',
    duringtext: 'Con nào bò chậm là chữ nhiều. Con nào bò nhanh chắc chỉ cõng mỗi dấu phẩy.',
    finishtext: 'Ghép lại là: "Ba chậm, hai mau, một để dành." Đây đâu phải thơ, đây là nhịp gõ chuông! Nhưng để dành cho ai nhỉ?',
    acceptanswer: 'Ta nhặt cả dấu hỏi.', finishanswer: 'Rồi sẽ có người biết.',
  },
  {
    id: 4215, type: 8, name: 'Bức Tranh Rồng', minlev: 16, startnpc: 209, finishnpc: 302, prize: [27000, 3500, 136900002, 1],
    desc: 'Mặc Trúc vẽ thêm lên khuôn chuông', objective: 'Mang tranh cho Thợ Săn Hắc Ưng xem',
    accepttext: 'Ta vẽ thêm con rồng đang ngủ cho chuông có hồn. Thợ Săn Hắc Ưng ở phía đông từng thấy nó thật. Mang tranh hỏi ông ấy xem có giống không.',
    duringtext: 'Ông ấy cười là tranh đạt. Ông ấy cười lâu quá thì mang về, ta sửa.',
    finishtext: 'Rồng gì mà tai thỏ? Thôi, vẻ cau có thì giống. Nó trở mình suốt, thú dữ phía đông dạt hết sang đây. Ngươi có thấy đất rung không?',
    acceptanswer: 'Ta giữ tranh cẩn thận.', finishanswer: 'Có, rung cả chân.',
  },
  {
    id: 4216, type: 3, name: 'Giọng Nói Lạ', minlev: 17, startnpc: 5, finishnpc: 5, monster1: 20092, amount1: 1, prize: [29000, 3500, 136500002, 1],
    desc: 'Có ai đó gọi ngươi từ rất sâu', objective: 'Bảo con sói đầu đàn hú nhỏ lại',
    accepttext: 'Này... người không nằm mơ... Con sói đầu đàn hú to quá... lạc cả giọng... Bảo nó nhỏ tiếng giúp ta với... Nó to đấy... nhớ mang thuốc...',
    duringtext: 'Vẫn còn hú... lại sai nhịp rồi...',
    finishtext: 'Ừm... yên hơn rồi... Cảm ơn ngươi nhé... Ta là ai ư... để ta ngủ dậy rồi nhớ lại đã...',
    acceptanswer: 'Ai đang nói vậy?', finishanswer: 'Ngủ ngon nhé, dù là ai.',
  },
  {
    id: 4218, type: 8, name: 'Hai Anh Em', minlev: 18, startnpc: 204, finishnpc: 210, prize: [35000, 3500, 136800002, 1],
    desc: 'Hộ Vệ Bắc Môn giữ nửa chiếc chày', objective: 'Xin Hộ Vệ Nam Môn nửa chày còn lại',
    accepttext: 'Chày gõ chuông ư? Chẻ đôi rồi, ta giữ một nửa, gã Nam Môn giữ một nửa. Ngươi sang lấy đi. Ta với hắn không nói chuyện.',
    duringtext: 'Hắn là em ruột ta đấy. Ba năm rồi, chỉ vì một con tốt.',
    finishtext: 'Anh ta sai ngươi đến à? Cầm lấy. Hỏi giúp ta xem ván cờ năm ấy anh ta có đi lại nước nào không. À thôi, đừng hỏi.',
    acceptanswer: 'Ta không nghe gì hết.', finishanswer: 'Ta cũng không nghe gì.',
  },
  {
    id: 4219, type: 8, name: 'Lời Ru Cũ', minlev: 19, startnpc: 210, finishnpc: 208, prize: [4700, 3500, 137300002, 1],
    desc: 'Có chày rồi, còn thiếu người biết gõ', objective: 'Hỏi bà cụ từng gõ chuông năm xưa',
    accepttext: 'Có chày thì phải có người biết gõ. Người gõ chuông ngày trước nay bán trà giữa thành. Ai cũng uống trà của bà mà quên mất chuyện ấy.',
    duringtext: 'Nói to một chút, tai bà nặng. Nhưng chê trà thì nhỏ mấy bà cũng nghe.',
    finishtext: 'Ừ, là bà. Bốn mươi năm gõ chuông, giờ tai nặng, tay run. Ba chậm, hai mau, còn một tiếng để dành cho người chưa về. Lại đây bà dạy.',
    acceptanswer: 'Là Bà Lão Bán Trà ư?', finishanswer: 'Cháu xin học.',
  },
  {
    id: 4220, type: 9, name: 'Hương An Thần', minlev: 19, startnpc: 203, finishnpc: 203, amount1: 1, item1: 960009005, requ: 'Đang thắp hương', beside: 303, prize: [34000, 3500, 137100002, 1],
    desc: 'Tố Vấn mở chiếc tủ đã khóa', objective: 'Thắp Hương An Thần bên bia đá',
    accepttext: 'Đêm nay đúc chuông, mộng sẽ dữ lắm. Nửa số Tử Vân Chi hôm trước ta đã chế thành hương. Ngươi thắp bên bia đá, giữ chân chúng tới sáng.',
    duringtext: 'Thắp xuôi chiều gió nhé. Ngươi mà ngủ quên ngoài đó thì ai đúc chuông.',
    finishtext: 'Khói bay về tới đây, ba ông hàng xóm của ta gục luôn trên bàn cờ. Hiệu nghiệm lắm. Đi mau, trước khi ngươi cũng ngáp.',
    acceptanswer: 'Hóa ra để dành cho đêm nay.', finishanswer: 'Ta... không... buồn ngủ.',
  },
  {
    id: 4222, type: 8, name: 'Góp Đồng', minlev: 20, startnpc: 206, finishnpc: 202, prize: [44000, 4500, 137500003, 1],
    desc: 'Lò đã đỏ mà đồng chưa đủ', objective: 'Xin cái cân đồng ở Tiên Phường',
    accepttext: 'Lò đỏ rồi mà thiếu đồng. Ngươi có món nào cũ thì bỏ vào lò, rồi ghé Lão Bản Tiên Phường xin cái cân. Mỗi nhà góp một ít mới thành chuông.',
    duringtext: 'Chuông chỉ một người góp thì chỉ ru được một người ngủ.',
    finishtext: 'Lấy cân của ta? Cái cân nuôi ba đời nhà ta đấy! Thôi, mang đi. Ba năm mất ngủ, ta cân cho khách toàn thừa, lỗ muốn khóc.',
    acceptanswer: 'Ta góp cái mũ cũ.', finishanswer: 'Lão bản thật hào hiệp.',
  },
  {
    id: 4223, type: 13, name: 'Đêm Đúc Chuông', minlev: 21, startnpc: 206, finishnpc: 206, monster1: 20005, amount1: 6, prize: [110000, 4500, 137400003, 1],
    desc: 'Thiết Sơn bắt đầu rót đồng', objective: 'Chặn Mãnh Hổ, rồi về lò rèn',
    accepttext: 'Đồng đang chảy, ánh lò gọi Mãnh Hổ kéo về thành. Sáu con, ngươi chặn ngoài đồng giúp ta. Ta mà rời lò lúc này là hỏng cả mẻ.',
    duringtext: 'Còn nghe hổ gầm là còn việc cho ngươi. Còn nghe ta càu nhàu là lò vẫn ổn.',
    finishtext: 'Nghe này... Boong. Ba năm nay ta mới dám nhìn thẳng vào mắt người ta. Chuông xong rồi $1 ạ, đúng ba ngày như đã hẹn, chỉ hơi muộn.',
    acceptanswer: 'Cứ rót đồng, có ta đây.', finishanswer: 'Tiếng hay lắm!',
  },
  {
    id: 4224, type: 3, name: 'Khiêng Chuông', minlev: 23, startnpc: 302, finishnpc: 302, monster1: 20093, amount1: 1, prize: [48000, 4500, 137200003, 1],
    desc: 'Hắc Ưng đang dò đường khiêng chuông', objective: 'Dẹp con rùa to khỏi đường khiêng chuông',
    accepttext: 'Chuông lên đồi đông mà con Cự Quy to nhất nằm kín đường. Ta xin nó nhường lối, nó hứa mai tránh. Ba hôm rồi. Ngươi dẹp giúp, ta chờ hết nổi.',
    duringtext: 'Rùa mà hứa "mai", chẳng biết là ngày mai hay cái mai.',
    finishtext: 'Đường thoáng rồi! Tám người khiêng, một người hát, chuông đã lên tới đồi. Giờ chỉ còn thiếu người biết gõ.',
    acceptanswer: 'Ta nói chuyện với nó.', finishanswer: 'Ta đi gọi bà cụ.',
  },
  {
    id: 4232, type: 9, name: 'Ru Rồng', minlev: 24, startnpc: 208, finishnpc: 302, amount1: 1, item1: 960009006, requ: 'Ba chậm, hai mau', beside: 302, prize: [65000, 4500, 960000052, 3],
    desc: 'Bà Lão Bán Trà trao lại chiếc chày', objective: 'Gõ chuông trên đồi phía đông',
    accepttext: 'Chân bà không lên đồi được nữa, cháu gõ thay bà. Ba chậm, hai mau. Tiếng để dành thì khoan gõ, nghe xem có ai đáp lại không đã.',
    duringtext: 'Đừng run. Đêm đầu tiên bà cũng gõ nhầm, mà rồng vẫn ngủ.',
    finishtext: 'Nó nằm xuống rồi! Đất hết rung, ta nghe được cả tiếng lá rơi. Ơ kìa, sao ta buồn ngủ thế này... Ngươi về báo tin cho bà cụ đi.',
    acceptanswer: 'Cháu nhớ nhịp rồi.', finishanswer: 'Ông cứ ngủ đi.',
  },
  {
    id: 4233, type: 8, name: 'Đêm Đầu Yên', minlev: 25, startnpc: 302, finishnpc: 208, prize: [71000, 5000, 136800003, 1],
    desc: 'Đêm đầu tiên không ai thức', objective: 'Về quán trà kể lại cho bà cụ',
    accepttext: 'Cả thành đang ngáp. Ngươi về kể cho Bà Lão Bán Trà mau lên, kẻo bà ngủ mất thì chẳng còn ai pha trà mừng.',
    duringtext: 'Khò... à, ta vẫn nghe đây... Khò...',
    finishtext: 'Hôm nay bà pha đậm mừng cháu, uống đi. Một kẻ ngủ yên, còn tám kẻ nữa. Mà này, cháu không nằm mơ... vậy cháu là giấc mơ của ai?',
    acceptanswer: 'Ta chạy ngay đây.', finishanswer: 'Cháu... cũng chưa biết.',
  },
];

/** What else people ask for. */
export const favours: readonly Told[] = [
  {
    id: 4201, type: 8, name: 'Đừng Vứt Đồ', minlev: 10, pretask: 4211, startnpc: 206, finishnpc: 206, prize: [2400, 1000, 980000299, 18],
    desc: 'Thiết Sơn tiếc một món đồ cũ', objective: 'Luyện đồ cũ rồi về gặp Thiết Sơn',
    accepttext: 'Kiếm cũ, mũ cũ, ngươi cứ vứt đầy túi thế à? Cho vào lò luyện hóa, ra đá, lấy đá ấy mà cường hóa món đang dùng.',
    duringtext: 'Món đang mặc thì đừng luyện. Có người từng luyện nhầm quần, chạy về nhà nhanh lắm.',
    finishtext: 'Thấy chưa? Sắt không già, chỉ có người chán nó. Cầm mấy chìa này mà nới ba lô ra.',
    acceptanswer: 'Túi ta đầy thật.', finishanswer: 'Ta sẽ không vứt nữa.',
  },
  {
    id: 4401, type: 3, name: 'Diều A Phúc', minlev: 4, pretask: 4206, startnpc: 205, finishnpc: 205, monster1: 20001, amount1: 6, prize: [320, 1000, 960000010, 2],
    desc: 'A Phúc đứng nhìn trời, tay cầm sợi dây', objective: 'Tìm diều ở đám Linh Hồ',
    accepttext: 'Linh Hồ tha mất diều của con rồi! Con nào cũng bảo không phải nó. Người hỏi giúp con sáu con thôi, hỏi bằng kiếm cũng được.',
    duringtext: 'Diều của con hình con cá. Thầy bảo cá không biết bay, con bảo thầy chưa thử.',
    finishtext: 'Đúng diều con rồi! Thủng một lỗ, nhưng lỗ đẹp. Con cho người thả trước đấy!',
    acceptanswer: 'Ta hỏi cho ra lẽ.', finishanswer: 'Thả cùng nhau nhé.',
  },
  {
    id: 4402, type: 8, name: 'Sổ Nợ', minlev: 7, pretask: 4208, startnpc: 202, finishnpc: 207, prize: [1100, 1000, 980000715, 3],
    desc: 'Lão Bản Tiên Phường thở dài bên sổ', objective: 'Nhắc Lạc Vân một món nợ',
    accepttext: 'Nữ Hiệp Lạc Vân nợ ta ba thanh kiếm từ mùa xuân. Ta không dám đòi, nàng ấy hay rút kiếm ra xem. Mà kiếm ấy là của ta!',
    duringtext: 'Nhắc nhẹ thôi. Đứng xa ba bước mà nhắc.',
    finishtext: 'Nợ à? Ghi cho Diệp Cô Tinh đi, hắn bảo đời hắn không màng tiền bạc. Đây, phần của ngươi, coi như công đi lại.',
    acceptanswer: 'Ta đứng xa bốn bước.', finishanswer: 'Tội nghiệp Cô Tinh.',
  },
  {
    id: 4403, type: 6, name: 'Củi Biết Ngủ', minlev: 16, pretask: 4215, startnpc: 301, finishnpc: 301, monster1: 20104, amount1: 6, item1: 960009007, requ: 'Đang nhặt củi', prize: [6700, 1000, 980000715, 8],
    desc: 'Lão Trần đau lưng, củi thì còn nhiều', objective: 'Nhặt củi khô cho Lão Trần',
    accepttext: 'Nhặt giúp ta sáu bó củi khô. Chỉ lấy cành đã rụng, cành trên cây còn đang ngủ, chặt là nó giật mình.',
    duringtext: 'Gõ vào thân cây, nghe cộc là khô, nghe ư hử là đang ngủ.',
    finishtext: 'Sáu bó đều tăm tắp. Ngươi mà không tu tiên thì làm tiều phu cũng có tương lai.',
    acceptanswer: 'Cành rụng thôi, nhớ rồi.', finishanswer: 'Ta sẽ cân nhắc.',
  },
  {
    id: 4404, type: 8, name: 'Ván Cờ Dở', minlev: 19, pretask: 4218, startnpc: 210, finishnpc: 204, prize: [9800, 1000, 960000010, 5],
    desc: 'Hộ Vệ Nam Môn cầm mãi một quân tốt', objective: 'Đưa quân tốt cho Hộ Vệ Bắc Môn',
    accepttext: 'Ngươi đưa quân tốt này cho anh ta. Nói là... ta nhặt được. Đừng nói ta giữ nó ba năm.',
    duringtext: 'Anh ta có cười thì về kể ta nghe. Không cười cũng kể.',
    finishtext: 'Quân tốt này... Năm ấy ta đi lại một nước thật. Bảo nó tối nay mang bàn cờ sang. Ta pha trà, nó thua thì rửa chén.',
    acceptanswer: 'Ta chỉ nhặt được thôi.', finishanswer: 'Nam Môn đang chờ đấy.',
  },
  {
    id: 4400, type: 3, name: 'Núi Chắn Đường', minlev: 28, pretask: 4233, startnpc: 302, finishnpc: 302, monster1: 20006, amount1: 3, prize: [181000, 1000, 980000715, 15],
    desc: 'Hắc Ưng kể về con đèo biết đứng dậy', objective: 'Dẹp Sơn Quỷ trên đèo',
    accepttext: 'Sơn Quỷ là cơn mộng nặng nhất của con rồng, đứng đâu là chắn đường đấy. Ba con thôi, nhưng nặng tay lắm. Có bằng hữu thì rủ theo.',
    duringtext: 'Mệt thì lùi lại thở. Mộng không chạy mất đâu, nó còn về nữa mà.',
    finishtext: 'Ba con tan cả ba? Ta đi săn nửa đời, hôm nay mới muốn bái người khác làm thầy.',
    acceptanswer: 'Núi cũng phải tránh.', finishanswer: 'Thầy trò gì, bằng hữu cả.',
  },
  {
    id: 4426, type: 7, name: 'Trà Còn Nóng', minlev: 20, pretask: 4218, startnpc: 208, finishnpc: 210, seconds: 120, prize: [10800, 1000, 960000010, 5],
    desc: 'Bà Lão Bán Trà vừa rót đầy một bình', objective: 'Đưa trà tới Nam Môn',
    accepttext: 'Hộ vệ cửa nam đặt một bình, mà trà của bà chỉ nóng được hai phút. Cháu chạy giúp bà nhé. Nguội thì thôi, quay lại bà rót bình khác.',
    duringtext: 'Đứng đây nói chuyện thì trà nguội đấy cháu.',
    finishtext: 'Còn bốc khói! Lần trước người ta đi bộ mang tới, ta uống mà tưởng trời mưa. Đa tạ $1.',
    acceptanswer: 'Cháu chạy đây.', finishanswer: 'Cẩn thận bỏng lưỡi.',
  },
  {
    id: 4405, type: 3, name: 'Tiệc Hồ Yêu', minlev: 36, pretask: 4233, startnpc: 302, finishnpc: 302, monster1: 20007, amount1: 5, prize: [312000, 1000, 980000715, 20],
    desc: 'Hắc Ưng nhận được một tấm thiệp lạ', objective: 'Dự tiệc của Hồ Yêu theo cách của ngươi',
    accepttext: 'Hồ Yêu mời ta dự tiệc, thiệp ghi: món chính là khách. Ngươi đi thay ta được không? Năm chủ tiệc cả thảy.',
    duringtext: 'Đừng ăn gì hết. Kể cả món trông giống cháo Dì Hạnh.',
    finishtext: 'Tiệc tàn sớm thế? Ta nghe vẳng lại có tiếng người nói: "Vị khách này khó chiều quá."',
    acceptanswer: 'Ta sẽ mang theo đũa.', finishanswer: 'Món chính đi rồi.',
  },
  {
    id: 4406, type: 3, name: 'Gọi Đúng Tên', minlev: 44, pretask: 4233, startnpc: 303, finishnpc: 303, monster1: 20008, amount1: 5, prize: [482000, 1000, 980000715, 25],
    desc: 'Vân Du có năm cái tên viết trên giấy', objective: 'Trả lại tên cho năm U Hồn',
    accepttext: 'U Hồn là giấc mơ về người đã khuất. Quên tên thì chúng mới lang thang. Bần đạo tra sổ được năm cái tên, ngươi mang trả giúp.',
    duringtext: 'Vừa đánh vừa gọi tên. Gọi sai thì xin lỗi rồi gọi lại.',
    finishtext: 'Năm cái tên trên giấy mờ đi rồi. Thế là họ đã nhận. Việc lành mà làm tới toát mồ hôi, bần đạo mới thấy lần đầu.',
    acceptanswer: 'Ta sẽ gọi thật rõ.', finishanswer: 'Mong họ ngủ yên.',
  },
  {
    id: 4408, type: 3, name: 'Trăm Con Cừu', minlev: 22, pretask: 4222, startnpc: 302, finishnpc: 302, monster1: 20011, amount1: 1, prize: [20000, 1000, 980000715, 12],
    desc: 'Hắc Ưng nghe trên đồi có tiếng đếm', objective: 'Hạ Sói Đếm Cừu ở Đồi Trở Mình',
    accepttext: 'Trên Đồi Trở Mình có con sói đếm cừu để ngủ. Đếm tới chín mươi chín thì nó đói, lại đếm từ đầu. Ngươi lên cho nó ngủ giúp ta với.',
    duringtext: 'Nghe thấy "chín mươi tám" là phải nhanh lên đấy.',
    finishtext: 'Im rồi... Đêm qua ta cũng thử đếm theo. Tới ba mươi thì quên mất mình đang đếm gì, chắc là sắp khỏi bệnh.',
    acceptanswer: 'Để ta đếm nốt cho nó.', finishanswer: 'Một trăm. Ngủ ngon.',
  },
  {
    id: 4407, type: 8, name: 'Tiếng Để Dành', minlev: 25, pretask: 4233, startnpc: 208, finishnpc: 401, prize: [68000, 1000, 960000052, 2],
    desc: 'Bà Lão Bán Trà gói một chén trà nóng', objective: 'Mang trà ra Bến Mộng cho ông lái đò',
    accepttext: 'Tiếng để dành ấy là cho ông nhà bà. Ông đi đò ra sương, bốn mươi năm chưa về. Cháu mang chén trà này tới Bến Mộng, biết đâu...',
    duringtext: 'Ông ấy hay quên. Nhưng trà bà pha thì ông chưa quên bao giờ.',
    finishtext: 'Trà này... nhạt đúng như trà nhà ta. Đêm nọ có tiếng chuông, tay ta cứ gõ theo mạn đò. Ba chậm, hai mau... Bà ấy vẫn đợi sao?',
    acceptanswer: 'Cháu sẽ giữ cho ấm.', finishanswer: 'Bà đợi từng chiều, ông ạ.',
  },
  {
    id: 4413, type: 8, name: 'Ngáy Qua Cổng', minlev: 26, pretask: 4233, startnpc: 204, finishnpc: 203, prize: [154000, 1000, 980000299, 27],
    desc: 'Hộ Vệ Bắc Môn áp tai vào tường thành', objective: 'Hỏi Dược Sư Tố Vấn cách trị ngáy',
    accepttext: 'Em ta ngủ được rồi, mừng lắm. Nhưng nó ngáy từ cổng nam sang tận cổng bắc. Ngươi hỏi Dược Sư có thuốc gì không, đừng nói là cho ai.',
    duringtext: 'Nghe kìa. Không phải sấm đâu.',
    finishtext: 'Ngáy à? Đưa người nghe uống, đừng đưa người ngáy. Một chén là ngủ trước nó. Thuốc này ta kê từ ba năm trước, giờ mới có khách.',
    acceptanswer: 'Ta tưởng là sấm thật.', finishanswer: 'Thuốc hay mà lạ.',
  },
  {
    id: 4414, type: 3, name: 'Sách Mượn Rùa', minlev: 30, pretask: 4233, startnpc: 403, finishnpc: 403, monster1: 20013, amount1: 1, prize: [210000, 1000, 960000011, 2],
    desc: 'Thầy Đồ Cảnh thiếu một quyển sách', objective: 'Hạ Rùa Ngủ Nướng ở Bãi Gối Đá',
    accepttext: 'Rùa Ngủ Nướng mượn sách của ta rồi gối đầu lên ngủ. Ngươi tới Bãi Gối Đá lấy về giúp ta. Nhẹ tay thôi, ta nói quyển sách ấy.',
    duringtext: 'Nó hẹn hôm qua trả. Hôm qua nào thì nó không nói.',
    finishtext: 'Ướt mỗi trang bảy. Ta dạy học bốn mươi năm, học trò nào cũng ngủ ở trang bảy. Chắc là tại trang bảy.',
    acceptanswer: 'Với sách thì ta nhẹ tay.', finishanswer: 'Thầy thử thêm tranh xem.',
  },
  {
    id: 4415, type: 6, name: 'Gối Thuốc', minlev: 32, pretask: 4233, startnpc: 304, finishnpc: 304, monster1: 20102, amount1: 10, item1: 960009002, requ: 'Đang hái thuốc', prize: [242000, 1000, 980000715, 18],
    desc: 'Cô Nương Hái Thuốc khâu gối cả buổi', objective: 'Hái Tử Vân Chi về nhồi gối',
    accepttext: 'Cả thành ngủ lại được, mà gối thì mốc sạch. Nhồi Tử Vân Chi vào là thơm, lại không mơ dữ. Ngươi hái giúp ta mười cây nữa nhé?',
    duringtext: 'Cây nào khép lá là đang ngủ. Xin lỗi nó một tiếng rồi hẵng hái.',
    finishtext: 'Đủ mười cái gối! Cái này phần ngươi. Người không nằm mơ thì cũng phải nằm êm chứ.',
    acceptanswer: 'Chỗ ấy ta thuộc đường.', finishanswer: 'Êm thật đấy.',
  },
  {
    id: 4416, type: 3, name: 'Hàng Kẹt Đèo', minlev: 34, pretask: 4233, startnpc: 202, finishnpc: 202, monster1: 20006, amount1: 8, prize: [276000, 1000, 980000715, 20],
    desc: 'Lão Bản Tiên Phường ngóng một xe hàng', objective: 'Dọn Sơn Quỷ cho xe hàng qua đèo',
    accepttext: 'Xe hàng của ta kẹt ở đèo mười hôm rồi. Phu xe gọi Sơn Quỷ dậy, nó xin thêm năm phút. Ngươi dọn tám con giúp ta.',
    duringtext: 'Năm phút của núi dài lắm, ta tính ra bạc rồi.',
    finishtext: 'Xe về rồi! Mười rương lụa, không thiếu tấm nào. Đây, công của ngươi, lần này ta không ghi sổ.',
    acceptanswer: 'Núi cũng ngủ nướng à?', finishanswer: 'Lần đầu lão không ghi sổ.',
  },
  {
    id: 4417, type: 8, name: 'Thư Phương Bắc', minlev: 38, pretask: 4233, startnpc: 207, finishnpc: 401, prize: [351000, 1000, 960000011, 3],
    desc: 'Nữ Hiệp Lạc Vân vò nát ba tờ giấy', objective: 'Gửi thư của Lạc Vân theo đò',
    accepttext: 'Diệp Cô Tinh vẫn đi tìm rồng phương đông ở phương bắc. Thư này chỉ có ba chữ: quay lưng lại. Ngươi nhờ ông lái đò gửi giúp ta.',
    duringtext: 'Không phải ta lo cho hắn. Ta bận.',
    finishtext: 'Đò ta chỉ chở người tới. Nhưng thư thì nhẹ, để ta nhờ sương mang đi. Sương nợ ta bốn mươi năm tiền đò rồi.',
    acceptanswer: 'Ta có nói gì đâu.', finishanswer: 'Mong hắn chịu quay lưng.',
  },
  {
    id: 4418, type: 3, name: 'Vẽ Hồ Yêu', minlev: 40, pretask: 4233, startnpc: 209, finishnpc: 209, monster1: 20007, amount1: 10, prize: [392000, 1000, 980000715, 22],
    desc: 'Họa Sư Mặc Trúc thiếu người mẫu', objective: 'Bắt Hồ Yêu đứng yên cho họa sư',
    accepttext: 'Ta vẽ Hồ Yêu mãi không xong, hễ ta chớp mắt là nó đổi mặt. Ngươi giữ cho mười con đứng yên một lát. Ta đứng xa, xa lắm, ta vẽ.',
    duringtext: 'Mặt nào cũng được, miễn là một mặt.',
    finishtext: 'Xong rồi! Mười con mười mặt, mà con nào cũng giống Lão Bản Tiên Phường lúc tính tiền. Lạ thật.',
    acceptanswer: 'Đứng yên thì dễ thôi.', finishanswer: 'Đừng cho lão xem tranh.',
  },
  {
    id: 4419, type: 3, name: 'Chuyện Của Hổ', minlev: 42, pretask: 4233, startnpc: 302, finishnpc: 302, monster1: 20014, amount1: 1, prize: [436000, 1000, 960000011, 4],
    desc: 'Hắc Ưng bỏ săn, ngồi bịt tai', objective: 'Hạ Hổ Nói Mớ ở Rừng Nói Mớ',
    accepttext: 'Trong Rừng Nói Mớ có con hổ nói mớ bằng giọng ta. Nó kể chuyện ta sợ gián. Chuyện ấy ta chưa kể ai bao giờ. Ngươi tới cho nó im giúp ta.',
    duringtext: 'Nghe được gì thì quên giùm ta.',
    finishtext: 'Im rồi à? Thế... nó kể tới đoạn nào? Thôi, đừng nói. Cầm lấy, coi như tiền quên.',
    acceptanswer: 'Gián thì có gì mà sợ.', finishanswer: 'Ta quên sạch rồi.',
  },
  {
    id: 4420, type: 8, name: 'Tám Chuông Con', minlev: 46, pretask: 4233, startnpc: 206, finishnpc: 201, prize: [531000, 1000, 980000715, 26],
    desc: 'Thiết Sơn bày tám quả chuông bằng nắm tay', objective: 'Đưa chuông con cho Trưởng Lão Mộ Dung',
    accepttext: 'Lần này chưa ai giục ta đã làm. Tám quả chuông con, cho tám kẻ còn trằn trọc. Ngươi đưa Mộ Dung, nói là ta xong đúng hẹn.',
    duringtext: 'Đúng hẹn đấy nhé. Hai chữ ấy nhớ nói to.',
    finishtext: 'Đúng hẹn? Thiết Sơn? Để ta ngồi xuống đã... Chuông tốt. Nhưng ai sẽ mang từng quả đi treo? Ngươi đừng ngoái lại, ta hỏi ngươi đấy.',
    acceptanswer: 'Ta sẽ nói thật to.', finishanswer: 'Ra là hỏi ta.',
  },
  {
    id: 4421, type: 3, name: 'Mộng A Phúc', minlev: 48, pretask: 4233, startnpc: 205, finishnpc: 205, monster1: 20015, amount1: 1, prize: [895000, 1000, 960000011, 5],
    desc: 'A Phúc ngủ đẫy giấc mà mặt buồn thiu', objective: 'Đòi giấc mơ ở chỗ Hồ Nữ Kén Mộng',
    accepttext: 'Đêm nào con cũng mơ làm đại hiệp, mà Hồ Nữ Kén Mộng lấy mất khúc cuối. Con toàn tỉnh lúc sắp thắng! Người đòi lại giúp con với.',
    duringtext: 'Khúc cuối có pháo hoa. Con đoán thế.',
    finishtext: 'Đêm qua con thắng rồi, có pháo hoa thật! Mà đại hiệp trong mơ lại là người. Con cầm kiếm hộ, cũng oai lắm.',
    acceptanswer: 'Ta đòi cả pháo hoa.', finishanswer: 'Lần sau mình đổi chỗ.',
  },
  {
    id: 4422, type: 3, name: 'Cháo Khuya', minlev: 51, pretask: 4233, startnpc: 404, finishnpc: 404, monster1: 20008, amount1: 12, prize: [1019000, 1000, 980000715, 28],
    desc: 'Dì Hạnh dọn sẵn mười hai cái bát', objective: 'Chỉ đường cho U Hồn về ăn cháo',
    accepttext: 'Khuya nào cũng có tiếng gõ cửa xin cháo, mở ra chẳng thấy ai. U Hồn đấy con. Con gõ lại một cái là họ nhớ đường về, dì dọn sẵn bát rồi.',
    duringtext: 'Đừng hỏi họ tên gì. Hỏi họ ăn hành không.',
    finishtext: 'Mười hai cái bát sạch bong, lại xếp ngay ngắn. Quên tên chứ không quên phép nhà. Ngồi xuống đi, bát thứ mười ba là của con.',
    acceptanswer: 'Con mời cho đủ mặt.', finishanswer: 'Cho con nhiều hành nhé.',
  },
  {
    id: 4423, type: 3, name: 'Mượn Lửa Lân', minlev: 54, pretask: 4233, startnpc: 206, finishnpc: 206, monster1: 20009, amount1: 10, prize: [1153000, 1000, 980000715, 30],
    desc: 'Lò của Thiết Sơn lạnh ngắt', objective: 'Xin Xích Kỳ Lân mười mồi lửa',
    accepttext: 'Ta ngủ ngon quá, quên cời lò. Lửa cháy ba năm không tắt mà tắt trong một đêm. Ngươi xin Xích Kỳ Lân mười mồi, lửa ấy đượm nhất.',
    duringtext: 'Xin mà không cho thì ngươi biết phải làm gì rồi.',
    finishtext: 'Cháy rồi! Lửa này thỉnh thoảng hắt hơi, ta phải đứng lùi một bước. Được cái rèn gì cũng đỏ.',
    acceptanswer: 'Mỗi con một mồi thôi.', finishanswer: 'Chúc lò khỏe mạnh.',
  },
  {
    id: 4424, type: 3, name: 'Ai Ngồi Lên Ta', minlev: 57, pretask: 4233, startnpc: 210, finishnpc: 210, monster1: 20016, amount1: 1, prize: [1296000, 1000, 960000011, 8],
    desc: 'Hộ Vệ Nam Môn ngủ dậy thấy tức ngực', objective: 'Hạ Quỷ Bóng Đè ở Thung Bóng Đè',
    accepttext: 'Đêm nào cũng có cái bóng ngồi lên ngực ta, nặng như cổng thành. Anh ta bảo tại ta ăn khuya. Ngươi tới Thung Bóng Đè xem là nó, hay là bánh bao.',
    duringtext: 'Nếu là bánh bao thì ngươi đừng kể với ai.',
    finishtext: 'Nhẹ cả người! Sáng nay đứng gác mà ta suýt bay. Cầm lấy, cả bánh bao nữa. Ta bớt ăn khuya vậy.',
    acceptanswer: 'Ta nghi bánh bao.', finishanswer: 'Bánh thì ta nhận.',
  },
  {
    id: 4425, type: 8, name: 'Kẻ Thứ Hai', minlev: 60, pretask: 4233, startnpc: 201, finishnpc: 303, prize: [1448000, 2000, 960000011, 10],
    desc: 'Mộ Dung giật mình giữa giấc trưa', objective: 'Hỏi Đạo Sĩ Vân Du về kẻ ngủ thứ hai',
    accepttext: 'Ta vừa mơ thấy một cái đầm, người dưới nước nhìn ta không chớp mắt. Không phải mơ của ta. Kẻ thứ hai trở mình rồi. Ngươi hỏi Vân Du xem bia đá nói gì.',
    duringtext: 'Ta ngủ giỏi nhất thành mà còn giật mình, ngươi hiểu chứ?',
    finishtext: 'Bia đá hiện thêm một dòng: Đầm Nước Thức. Đường xuống dài lắm, $1 ạ. Cứ đi từng đoạn, mệt thì về uống trà, chuông vẫn treo đây.',
    acceptanswer: 'Ta đi hỏi ngay.', finishanswer: 'Uống trà rồi ta đi.',
  },
];

// What leads on after the story brings nearly all of the way to the next: the fields bring the rest within minutes.
export function rows(maps: MapFacts[]): Rows<TaskRow> {
  // The people are placed on the same maps that are handed to the lists of monsters below, so that
  // all places in one table agree with each other. The lookup is made once for each call and then
  // shared by all tasks through the closure, instead of being built again for every row. It is
  // indexed by the number of the person, the same kind of number that beside holds: 303 for the
  // stone tablet in 4209, for example.
  const persons = people(maps);
  // One flat list of everything that stands on the maps for all players. Each source gives a table
  // whose values are lists, hence the flattening by one level after the keys are dropped. The
  // order of the three sources matters, because the search below stops at the first match: a
  // monster that occurs in a camp and also among the sleepers or bosses is looked for in the camp.
  // Changing the order could send tasks to another place without any error.
  const theirs = [camps, sleepers, bosses].flatMap((rowsOf) => Object.values(rowsOf(maps)).flat());
  // Kept apart from the list above, since the same monster may occur in both and the type of the
  // task has to decide between them. Merged into one list, a task of the ownMonsters type could
  // find a common camp first and lead the player there. The values are not flattened here: each
  // one is itself an entry with a monster and a place, not a list of such entries.
  const own = Object.values(ownMonsters(maps));
  // Finds where a task leads, trying the sources from the most definite to the least: the person
  // named in beside, then a placed monster, then a plant. The defaults turn a missing number into
  // 0, so the tests below need no separate case for undefined. An empty object means that no place
  // was found. That is a normal result for tasks of mere talking, and the caller turns it into
  // zeros instead of failing.
  const place = ({ type, monster1 = 0, beside = 0 }: Told): { mapid?: number; posx?: number; posy?: number } => {
    // A named person wins even if the task has a monster as well, because the place to go is then
    // next to that person. The same line also catches tasks with neither, such as 4202: it looks
    // up number 0, and where no person has that number the result is empty. For 4220 it gives the
    // place of person 303, although the task starts and ends with person 203.
    if (beside || !monster1) return persons[beside] ?? {};
    // The type of the task picks the list, and within it the first entry with this monster is
    // taken, not the nearest one or one that suits the level. A monster with several camps
    // therefore leads all of its tasks to the same camp. Task 4204 and the favour 4401 both want
    // 20001: as long as their types search the same list, they point to the same spot, however
    // many other camps there are.
    const spot = (type === TaskType.ownMonsters ? own : theirs).find(({ monster }) => monster === monster1);
    // The entries of monsters call their coordinates x and y while a task row wants posx and posy,
    // so they are renamed here; a row of the plants is passed on as it is. The ?? belongs to the
    // plants alone, as it binds more tightly than the conditional. A number that neither a list
    // nor the plants know thus ends as an empty place, without an error, so a mistyped monster
    // shows itself only by zeros.
    return spot ? { mapid: spot.mapid, posx: spot.x, posy: spot.y } : plants[monster1] ?? {};
  };
  // Makes the complete row from a told task. The caller gives the sort, and for the story also the
  // id of the task before. The default of 0 stands for no task before and serves two cases: the
  // favours and the sleepers' tasks, where the argument is left out, and the first task of the
  // story, where it is passed as undefined. A default parameter treats both alike, so neither
  // caller has to write the 0.
  const row = (told: Told, sort: number, before = 0): TaskRow => {
    // Splits off the two fields that exist only for telling. The prize is unpacked by position, so
    // its order of experience, silver, item and amount must be kept in each literal: three of the
    // four are plain numbers that the compiler could not tell from an item. The person in beside
    // is taken out under an unused name, for otherwise it would slip into the row with the rest;
    // TypeScript does not complain about surplus fields that arrive by a spread.
    const { prize: [prizeexp, prizeemoney2, item, amount], beside: _, ...same } = told;
    // Whatever the lookup leaves out becomes 0, so that a row carries three numbers for its place
    // in each case. A mapid of 0 therefore marks a task without a place of its own, such as one
    // where the player just walks from the giver to the person who ends it. The whole told task is
    // passed on, not the rest after the split, because the lookup still needs beside.
    const { mapid = 0, posx = 0, posy = 0 } = place(told);
    // The told fields are spread last on purpose, so that they win over the values above them. A
    // favour such as 4401 first gets pretask 0 and then its own 4206; with the spread at the front
    // it would lose what it waits for. Its prize of 320, 1000, 960000010 and 2 fills the
    // experience, the silver and both pairs of item and amount. Tasks can be done once, and none
    // of them closes at a higher level, since maxlev is the highest there is.
    return {
      sort, pretask: before, times: 1, maxlev: highestLevel, finishlink: '0', mapid, posx, posy,
      // Men and women get the same.
      prizeexp, prizeemoney2, prizeitem1: item, prizenum1: amount, prizeitem2: item, prizenum2: amount, ...same,
    };
  };
  // Each story task waits for its neighbour above in the array, not for the next lower id: 4218
  // follows 4216, and 4232 follows 4224. Moving or inserting an entry thus rewires the chain by
  // itself, but favours name story ids and have to be checked by hand when one is removed. For the
  // first entry the index is -1, which yields undefined and so 0. Favours and sleepers' tasks get
  // no such link and bring their own pretask.
  const all = [...story.map((told, i) => row(told, TaskSort.main, story[i - 1]?.id)), ...[...favours, ...sleeperTasks].map((told) => row(told, TaskSort.branch))];
  // Ids have to be unique across the story, the favours and the sleepers' tasks, as a later row
  // replaces an earlier one with the same id without a word. The order of the array is not kept
  // either: keys that are whole numbers are enumerated in ascending order, so the favour 4201
  // comes before 4202, with which the story begins. Anyone who needs the order of the story must
  // follow pretask instead of the order of the rows.
  return Object.fromEntries(all.map((one) => [one.id, one]));
}
