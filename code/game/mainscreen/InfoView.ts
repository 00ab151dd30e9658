/*
 * Puts the player's state into the widgets of the inherited layout and turns presses on them into
 * dialogs, menus and the recharge page. Enabling the view connects events and clicks first, then
 * setInfo hands the update methods to keepDrawn; they read from Game.player and the logics and
 * keep no copy here. The row of buffs is the one part with a second way in, an event. Its width
 * decides where the status icons beside it stand, so both are placed in the same method.
 */
import { assign } from '#engine/assign';
import { stage } from '#engine/Stage';
import { BuffIcons } from '#game/buff/BuffIcons';
import { lineOf } from '#game/buff/statusLine';
import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { ItemResource as Money } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { toggleShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { catchUpPercent } from '#game/player/worldLevel';
import { moneyName } from '#game/shop/costs';
import { StatusCell } from '#game/status/StatusCell';
import { showHead } from '#game/ui/head/showHead';
import { RenderData } from '#game/ui/RenderData';
import { nameButtons } from '#game/ui/tips/nameButtons';
import { digits, leftText } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { InfoViewUI } from '#layouts/profle/InfoViewUI';
import { BuffImgRender } from './BuffImgRender';
import { PkModeMenu } from './PkModeMenu';

const ICON = 28;
const GAP = 5;
const MOST_STATUSES = 10;
const WORLD_LEVEL_BUFF = 118;
const THUNDER_BUFF = 10028;
const PLATFORM_BUFF = 10029;
const ELIXIR_BUFF = 10031;

/** Top left: who the player is, how he fares, what he owns and what works on him. */
export class InfoView extends InfoViewUI {
  private readonly buffs = this.__list.of(BuffImgRender);
  private readonly statuses = this.addChild(new BuffIcons(MOST_STATUSES));

  constructor() {
    super();
    if (stage.onMobile) this.enlarge();
    Common.layoutMgr.register(this, { x: 6, y: 6 }, 'abs', 'lt', 'lt');
  }

  protected override onEnable(): void {
    super.onEnable();
    // This event redraws the buffs in addition to the redrawing that setInfo arranges.
    this.listen(ModuleEvent.buffChangeMobile, this._updateList);
    // The PK menu can thus be asked for from elsewhere; it opens under this view's button all the
    // same.
    this.listen(ModuleEvent.otherPageOpenMode, this.openModes);
    this.listen(ModuleEvent.onRechargeDirectBubbleChange, (isOn) => void (this.__warnRecharge.visible = isOn));
    this.listen(ModuleEvent.voteAppBubble, (isOn) => void (this.__btnvote.visible = isOn));
    this.onClick(this.__imgHead, () => DialogUtils.openDialogBySystmeId(Fun.PROFILE_BASE));
    for (const way of [this.__btnRecharge, this.__imgrecharge]) this.onClick(way, () => Logics.daBaoBiLogic.goRecharge());
    this.onClick(this.__btnvip, () => DialogUtils.openDialogBySystmeId(Fun.VIP_BASE));
    this.onClick(this.__btnfuli, () => DialogUtils.openDialogBySystmeId(Fun.FULIHALL));
    this.onClick(this.__btnvote, () => DialogUtils.openDialogBySystmeId(Fun.VOTEAPP));
    this.onClick(this.__modechange, this.openModes);
    this.onClick(this.__btnBuff, this.openStatuses);
    this.onClick(this.statuses, this.openStatuses);
    nameButtons([
      [this.__imgyuanbao, moneyName(Money.SPECIAL_EMONEY)],
      [this.__imgtb, moneyName(Money.SPECIAL_TONGBAO)],
      [this.__imgzs, moneyName()],
      [this.__modechange, 'Chế độ PK'],
      [this.__btnfuli, 'Phúc lợi'],
      [this.__btnvote, 'Đánh giá'],
    ]);
    // Matches the release at each refill in _updateList, for the entries that the last refill left
    // in the list.
    this.whileShown(() => this.__list.release());
    this.statuses.show(Game.player.id);
    this.setInfo();
  }

  /** Each part is drawn again by itself when something that it reads changes. */
  setInfo(): void {
    this.keepDrawn(this.updateName);
    this.keepDrawn(this.updateLevel);
    this.keepDrawn(this.updateVip);
    this.keepDrawn(this.updateLife);
    this.keepDrawn(this.updatemoney);
    this.keepDrawn(this.updatePkMode);
    this.keepDrawn(this.updateHead);
    this.keepDrawn(this.updatePower);
    this.keepDrawn(this._updateList);
  }

  /**
   * The label has the shortened amount, its tip the full digits. As the tip contains the amount,
   * it has to be set again with every change.
   */
  updatemoney(): void {
    const { baseemoney, emoney2, tongbao } = Game.player;
    for (const [label, amount, type] of [
      [this.__yuanbao, baseemoney, Money.SPECIAL_EMONEY],
      [this.__zs, emoney2, Money.SPECIAL_EMONEY2],
      [this.__tb, tongbao, Money.SPECIAL_TONGBAO],
    ] as const) {
      label.text = StringUtils.formatScore(amount);
      nameButtons([[label, `${moneyName(type)}: ${digits(amount)}`]]);
    }
  }

  private updateName(): void {
    this.__txtName.text = Game.player.playerName;
  }

  updateLevel(): void {
    this.__txtLevel.text = Game.player.level;
  }

  /** For thumbs: whom the player may attack is chosen in the middle of a fight. */
  private enlarge(): void {
    // Positions and sizes below are in the view's own units and grow with this scale: a height of
    // 40 takes up 50 in the parent.
    this.scale = 1.25;
    this.__modechange.y = 28;
    this.__modechange.height = this.__btnRecharge.height = 40;
    this.__btnRecharge.y = this.__imgrecharge.y = 71;
    this.__warnRecharge.y = 65;
    // Beside the portrait it would be too small for a thumb.
    this.__btnvote.pos(428, 112).size(40, 40);
  }

  updateVip(): void {
    this.__btnvip.label = `VIP ${Logics.commonLogic.viplev}`;
  }

  updateLife(): void {
    // As the globe below: a tribulation takes from both.
    const { shownLife } = Logics.mainScreenLogic;
    const most = Logics.commonLogic.playerMaxLife;
    // Without a known maximum the bar is full, which avoids a division by zero. Otherwise it takes
    // a fraction: 300 of 1200 gives 0.25.
    this.__progLife.value = most > 0 ? shownLife / most : 1;
    this.__txtLife.text = leftText(shownLife, most);
  }

  updatePkMode(): void {
    // Modes count from 1 and the names from 0, so mode 1 reads entry 0. A mode without a name,
    // such as 0, leaves the label empty.
    this.__modechange.label = StringTable.PKMODE_NAME[Game.player.pkMode - 1] ?? '';
  }

  /** The buffs that are always listed, and those that are while they work. */
  _updateList(): void {
    // The set drops an id that comes from several sources and keeps its first place, so the
    // constant buffs lead. Inactive ones stay in the row with param0 at 0, except for elixir and
    // thunder, which are left out.
    const shown = [...new Set([...StatusCell.CONST_BUFF, THUNDER_BUFF, ...Logics.profileLogic.buffs])]
      .map((id) => ({ id, isOn: this.isActive(id) }))
      .filter(({ id, isOn }) => isOn || (id !== ELIXIR_BUFF && id !== THUNDER_BUFF));
    // The old entries are released before the new array replaces them; afterwards the list would
    // no longer hold them.
    this.__list.release();
    this.buffs.array = shown.map(({ id, isOn }) => assign(RenderData.request(), { id, param0: Number(isOn) }));
    // Three buffs take 3 * 28 + 2 * 5 = 94. For an empty row the formula would give -5, so the
    // width is left as it was.
    if (shown.length) this.__list.width = ICON * shown.length + GAP * (shown.length - 1);
    // Needs the width set just before, or the status icons would stand by the former number of
    // buffs.
    this.statuses.pos(this.__list.x + this.__list.width + GAP, this.__list.y);
    Common.evtMgr.dispatch(ModuleEvent.updateTargetView);
  }

  /**
   * Decides whether a buff counts as working. Ids without a case of their own are on, which covers
   * the remaining constant buffs and those that profileLogic lists.
   */
  isActive(buffId: number): boolean {
    const { commonLogic, profileLogic } = Logics;
    switch (buffId) {
      case WORLD_LEVEL_BUFF: return catchUpPercent(Game.player.level, commonLogic.wordexplev) > 0;
      case THUNDER_BUFF: return commonLogic.thunderLev > 0;
      // One of the three sources is enough. A missing isWeiduan becomes NaN, which is not above 0,
      // and so counts as off.
      case PLATFORM_BUFF: return commonLogic.redPacketBuffIsActive() || Number(Game.webParam.isWeiduan) > 0 || commonLogic.platFormBuff;
      case ELIXIR_BUFF: return profileLogic.hasBuff(ELIXIR_BUFF);
      default: return true;
    }
  }

  private updateHead(): void {
    const { headUnreal, headFrameUnreal } = Logics.commonLogic;
    showHead(this.__imgHead, { profession: Game.player.profession, headunreal: headUnreal, headframeunreal: headFrameUnreal });
  }

  private updatePower(): void {
    // Undefined means that the power is not known yet: caption and number both stay away, whereas
    // a power of 0 is shown as 0.
    const { shownPower: power } = Logics.playerLogic;
    // At a first login it comes a little later.
    this.__powerWords.visible = power !== undefined;
    this.__fontFight.value = power === undefined ? '' : Math.floor(power);
  }

  private openModes(): void {
    // The lower left corner of the button, converted to the stage, so that the menu follows the
    // button's height and the view's scale on phones too.
    const { x, y } = this.__modechange.localToGlobal({ x: 0, y: this.__modechange.height });
    new PkModeMenu().openAt(Game.uiTopSprite, { stageX: x, stageY: y });
  }

  /** Phones have no pointer that could rest on an icon. */
  private openStatuses(): void {
    // Statuses whose buffDB is missing or has no rid are skipped; if none remain, no dialog opens.
    const cells = Object.values(Logics.statusLogic.statusesOf(Game.player.id)).filter(({ buffDB }) => buffDB?.rid);
    if (!cells.length) return;
    const entries = cells.map((cell) => assign(new RenderData(), { param2: lineOf(cell) }));
    toggleShared('BuffListDialog', [entries, 'buff', [this.__btnBuff, this.statuses]]);
  }
}
