/*
 * Holds the texts that players read, with a few picture paths, key labels and colours, in one
 * constant object, and finds a colour by its name. An entry is a plain string, a template whose
 * numbered places a caller fills, a list read by index, or a record read by number. Names and
 * descriptions of attributes are taken from the rows in `attributes` while the module loads, so a
 * row added there appears here without further work. Lists with gaps are filled up by a helper at
 * the same moment. After loading, the code here only reads; `EQUIP_RESOURCE` starts as an empty
 * record that can be written to.
 */
import { ItemPosition as P } from '#game/items/ItemPosition';
import { attributes } from './attributes';
import { PropertyEnum } from './PropertyEnum';

/**
 * The two texts kept for an attribute, with the attribute's type number as the key of the record
 * around them. `PROPERTY_SPECIAL` has one such pair for each row of `attributes`, and
 * `SHANHAI_PROPERTY_SPECIAL` has other words for attack, defence and life alone. A number without
 * an entry gives undefined and not an empty pair, which is why `attributeName` reads with `?.` and
 * then falls back on the table `attribtxt`. Do the same wherever the type number comes from a
 * table or the server.
 */
interface PropertyText {
  /**
   * May end in a space and a percent sign, as 'Công %' does. `attributeName` cuts exactly that
   * ending off, because the value shown beside the name bears its own sign. Code that reads this
   * field directly gets the name with the sign, so use `attributeName` wherever a formatted value
   * follows.
   */
  name: string;
  /**
   * For the rows taken from `attributes` this is a phrase about the effect, such as more damage
   * dealt. The three entries of `SHANHAI_PROPERTY_SPECIAL` merely repeat their name here, so
   * showing both texts side by side would say the same thing twice there.
   */
  des: string;
}

/**
 * Fourteen places are named, keyed by their `ItemPosition` number. The keys are computed while
 * this module loads, so `ItemPosition` has to be complete by then. `EQUIP_POSITION_NAME` is this
 * very object and not a copy: a name written through one is seen through the other. A place that
 * is not listed gives undefined, and the reader has to build a name from the line and its number.
 * Were two of these constants to share a number, the later row would silently replace the earlier
 * one.
 */
const bodyNames: Record<number, string> = {
  [P.ITEMPOSITION_WRISTBANDS]: 'Hộ Uyển',
  [P.ITEMPOSITION_HELMET]: 'Mũ',
  [P.ITEMPOSITION_BRACELET]: 'Vòng Tay',
  [P.ITEMPOSITION_SHOES]: 'Giày',
  [P.ITEMPOSITION_RING]: 'Nhẫn',
  [P.ITEMPOSITION_TROUSERS]: 'Quần',
  [P.ITEMPOSITION_GLOVES]: 'Găng',
  [P.ITEMPOSITION_BELT]: 'Đai',
  [P.ITEMPOSITION_NECKLACE]: 'Dây Chuyền',
  [P.ITEMPOSITION_WEKJIN]: 'Hộ Phù',
  [P.ITEMPOSITION_WEAPON]: 'Kiếm',
  [P.ITEMPOSITION_CLOTH]: 'Bào',
  [P.ITEMPOSITION_DAILYSPEAREQUIP]: 'Mâu',
  [P.ITEMPOSITION_STARSHIELDEQUIP]: 'Thuẫn',
};

/**
 * Used for both `PKBANGPAI` and `joinGuildFirst`, so the refusal in the PK modes and the one in
 * chat cannot drift apart when the wording is changed. It has to stand above `StringTable`: the
 * object reads it while it is being built, and a `const` that is declared further down cannot be
 * read yet and would throw as the module loads.
 */
const JOIN_GUILD = 'Hãy gia nhập Tiên Minh trước';

