import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, table } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { openShared, confirm } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { divinationAt } from './divination';
import { ItemConst } from './ItemConst';
import { ItemStores } from './ItemStores';
import { ItemStringTable as T } from './ItemStringTable';
import { SPECIALITEM as S } from './SPECIALITEM';
import { CELLS_OF_A_KEY } from './stores';

/** Keys that the next cells cost, by kind of cells: 1 the pack's, 2 the storage's. */
const openings = table('packageopen', { id: num, neednum: maybeNum });

const LIMITBOX_MSGTYPE = { QueryInfo: 1 } as const;
const tokens: readonly number[] = [S.HIGHYIELDTOKEN_RIDE, S.HIGHYIELDTOKEN_WEAPON, S.HIGHYIELDTOKEN_WING, S.HIGHYIELDTOKEN_ARMOR];
const treeCards: readonly number[] = [980001151, 980001152, 980001153];
const ELIXIR_STATUS = 10031;
/** Who has held one of these knows more of his realm. */
const REALM_RELIC = 960000403;

interface LimitBoxInfo {
  itemTypeID: number;
  allOpenTimes: number;
  todayOpenTimes: number;
}

/** Items with rules of their own: boxes that open once a day, elixirs that the server counts, tokens, and keys that open cells. */
export class SpecialItems extends ItemStores {
  readonly limitBoxItemTypeId: readonly number[] = [980001086, 980001087, 980001088, 980001090];
  /** By their place in that list, as far as the server has told. */
  readonly limitBoxDataInfo: (LimitBoxInfo | undefined)[] = [];
  readonly specialElixirId: readonly number[] = [S.SPECIALELIXIR1, S.SPECIALELIXIR2, S.SPECIALELIXIR3, S.SPECIALELIXIR4];
  readonly specialElixirInfo: Record<number, { itemTypeId: number; amount: number }> = {};
  /** By item type, what the table of missed rewards says of it. */
  readonly findResourceBox: Record<number, number> = {};
  isHistoryLingYu = false;

  constructor() {
    super();
    const bus = Common.evtMgr;
    bus.listen(ModuleEvent.limitboxmsginfo, this, this._onLimitBoxQueryInfo);
    bus.listen(ModuleEvent.specialelixirstrinfo, this, this._onSpecialElixirStrInfo);
    bus.listen(ModuleEvent.specialelixirmsginfo, this, this._onSpecialElixirMsgInfo);
    bus.listen(ModuleEvent.isHistoryLingYuQuery, this, (text: string) => { this.isHistoryLingYu ||= text === '1'; });
  }

  override loginOk(): void {
    super.loginOk();
    Game.commander.utilCommon.queryIsHistoryLingYu();
    Game.commander.msgAction.specialElixir_Msg();
  }

  protected override newDay(): void {
    for (const type of this.limitBoxItemTypeId) this.askBox(type);
  }

  protected askBox(typeId: number): void {
    Game.commander.msgAction.limitBox(LIMITBOX_MSGTYPE.QueryInfo, typeId);
  }

  /** The first of its kind is remembered for good. */
  protected noteRelic(typeId: number): void {
    if (this.isHistoryLingYu || typeId !== REALM_RELIC) return;
    this.isHistoryLingYu = true;
    Game.commander.utilCommon.saveIsHistoryLingYu('1');
    Common.evtMgr.dispatch(ModuleEvent.isHistoryLingYuChange);
  }

  /** A box that opens once a day, and has today. */
  isOpenedToday(typeId: number): boolean {
    return (this.limitBoxDataInfo[this.limitBoxItemTypeId.indexOf(typeId)]?.todayOpenTimes ?? 0) > 0;
  }

  // ---- Keys

  /** Asks whether to open cells of the pack (1) or the storage (2) with keys. */
  openMasterKey(kind: number): void {
    const row = openings.row(kind);
    if (!row) return;
    const cells = this.nextCells(kind);
    const keys = Math.ceil(((row.neednum ?? 1) * cells) / CELLS_OF_A_KEY);
    const price = T.use + StringUtils.format(T.packKeys, keys);
    confirm(StringUtils.format(T.openCells, price, cells), () => this._confirmOpenMasterkey({ type: kind, needKey: keys }));
  }

