/*
 * Shows the guild's red packets, the kinds a player can send, the dialog for sending one and the
 * list of who opened one. The state lives in bangRedPack: the screens read it when they draw and
 * hand it the clicks, and redpackChange makes the main window fill itself again. Pressing a kind
 * opens the sending dialog with that kind's id as its data. The cells decide from their own
 * dataSource what to show and which call to make.
 */
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { heldAmount, moneyText } from '#game/shop/costs';
import { guildWindow } from '#game/ui/guildWindow';
import { SeenRows } from '#game/ui/SeenRows';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { RedPackRenderUI } from '#layouts/xianmengui/redpack/RedPackRenderUI';
import { RedPackResultDialogUI } from '#layouts/xianmengui/redpack/RedPackResultDialogUI';
import { RedPackResultRenderUI } from '#layouts/xianmengui/redpack/RedPackResultRenderUI';
import { RedPackTipsDialogUI } from '#layouts/xianmengui/redpack/RedPackTipsDialogUI';
import { ResultRenderUI } from '#layouts/xianmengui/redpack/ResultRenderUI';
import { XianMengRedPackDialogUI } from '#layouts/xianmengui/redpack/XianMengRedPackDialogUI';
import { type GangRedInfo, redPacketKinds } from '../BangRedPackModule';
import type { RedPackResult } from '../RedPackRecords';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule } from '../XianMengModule';
import { XianmengStringTable as T } from '../XianmengStringTable';

const { bangRedPack } = xianMengModule;
const { format } = StringUtils;

/** Where a kind's name stands, above how many the player has or alone; then it is paler. */
const NAME = { above: 22, alone: 36, without: 0.75 } as const;
/** So many places there are, full or empty. */
const PLACES = 9;

/** What the player alone can open. */
interface SpecialPacket {
  isSpecial: true;
  str: string;
  desc: string;
}
/**
 * Undefined stands for an empty place, which is drawn without its box.
 */
type Place = GangRedInfo | SpecialPacket | undefined;

export class XianMengRedPackDialog extends guildWindow(XianMengRedPackDialogUI) {
  override _closeOther = false;
  /**
   * RedPackRender is declared further down; that works because the field is set when a dialog is
   * made, after the whole module has run.
   */
  private readonly packets = this.__list1.of<Place>(RedPackRender);
  private readonly kinds = this.__list2.of<number>(RedPackResultRender, 'selectable');
  private readonly seen = new SeenRows();

  protected override onAwake(): void {
    super.onAwake();
    Common.tipsManager.register(this.__btnTips, CommonTips, T.redpacktips);
    // The handler gets a row index, while the dialog wants the kind's id, hence the way through
    // kinds.array.
    this.kinds.pressHandler = (index: number) => Common.dlgMgr.openByName('xianmeng', 'RedPackTipsDialog', this.kinds.array[index]);
  }

  protected override onEnable(): void {
    super.onEnable();
    // The refill is put off with callLater, which gets the same function object each time because
    // update is a field and not a new closure.
    this.listen(XianmengEName.redpackChange, () => this.callLater(this.update));
    this.seen.turn();
    this.keepDrawn(this.fill);
    // Opens the list at the first kind the player holds. If he holds none, findIndex gives -1 and
    // the list starts at 0. The index comes from rows() but is used on ids(), so both must run in
    // the same order.
    this.kinds.scrollTo(Math.max(0, redPacketKinds.rows().findIndex(({ item }) => heldAmount(item) > 0)));
  }

  private readonly update = (): void => this.fill();

  private fill(): void {
    const { refPackAward } = bangRedPack;
    const shown = bangRedPack.shownWith((id) => this.seen.has(id));
    const { guildRedPackets: str, silverNeedsCard: desc } = T;
    // The player's own packet is there while refPackAward is above zero, and it stands before
    // those of the guild.
    const special: SpecialPacket[] = refPackAward > 0 ? [{ isSpecial: true, str, desc: format(desc, moneyText(refPackAward)) }] : [];
    const places: Place[] = [...special, ...this.seen.inOrder(shown, ({ idRed }) => idRed)];
    // Both visibilities must be set before the list is padded; afterwards it holds at least nine
    // places and would never count as empty. One special and two guild packets make three places,
    // and six undefined ones follow. Twelve packets get no padding.
    this.__labNone.visible = !places.length;
    this.__list1.visible = places.length > 0;
    while (places.length < PLACES) places.push(undefined);
    this.packets.array = places;
    this.kinds.array = [...redPacketKinds.ids()];
  }
}

