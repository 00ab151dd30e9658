/*
 * Offers members of one platform a tab for each level, with its gifts and links, and a card with
 * details for support. Both are built only where the web parameters name the channel QELO; with no
 * occasions the dialog is not registered either. An answer through the proxy replaces the points
 * and the taken gifts and then calls changed(). Descriptions, lines and steps are functions, so
 * they work from the values held when they are asked for.
 */
import { copyText } from '#engine/clipboard';
import type { Line } from '#game/activity/contentTypes';
import { Occasion } from '#game/activity/Occasion';
import { bitOf } from '#game/activity/words';
import { ActionProxy } from '#game/channel/ActionProxy';
import { ChannelAction } from '#game/channel/ChannelAction';
import { ChannelModule } from '#game/channel/ChannelModule';
import { QELO } from '#game/channel/channels';
import { linkStep, pageStep, publisher, stands } from '#game/channel/publisher';
import { ownStanding } from '#game/channel/standing';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { once } from '#game/net/once';
import { escapeMarkup } from '#game/utils/escapeMarkup';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { isReached, leadsToRecharge, levelOf, LEVELS, numberOf, QeloAct, type QeloGift, qeloGifts } from './gifts';
import { QeloPlatStringTable as T } from './QeloPlatStringTable';

const { QELOPLAT, QELOONLINE } = GameFunNumber;
const { claim: CLAIM, recharge: RECHARGE } = StringTable;
const CELLS = 2;
const recharge = (): void => Logics.daBaoBiLogic.goRecharge();

/** Members of the Qelo platform: a tab for each of their levels, and somebody to ask. */
export class QeloPlatModule extends ChannelModule {
  myPoint = 0;
  /** Which gifts were taken, by level. */
  private taken: readonly number[] = [];
  /**
   * The first value is the points, the rest one bit mask for each level, level 1 at index 0. The
   * masks are replaced as a whole, not merged.
   */
  readonly proxy = new ActionProxy(ChannelAction.qelo, (points, ...taken) => {
    this.myPoint = points;
    this.taken = taken;
    this.changed();
  });

  /**
   * The level comes from the player's standing and not from the proxy's answer, so it can be read
   * before that answer has come.
   */
  get myLevel(): number {
    return ownStanding().member;
  }

  protected override offers(): readonly Occasion[] {
    return Game.webParam.channelKey === QELO ? [...LEVELS.map((level) => this.tab(level)), this.service()] : [];
  }

  protected override registerUI(): void {
    if (this.occasions.length) DialogUtils.register(QELOPLAT, 'qeloplat.QeloplatDialog');
  }

  protected override query(): void {
    this.proxy.toAsk(QeloAct.query);
  }

  /**
   * The gift's number within its level goes first, then the level: row 203 is sent as 3, 2.
   */
  toGain(number: number, group: number): void {
    once(() => this.proxy.toAsk(QeloAct.claim, number, group));
  }

  /**
   * Level 1 keeps the id of the function itself, and level 4 has QELOPLAT + 3.
   */
  private tab(level: number): Occasion {
    return new Occasion({
      fun: QELOPLAT, id: QELOPLAT + level - 1, name: T.levels[level], infotype: 1, window: () => stands(),
      // Index 0 names those without a level. A level above 4 is held at the last name, as there is
      // none beyond it.
      desc: () =>
        `${StringUtils.format(T.rank, T.levels[Math.min(this.myLevel, LEVELS.length)])} · ${StringUtils.format(T.points, this.myPoint)}<br/>${T.TIPS}`,
      lines: () => qeloGifts.rows().filter((row) => levelOf(row) === level).map((row) => this.line(row)),
      steps: () => [{ label: 'Nạp để lên hạng', isGone: this.myLevel >= level, isQuiet: true, send: recharge }],
    });
  }

  /**
   * The first case that fits wins: a page to link to, then recharging, then mere words, and last a
   * gift to claim. So row 201 leads to its page if it has one, and to recharging otherwise.
   */
  private line(row: QeloGift): Line {
    const { desc = '', items = '', param1 } = row;
    const words = MessageUtils.formatString(desc);
    const things = rewardsOf(items);
    const { isGone: hasNoPage, ...link } = linkStep(param1);
    if (param1 && !hasNoPage) return { words, calls: false, parts: [{ items: things, ...link }] };
    if (leadsToRecharge(row)) return { words, calls: false, parts: [{ items: things, isGone: false, label: RECHARGE, send: recharge }] };
    // What has words is only told of.
    if (desc) return { words, parts: [{ items: things, isGone: false }] };
    // For row 203 the number is 3, so bit 2 of taken[1] tells whether it is gone: a mask of 4
    // means taken. Before the first answer a missing mask counts as 0.
    const number = numberOf(row);
    return {
      words: T.levels[levelOf(row)],
      parts: [
        {
          items: things,
          cells: CELLS,
          label: CLAIM,
          isGone: bitOf(this.taken[levelOf(row) - 1] ?? 0, number - 1) === 1,
          refusal: isReached(row, { member: this.myLevel }) ? undefined : 'Chưa đạt hạng hội viên',
          send: () => this.toGain(number, levelOf(row)),
        },
      ],
    };
  }

  private service(): Occasion {
    return this.asCard(
      new Occasion({
        fun: QELOONLINE,
        name: 'CSKH Qelo',
        window: () => stands(),
        // The text is markup, as its line break shows, so the account is escaped before it is put
        // in.
        desc: () => `Gửi thông tin này cho người hỗ trợ để được giúp nhanh hơn.<br/>Tài khoản: ${escapeMarkup(Game.webParam.accountId)}`,
        steps: () => [{ label: 'Sao chép', isQuiet: true, send: () => void this.copy() }, pageStep('Vào nhóm', publisher('group'))],
      }),
      { picture: 'channels/service.png' },
    );
  }

  private async copy(): Promise<void> {
    const { accountId, server } = Game.webParam;
    const { playerName, id } = Game.player;
    const isDone = await copyText(StringUtils.format(T.account, accountId, server, playerName, id));
    Logics.messageLogic.showMouseTips(isDone ? T.copied : 'Trình duyệt không cho sao chép');
  }
}

export const module = new QeloPlatModule();
export const { proxy } = module;