  private nextCells(kind: number): number {
    const { packageCount, storageCount } = Game.player;
    const left = kind === 1 ? ItemConst.maxPackageCount - packageCount : ItemConst.maxStorageCount - storageCount;
    return Math.min(CELLS_OF_A_KEY, left);
  }

  protected _confirmOpenMasterkey({ type, needKey }: { type: number; needKey: number }): void {
    if (this.checkItemCountInPackage(S.PACKAGE_YAOSHI) < needKey) {
      Logics.consumerGuideLogic.openItemResourceGuide(S.PACKAGE_YAOSHI);
      return;
    }
    const cells = this.nextCells(type);
    Game.commander.msgAction.openMasterKey(type, needKey);
    Logics.messageLogic.showMouseTips(StringUtils.format(T.cellsOpened, `<font color='#01FF00'>${cells}</font>`, type === 1 ? T.pack : T.store));
  }

  // ---- Boxes, elixirs, tokens

  protected _onLimitBoxQueryInfo({ param1, param2, param3, param4 }: ActionAnswer): void {
    const place = this.limitBoxItemTypeId.indexOf(param2);
    if (param1 !== LIMITBOX_MSGTYPE.QueryInfo || place < 0) return;
    this.limitBoxDataInfo[place] = { itemTypeID: param2, allOpenTimes: param3, todayOpenTimes: param4 };
    Common.evtMgr.dispatch(ModuleEvent.refreshPack);
  }

  /** All elixirs taken so far: "type-amount" each. */
  protected _onSpecialElixirStrInfo(text: string): void {
    let [isActive, helpsTreasure] = [false, false];
    for (const piece of text.split('|').filter(Boolean)) {
      const [itemTypeId, amount] = piece.split('-').map(Number);
      this.specialElixirInfo[itemTypeId] = { itemTypeId, amount };
      isActive ||= amount > 0 && this.specialElixirId.includes(itemTypeId);
      helpsTreasure ||= amount > 0 && raisesTreasure(itemTypeId);
    }
    this.tellElixirs(helpsTreasure);
    Logics.profileLogic.updateBuff(ELIXIR_STATUS, isActive ? 1 : 0);
  }

  protected _onSpecialElixirMsgInfo({ param1: itemTypeId, param2: amount }: ActionAnswer): void {
    this.specialElixirInfo[itemTypeId] = { itemTypeId, amount };
    this.tellElixirs(raisesTreasure(itemTypeId));
    const kind = this.specialElixirId.indexOf(itemTypeId) + 1;
    if (!kind) return;
    Logics.profileLogic.updateBuff(ELIXIR_STATUS, 1);
    openShared('ComSpePelletUpDialog', { type: kind });
  }

  private tellElixirs(helpsTreasure: boolean): void {
    Common.evtMgr.dispatch(ModuleEvent.specialelixirchange);
    if (helpsTreasure) Common.evtMgr.dispatch(ModuleEvent.fabaospecialelixirchange);
  }

  /** Activates a high-yield token, unless one of its kind is active. */
  toUseHighFieldToken(typeId: number): void {
    const kind = tokens.indexOf(typeId) + 1;
    if (!kind) return;
    if (Logics.commonLogic.highYieldToken[kind]) Logics.messageLogic.showSystemTips(StringTable.highYieldToken_DESC);
    else Game.commander.duplicate.toActivateHighYieldToken(kind);
  }

  /** A token or card whose effect lasts already. */
  isActiveAlready(typeId: number): boolean {
    const { highYieldToken, istreecard1, istreecard2, istreecard3 } = Logics.commonLogic;
    const kind = tokens.indexOf(typeId) + 1;
    return kind ? Boolean(highYieldToken[kind]) : ([istreecard1, istreecard2, istreecard3][treeCards.indexOf(typeId)] ?? false);
  }

  // ---- The demon lord's divination

  mozunDivinationStartActTime(): { startTime: number; endTime: number } {
    return divinationAt(Common.timMgr.serverTime, TimeUtils.millSecondByTimeString('20230101', 'YYYYMMDD'));
  }

  mozunDivinationIsOpenTime(): boolean {
    const { startTime, endTime } = this.mozunDivinationStartActTime();
    const now = Common.timMgr.serverTime;
    return now >= startTime && now < endTime;
  }
}

/** The last two elixirs raise the treasure's attributes too. */
function raisesTreasure(typeId: number): boolean {
  return typeId === S.SPECIALELIXIR3 || typeId === S.SPECIALELIXIR4;
}
