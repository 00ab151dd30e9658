/*
 * Builds small pages that play the publisher's part beside the game: linking a phone, giving out
 * codes, setting membership. A request is matched to a saved player first, then the page's body is
 * made from that player and the form. A GET shows the button and a POST counts as pressing it, so
 * one body function both changes the record and draws the result. Without a known player the form
 * asks for an account and leads back to the same page by GET.
 */
import type { IncomingMessage } from 'node:http';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { WITHOUT_CODE } from '#modules/mixphine/phones';
import { wayOf } from '../channels';
import type { SavedPlayer } from '../players/PlayerFile';
import { type CodeKind, codeFor, publisherOf } from '../services/publisher';
import type { World } from '../server/World';
import { type Answer, escapeMarkup, html, type Question, readQuestion, text } from './exchange';

interface Visit {
  world: World;
  player: SavedPlayer;
  form: URLSearchParams;
  /** The player has pressed the page's button. */
  isDone: boolean;
}

/**
 * A body may change the player's record when isDone is set, and must do so before it reads the
 * values it shows.
 */
interface Page {
  title: string;
  /** What a publisher does in this place. */
  about: string;
  /** What follows, with the page's button. */
  body(visit: Visit): string;
}

const press = (label: string, fields = ''): string => `<p>${fields}<button>${label}</button></p>`;
const code = (player: SavedPlayer, kind: CodeKind): string => `<p>Giftcode của bạn, dùng một lần: <b>${codeFor(player, kind)}</b></p>`;
const codePage = (title: string, about: string, label: string, kind: CodeKind): Page => ({
  title,
  about,
  body: ({ player, isDone }) => (isDone ? code(player, kind) : press(label)),
});
const plain = (title: string, about: string): Page => ({ title, about, body: () => '' });
/** A whole number from 0 up to the most that there is. */
const numberIn = (form: URLSearchParams, name: string, most: number): number => Math.min(most, Math.max(0, Math.floor(Number(form.get(name))) || 0));
const field = (label: string, name: string, value: number, most: number): string =>
  `<label>${label} <input type="number" name="${name}" value="${value}" min="0" max="${most}"></label><br>`;
/**
 * Bounds for the form fields and for what is accepted from them. A level has to stay below 1000,
 * as two of them share one number.
 */
const most = { level: 10, points: 1_000_000 };

const pages: Readonly<Record<string, Page>> = {
  phone: {
    title: 'Liên kết điện thoại', about: 'Nhà phát hành gửi tin nhắn xác nhận rồi liên kết số điện thoại với tài khoản.',
    body({ world, player, isDone }) {
      const account = publisherOf(player);
      if (isDone) account.hasPhone = true;
      if (!account.hasPhone) return press('Liên kết');
      // A channel without a row, or a row without sort, counts as one that gives no code.
      const asksCode = (world.rows<{ sort?: number }>('mixphone')[account.channel]?.sort ?? WITHOUT_CODE) !== WITHOUT_CODE;
      return `<p>Đã liên kết. Quay lại trò chơi để nhận quà.</p>${asksCode ? code(player, 'phone') : ''}`;
    },
  },
  follow: codePage('Theo dõi', 'Nhà phát hành gửi Giftcode cho người theo dõi trang của mình.', 'Theo dõi', 'follow'),
  group: codePage(
    'Nhóm người chơi',
    'Nhà phát hành đưa người chơi vào nhóm và tặng một Giftcode. Trong game, nhập ở Phúc Lợi, trang Đổi Giftcode.',
    'Vào nhóm',
    'group',
  ),
  download: {
    title: 'Mini Client', about: 'Nhà phát hành cho tải ứng dụng PC của mình. Ở đây trò chơi mở ra như trong ứng dụng đó.',
    // A player whose channel is 0 or unset opens the client by way of channel 1000.
    body: ({ player }) =>
      `<p><a href="/play?account=${encodeURIComponent(player.account)}&amp;${escapeMarkup(wayOf(publisherOf(player).channel || 1000))}&amp;isWeiduan=1">Mở Mini Client</a></p>`,
  },
  member: {
    title: 'Hội viên', about: 'Nhà phát hành tính cấp hội viên theo những gì người chơi đã nạp. Ở đây bạn tự chọn.',
    body({ world, player, form, isDone }) {
      const account = publisherOf(player);
      const key = PlayerAttrib.ATTRIB_PLATFORM;
      if (isDone) {
        // Both levels are packed into one attribute: superPlayer 3 and member 7 give 3007, which
        // is taken apart below as 3007 % 1000 = 7 and floor(3007 / 1000) = 3. Input that is no
        // number becomes 0, and 25 becomes 10.
        const word = 1000 * numberIn(form, 'superPlayer', most.level) + numberIn(form, 'member', most.level);
        account.points = numberIn(form, 'points', most.points);
        player.attributes[key] = word;
        // The saved record alone would not reach somebody who is playing now, so the live player
        // gets the same value; one who is offline is skipped.
        world.players.get(player.id)?.setAttributes({ [key]: word });
      }
      const word = player.attributes[key] ?? 0;
      return press(
        'Đặt',
        field('Cấp hội viên', 'member', word % 1000, most.level) +
          field('Cấp siêu cấp', 'superPlayer', Math.floor(word / 1000), most.level) +
          field('Điểm', 'points', account.points, most.points),
      );
    },
  },
  portal: plain('Trang chủ', 'Nhà phát hành đăng tin và sự kiện của trò chơi ở đây.'),
  contact: plain('Chăm sóc VIP', 'Nhà phát hành nối người chơi với người chăm sóc riêng.'),
  rating: {
    title: 'Đánh giá',
    about: 'Cửa hàng ứng dụng nhận đánh giá của người chơi.',
    body: ({ isDone }) => (isDone ? '<p>Cảm ơn bạn đã đánh giá!</p>' : press('Gửi 5 sao')),
  },
};

