/*
 * Offers the gifts of the Oviq platform as pages of two dialogs, one for members and one for super
 * players. The module asks for both standings, and the answers fill taken and buffBand, which the
 * lines read when they are built. A page turns its families of gifts into lines; each line decides
 * whether its gift is free, sold or a buff, why it may be refused, and which act claims it. On
 * another channel there are no pages, and the dialogs are not registered either.
 */
import type { Line, Part } from '#game/activity/contentTypes';
import { Occasion } from '#game/activity/Occasion';
import { bitOf } from '#game/activity/words';
import { ChannelModule } from '#game/channel/ChannelModule';
import { OVIQ } from '#game/channel/channels';
import { linkStep, publisher, stands } from '#game/channel/publisher';
import { bandOf, buffText, levelsOfBand, ownStanding } from '#game/channel/standing';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { shortOf } from '#game/shop/costs';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { families, type Family, OviqAct, oviqGifts, type OviqGift, pricesOf } from './gifts';
import { OviqVipStringTable as T } from './OviqVipStringTable';

const { OVIQVIP, OVIQSUPERPLAY } = GameFunNumber;
const BUFF = 905;
/**
 * A family's gifts lie in three rows one after another, so place 0 to 2 is added to its first row:
 * the daily ones are rows 4, 5 and 6.
 */
const PLACES = [0, 1, 2];
const { newMember, daily, weekly, superGift, superDaily, buff } = families;

/** Gifts for the levels that the Oviq platform gives its members and super players. */
export class OviqVipModule extends ChannelModule {
  /** Which gifts were taken, by the act that takes them. */
  private taken: Readonly<Record<number, number>> = {};
  /** The highest band whose buff was taken. */
  private buffBand = 0;

  protected override offers(): readonly Occasion[] {
    // The empty list also keeps registerUI from registering dialogs and tips.
    if (Game.webParam.channelKey !== OVIQ) return [];
    return [
      this.page(OVIQVIP, 0, 'Quà Hội Viên Mới', [newMember]),
      this.page(OVIQVIP, 1, 'Phúc Lợi Mỗi Ngày', [daily, weekly], ['Mỗi ngày', 'Mỗi tuần']),
      this.page(OVIQSUPERPLAY, 0, 'Quà Siêu Cấp', [superGift]),
      this.page(OVIQSUPERPLAY, 1, 'Quà Siêu Cấp Mỗi Ngày', [superDaily]),
      this.page(OVIQSUPERPLAY, 2, 'Buff EXP Riêng', [buff]),
    ];
  }

