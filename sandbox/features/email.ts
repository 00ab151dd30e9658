import { assign } from '#engine/assign';
import { ItemPosition } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import { type Reward, summed } from '#game/items/rewards';
import { BOUND } from '#game/items/stores';
import { Commands } from '#game/net/Commands';
import { int64, type ValueOf } from '#game/net/record';
import { EmailAct, emailRecord } from '#modules/email/EmailRecords';
import { memoryOf } from '../players/PlayerFile';
import type { Entry } from '../server/Bag';
import type { Feature } from '../server/Feature';
import { mostThat } from '../server/mostThat';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { packedDate } from '../server/roleOf';
import type { World } from '../server/World';
import { gearType, rankFor } from '../tables/itemtype.gear';
import { lettersAfter } from '../tables/letterWords';

/** `isOld`: what it holds comes back, or from another player. */
interface Mail extends ValueOf<typeof emailRecord> {
  isOld?: boolean;
}

export const official = 9001;
const fromPeople = 100;
/** Fifteen days, less a moment: the client's clock may be a little behind. */
const keptSeconds = 15 * 86_400 - 60;
const HOUR_S = 3600;
const knb = 5;
const COMES_BOUND = 1;
/** What somebody has to get waits for him; what is offered for sale does not. */
const waits = ({ isHaveAttach, needEMoney }: Mail): boolean => isHaveAttach > 0 && !needEMoney;
const letterEveryMs = 180_000;
const mostMails = 60;
/** Kinds of items in one letter. */
const mostAttached = 5;
/** Letters that gather what comes in a day. */
const gathering = {
  packWasFull: { title: 'Ba lô đã đầy', content: 'Ba lô của đạo hữu không còn chỗ, vật phẩm được giữ trong thư này.' },
  leftBehind: { title: 'Chiến lợi phẩm bỏ quên', content: 'Đạo hữu đi vội, để quên những thứ này trên đất. Trang Chủ nhặt giúp rồi.' },
} as const;

/** Letters hold the best sword and robe that their reader can wear. */
const sword = (level: number): number => gearType(ItemPosition.ITEMPOSITION_WEAPON, rankFor(level));
const robe = (level: number): number => gearType(ItemPosition.ITEMPOSITION_CLOTH, rankFor(level));

const welcome: readonly Partial<Mail>[] = [
  {
    type: official,
    title: 'Quà chào mừng đạo hữu',
    sendName: 'Trang Chủ',
    isHaveAttach: 1,
    flag: 1,
    itemID: 960000010,
    itemCount: 5,
    itemID2: 960000601,
    itemCount2: 20,
    emoney: 100,
    content:
      'Chào mừng đạo hữu bước lên Tiên Lộ!\nTrong thư có ít lễ vật cho những ngày đầu. Hãy dùng @{[Kinh Nghiệm Đan]-#6bff1b||COLOR} khi muốn lên cấp nhanh hơn.',
  },
  {
    type: fromPeople,
    title: 'Lời dặn của Mộ Dung trưởng lão',
    sendName: 'Mộ Dung',
    content: 'Thanh Vân Dã dạo này đông Linh Hồ lắm. Đánh mệt thì về thành ngồi uống trà. Lão phu cũng đang canh chừng đây... khò.',
  },
];