export class RedPackRender extends RedPackRenderUI<Place> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      // Read at the click and not when the cell is enabled, since the list can give the cell
      // another packet in between. An empty place does nothing, and the check for it must come
      // before the in operator, which throws on undefined.
      const packet = this.dataSource;
      if (packet && 'isSpecial' in packet) bangRedPack.takeSpecial();
      else if (packet) bangRedPack.openRedPack(packet);
    });
  }

  override draw(): void {
    super.draw();
    const packet = this.dataSource;
    this.__box.visible = packet !== undefined;
    if (!packet) return;
    const isSpecial = 'isSpecial' in packet;
    const isOpened = !isSpecial && bangRedPack.isOpened(packet);
    this.__txtName.text = isSpecial ? packet.str : packet.name;
    this.__txtDesc.text = isSpecial ? packet.desc : packet.wish;
    // The order of the cases matters: a packet the player has opened can still be looked at, even
    // when it is shut for others. A special packet skips both tests and gets the label for
    // opening.
    this.__btn.label = isOpened ? T.seePacket : !isSpecial && bangRedPack.isShut(packet) ? T.packetEmpty : T.openPacket;
    this.__box.alpha = isOpened ? 0.6 : 1;
    this.__tisp.visible = isSpecial ? bangRedPack.canTakeSpecial : bangRedPack.canOpen(packet);
  }
}

export class RedPackResultRender extends RedPackResultRenderUI<number> {
  override draw(): void {
    super.draw();
    // An unknown kind falls back to item 0 and no tpye, so the cell still draws, without its tag.
    const { item = 0, tpye } = redPacketKinds.row(this.dataSource) ?? {};
    this.__item.showItem(Item.fromTypeId(item));
    this.__txtName.text = itemTypes.row(item)?.name ?? '';
    const held = heldAmount(item);
    this.__txtHas.text = held ? format(T.BOX_HELD, held) : '';
    // With three held the name stands at 22, fully opaque, above the count. With none the count is
    // empty and the name moves to 36 at 0.75 alpha.
    this.__txtName.y = held ? NAME.above : NAME.alone;
    this.__txtName.alpha = held ? 1 : NAME.without;
    this.__imgTag.visible = Boolean(tpye);
    this.__tisp.visible = bangRedPack.checkSendRedPack(this.dataSource);
  }
}

/** Sends a packet of one kind: `data`. */
export class RedPackTipsDialog extends RedPackTipsDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    // The kind is taken once on opening, and the send handler below keeps using it.
    const kind = this.data!;
    this.__item.showItem(Item.fromTypeId(redPacketKinds.row(kind)?.item ?? 0));
    this.__name.text = T.BLESSING;
    this.onClick(this.__btnLess, () => this.changeShares(-1));
    this.onClick(this.__btnAdd, () => this.changeShares(1));
    this.hear(this.__name, Events.input, this.countLetters);
    this.onClick(this.__okBtn, () => {
      // Sending is checked again at the click, this time with true as second argument. If the
      // check fails, the dialog stays open with the text and number as they were.
      if (!bangRedPack.checkSendRedPack(kind, true)) return;
      bangRedPack.sendRedPack(kind, bangRedPack.redPackCount, this.__name.text);
      this.close();
    });
    // A step of 0 goes the same way as the buttons to fill the number field. The letters are
    // counted after the blessing has been put in above.
    this.changeShares(0);
    this.countLetters();
  }

  /**
   * The number shown is read back from bangRedPack and not reckoned here, so the field and the
   * later sending use the same value.
   */
  private changeShares(by: number): void {
    bangRedPack.changeShares(by);
    this.__txtNumber.text = bangRedPack.redPackCount;
  }

  private countLetters(): void {
    // The length counts UTF-16 units, so a sign outside the basic plane counts as two.
    this.__lbldesc.text = format(T.lettersOf, this.__name.text.length);
  }
}

/** Who has opened a packet, and what each found in it. */
export class RedPackResultDialog extends RedPackResultDialogUI<RedPackResult> {
  override _closeOther = false;
  private readonly openers = this.__list.of(ResultRender);

  protected override onEnable(): void {
    super.onEnable();
    this.reOpen();
    this.keepAsked(() => bangRedPack.look(this.data!.idRed));
  }

  /**
   * Fills the window from data alone, apart from the packet's name, wish and total, which come
   * from redPackList. If the packet is no longer there, the description is empty and the total
   * falls back to what is left: 3 left reads as 3 and 3, but with a total of 10 as 3 and 10.
   */
  reOpen(): void {
    const { idRed, ucNum, memberlist } = this.data!;
    const packet = bangRedPack.redPackList.get(idRed);
    this.__txtDesc.text = packet ? `${packet.name}: ${packet.wish}` : '';
    this.__txtCount.text = format(T.SHARES_LEFT, ucNum, packet?.ucTotalNum ?? ucNum);
    // What he has found himself he reads without looking for it.
    const isOwn = ({ name }: (typeof memberlist)[number]): number => Number(name === Game.player.playerName);
    // Own entries count 1 and others 0, and the sort is stable, so the rest keep their order.
    // toSorted makes a new array and leaves data untouched.
    this.openers.array = memberlist.toSorted((a, b) => isOwn(b) - isOwn(a));
  }
}

export class ResultRender extends ResultRenderUI<RedPackResult['memberlist'][number]> {
  override draw(): void {
    super.draw();
    const { name, amount } = this.dataSource;
    this.__txtName.text = name;
    this.__txtAmount.text = moneyText(amount);
  }
}
