import { notBuilt } from '#core/notBuilt';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '../Common';
import { itemTypeRow } from '#game/items/itemTables';
import { Game } from '../Game';
import { LogicBase } from '../LogicBase';
import { Logics } from '../Logics';
import { ModuleEvent } from '../ModuleEvent';
import { ClientControlActionEnum } from '../net/clientTexts';
import type { CommonButton } from '../ui/button/CommonButton';
import { WorldEvent } from '../WorldEvent';
import { ActivityExtView } from './ActivityExtView';
import { ActivityIconView } from './ActivityIconView';
import { BtnInfoView } from './BtnInfoView';
import { BubbleIconView } from './BubbleIconView';
import { BubbleIconView2 } from './BubbleIconView2';
import { functionTable, IconField } from './functionTable';
import { GiveSkillBookBubbleView } from './GiveSkillBookBubbleView';
import type { IconHostBase } from './IconHostBase';
import { LeftIconView } from './LeftIconView';
import { MainIconView } from './MainIconView';
import { NotifyBubbleType } from './NotifyBubbleType';
import { NotifyData } from './NotifyData';
import { ScreenLayer } from './ScreenLayer';
import { ToolIconView } from './ToolIconView';
import { UniActIconView } from './UniActIconView';

/** Gains from here on are shown in the experience bar alone. */
const LARGE_GAIN = 500_000;
const GAIN_OF_EXP = 38;
const NEXT_TEXT_MS = 120;

/** Fields that make room when the player folds the icons away. */
const folded: readonly number[] = [IconField.activities, IconField.jointActivities, IconField.bubbles, IconField.moreBubbles, IconField.skillBooks, IconField.left];
const kindsOfBossMap = [
  'isSwordArmorBossMap', 'isArtifactBossMap', 'isValdBossMap', 'isUpLevBossMap', 'isKRBossMap', 'isDaHuangBossMap', 'isYuanShenMap', 'isDragonMap', 'isRealmBossMap',
] as const;

/** The main screen: its layers, and the icons of all functions. */
export class MainScreenLogic extends LogicBase {
  override interesting = WorldEvent.initLogin + WorldEvent.loginOk;

  /** Functions that the player has opened once; their icons are no longer marked as new. */
  newGameFunNumber: number[] = [];
  isCompactModeMobile = false;

  private hosts: Readonly<Record<number, IconHostBase>> = {};
  private readonly records = new Map<number, NotifyData>();
  /** Views that give way in the compact mode, and views that stay. */
  private readonly cleanLayer = new ScreenLayer();
  private readonly stayLayer = new ScreenLayer();
  private readonly floating: { text: string; x: number; y: number }[] = [];
  private floatTask = -1;

  override initLogin(): void {
    super.initLogin();
    if (this._isInitLogin) return;
    this.hosts = {
      [IconField.activities]: new ActivityIconView(),
      [IconField.tools]: new ToolIconView(),
      [IconField.grid]: new MainIconView(),
      [IconField.bubbles]: new BubbleIconView(),
      [IconField.jointActivities]: new UniActIconView(),
      [IconField.skillBooks]: new GiveSkillBookBubbleView(),
      [IconField.moreBubbles]: new BubbleIconView2(),
      [IconField.left]: new LeftIconView(),
    };
  }

  override loginOk(): void {
    super.loginOk();
    if (this._isLoginOk || !this._isInitLogin) return;
    Game.uiSprite.addChildAt(this.cleanLayer, 0);
    Game.uiSprite.addChildAt(this.stayLayer, 1);
    for (const [field, host] of Object.entries(this.hosts)) if (Number(field) !== IconField.grid) this.addViewClean(host);
    this.addViewClean(this.placeOfGrid());
    this.addViewClean(new BtnInfoView());
    Logics.sysClientControlLogic.query(ClientControlActionEnum.TYPE_OPENEDFUNCTIONS);
    Common.evtMgr.listen('distribute_open', this, this._updateRegisterIcon);
    Common.evtMgr.listen('player_attribute_level_change', this, this._updateRegisterIcon);
  }

  // ---- icons ----

  /** The record of a function's icon, always the same one; nothing when the function has no place on the main screen. */
  registerIcon(funId: number): NotifyData | undefined {
    const known = this.records.get(funId);
    if (known) return known;
    const record = this.hosts[functionTable.row(funId)?.field ?? 0]?.registerCommonButton(funId);
    if (!record) return undefined;
    this.records.set(funId, record);
    record.on(NotifyData.VISIBLE, this, (isShown: boolean) => isShown && Common.moduleMgr.activityStarted(funId));
    return record;
  }