/** The texts that no single feature owns. %1, %2 ... are filled with `StringUtils.format`. */
export const StringTable = {
  // ---- Templates and units

  /** Stands for an absent value in texts of the tables. */
  EMPTY: '',
  /** Colour, text. */
  COLOR_STRING_MODEL: "<font color='%1'>%2</font>",
  /** Colour, text. */
  COLOR_STRING_STYLE: "<span style='color:%1'>%2</span>",
  /** Colour, font size, text. */
  COLOR_STRING_STYLE_SIZE: "<span style='color:%1;font-size:%2px'>%3</span>",
  /** Picture, width, height. */
  MSG_IMAG: "<img src='%1' width='%2' height='%3'/>",
  LEVEL: ' cấp',
  DAY: 'Ngày',
  GO: 'Đến',
  FORGE_SELECT_LEVEL: 'cấp',
  hundredMillions: ' trăm triệu',
  tenThousands: ' vạn',
  /** Days, hours, minutes, seconds. */
  SYS_TIME_TO_DDHHMMSS: [' ngày ', ' giờ ', ' phút ', ' giây'],
  MIN: ' p ',
  /** Year, month, day, time. */
  SYS_DATE_FORMAT_YYYYMMDDHHMMSS: '%3/%2/%1 %4',
  SYS_DATE_FORMAT_YYYYMMDDHH: '%4 giờ %3/%2/%1',
  SYS_DATE_FORMAT_YYYYMMDD: '%3/%2/%1',
  /** Month, day. */
  SYS_DATE_FORMAT_MMDD: '%2/%1',
  /** Month, day, hour, minute. */
  SYS_DATE_FORMAT_MMDDHHmm: '%3:%4 %2/%1',
  SYS_TIME_UINT_SECOND_CN: '%1 giây',
  AUTO_CLOSE_IN_SECONDS: 'Tự đóng sau %1 giây',
  AUTO_DISAPPEAR_IN_SECONDS: 'Tự biến mất sau %1 giây',
  COUNTDOWNLAB: ' (%1 giây)',
  SYS_STRING2: 'Còn %1 giây',
  MAIN_TASK_END_STR: ' giây nữa tự đóng',
  FINISH_STRING: '(Xong)',

  // ---- Attributes and equipment

  PROPERTY_SPECIAL: Object.fromEntries(attributes.map(({ type, name, des }) => [type, { name, des }])) as Readonly<Record<number, PropertyText>>,
  SHANHAI_PROPERTY_SPECIAL: {
    [PropertyEnum.PROPERTY_ATK]: { name: 'Công Sơn Hải', des: 'Công Sơn Hải' },
    [PropertyEnum.PROPERTY_PHYDEF]: { name: 'Thủ Sơn Hải', des: 'Thủ Sơn Hải' },
    [PropertyEnum.PROPERTY_LIFE]: { name: 'HP Sơn Hải', des: 'HP Sơn Hải' },
  } as Readonly<Record<number, PropertyText>>,
  /** The name of each place to wear something; where none stands here, the line's with its number. */
  EQUIP_POSITION_NAME: bodyNames,
  /** The item type that stands for an empty place, and whose sources are shown when it is clicked. */
  EQUIP_RESOURCE: {} as Record<number, number>,
  /** The tip of an empty place: its name, then what it is good for. */
  posTipsNameStr: "<font style='color:#6bff1b;font-size:16;'>%1</font><br/>",
  posTipsDesc: "<font style='color:#ffffff;font-size:14'> tăng thuộc tính %1 nhân vật chính</font><br/>",
  /** The same at later lines; where nothing brings their pieces yet, that stands below it. */
  posTipsGrowth: "Tăng <font style='color:#6bff1b'>%1</font> thuộc tính nhân vật chính<br/>",
  posTipsGetWay: "<font style='color:#6bff1b;font-size:16'>Cách nhận: </font><font style='color:#eac817;font-size:14'>Tạm chưa có</font>",
  posPropertyStr: [
    "<font style='color:#FF0000;font-size:14'>Công</font>",
    "<font style='color:#fc9010;font-size:14'>Thủ</font>",
    "<font style='color:#01FF00;font-size:14'>HP</font>",
  ],
  gearLocked: 'Trang bị đang khóa, không thể thao tác',
  mergeLocksAll: 'Gộp vật phẩm khóa với không khóa thì tất cả sẽ bị khóa. Vẫn gộp?',
  /** Said where a piece of the line has to be worn first. */
  NO_MATCHING_PIECE: 'Hãy trang bị đồ tương ứng trước',
  noFittingGear: 'Chưa có trang bị phù hợp trong ba lô',
  powerAdvised: 'Lực Chiến đề cử: %1',
  wearGearFirst: 'Hãy mặc trang bị trước',
  nothingChosen: 'Chưa chọn trang bị',
  forgedToTop: 'Đã cường hóa đến cấp tối đa',
  tooFewOfQuality: 'Chưa mặc đủ trang bị đạt phẩm chất yêu cầu',
  blessedToTop: 'Đã chúc phúc đến cấp tối đa',
  placeAwakenedToTop: 'Vị trí này đã thức tỉnh đến cấp tối đa',
  wearInPlaceFirst: 'Hãy mặc trang bị vào vị trí này trước',
  JUESHISTAR: sparse({ 21: 'Tính năng chưa mở' }),

  // ---- Progress, costs, gains

  stepGained: 'Tiến độ +%1',
  stepCritical: "<font color='%1'>Bạo kích x%2! Tiến độ +%3</font>",
  /** For gains of 1, 2, 5 and 10. */
  STEPFLOATERCOLOR: ['#ffffff', '#45E100', '#e477ff', '#fc9010'],
  /** Colour, name or text, held, needed. */
  SKILL_TIP_LV6: "<font color='%1'>%2: %3/%4</font>",
  coolDown: 'Hồi chiêu: %1 giây',
  activeSkill: 'Chủ động',
  passiveSkill: 'Bị động',
  /** Keys of the skills, by slot. */
  SKILL_STRING: ['Q', 'W', 'E', 'T', 'Cách', 'D', 'F', '1', '2', '3', '4', '5', '6', '7'],
  noTarget: 'Không có mục tiêu',
  skillCoolsDown: 'Kỹ năng đang hồi chiêu',
  SPECIALELIXIR_TIPS: 'Hiệu quả Tiên Đan đang có hiệu lực',
  highYieldToken_DESC: 'Lệnh bài này đang có hiệu lực',
  gained: 'Nhận %1',
  spent: 'Tiêu hao %1',
  gotExp: 'Nhận %1 EXP',
  NEEDRECHARGE: 'Hôm nay chưa nạp đủ',

  // ---- Bags

  SYS_NOTICE_PACKAGE_NOT_ENOUGH: 'Ba lô không đủ chỗ, cần %1 ô trống',
  SYS_NOTICE_BAWANGPACKAGE_NOT_ENOUGH: 'Kho Bá Vương không đủ chỗ, cần %1 ô trống',
  SYS_NOTICE_SHENQIPACKAGE_NOT_ENOUGH: 'Kho Thần Khởi không đủ chỗ, cần %1 ô trống',
  SYS_NOTICE_PUTIPACKAGE_NOT_ENOUGH: 'Kho Bồ Đề không đủ chỗ, cần %1 ô trống',
  storeNeedsRoom: 'Kho không đủ chỗ, cần %1 ô trống',
  cannotBeStored: 'Vật phẩm này không thể cất vào kho',
  EXP_MEDICINES_OVER: 'Mỗi ngày chỉ dùng được %1 Kinh Nghiệm Đan',
  CROSS_STRING: 'Đang ở liên server, không thể thao tác',
  TAGSKIN: ['', 'common/img_tag_tj.png', 'common/img_tag_hot.png', 'common/img_tag_xs.png', 'common/img_tag_new.png'],

  // ---- Functions and activities

  Fun_NOT_OPEN: 'Tính năng chưa mở',
  SYSTEMUNOPEN: 'Tính năng chưa mở',
  OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED: 'Tính năng tạm thời chưa mở!',
  ACTIVITY_NOT_OPEN: 'Hoạt động chưa mở',
  FOURSEASONTIMETIPS: 'Từ 0:00 đến 8:00 không thể vào Đảo Bốn Mùa',
  KUAFUTIMETIPS: 'Từ 1:00 đến 8:00 không thể vào bản đồ liên server',
  LINK_STRING: 'Hiện chưa có nơi nhận',
  noActivity: 'Hiện không có hoạt động nào đang mở',
  activityNotOpen: 'Hoạt động chưa mở',
  opensOnDay: 'Mở từ ngày %1 của máy chủ',
  left: 'Còn lại: %1',
  atTopLevel: 'Đã đạt cấp cao nhất',
  gathering: 'Đang tích: %1',
  buyFor: '%1K Xu mua',
  lastKilledBy: 'Người hạ gục lần trước: %1',
  cannotClaimYet: 'Chưa đạt điều kiện nhận',
  timeLeft: 'Thời gian còn: %1',
  toShanHai: 'Đến Sơn Hải',
  enter: 'Vào',
  wrongGiftCode: 'Giftcode không hợp lệ',
  noPhonePage: 'Trang liên kết điện thoại chưa mở',
  PLEASE_COKEY: 'Hãy nhập Giftcode',
  GIFTCODE_NO_ANSWER: 'Chưa đổi được Giftcode, hãy thử lại sau',
  GIFTCODE_REFUSED: 'Giftcode này không dùng được',
  downloadNow: 'Tải ngay',
  claimDownload: 'Nhận',
  noDownload: 'Hiện chưa có địa chỉ tải',
  RECHARGE_TIPS: 'Nửa giờ đầu đã qua: tốc độ chạy của tân thủ không còn nữa. Nạp để nhận thêm ưu đãi?',
  RECHAGE_TIPS: 'Đạt cấp 1000 hoặc nạp đủ 10K Xu mới được chat ở kênh này',
  RECHAGE_TIPS1: 'Đạt cấp 1100 hoặc nạp đủ 1000K Xu mới được chat',
  RECHAGE_TIPS2: 'Nạp đủ 10000K Xu mới được chat',
  NO_POTION: 'Ba lô hết Hồi Huyết Đan rồi. Nhặt từ quái hoặc mua ở tiệm, có là tự uống!',
  GMREMINDSTR: ['Kích hoạt đặc quyền GM để nhận thêm ưu đãi', 'Nâng đặc quyền GM để nhận thêm ưu đãi'],
  expGoesOn: 'EXP vẫn tiếp tục được tích lũy',
  breakThroughNext: 'Hãy đột phá cảnh giới tiếp theo',
  exp: '%1 EXP',

  // ---- The world

  /** Each is followed by what the role wanted to do. */
  CANNOT_FLY_ERROR_STRINGS: [
    'Đang áp tiêu, không thể ', 'Đang ở trạng thái đặc biệt, không thể ', 'Đang giao đấu, không thể ', 'Đang bày bán, không thể ',
    'Đang cưỡi, không thể ', 'Đang bị khống chế, không thể ', 'Đang biến thân, không thể ', 'Đang thu thập, không thể ',
    'Đang trọng thương, không thể ', 'Đang theo sau, không thể ', 'Đang không cử động được, không thể ', 'Đang nhảy, không thể ',
    'Đang bị choáng, không thể ', 'Đang bị đóng băng, không thể ', 'Đang làm nhiệm vụ đặc biệt, không thể ',
  ],
  FLY_ACTION_STRINGS: 'dịch chuyển',
  CANNOT_FLY_COMMON: 'Hiện không thể dịch chuyển',
  leaveDungeonFirst: 'Hãy rời phó bản trước',
  CANNOT_FLYTOCHALLENGE: 'Hãy rời phó bản trước khi khiêu chiến',
  SHUNYI_COOLDOWN: 'Thuấn Di đang hồi, còn %1 giây',
  mapNeedsLevel: 'Đạt cấp %1 mới được vào bản đồ này',
  goThereNow: 'Đến đó ngay',
  MAP_POS_INVALID: 'Không thể đến vị trí này',
  cannotGather: 'Hiện không thể thu thập',
  noRidingInCast: 'Đang ra chiêu hoặc đang nhảy, không thể cưỡi',
  noRidingInFight: 'Đang giao đấu, không thể cưỡi',
  noRidingTransformed: 'Đang biến thân, không thể cưỡi',
  noRidingInEscort: 'Đang áp tiêu, không thể cưỡi',
  noMount: 'Chưa có thú cưỡi',
  noRidingNow: 'Hiện không thể lên, xuống hay đổi thú cưỡi',
  RIDE_STRINGS: sparse({ 6: 'Đang có: %1' }),
  FUHUORESTTIME: 'Hồi sinh sau: ',
  reviveHere: 'Hồi sinh tại chỗ',
  pressAgainToStop: 'Nhấn lần nữa để dừng tự tìm đường',
  findingWay: 'Đang tự tìm đường...',
  wayStopped: 'Đã dừng tự tìm đường',
  noWayThere: 'Không tìm được đường tới đó. Hãy thử lại từ chỗ khác.',
  notEnoughRage: 'Chưa đủ Nộ',
  ATTACK_WARNING: sparse({
    2: 'Đang ở chế độ Hòa Bình, không thể tấn công người chơi',
    3: 'Không thể tấn công mục tiêu này',
    5: 'Chế độ Thiện Ác chỉ được tấn công người chơi tên vàng hoặc tên đỏ',
    12: 'Mục tiêu đang vô địch',
    15: 'Đã hết lượt khiêu chiến hôm nay',
    16: 'Hãy hạ hết các tháp bảo vệ trước',
    17: 'Hãy hạ hết các tháp bảo vệ trước',
  }),
  kingsgloryTargetInSaveArea: 'Mục tiêu đang ở khu an toàn',
  BOSSNAME: 'BOSS %1',
  BOSSDEAD: ' (Sắp bị hạ)',
  /** Who owns a boss. */
  STONEBOSS_STRING: 'Thuộc về: %1',
  HELPER_TIPS: 'Trợ Thủ chưa kích hoạt hoặc đã hết hạn',
  SHANHAI_HELPER_TIPS: 'Không dùng được Trợ Thủ ở Sơn Hải',
  BUFF_TIPS_STRINGS: ['Thời gian còn: %1', 'Vĩnh viễn'],

  PKMODE_NAME: ['Hòa Bình', 'Thiện Ác', 'Tiên Minh', 'Phe', 'Toàn Thể'],
  /** Whom each mode lets the player attack. */
  PKMODE_ABOUT: ['không đánh người chơi nào', 'chỉ đánh người mang tội', 'đánh người ngoài Tiên Minh', 'đánh người khác phe', 'đánh được mọi người'],
  PKMODE_STRING: 'Đã chuyển sang chế độ %1: %2',
  PKMODE_ERROR: 'Đang ở chế độ %1, không thể tấn công mục tiêu này',
  PKMODE_FORBIT: 'Bản đồ này không được đổi chế độ PK',
  PKMODE_CHANGE_ERROR: 'Bản đồ này không dùng được chế độ PK đó',
  PKBANGPAI: JOIN_GUILD,

  // ---- Tasks and NPCs

  TASK_TYPES: ['Chính Tuyến', 'Phụ Tuyến', 'Hằng Ngày', 'Tiên Minh', 'Áp Tiêu', 'Vòng Lặp', 'Hoạt Động', 'Cảnh Giới', 'Chuyển Sinh'],
  TASK_STATUS: ['Chưa nhận', 'Đang làm', 'Hoàn thành', 'Chưa đủ điều kiện'],
  completeTask: 'Hoàn thành nhiệm vụ',
  acceptTask: 'Nhận nhiệm vụ',
  takeReward: 'Nhận thưởng',
  /** Options of an NPC that the automatic task runner never chooses. */
  NPC_TEXT_NOT_SHOW: ['Rời khỏi', 'Đóng'],

  // ---- Names, chat, identity

  DLG_PROFILE_INFOMATION: ['Chưa có'],
  nameTaken: 'Tên này đã có người dùng',
  nameForbidden: 'Tên này không được dùng, hãy chọn tên khác',
  nameTooLong: 'Tên quá dài, tối đa 12 ký tự',
  nameHasWrongLetters: 'Tên chỉ gồm chữ và số, không có dấu cách',
  nameChanged: 'Đổi tên thành công',
  needsItem: 'Cần 1 %1',
  typeNewName: 'Hãy nhập tên mới',
  typeName: 'Hãy nhập tên',
  itemMissing: 'Không có %1',
  needsMissingItem: "<font color='#ff3d3d'>Cần 1 %1, bạn chưa có</font>",
  SYS_CHAR_ERROR: 'Nội dung chứa ký tự hoặc liên kết không được phép',
  SYS_REAL_NAME_CHECK_GROUP: 'Hãy xác minh danh tính trước khi chat',
  chatTooFast: 'Bạn chat quá nhanh, hãy chờ một lát',
  mostLetters: ' tối đa %1 ký tự',
  chatContent: 'Nội dung',
  hornContent: 'Nội dung loa',
  oneLinkOnly: 'Mỗi lần chỉ gửi được một liên kết',
  chatRepeated: 'Nội dung lặp lại nhiều lần, hãy chờ 1 phút',
  joinGuildFirst: JOIN_GUILD,
  channelClosed: 'Không thể chat ở kênh này',
  wrongIdNumber: 'Số giấy tờ tùy thân không hợp lệ',
  wrongFullName: 'Họ tên không hợp lệ',
  identityNotProved: 'Xác minh thất bại, hãy kiểm tra và thử lại',
  minorsMayNotPlayNow: 'Theo quy định bảo vệ trẻ vị thành niên, hiện không phải giờ được chơi',
  proveIdentity: 'Tài khoản chưa xác minh danh tính. Hãy xác minh để tiếp tục chơi.',
  claim: 'Nhận',
  recharge: 'Nạp',

  COLORBYNAME: [
    { name: 'white', color: '#ffffff' }, { name: 'green', color: '#45E100' }, { name: 'blue', color: '#54ddff' },
    { name: 'purple', color: '#e477ff' }, { name: 'orange', color: '#fc9010' }, { name: 'yellow', color: '#ffff00' },
    { name: 'red', color: '#ff3d3d' }, { name: 'pink', color: '#ff5da5' }, { name: 'gray', color: '#838375' },
  ],

  /** The colour of a name, or an empty text. */
  getColorByName(name: string): string {
    // The name must match exactly, capitals included: 'red' gives '#ff3d3d', while 'Red' or an
    // unknown name gives ''. If a name stood twice in `COLORBYNAME`, the first entry would win. A
    // caller who puts the result into a style has to reckon with the empty text, which leaves the
    // colour out. The list is reached through `StringTable` and not through `this`, so the
    // function also works when it is handed on by itself. The written return type matters too,
    // since the type of `StringTable` could otherwise not be worked out from a body that refers to
    // it.
    return StringTable.COLORBYNAME.find((entry) => entry.name === name)?.color ?? '';
  },
};

