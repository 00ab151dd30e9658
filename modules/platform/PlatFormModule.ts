/*
 * Turns the table rows of the player's channel into tabs, asks the server how each right stands
 * and sends the claims. `offers` must run first: it fills `heads` and `funs`, which `registerUI`,
 * `query` and the windows read. Each answer is stored in `data` under the type of its right. The
 * tabs hold functions rather than finished lines, so every call of them reads `data`, the player's
 * levels and the day anew.
 */
import { titleStars } from '#game/actors/actorTables';
import type { Line } from '#game/activity/contentTypes';
import { Occasion, takenLast } from '#game/activity/Occasion';
import { ChannelModule } from '#game/channel/ChannelModule';
import { OVIQ, WITH_BUFF } from '#game/channel/channels';
import { linkStep, pageStep, publisher, stands } from '#game/channel/publisher';
import { bandOf, buffText, levelsOfBand, ownStanding } from '#game/channel/standing';
import { Common } from '#game/Common';
import { gainsOf } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { ActionId } from '#game/net/ActionId';
import { ProfileConst } from '#game/player/ProfileConst';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { PlatFormStringTable as T } from './PlatFormStringTable';
import {
  claimValue,
  getAwardMsgIDByRightType,
  getDaysForMonth,
  getQueryMsgIDByRightType,
  getRightTypeByQueryMsgID,
  headOf,
  isHead,
  isLate,
  isQelo,
  isTaken,
  makeUpPrice,
  PlatFormRightType as R, rightRefusal, type RightRow, rights,
} from './rights';

const BUFF = 905;
const PLATFORM_BUFF = 10_029;
/** Their gifts for the desktop client lead to where it is loaded. */
const DOWNLOAD_CHANNELS = [83_000, 97_035, 30_000];
const CELLS = 3;
/**
 * Stands in until an answer has come: with no bit set, no gift counts as taken.
 */
const NOTHING = [0, 0];
const TITLE_SCALE = 1;
/** What a title is judged by. */
const SHOWN: readonly number[] = [P.PROPERTY_ATK, P.PROPERTY_PHYDEF, P.PROPERTY_LIFE];

/** The rights of the player's channel: what its members get, by their levels there. */
export class PlatFormModule extends ChannelModule {
  /** The two windows that a channel can have, by their functions. */
  funs: readonly number[] = [];
  /**
   * The channel's heads by rank. Those whose function found no window stay in here too, so they
   * are still asked for.
   */
  private heads: readonly RightRow[] = [];
  /**
   * The last answer by type of right, replaced as a whole. The first two numbers hold the bits
   * that `isTaken` reads.
   */
  private readonly data = new Map<number, readonly number[]>();

  protected override offers(): readonly Occasion[] {
    const { channelKey } = Game.webParam;
    // A head without a rank counts as 0; equal ranks keep the order of the table. The filter makes
    // a new array, so sorting leaves the table's own rows alone.
    this.heads = rights.rows().filter((row) => row.platid === channelKey && isHead(row)).sort((a, b) => (a.rank ?? 0) - (b.rank ?? 0));
    // Sorted in a copy, for `heads` must keep its order by rank. Heads 100 and 200 with function
    // 9001 and 300 with 9002 give [9001, 9002]; a head without a function gives 0 and is dropped.
    this.funs = [...new Set([...this.heads].sort((a, b) => a.id - b.id).map(({ fun = 0 }) => fun))].filter(Boolean).slice(0, 2);
    return this.heads.filter(({ fun = 0 }) => this.funs.includes(fun)).map((head, place) => this.tab(head, place));
  }