  getRegisterNotifyData(funId: number): NotifyData | undefined {
    return this.records.get(funId);
  }

  /** The icons gathered under another one. */
  getOwnerList(funId: number, field: number): readonly NotifyData[] | undefined {
    return this.hosts[field]?.getOwnerList(funId);
  }

  getCommonBtnByFunID(funId: number): CommonButton | undefined {
    const { field = 0 } = functionTable.row(funId) ?? {};
    return field === IconField.jointActivities || field === IconField.skillBooks ? undefined : this.hosts[field]?.btns[funId];
  }

  /** Opens or closes the panel of a collection's icon. */
  showExtButton(button: CommonButton, isShow: boolean): void {
    ActivityExtView.showExtButton(button, isShow);
  }

  redDotChange(funId: number, isOn: boolean): void {
    const record = this.registerIcon(funId);
    if (record) record.bubble = isOn ? NotifyBubbleType.Notice : NotifyBubbleType.None;
  }

  _updateRegisterIcon(): void {
    if (stage.onMobile && this.isCompactModeMobile) return;
    for (const host of Object.values(this.hosts)) host.updateCommonButton();
  }

  saveNewGameFunNumber(): void {
    Logics.sysClientControlLogic.save(ClientControlActionEnum.TYPE_OPENEDFUNCTIONS, this.newGameFunNumber.join('-'));
  }

  /** The server's text has come. */
  updateNewGameFunNumber(text: string): void {
    this.newGameFunNumber = text.split('-').filter(Boolean).map(Number);
  }

  // ---- layers ----

  /** Adds a view that gives way when the player wants to see the world alone. */
  addViewClean(view: Sprite): void {
    this.cleanLayer.addChild(view);
  }

  addView(view: Sprite): void {
    this.stayLayer.addChild(view);
  }

  setUIIndex(view: Sprite, index: number): void {
    if (view.parent === this.cleanLayer || view.parent === this.stayLayer) view.parent.setChildIndex(view, index);
  }

  /** Folds the icons away, or back. */
  onHideIcon(isShown: boolean): void {
    for (const field of folded) if (this.hosts[field]) this.hosts[field].visible = isShown;
  }

  /** Phones: the world alone, or the whole main screen. */
  switchCleanModel(): void {
    this.isCompactModeMobile = !this.isCompactModeMobile;
    this.cleanLayer.visible = !this.isCompactModeMobile;
    Common.evtMgr.dispatch(ModuleEvent.onSwitchCompactMode, !this.isCompactModeMobile);
    this._updateRegisterIcon();
  }

  /** Whether the role is on one of the special boss maps. */
  isInTargetMap(): boolean {
    return kindsOfBossMap.some((kind) => Logics.mapLogic[kind]());
  }

  // ---- what the role gains ----

  onExpChanged(gain: number): void {
    if (gain <= 0 || gain >= LARGE_GAIN) return;
    const text = `+${gain}`;
    Logics.effectFont.show(text, stage.width / 2 - 5 * String(gain).length, stage.height / 2, GAIN_OF_EXP, 0);
  }

  /** Lets a gain rise at a place of the interface; several follow one another. */
  addEffectFontVir(item: number, text: string, x: number, y: number): void {
    this.floating.push({ text: `${text} ${itemTypeRow(item)?.name ?? ''}`, x, y });
    if (this.floatTask < 0) this.floatNext();
  }

  private floatNext(): void {
    const next = this.floating.shift();
    this.floatTask = next ? Common.timMgr.setTimeout(this, this.floatNext, NEXT_TEXT_MS) : -1;
    if (next) Logics.messageLogic.showPosLineTips(next.text, next.x, next.y);
  }

  // The status bar will answer these.
  showExpFly(): void { notBuilt('mainScreenLogic.showExpFly'); }
  updateLife(): void { notBuilt('mainScreenLogic.updateLife'); }
  updateShowLife(_life: number): void { notBuilt('mainScreenLogic.updateShowLife'); }

  /** The grid belongs to the status bar; until that comes it stands above the tools. */
  private placeOfGrid(): Sprite {
    const place = new Sprite();
    place.mouseThrough = true;
    place.size(370, 112).addChild(this.hosts[IconField.grid]);
    Common.layoutMgr.register(place, { x: -16, y: -128 }, 'abs', 'rb', 'rb');
    return place;
  }
}
