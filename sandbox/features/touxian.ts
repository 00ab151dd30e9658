/*
 * Keeps a player's title with the stars he pays for, its chapters of tasks, and a fall that hides
 * the stars for a time. All of it lies in one Title record in his memory. From there show copies
 * the star into his looks, as 0 while the title is down, and passive reads it there. A fall ends
 * by a timer that calls comeBack, and login sets that timer anew. Claims go through take, which
 * checks the row, pays out, marks a bit and may move him to the next chapter.
 */
import { rewardsOf } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import { int32, int64 } from '#game/net/record';
import { touxianupstar } from '#game/actors/actorTables';
import { canTake, canTakePrize, chapterOf, type Progress, rowsOf, titleTasks } from '#modules/touxian/chapters';
import { degreeOf, titleFor } from '#modules/touxian/titles';
import { TaskAct, TitleAct, titleChapters, titleClaim, titleProgress } from '#modules/touxian/TouXianRecords';
import type { SavedPlayer } from '../players/PlayerFile';
import { strengthFrom } from '../server/collected';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { longDate } from '../server/roleOf';
import { askedBy } from '../server/tablePrices';
import { CHAPTERS } from '../tables/touxiantaskprize';
import { aweOf } from '../tables/touxianupstar';

const { MSG_TOUXIAN, MSG_TOUXIANTASKS } = Commands;
/**
 * Thirty styles are made from these two lists, five tones to an emblem: i = 7 gives emblem 1,
 * feather, and tone 2, blue.
 */
const emblems = ['three-leaves', 'feather', 'laurel-crown', 'crested-helmet', 'crown', 'imperial-crown'] as const;
const tones = ['steel', 'leaf', 'blue', 'violet', 'gold'] as const;
const plates = ['Lý Trưởng', 'Huyện Thừa', 'Tri Huyện', 'Tri Phủ', 'Tuần Phủ', 'Tổng Đốc', 'Thị Lang', 'Thượng Thư', 'Đại Học Sĩ', 'Thái Sư'];
/**
 * Matched to the chapters by place, so there must be a name for each of CHAPTERS.
 */
const chapters = [
  'Nhận Ấn Lần Đầu',
  'Đường Về Huyện',
  'Cờ Trên Thành',
  'Kẻ Sĩ Đi Đêm',
  'Một Chén Với Dân',
  'Qua Ba Cửa Ải',
  'Sắc Phong',
  'Trống Chầu',
  'Áo Mũ Trả Người',
];

interface Title {
  star: number;
  /** When a fallen title comes back; 0 while it stands. */
  fallsUntilMs: number;
  chapter: number;
  /** What is claimed of each chapter, a bit a row. */
  masks: Record<number, number>;
}
const fresh = (): Title => ({ star: 0, fallsUntilMs: 0, chapter: 1, masks: {} });
const titleOf = (player: Player): Title => player.memory('touxian', fresh);
/**
 * Reads a saved player and leaves him as he is: the fresh record it falls back on is not stored.
 */
const savedTitle = ({ features }: SavedPlayer): Title => (features.touxian as Title | undefined) ?? fresh();

const progressOf = (player: Player): Progress => ({
  current: titleOf(player).chapter,
  open: 0,
  mask: (chapter) => titleOf(player).masks[chapter] ?? 0,
  // A condition of 0 counts as not met, whatever isMet would say.
  isMet: (condition) => condition > 0 && isMet(player, condition),
});
const tellChapters = (player: Player): void => {
  const { chapter, masks } = titleOf(player);
  player.send(
    MSG_TOUXIANTASKS,
    titleChapters,
    { current: chapter, reserved: 0, masks: Object.entries(masks).map(([one, mask]) => ({ chapter: Number(one), mask })) },
    TaskAct.chapters,
  );
};
const tellFall = (player: Player): void =>
  player.send(MSG_TOUXIAN, int64, titleOf(player).fallsUntilMs > player.world.nowMs ? longDate(titleOf(player).fallsUntilMs) : 0, TitleAct.fall);

/** What stands over his head, for all who see him. */
function show(player: Player): void {
  const { fallsUntilMs, star } = titleOf(player);
  // Only the look drops to 0. The star in the record keeps its value, so nothing has to be
  // restored later.
  player.looks.touxianStar = fallsUntilMs > player.world.nowMs ? 0 : star;
  player.showLooks();
}

/** The title falls for so long, and comes back by itself. */
function fall(player: Player, ms: number): void {
  // An ms of 0 lifts the fall at once and sets no timer.
  titleOf(player).fallsUntilMs = ms ? player.world.nowMs + ms : 0;
  player.changed();
  show(player);
  tellFall(player);
  if (ms) player.later(ms, comeBack);
}

function comeBack(player: Player): void {
  // An older timer may ring while a newer fall still lasts. After a fall of 60 s and another of 60
  // s begun 30 s later, the first timer rings at 60, finds the end at 90 and leaves the rest to
  // the second.
  if (titleOf(player).fallsUntilMs > player.world.nowMs) return;
  titleOf(player).fallsUntilMs = 0;
  player.changed();
  show(player);
}