/** What people write to somebody of a level while he plays. */
const lettersFor = (level: number): readonly Partial<Mail>[] => [
  {
    title: 'Bảo vật gửi bán',
    sendName: 'Tiền Chưởng Quỹ',
    isHaveAttach: 1,
    needEMoney: 5 * rankFor(level),
    itemID: sword(level),
    itemCount: 1,
    content: 'Có khách đặt thanh kiếm này rồi ngủ quên không tới lấy. Đạo hữu trả tiền thay thì kiếm là của đạo hữu.',
  },
  {
    title: 'Thuốc đã sắc xong',
    sendName: 'Tố Vấn',
    isHaveAttach: 1,
    itemID: 960000601,
    itemCount: 10,
    content: 'Mẻ này hơi đắng, nhưng công hiệu gấp đôi. Uống khi còn ấm.',
  },
  {
    title: 'Trả nợ',
    sendName: 'Tiểu Hồ Ly',
    isHaveAttach: 1,
    _resourceID1: ItemResource.SPECIAL_EMONEY2,
    _resourceCount1: 2500,
    itemID: 980000715,
    itemCount: 3,
    content: 'Lần trước mượn chút bạc của đạo hữu, nay gửi lại cả vốn lẫn lời.',
  },
  { title: 'Tin từ phương Bắc', sendName: 'Diệp Cô Tinh', content: 'Ta gặp một người tuyết giống hệt ta. Hỏi đường, hắn không đáp. Chắc cũng lạc.' },
  {
    title: 'Áo mới may',
    sendName: 'Lão Bản',
    isHaveAttach: 1,
    itemID: robe(level),
    itemCount: 1,
    content: 'Vải này dệt bằng tơ thiên tằm, mặc thử xem có vừa không.',
  },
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
        else for (const mail of mails) tell(player, mail);
      },
      [EmailAct.read]: asks(int64, (player, id) => change(player, EmailAct.read, id, (mail) => { mail.readed = 1; })),
      [EmailAct.delete]: asks(int64, (player, id) => {
        if (!boxOf(player).mails.find((mail) => mail.id === id)?.isHaveAttach) remove(player, id);
      }),
      [EmailAct.award]: asks(int64, (player, id) => {
        const mail = boxOf(player).mails.find((one) => one.id === id);
        if (!mail?.isHaveAttach) return player.tip('Thư này không còn gì để nhận');
        const held = contents(mail)
          .filter(([type, amount]) => type && amount)
          .map(([type, amount]): Entry => [type, amount, mail.flag & COMES_BOUND ? BOUND : 0]);
        if (!player.bag.fits(...held)) return takePart(player, mail);
        // Taken once, and only when it is paid for.
        if (mail.needEMoney && !player.bag.take(knb, mail.needEMoney)) return player.tip('Không đủ KNB');
        for (const [type, amount, flag] of held) player.bag.give(type, amount, flag, mail.isOld);
        change(player, EmailAct.award, id, () => assign(mail, { isHaveAttach: 0, deleteTime: keptFrom(player.world) }));
      }),
    }),
  },

  overflowed: (player, item, num) => gather(player, gathering.packWasFull, { item, num }),
  leftBehind(world, saved, spoils) {
    for (const one of spoils) gather({ world, saved }, gathering.leftBehind, one);
  },

  earned(world, saved, rewards, title) {
    for (let i = 0; i < rewards.length; i += mostAttached) {
      post(
        { world, saved },
        {
          type: official,
          title,
          sendName: 'Trang Chủ',
          isHaveAttach: 1,
          content: 'Phần thưởng của đạo hữu ở trong thư này.',
          ...attached(rewards.slice(i, i + mostAttached)),
        },
      );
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
      for (const { id } of box.mails.filter((mail) => mail.deleteTime * 1000 <= nowMs && !waits(mail))) remove(player, id);
      if (nowMs < box.nextLetterMs) continue;
      box.nextLetterMs = nowMs + letterEveryMs;
      if (box.mails.length < mostMails) writeTo(player);
    }
  },

  cheats: {
    mail: {
      about: 'số thư gửi ngay, và số giây chúng được giữ',
      run: (player, [count = 1, seconds = keptSeconds]) => { for (let i = 0; i < count; i++) writeTo(player, seconds); },
    },
  },
};

function boxOf({ saved, world }: Receiver): Box {
  return memoryOf(saved, 'email', () => ({ mails: [], nextId: 1, nextLetterMs: world.nowMs + letterEveryMs / 4 }));
}

/** What he has not read yet, or so long ago that he may hear it again. */
function writeTo(player: Player, seconds?: number): void {
  const { mails } = boxOf(player);
  const last = ({ title }: Partial<Mail>): number => mails.findLastIndex((mail) => mail.title === title);
  post(player, lettersFor(player.level).reduce((one, other) => (last(other) < last(one) ? other : one)), seconds);
}

/** A letter that waits goes never. Within an hour everybody is told the same. */
const waitsUntil = ({ nowMs }: World): number => HOUR_S * Math.floor(nowMs / 1000 / HOUR_S) + keptSeconds;