  protected override registerUI(): void {
    // The place in `funs` picks the dialog, so the first function must stay the one that
    // `PlatFormDialog` reads. There are two names here, hence the limit of two functions.
    this.funs.forEach((fun, i) => DialogUtils.register(fun, (['platform.PlatFormDialog', 'platform.PlatFormDialog1'] as const)[i]));
    if (Game.webParam.channelKey !== OVIQ) Logics.buffLogic.registerTips(BUFF, CommonTips, () => buffText(bandOf(Game.player.platformLevel)));
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.platformAction, this.onPlatFormRightAction);
  }

  override loginOk(): void {
    // These channels show the buff from login on, before any answer and whatever their rows say.
    if (!WITH_BUFF.includes(Game.webParam.channelKey)) return;
    Logics.commonLogic.showPlatFormBuff = true;
    Logics.profileLogic.updateBuff(PLATFORM_BUFF, 1);
  }

  protected override query(): void {
    for (const head of this.heads) if (isBuff(head)) Logics.commonLogic.showPlatFormBuff = true;
    // Answers are kept by type, so heads that share a type need one question between them.
    for (const type of new Set(this.heads.map((head) => head.type))) this.queryByRightType(type);
  }

  /**
   * Type 4 asks with message 1008 and claims with 1009. The desktop client's gift has no such
   * number: there 1 asks and 2 claims.
   */
  queryByRightType(type: number): void {
    const { msgAction } = Game.commander;
    if (type === R.RIGHT_TYPE_100) msgAction.sendWeiduanLoad(1);
    else if (isQelo(type)) msgAction.sendQeloAward(getQueryMsgIDByRightType(type), 1);
    else msgAction.sendPlatFormRight(getQueryMsgIDByRightType(type));
  }

  /**
   * `value` must come from `claimValue`, as `isTaken` looks for the same value in the answer. Type
   * 100 is a single gift and sends none.
   */
  awardByRightType(type: number, value: number): void {
    const { msgAction } = Game.commander;
    if (type === R.RIGHT_TYPE_100) msgAction.sendWeiduanLoad(2);
    else if (isQelo(type)) msgAction.sendQeloAward(getAwardMsgIDByRightType(type), 2, value);
    else msgAction.sendPlatFormRight(getAwardMsgIDByRightType(type), value);
  }

  onPlatFormRightAction({ action, param1, param2, param3, param4, param5 }: ActionAnswer): void {
    const isRight = action === ActionId.sendPlatFormRight || action === ActionId.sendQeloAward;
    // Turns the number of the question back into the type: 1010 gives 5. An answer to neither of
    // the two actions counts as type 100.
    const type = isRight ? getRightTypeByQueryMsgID(param1) : R.RIGHT_TYPE_100;
    this.data.set(type, [param2, param3, param4, param5]);
    // For a buff right, a first number above 0 means that some band's buff was taken.
    if (param2 > 0 && this.heads.some((head) => head.type === type && isBuff(head))) {
      Logics.commonLogic.platFormBuff = true;
      Logics.profileLogic.updateBuff(PLATFORM_BUFF, 1);
    }
    this.changed();
  }

  private tab(head: RightRow, place: number): Occasion {
    const { fun = 0, type, infobtn, infolabel } = head;
    const name = head.desc || T.NAMES[type] || T.OTHER;
    // Gift 105 belongs to head 100. The gifts are picked once, when the tab is made; only their
    // state is read later.
    const awards = rights.rows().filter((row) => row.platid === head.platid && !isHead(row) && headOf(row) === head.id);
    // The first gift alone gives the title's figure and gains. Without a gift there is no title,
    // and the tab names no panel of its own.
    const title = type === R.RIGHT_TYPE_6 && awards.length ? titleOf(awards[0]) : undefined;
    return new Occasion({
      fun,
      id: fun + place,
      name,
      infotype: 1,
      window: () => stands(),
      order: type === R.RIGHT_TYPE_5 ? takenFirst : takenLast,
      desc: () => this.levelLine(head),
      // The title's note is spread last, so it replaces the one from `line`. For a sign-in, the
      // last two digits of the id are the day: 105 is day 5.
      lines: () =>
        awards
          .filter((row) => type !== R.RIGHT_TYPE_5 || isDayShown(row.id % 100))
          .map((row) => ({ ...this.line(row, awards.length === 1), ...(title && { note: title.gains }) })),
      // The download step is for listed channels, outside the desktop client, and while the first
      // number of the answer is 0 or has not come.
      steps: () => [
        linkStep(infobtn), linkStep(infolabel),
        ...(type === R.RIGHT_TYPE_100 && DOWNLOAD_CHANNELS.includes(head.platid) && !Game.webParam.isWeiduan && !this.data.get(type)?.[0]
          ? [pageStep(T.downloadHall, publisher('download'))]
          : []),
      ],
      ...(title && { figure: title.figure, panel: 'platform.PlatFormPanel2' }),
    });
  }

  /** A level of the member, the role or the super player, whichever counts. */
  private levelLine({ type, infovip, infomodel }: RightRow): string {
    const { level, member, superPlayer } = ownStanding();
    if (!infovip) return '';
    const isSuper = type === R.RIGHT_TYPE_11 || type === R.RIGHT_TYPE_12;
    // With words of their own, these two tell of something else.
    const own = infomodel ? { [R.RIGHT_TYPE_1]: this.data.get(type)?.[0] ?? 0, [R.RIGHT_TYPE_3]: level }[type] : undefined;
    // With `??` a value of 0 in `own` is still shown; only a type without an entry there falls
    // back to the super player's or member's level.
    const value = own ?? (isSuper ? superPlayer : member);
    return StringUtils.format(infomodel || T.VIP_STRING, value);
  }

  private line(row: RightRow, isAlone: boolean): Line {
    const { type, desc = '', openvalue = 0, index = 0 } = row;
    // Read once, so that price, lateness and refusal judge by the same day.
    const today = TimeUtils.timesToZone().day;
    const price = makeUpPrice(row, today);
    const isMissed = isLate(row, today);
    const refusal = rightRefusal(row, ownStanding(), today);
    // A buff ends for who has left its band.
    const isGone = isTaken(row, this.data.get(type) ?? NOTHING) && !(type === R.RIGHT_TYPE_4 && refusal);
    // A gift that is alone in its tab gets a label of its own, a sign-in one that tells whether
    // the day was missed; others leave it undefined.
    const part = {
      items: rewardsOf(row.items ?? ''), cells: CELLS, isGone, refusal,
      label: type === R.RIGHT_TYPE_5 ? isMissed ? T.signLate : T.sign : isAlone ? T.takeGift : undefined,
      price: price ? [{ item: ItemResource.SPECIAL_EMONEY, num: price }] : undefined,
      send: () => this.awardByRightType(type, claimValue(row)),
    };
    // A buff names the levels of its band. A price is told only while the missed day is not taken:
    // day 4 with `index` 10, seen on day 5, costs 10.
    const note =
      type === R.RIGHT_TYPE_4 ? `Hội viên Lv${levelsOfBand(index)}` : price && !isGone ? `${StringUtils.format(T.cost, price)} KNB` : undefined;
    return { words: type === R.RIGHT_TYPE_4 ? buffText(index) : StringUtils.format(desc, openvalue), note, calls: !isMissed, parts: [part] };
  }
}