/** What a publisher does for his players beside the game, each with its button. Who comes from the game is known by the address that he came from. */
export async function publisherPage(name: string, request: IncomingMessage, world: World): Promise<Answer | undefined> {
  const question = await readQuestion(request);
  const account = accountOf(question, request.headers.referer);
  const player = world.file.find(account);
  // The service that the game asks itself.
  if (name === 'bound') return text(player && publisherOf(player).hasPhone ? '1' : '0');
  // An inherited name such as "constructor" must not pass for a page, so only the table's own keys
  // count.
  const page = Object.hasOwn(pages, name) ? pages[name] : undefined;
  if (!page) return undefined;
  // Without a player the body is never run, not even on a POST, so nothing can change.
  const body = player ? page.body({ world, player, form: question.form, isDone: question.method === 'POST' }) : press('Tiếp tục');
  // Comes after the body, which may have altered the record, and is called for a mere view as
  // well.
  if (player) world.file.changed(player);
  const who = player
    ? `<input type="hidden" name="account" value="${escapeMarkup(account)}"><p>Tài khoản: <b>${escapeMarkup(account)}</b></p>`
    : '<input name="account" placeholder="Tài khoản" required>';
  return html(`<!doctype html><meta charset="utf-8"><title>${page.title}</title><link rel="icon" href="data:,"><link rel="stylesheet" href="/font/400.css"><link rel="stylesheet" href="/font/700.css"><style>${pageStyle}</style>
<h2>${page.title}</h2><p>${page.about}</p><form method="${player ? 'post' : 'get'}" action="/publisher/${name}">${who}${body}</form>`);
}

/**
 * The form goes before the query, and the query before the referring page, which counts only if it
 * has this host's origin: coming from /play?account=Mai gives "Mai". An account field that is
 * present but empty still wins, as only a missing one falls through.
 */
function accountOf({ query, form, origin }: Question, referer = ''): string {
  const from = URL.canParse(referer) ? new URL(referer) : undefined;
  return form.get('account') ?? query.get('account') ?? (from?.origin === origin ? from.searchParams.get('account') : null) ?? '';
}

/** How the host's own pages look. */
export const pageStyle = `body{background:#12161f;color:#fff4de;font:17px/1.6 "Be Vietnam Pro";max-width:860px;margin:40px auto}a{color:#a5f0de}label{display:inline-block;margin:6px 18px 6px 0}
input,select,button{font:inherit;background:#1f2733;color:inherit;border:1px solid #7d5d2b;padding:4px 10px}h2{color:#f0d596}`;
