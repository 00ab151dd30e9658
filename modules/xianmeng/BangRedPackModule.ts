import { frames } from '#engine/frames';
import { Channel } from '#game/chat/channels';
import { Common } from '#game/Common';
import { type Follower, workOut } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, table } from '#game/data/table';
import { Game } from '#game/Game';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import type { NotifyData } from '#game/mainscreen/NotifyData';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, gives } from '#game/net/FeatureHandler';
import { once } from '#game/net/once';
import { type ValueOf, valuesOf } from '#game/net/record';
import { can, heldAmount, type Refusal, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { GuildPart } from './GuildPart';
import {
  FREE_OPENINGS,
  MOST_WAITING,
  openedPackets,
  RedPackAct,
  redPacket,
  redPackets,
  type RedPackResult,
  redPackResult,
  sendRequest,
  SHARES,
  specialPacket,
} from './RedPackRecords';
import { XianmengEName } from './XianmengEName';
import { XianmengStringTable } from './XianmengStringTable';

/** Kinds of red packets, and the item that each takes. */
export const redPacketKinds = table('gangredpacket', { id: num, item: num, tpye: maybeNum });

const SILVER_CARD = 1;
const GOLD_CARD = 2;
/** The dearest two kinds do not call for being sent. */
const UNCALLED = 2;
const PLAIN = 1;

export class GangRedInfo extends valuesOf(redPacket) {
  /** What its sender wishes, as all may read it. */
  get wish(): string { return Game.wordFilter.filter(this.blessing); }
  get endsAtMs(): number { return TimeUtils.millSecondByTimeString(this.ends, 'YYYYMMDDhhmmss'); }
  /** Nobody can open it any more. */
  checkShow(): boolean { return Common.timMgr.serverTime >= this.endsAtMs; }
}

/** Presents that members send to the whole guild: who opens one in time has a share. */
export class BangRedPackModule extends GuildPart {
  readonly fun = F.XIANMENG_REDPACK;
  readonly screen = 'xianmeng.XianMengRedPackDialog';
  override readonly ways = [F.TIPS_BANGREDPACK];
  override readonly dots = new Dots(this.fun, { redpack: () => this._checkRedPack() }, XianmengEName.bubblerefresh);

  /** The guild's packets by their id, in the order in which they came. */
  redPackList = new Map<number, GangRedInfo>();
  /** Those that the player has opened, with the shares that were taken. */
  redPackInfoList = new Map<number, number>();
  /** What waits for the player alone. */
  refPackAward = 0;
  /** Plain ones that the player has opened today. */
  openTimes = 0;
  /** Shares of the next packet that the player sends. */
  redPackCount = 10;
  /** The one that the player wants to open, or to see who has. */
  private pressed = 0;
  private hint: NotifyData | undefined;
  /** A card or an item in the pack lets the hint call, too. */
  private readonly hintFollower: Follower = { dataChanged: () => frames.callLater(this, this.showHint) };
  private nextEnd = -1;

  protected readonly answers: Answers = {
    [Commands.MSG_GANG]: byAct({
      [RedPackAct.query]: gives(redPackets, ({ isFirst, memberlist }) => {
        if (isFirst) this.redPackList = new Map();
        for (const packet of memberlist) this.redPackList.set(packet.idRed, new GangRedInfo(packet));
        this.changed();
      }),
      [RedPackAct.opened]: gives(openedPackets, ({ openTimes, isFirst, opened }) => {
        this.openTimes = openTimes;
        if (isFirst) this.redPackInfoList = new Map();
        for (const { idRed, ucNum } of opened) this.redPackInfoList.set(idRed, ucNum);
        this.changed();
      }),
      [RedPackAct.add]: gives(redPacket, (packet) => {
        this.redPackList.set(packet.idRed, new GangRedInfo(packet));
        this.changed();
        this.announce(packet);
      }),
      [RedPackAct.open]: gives(redPackResult, (result) => this.onOpened(result)),
      [RedPackAct.special]: gives(specialPacket, (amount) => {
        this.refPackAward = amount;
        this.changed();
      }),
    }),
  };

  override query(): void { this.ask(Commands.MSG_GANG, RedPackAct.query); }

  override left(): void {
    this.redPackList = new Map();
    this.redPackInfoList = new Map();
    this.refPackAward = this.pressed = 0;
    this.changed();
  }

  // ---- questions

  /** Those that can still be opened, and those that the player has opened: what waits for him first, the dearest before others. */
  get shown(): GangRedInfo[] { return this.shownWith(() => false); }

  /** The same, and used-up ones of which `isSeen` is true: taken away from an open list, they would move the others under the finger. */
  shownWith(isSeen: (id: number) => boolean): GangRedInfo[] {
    const isUsedUp = ({ idRed, ucTotalNum }: GangRedInfo): boolean => this.redPackInfoList.get(idRed) === ucTotalNum;
    return [...this.redPackList.values()].filter((packet) => !packet.checkShow() && (isSeen(packet.idRed) || !isUsedUp(packet)))
      .sort((a, b) => Number(this.isOpened(a)) - Number(this.isOpened(b)) || b.ucType - a.ucType || b.idSend - a.idSend);
  }

  isOpened({ idRed }: GangRedInfo): boolean { return this.redPackInfoList.has(idRed); }

  /** Whether the player has used up what he may open without the silver card. */
  isShut({ ucType }: GangRedInfo): boolean {
    return ucType === PLAIN && this.openTimes >= FREE_OPENINGS && !Logics.vipCardLogic.hasCard(SILVER_CARD);
  }

  canOpen(packet: GangRedInfo): boolean { return !this.isOpened(packet) && !this.isShut(packet); }
  get canTakeSpecial(): boolean { return this.refPackAward > 0 && Logics.vipCardLogic.hasCard(GOLD_CARD); }

  checkSendRedPack(kind: number, tips = false): boolean { return can(this.sendRefusal(kind), tips); }

  private sendRefusal(kind: number): Refusal | undefined {
    if (!Logics.commonLogic.myxianmengInfo) return StringTable.joinGuildFirst;
    const waiting = [...this.redPackList.values()].filter((packet) => !this.isOpened(packet)).length;
    if (waiting >= MOST_WAITING) return XianmengStringTable.tooManyRedPackets;
    const item = redPacketKinds.row(kind)?.item;
    return item === undefined ? undefined : shortOf([{ item, num: 1 }]);
  }

  private _checkRedPack(): boolean {
    return (
      this.canTakeSpecial ||
      redPacketKinds.ids().some((kind) => this.checkSendRedPack(kind)) ||
      this.shown.some((packet) => this.canOpen(packet)) ||
      Logics.commonLogic.red > 0
    );
  }

  // ---- wishes

  sendRedPack(kind: number, shares: number, blessing: string): void {
    once(() => this.request(Commands.MSG_GANG, sendRequest, { kind, shares, blessing }, RedPackAct.send));
  }

  /** Opens a packet, or looks who has opened it. */
  openRedPack(packet: GangRedInfo): void {
    if (!this.isOpened(packet) && this.isShut(packet)) {
      Logics.messageLogic.showSystemTips(XianmengStringTable.paperPacketsOpened);
      DialogUtils.show(F.VIP_CARD);
    } else {
      this.pressed = packet.idRed;
      once(() => this.look(packet.idRed));
    }
  }

  /** Of one that the player has opened he hears who has, too. */
  look(packet: number): void { this.ask(Commands.MSG_GANG, RedPackAct.open, packet); }

  takeSpecial(): void {
    if (Logics.vipCardLogic.hasCard(GOLD_CARD)) once(() => this.ask(Commands.MSG_GANG, RedPackAct.special));
    else Logics.messageLogic.showSystemTips(XianmengStringTable.packetNeedsCard);
  }

  changeShares(by: number): void {
    this.redPackCount = Math.min(SHARES.most, Math.max(SHARES.least, this.redPackCount + by));
  }

  private onOpened(result: RedPackResult): void {
    const { idRed, memberlist, ucNum } = result;
    const packet = this.redPackList.get(idRed);
    // Of one that others have emptied the player hears too.
    const hasShare = memberlist.some(({ name }) => name === Game.player.playerName);
    if (packet && hasShare && !this.isOpened(packet) && packet.ucType === PLAIN) this.openTimes += 1;
    this.redPackInfoList.set(idRed, ucNum);
    this.changed();
    const [packets, opened] = (['XianMengRedPackDialog', 'RedPackResultDialog'] as const).map(
      (name) => Common.dlgMgr.getDialogByName('xianmeng', name)?.isPopup,
    );
    // What is asked again while the player looks at it may come after he has closed it.
    if (hasShare && packets && (opened || idRed === this.pressed)) Common.dlgMgr.openByName('xianmeng', 'RedPackResultDialog', result);
    this.pressed = 0;
  }

  /** Whoever is fast has a share, and the icon may stand behind others: the chat tells of all but the plain ones, which come by the minute. */
  private announce({ name, ucType }: ValueOf<typeof redPacket>): void {
    const kind = itemTypes.row(redPacketKinds.row(ucType)?.item ?? 0)?.name;
    if (ucType === PLAIN || !kind) return;
    const text = StringUtils.format(XianmengStringTable.packetSent, kind, this.fun);
    Logics.messageLogic.post({ channel: Channel.guild, text, senderName: name, needMarqueeText: false });
  }

  private changed(): void {
    this.dots.dataChanged();
    this.showHint();
    this.followEnds();
    Common.evtMgr.dispatch(XianmengEName.redpackChange);
  }

  /** A packet ends without a message. */
  private followEnds(): void {
    const { timMgr } = Common;
    timMgr.clearTask(this.nextEnd);
    const next = Math.min(...this.shown.map(({ endsAtMs }) => endsAtMs));
    if (next < Infinity) this.nextEnd = timMgr.setMoment(this, this.changed, next);
  }

  private showHint(): void { workOut(this.hintFollower, () => this.countHint()); }

  /** An icon tells how many packets wait. It also stands there for those that the player could send. */
  private countHint(): void {
    const waiting = this.shown.filter((packet) => !this.isOpened(packet));
    const count = waiting.length + Number(this.refPackAward > 0);
    const { heldToSend } = this;
    if (!count && !heldToSend && !this.hint) return;
    this.hint ??= Logics.mainScreenLogic.registerIcon(F.TIPS_BANGREDPACK);
    if (!this.hint) return;
    this.hint.isShow = count + heldToSend > 0;
    this.hint.bottomtext = count ? StringUtils.format(XianmengStringTable.redPackets, count) : '';
    const calls = waiting.some((packet) => this.canOpen(packet)) || this.canTakeSpecial || heldToSend > 0 || Logics.commonLogic.red > 0;
    Logics.dotLogic.mark(F.TIPS_BANGREDPACK, calls);
  }

  /** Red packets in the pack that the player could send. */
  private get heldToSend(): number {
    if (!Logics.commonLogic.myxianmengInfo) return 0;
    return redPacketKinds.rows().slice(0, -UNCALLED).reduce((sum, { item }) => sum + heldAmount(item), 0);
  }
}