/**
 * A missing content type becomes NaN, which equals nothing, so such a right is no buff.
 */
const isBuff = ({ type, contenttype }: RightRow): boolean => type === R.RIGHT_TYPE_4 && Number(contenttype) === R.CONTENT_TYPE_5;

/**
 * An undefined `isGone` counts as not taken. Within both groups the lines keep their order.
 */
const takenFirst = (lines: readonly Line[]): readonly Line[] =>
  [true, false].flatMap((gone) => lines.filter(({ parts }) => (parts[0].isGone === true) === gone));

/** Days before the server's first one, and those that the month does not have, are left out. */
function isDayShown(day: number): boolean {
  const today = TimeUtils.timesToZone();
  const { year, month, day: first } = TimeUtils.timesToZone(TimeUtils.millSecondByTimeString(Common.timMgr.openServerTime));
  // The opening day cuts only within its own month and year. Opened on the 3rd, February 2026
  // shows days 3 to 28; in March all 31 stand.
  return day <= getDaysForMonth(today) && !(year === today.year && month === today.month && day < first);
}

/** "title|scale": how it looks and what it gives. */
function titleOf({ contentvalue = '' }: RightRow) {
  // "7" leaves the scale at its default of 1, "7|2" sets it to 2.
  const [id, scale = TITLE_SCALE] = contentvalue.split('|').map(Number);
  // Title 7 is looked up in row 70.
  const gains = gainsOf(titleStars.row(10 * id)).filter(([type]) => SHOWN.includes(type));
  return { gains: gains.map(ProfileConst.gainText).join('<br/>'), figure: { code: 7, id, place: { scaleui: scale } } };
}

/**
 * The one instance that the dialogs share: they read its `funs` when they are built.
 */
export const module = new PlatFormModule();
