/*
 * Plays a grown player's daily doings as generators, each of which acts through the game's own
 * modules or windows and then yields conditions that have to come true before its next step. Small
 * helpers read the screen, press what stands on it and send slash commands as chat. Several deeds
 * note a counter before they act and wait until it has moved from there, so they do not depend on
 * how much was done earlier that day.
 */
import { claim } from '#game/activity/claim';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { DialogUtils } from '#game/module/DialogUtils';
import { goodsForKnb } from '#game/shop/UnrushInfo';
import { TaskState } from '#game/task/taskTables';
import { fightbossModule } from '#modules/fightboss/FightbossModules';
import { singleCrossModule } from '#modules/singlecross/SingleCrossBattleModule';
import { FIGHTS_A_DAY } from '#modules/singlecross/rules';
import { tongTianTaiModule } from '#modules/tongtiantai/TongTianTaiModule';
import { TRIES } from '#modules/tongtiantai/tower';
import { xianMengModule } from '#modules/xianmeng/XianMengModule';
import { zhanMengBossModule } from '#modules/zhanmengboss/ZhanMengBossModule';
import { press as pressOn, read } from './reading';

/** Each `yield` is something that he waits for, and nothing else lets him go on. */
type Deed = Generator<() => unknown, void>;

const open = (fun: number): void => void DialogUtils.openDialogBySystmeId(fun, null, false);
const shows = (text: RegExp): boolean => read().some(([one]) => text.test(one));
const find = (text: string) => read().findLast(([one]) => one === text)?.[1];
/**
 * Looks the text up once more after the wait, because the wait tells only that it is there, not
 * what to press.
 */
function* press(text: string): Deed {
  yield () => find(text);
  pressOn(find(text)!);
}
const stones = () => goodsForKnb(980_000_715)!;
const isOut = (): boolean => !Logics.mapLogic.changeMaping && !find(EXIT);
const cheat = (text: string): void => void Game.commander.message.talkTo(0, 2000, 0, 0, '', 0, `/${text}`, 1);
const done = (): number => Object.values(Logics.taskLogic.currentTasks).filter(({ state }) => state === TaskState.complete).length;

/** Where one stays for a while. */
const EXIT = 'Rời khỏi';
/** Some of what can be done each day. */
const HAS_DONE = /^[1-9]\d*\/400$/;

/** What a grown player does of an evening, one thing after the other. */
export const evening: Record<string, () => Deed> = {
  * 'goes on with the story'() {
    const before = done();
    Logics.taskLogic.autoTask();
    yield () => done() > before;
    Logics.taskLogic.stopAutoTask();
  },

  * 'slays a boss'() {
    open(F.REALMBOSS);
    yield* press('Khiêu Chiến');
    yield () => Logics.fightersLogic.getTombstoneInRange(fightbossModule.maxTombDistance);
    yield* press(EXIT);
    yield isOut;
  },

  * 'climbs a floor of the tower'() {
    const { floors } = tongTianTaiModule;
    // Both are read before the fight, which changes them. With 3 tries left and floor 12 next, he
    // waits until 12 is cleared and then until exactly 2 tries are left.
    const [left, next] = [tongTianTaiModule.left, floors.next];
    tongTianTaiModule.toFight(next);
    yield () => Logics.mapLogic.isInTongTianTaiMap();
    yield () => floors.cleared === next;
    yield () => tongTianTaiModule.left === left - 1;
    Logics.commonduplicateLogic.toExit();
    yield isOut;
  },

  * 'fights a duel'() {
    const { leftMatchTime, todayJoin } = singleCrossModule;
    open(F.SINGLECROSS);
    yield* press('Tìm đối thủ');
    // In the city he walks up to the herald, elsewhere he is asked.
    yield () => singleCrossModule.fight.isIn || find('Báo danh');
    // The wait above ends in either of two ways. Were he already in the fight, waiting for this
    // button could hold him up for good.
    if (!singleCrossModule.fight.isIn) yield* press('Báo danh');
    yield () => singleCrossModule.fight.isIn;
    // Needs the wait before it: until the fight has begun this is true at once, and the duel would
    // seem to be over.
    yield () => !singleCrossModule.fight.isIn;
    yield isOut;
    yield () => singleCrossModule.todayJoin === todayJoin + 1 && singleCrossModule.leftMatchTime === leftMatchTime - 1;
  },

  * 'fights the boss of all guilds'() {
    xianMengModule.createXianmeng('LạcHồng');
    yield () => Logics.commonLogic.myxianmengInfo;
    cheat(`phase ${F.ZHANMENGBOSS} 2 10`);
    yield () => zhanMengBossModule.event.isOpen;
    zhanMengBossModule.event.enter();
    yield () => Logics.mapLogic.mapId === MapIdConst.ZHANMENGBOSS_MAP;
    yield* press('Đánh BOSS');
    yield () => zhanMengBossModule.event.nextPrize?.isReached;
    cheat(`phase ${F.ZHANMENGBOSS} 2 0`);
    yield isOut;
  },

  * 'buys what is sold a few times a day'() {
    open(F.SHOP);
    const { left } = stones();
    claim(stones(), 1, () => {});
    yield () => stones().left === left! - 1;
  },

  /** The window stays open meanwhile. */
  * 'sees midnight'() {
    open(F.HUOYUE);
    yield () => shows(HAS_DONE);
    cheat('clock');
    // "35/400" counts as something done, "0/400" does not. As a window that shows nothing yet
    // would pass here too, the deed first waits to see such a count, and only then moves the
    // clock.
    yield () => !shows(HAS_DONE);
    yield () => stones().left === stones().limitbuy && tongTianTaiModule.left === TRIES && singleCrossModule.leftMatchTime === FIGHTS_A_DAY;
  },
};