/** A letter that is empty goes then. */
const keptFrom = ({ nowMs }: World, seconds = keptSeconds): number => Math.floor(nowMs / 1000) + seconds;

function tell({ saved, world }: Receiver, mail: Mail): void {
  world.players.get(saved.id)?.send(Commands.MSG_EMAILINFO, emailRecord, waits(mail) ? { ...mail, deleteTime: waitsUntil(world) } : mail);
}

/** A player, who may be away. */
type Receiver = Pick<Player, 'saved' | 'world'>;

/** Sends a player a letter; who is away finds it at his next login. */
export function post({ saved, world }: Receiver, letter: Partial<Mail>, seconds = keptSeconds): void {
  const box = boxOf({ saved, world });
  const mail = emailRecord.make({
    type: fromPeople,
    sendTime: packedDate(new Date(world.nowMs)),
    deleteTime: keptFrom(world, seconds),
    ...letter,
    id: saved.id * 10_000 + box.nextId++,
  });
  box.mails.push(mail);
  world.file.changed(saved);
  tell({ world, saved }, mail);
}

/** Things for which there is room; what is left stays in the letter, and a price is only paid for the whole. */
function takePart(player: Player, mail: Mail): void {
  player.tip(packIsFull);
  if (mail.needEMoney) return;
  const flag = mail.flag & COMES_BOUND ? BOUND : 0;
  const left = itemsOf(mail).map(({ item, num }) => {
    const fitting = mostThat(num, (many) => player.bag.fits([item, many, flag]));
    if (fitting) player.bag.give(item, fitting, flag, mail.isOld);
    return { item, num: num - fitting };
  });
  hold(player, mail, left.filter(({ num }) => num));
}

/** The things in a letter are other ones from now on. */
function hold({ saved, world }: Receiver, mail: Mail, items: readonly Reward[]): void {
  assign(mail, attached([...items, ...Array<Reward>(mostAttached - items.length).fill({ item: 0, num: 0 })]));
  world.file.changed(saved);
  tell({ world, saved }, mail);
}

const itemsOf = (mail: Mail): Reward[] => contents(mail).slice(0, mostAttached).filter(([type]) => type).map(([item, num]) => ({ item, num }));

/** What comes in a day for one reason comes together: the player is told once, not for every piece. Nothing of it goes with an older letter. */
function gather(player: Receiver, { title, content }: (typeof gathering)[keyof typeof gathering], { item, num }: Reward): void {
  const { world } = player;
  // Letters of the last day go after this moment.
  const lastDay = world.nowMs / 1000 + keptSeconds - 86_400;
  const letters = boxOf(player)
    .mails.filter((mail) => mail.isHaveAttach && mail.title === title && mail.deleteTime > lastDay)
    .map((mail) => ({ mail, held: itemsOf(mail) }));
  const letter = letters.find(({ held }) => held.some((one) => one.item === item)) ?? letters.find(({ held }) => held.length < mostAttached);
  if (!letter) return post(player, { type: fromPeople, title, sendName: 'Trang Chủ', isHaveAttach: 1, content, ...attached([{ item, num }]) });
  hold(player, letter.mail, summed([...letter.held, { item, num }]));
}

/** How many of a thing wait in somebody's letters. */
export const inLetters = (player: Receiver, type: number): number =>
  boxOf(player).mails.filter(waits).flatMap(contents).reduce((sum, [item, amount]) => sum + (item === type ? amount : 0), 0);

/** Items in the order in which a letter holds them. */
export const attached = (rewards: readonly Reward[]): Partial<Mail> =>
  Object.fromEntries(
    rewards.flatMap(({ item, num }, i) => [
      [`itemID${i ? i + 1 : ''}`, item],
      [`itemCount${i ? i + 1 : ''}`, num],
    ]),
  );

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
    [mail.itemID, mail.itemCount],
    [mail.itemID2, mail.itemCount2],
    [mail.itemID3, mail.itemCount3],
    [mail.itemID4, mail.itemCount4],
    [mail.itemID5, mail.itemCount5],
    [mail._resourceID1, mail._resourceCount1], [mail._resourceID2, mail._resourceCount2], [mail._resourceID3, mail._resourceCount3],
    [8, mail.gangCoin], [knb, mail.emoney], [6, mail.tuishenScore],
  ];
}