  protected override registerUI(): void {
    if (!this.occasions.length) return;
    DialogUtils.register(OVIQVIP, 'oviqvip.OVIQvipDialog');
    DialogUtils.register(OVIQSUPERPLAY, 'oviqvip.OVIQsuperplayDialog');
    // Worked out when the tip is asked for: the band taken counts first, and while that is 0 the
    // band of the player's present level stands in.
    Logics.buffLogic.registerTips(BUFF, CommonTips, () => buffText(this.buffBand || bandOf(Game.player.playerSuperPlayLevel)));
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.oviqvipaction, ({ param1, param2, param3, param4 }) => {
      // The same event answers both queries, and param1 tells which; the other parameters mean
      // different things in each case.
      if (param1 === OviqAct.querySuper) {
        // The old entries are spread in first, as each answer brings only its own half and must
        // not wipe out the other.
        this.taken = { ...this.taken, [superGift.act]: param2, [superDaily.act]: param3 };
        this.buffBand = param4;
        // Only a band above 0 switches the buff on; an answer of 0 leaves it as it is.
        if (param4 > 0) {
          Logics.commonLogic.platFormBuff = true;
          Logics.profileLogic.updateBuff(BUFF, 1);
        }
      } else this.taken = { ...this.taken, [newMember.act]: param2, [daily.act]: param3, [weekly.act]: param4 };
      this.changed();
    });
  }

  protected override query(): void {
    // Two requests, because member gifts and super player gifts are answered apart.
    for (const act of [OviqAct.query, OviqAct.querySuper]) Game.commander.msgAction.sendOviqVip(act);
  }

  private page(fun: number, place: number, name: string, shown: readonly Family[], tabs?: readonly string[]): Occasion {
    // The links of the whole page come from the first gift of its first family; if that row is
    // missing, linkStep gets undefined.
    const first = oviqGifts.row(shown[0].first);
    return new Occasion({
      fun, id: fun + place, name, infotype: 1, tabs, window: () => stands(), desc: () => StringUtils.format(T.VIP_STRING, ownStanding()[shown[0].level]),
      // The index of a family among those shown is its tab, so the order here must match the names
      // in tabs.
      lines: () => shown.flatMap((family, tab) => PLACES.flatMap((i) => {
        const row = oviqGifts.row(family.first + i);
        // A missing row yields no line, and the places of the others do not shift.
        return row ? [{ ...this.line(family, row, i), tab }] : [];
      })),
      steps: () => [linkStep(first?.infobtn), linkStep(first?.infolabel)],
    });
  }

  private line(family: Family, row: OviqGift, place: number): Line {
    // Places count from 0 here but from 1 in the request: the second daily gift goes out as act 3
    // with 2.
    const send = (): void => Game.commander.msgAction.sendOviqVip(family.act, place + 1);
    // Comes before the price and level checks, since a buff goes by bands and not by openvalue.
    if (family === buff) return this.buffLine(place + 1, send);
    const level = ownStanding()[family.level];
    const isMet = level >= (row.openvalue ?? 0);
    // The mask holds one bit per place: a value of 5, binary 101, means that places 0 and 2 are
    // gone and 1 is still there.
    const gift: Part = { items: rewardsOf(row.items ?? ''), isGone: bitOf(this.taken[family.act] ?? 0, place) === 1, send };
    // A row without a price gives 0 for now and stays a free gift.
    if (pricesOf(row).now) return soldLine(row, gift, isMet);
    const tooLow = family === newMember ? T.vipTooLowToTake : T.vipTooLow;
    return { words: row.name || memberOf(row), parts: [{ ...gift, refusal: isMet ? undefined : tooLow }] };
  }

  /** Each band of levels has a buff of its own. */
  private buffLine(band: number, send: () => void): Line {
    // The band must match exactly, so a player who has risen above it is refused as well.
    const refusal = bandOf(ownStanding()[buff.level]) === band ? undefined : T.vipTooLow;
    // Taking a band uses up the lower ones too: with buffBand 2, bands 1 and 2 are gone and 3 is
    // not.
    return { words: buffText(band), note: `Siêu cấp Lv${levelsOfBand(band)}`, parts: [{ items: [], isGone: band <= this.buffBand, refusal, send }] };
  }
}

const memberOf = ({ openvalue = 0 }: OviqGift): string => `Hội viên Lv${openvalue}`;

/** Who is no such member yet is led to where he becomes one, and who lacks KNB to where they are had. */
function soldLine(row: OviqGift, gift: Part, isMet: boolean): Line {
  const { before, now } = pricesOf(row);
  const price = [{ item: ItemResource.SPECIAL_EMONEY, num: now }];
  const page = publisher('member');
  // Without an address for the member page this is undefined, and the part below then gets no
  // leads at all.
  const leads = isMet ? () => Logics.daBaoBiLogic.goRecharge() : page && (() => Game.gotoURL(page));
  // The level is checked first, so a shortage of KNB is named only to those who may buy.
  const refusal = isMet ? shortOf(price) : T.vipTooLow;
  return {
    words: memberOf(row),
    note: `Giá gốc ${before} KNB`,
    parts: [{ ...gift, refusal, price, question: StringUtils.format(T.buyQuestion, now), ...(leads && { leads }) }],
  };
}

export const module = new OviqVipModule();
