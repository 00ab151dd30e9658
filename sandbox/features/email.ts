import { ItemPosition } from '#game/items/ItemPosition';
import type { Reward } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import { int64, type ValueOf } from '#game/net/record';
import { EmailAct, emailRecord } from '#modules/email/EmailRecords';
import { memoryOf } from '../players/PlayerFile';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { packedDate } from '../server/roleOf';
import { gearType } from '../tables/itemtype.gear';
import { lettersAfter } from '../tables/letterWords';

type Mail = ValueOf<typeof emailRecord>;

export const official = 9001;
const fromPeople = 100;
/** Fifteen days, less a moment: the client's clock may be a little behind. */
const keptSeconds = 15 * 86_400 - 60;
const knb = 5;
const letterEveryMs = 180_000;
const mostMails = 60;
/** Kinds of items in one letter. */
const mostAttached = 5;
const packWasFull = 'Ba lô đã đầy';

/** A rare sword and a robe. */
const rareGear = [gearType(ItemPosition.ITEMPOSITION_WEAPON, 11), gearType(ItemPosition.ITEMPOSITION_CLOTH, 11)] as const;

const welcome: readonly Partial<Mail>[] = [
  {
    type: official, title: 'Quà chào mừng đạo hữu', sendName: 'Trang Chủ', isHaveAttach: 1, flag: 1, itemID: 960000010, itemCount: 5, itemID2: 960000601, itemCount2: 20, emoney: 100,
    content: 'Chào mừng đạo hữu bước lên Tiên Lộ!\nTrong thư có ít lễ vật cho những ngày đầu. Hãy dùng @{[Kinh Nghiệm Đan]-#6bff1b||COLOR} khi muốn lên cấp nhanh hơn.',
  },
  {
    type: fromPeople, title: 'Lời dặn của Mộ Dung trưởng lão', sendName: 'Mộ Dung', content: 'Dưới chân Thanh Vân Sơn dạo này nhiều yêu hồ. Đạo hữu đi đường nhớ mang theo đan dược, thấy khó thì lui về thành.',
  },
];

/** What people write while one plays. */
const letters: readonly Partial<Mail>[] = [
  { title: 'Bảo vật gửi bán', sendName: 'Tiền Chưởng Quỹ', isHaveAttach: 1, needEMoney: 50, itemID: rareGear[0], itemCount: 1, content: 'Thanh kiếm đạo hữu hỏi hôm trước đã về tới. Trả đủ tiền thì kiếm là của đạo hữu.' },
  { title: 'Thuốc đã sắc xong', sendName: 'Lâm Dược Sư', isHaveAttach: 1, itemID: 960000601, itemCount: 10, content: 'Mẻ này hơi đắng, nhưng công hiệu gấp đôi. Uống khi còn ấm.' },
  { title: 'Trả nợ', sendName: 'Tiểu Hồ Ly', isHaveAttach: 1, _resourceID1: 1, _resourceCount1: 2500, itemID: 980000715, itemCount: 3, content: 'Lần trước mượn chút Bạc của đạo hữu, nay gửi lại cả vốn lẫn lời.' },
  { title: 'Tin từ phương Bắc', sendName: 'Diệp Cô Tinh', content: 'Hắc Thủy Giao Long lại xuất hiện. Ta đi trước xem sao, có gì sẽ báo.' },
  { title: 'Áo mới may', sendName: 'Hồng Nương', isHaveAttach: 1, itemID: rareGear[1], itemCount: 1, content: 'Vải này dệt bằng tơ thiên tằm, mặc thử xem có vừa không.' },
];

interface Box {
  mails: Mail[];
  nextId: number;
  nextLetterMs: number;
}