/** The title over a player's head, its stars and its tasks. */
export const feature: Feature = {
  pictures: {
    ...Object.fromEntries(
      Array.from({ length: 30 }, (_, i) => [`touxian/img_tx_style${i + 1}.png`, { w: 150, h: 150, emblem: emblems[Math.floor(i / 5)], tone: tones[i % 5] }]),
    ),
    ...Object.fromEntries(plates.map((text, i) => [`touxian/img_tx_bt${i + 1}.png`, { w: 200, h: 44, text }])),
    ...Object.fromEntries(Array.from({ length: CHAPTERS }, (_, i) => [`touxiantask/img_tx_task${i + 1}.png`, { w: 694, h: 84, text: chapters[i] }])),
  },

  login(player) {
    show(player);
    const { fallsUntilMs } = titleOf(player);
    // Waits only for what is left. A fall that ended while he was away needs no timer, as show has
    // already compared it with the clock.
    if (fallsUntilMs > player.world.nowMs) player.later(fallsUntilMs - player.world.nowMs, comeBack);
  },

  commands: {
    [MSG_TOUXIAN]: byAct({
      [TitleAct.query]: (player) => player.send(MSG_TOUXIAN, int32, titleOf(player).star, TitleAct.query),
      [TitleAct.fall]: tellFall,
      [TitleAct.star](player) {
        const title = titleOf(player);
        const next = touxianupstar.row(title.star + 1);
        if (!next) return player.tip('Phẩm Hàm đã đạt sao cao nhất');
        // The price stands in the row of the star to be reached, and the star rises only once it
        // is paid.
        if (!player.bag.pay(askedBy(next))) return;
        title.star += 1;
        player.changed();
        show(player);
        player.send(MSG_TOUXIAN, int32, title.star, TitleAct.star);
      },
    }),
    [MSG_TOUXIANTASKS]: byAct({
      [TaskAct.chapters]: tellChapters,
      [TaskAct.progress]: (player) => player.send(MSG_TOUXIANTASKS, titleProgress, { reserved: 0, reserved2: 0, tasks: [] }, TaskAct.progress),
      [TaskAct.open]: (player) => player.send(MSG_TOUXIANTASKS, int32, 0, TaskAct.open),
      [TaskAct.take]: asks(titleClaim, take),
    }),
  },

  publishes: { touxianInfo: (player) => ({ degree: degreeOf(titleOf(player).star) }) },
  passive: ({ looks }) => ({ guards: aweOf(looks.touxianStar ?? 0) }),
  // Goes by the saved record and the world's clock, not by looks as passive does.
  strengthens: (player, world) => strengthFrom(titleFor(() => savedTitle(player).fallsUntilMs > world.nowMs), { 1: { star: savedTitle(player).star } }),

  cheats: {
    headtitle: {
      about: 'số sao của Phẩm Hàm',
      run(player, [star = 10]) {
        // Held between 0 and the number of rows, so a larger number ends at the highest star.
        titleOf(player).star = Math.max(0, Math.min(star, Object.keys(touxianupstar.rows()).length));
        player.changed();
        show(player);
        player.send(MSG_TOUXIAN, int32, titleOf(player).star, TitleAct.query);
      },
    },
    headtitlefall: { about: 'Phẩm Hàm rơi xuống trong số giây (0: trở lại ngay)', run: (player, [seconds = 60]) => fall(player, 1000 * seconds) },
  },
};

/** A task's reward, or the chapter's prize once all its tasks are claimed. */
function take(player: Player, { chapter, value: place }: { chapter: number; value: number }): void {
  // Rows are numbered by chapter and place: chapter 3, place 2 is row 302.
  const row = titleTasks.row(100 * chapter + place);
  if (!row) return;
  const title = titleOf(player);
  const who = progressOf(player);
  const isPrize = rowsOf(chapter).prize === row;
  if (!(isPrize ? canTakePrize(chapterOf(row), who) : canTake(row, who)))
    return player.tip(isPrize ? 'Chưa nhận hết thưởng nhiệm vụ của chương' : 'Nhiệm vụ chưa hoàn thành');
  const rewards = rewardsOf(row.item ?? '').map(({ item, num }): [number, number] => [item, num]);
  // Room is checked before anything is awarded or marked, so a full pack leaves the claim open for
  // later.
  if (!player.bag.fits(...rewards)) return player.tip(packIsFull);
  player.bag.award(...rewards);
  // Places 1, 2 and 3 have the bits 1, 2 and 4: with the first two claimed, the third turns 3 into
  // 7. The prize row marks its own place in the same mask.
  title.masks[chapter] = who.mask(chapter) | (1 << (place - 1));
  // Only the prize of the current chapter moves him on, and after the last chapter the number
  // stays.
  if (isPrize && chapter === title.chapter && title.chapter < CHAPTERS) title.chapter += 1;
  player.changed();
  player.send(MSG_TOUXIANTASKS, titleClaim, { chapter, value: title.masks[chapter] }, TaskAct.take);
}