/** A list of which the game reads only some entries. */
function sparse(entries: Readonly<Record<number, string>>): readonly string[] {
  // Starts empty and grows by assignment: writing to an index makes the list one longer than that
  // index and leaves holes below it. `RIDE_STRINGS`, with the single entry 6, therefore becomes
  // seven long, and `ATTACK_WARNING`, whose highest entry is 17, becomes eighteen long with seven
  // texts in it. `StringTable` may call this function although it is declared further down,
  // because function declarations are ready before the module's first statement runs.
  const list: string[] = [];
  // `Object.entries` hands the keys over as texts, hence `Number`. The order of the entries does
  // not matter, as each goes to its own index. Keys have to be whole numbers from 0 up: a negative
  // or broken one would become an ordinary property of the array, which the spread in the next
  // statement leaves behind, and its text would be lost without an error.
  for (const [index, text] of Object.entries(entries)) list[Number(index)] = text;
  // The spread is what fills the gaps. `map` skips the holes of an array, so on `list` itself they
  // would stay holes; copying first turns each into a real undefined, which `??` then replaces by
  // ''. With `sparse({ 6: 'Đang có: %1' })` the indexes 0 to 5 read '' and 6 reads the text. A
  // reader can thus use any index up to the highest one as a string, and test for the empty text
  // to learn that there is nothing to say. Beyond the highest index the answer is still undefined,
  // and no entries at all give an empty list.
  return [...list].map((text) => text ?? '');
}