/** Mail: a welcome, and letters from the people of the world now and then. */
export const feature: Feature = {
  functions: {
    EMAIL_BASE: { name: 'Hòm Thư' },
  },

  commands: {
    [Commands.MSG_EMAIL]: byAct({
      [EmailAct.query]: (player) => {
        const { mails } = boxOf(player);
        if (!mails.length && boxOf(player).nextId === 1) for (const mail of welcome) post(player, mail);
        else for (const mail of mails) player.send(Commands.MSG_EMAILINFO, emailRecord, mail);
      },
      [EmailAct.read]: asks(int64, (player, id) => change(player, EmailAct.read, id, (mail) => { mail.readed = 1; })),
      [EmailAct.delete]: asks(int64, (player, id) => {
        if (!boxOf(player).mails.find((mail) => mail.id === id)?.isHaveAttach) remove(player, id);
      }),
      [EmailAct.award]: asks(int64, (player, id) => {
        const mail = boxOf(player).mails.find((one) => one.id === id);
        if (!mail?.isHaveAttach) return;
        const held = contents(mail).filter(([type, amount]) => type && amount);
        if (!player.bag.fits(...held)) return player.tip(packIsFull);
        // Taken once, and only when it is paid for.
        if (mail.needEMoney && !player.bag.take(knb, mail.needEMoney)) return;
        for (const [type, amount] of held) player.bag.give(type, amount);
        change(player, EmailAct.award, id, () => { mail.isHaveAttach = 0; });
      }),
    }),
  },

  // What the pack could not hold in a day comes together: the player is told once, not for every piece. Nothing of it goes with an older letter.
  overflowed(player, item, num) {
    // Letters of the last day go after this moment.
    const lastDay = player.world.nowMs / 1000 + keptSeconds - 86_400;
    const letter = boxOf(player).mails.findLast(({ title, isHaveAttach, deleteTime }) => isHaveAttach && title === packWasFull && deleteTime > lastDay);
    const held = letter ? contents(letter).slice(0, mostAttached).filter(([type]) => type).map(([type, amount]) => ({ item: type, num: amount })) : [];
    const same = held.find((one) => one.item === item);
    if (same) same.num += num;
    else held.push({ item, num });
    if (!letter || held.length > mostAttached) {
      return post(player, { type: official, title: packWasFull, sendName: 'Trang Chủ', isHaveAttach: 1, content: 'Ba lô của đạo hữu không còn chỗ, vật phẩm được giữ trong thư này.', ...attached([{ item, num }]) });
    }
    Object.assign(letter, attached(held));
    player.world.file.changed(player.saved);
    player.send(Commands.MSG_EMAILINFO, emailRecord, letter);
  },

  earned(world, saved, rewards, title) {
    for (let i = 0; i < rewards.length; i += mostAttached) {
      post({ world, saved }, { type: official, title, sendName: 'Trang Chủ', isHaveAttach: 1, content: 'Phần thưởng đạo hữu chưa nhận, trang chủ giữ hộ trong thư này.', ...attached(rewards.slice(i, i + mostAttached)) });
    }
  },

  taskDone(player, task) {
    const letter = lettersAfter[task];
    if (!letter) return;
    const [sendName, title, content, [itemID, itemCount] = [0, 0]] = letter;
    post(player, { sendName, title, content, itemID, itemCount, isHaveAttach: itemID ? 1 : 0 });
  },

  tick: (world, nowMs) => {
    for (const player of world.players.values()) {
      const box = boxOf(player);
      if (box.nextId === 1) continue;
      for (const { id } of box.mails.filter(({ deleteTime }) => deleteTime * 1000 <= nowMs)) remove(player, id);
      if (nowMs < box.nextLetterMs) continue;
      box.nextLetterMs = nowMs + letterEveryMs;
      if (box.mails.length < mostMails) post(player, letters[box.nextId % letters.length]);
    }
  },

  cheats: {
    mail: {
      about: 'số thư gửi ngay, và số giây chúng được giữ',
      run: (player, [count = 1, seconds = keptSeconds]) => { for (let i = 0; i < count; i++) post(player, letters[boxOf(player).nextId % letters.length], seconds); },
    },
  },
};

function boxOf({ saved, world }: Receiver): Box {
  return memoryOf(saved, 'email', () => ({ mails: [], nextId: 1, nextLetterMs: world.nowMs + letterEveryMs / 4 }));
}

/** A player, who may be away. */
type Receiver = Pick<Player, 'saved' | 'world'>;

/** Sends a player a letter; who is away finds it at his next login. */
export function post({ saved, world }: Receiver, letter: Partial<Mail>, seconds = keptSeconds): void {
  const box = boxOf({ saved, world });
  const now = world.nowMs;
  const mail = emailRecord.make({ type: fromPeople, sendTime: packedDate(new Date(now)), deleteTime: Math.floor(now / 1000) + seconds, ...letter, id: saved.id * 10_000 + box.nextId++ });
  box.mails.push(mail);
  world.file.changed(saved);
  world.players.get(saved.id)?.send(Commands.MSG_EMAILINFO, emailRecord, mail);
}

/** Items in the order in which a letter holds them. */
export const attached = (rewards: readonly Reward[]): Partial<Mail> => Object.fromEntries(rewards.flatMap(({ item, num }, i) => [[`itemID${i ? i + 1 : ''}`, item], [`itemCount${i ? i + 1 : ''}`, num]]));

function remove(player: Player, id: number): void {
  const box = boxOf(player);
  change(player, EmailAct.delete, id, (mail) => { box.mails = box.mails.filter((one) => one !== mail); });
}

/** Changes a mail, if there is such a one, and confirms it. */
function change(player: Player, act: number, id: number, make: (mail: Mail) => void): void {
  const mail = boxOf(player).mails.find((one) => one.id === id);
  if (!mail) return;
  make(mail);
  player.changed();
  player.send(Commands.MSG_EMAIL, int64, id, act);
}

function contents(mail: Mail): readonly (readonly [type: number, amount: number])[] {
  return [
    [mail.itemID, mail.itemCount], [mail.itemID2, mail.itemCount2], [mail.itemID3, mail.itemCount3], [mail.itemID4, mail.itemCount4], [mail.itemID5, mail.itemCount5],
    [mail._resourceID1, mail._resourceCount1], [mail._resourceID2, mail._resourceCount2], [mail._resourceID3, mail._resourceCount3],
    [8, mail.gangCoin], [knb, mail.emoney], [6, mail.tuishenScore],
  ];
}
