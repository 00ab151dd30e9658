import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import type { Rectangle, Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { EEfectFontType } from '#game/floats/EEfectFontType';
import { FloatingTexts } from '#game/floats/FloatingTexts';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ExpEffect } from '#game/map/effects/ExpEffect';
import { MapIdConst } from '#game/map/MapIdConst';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import type { CommonButton } from '#game/ui/button/CommonButton';
import type { MapChangedInfo } from '#game/WorldEvent';
import { ActivityExtView } from './ActivityExtView';
import { ActivityIconView } from './ActivityIconView';
import { BtnInfoView } from './BtnInfoView';
import { BubbleIconView } from './BubbleIconView';
import { BubbleIconView2 } from './BubbleIconView2';
import { isRealmAhead } from './expProgress';
import { functionTable, IconField } from './functionTable';
import { GiveSkillBookBubbleView } from './GiveSkillBookBubbleView';
import { type IconHostBase, isIconSeen } from './IconHostBase';
import { IconRowsBase } from './IconRowsBase';
import { JingYanBubbleView } from './JingYanBubbleView';
import { LeftIconView } from './LeftIconView';
import { MainIconView } from './MainIconView';
import { MainStatusButtonView } from './MainStatusButtonView';
import { MainStatusView } from './MainStatusView';
import type { MobileScreen } from './mobile/MobileScreen';
import type { MobileSwitchView } from './mobile/MobileSwitchView';
import { NotifyBubbleType } from './NotifyBubbleType';
import { NotifyData } from './NotifyData';
import { phone } from './phone';
import { isReminder } from './placeReminder';
import { ScreenLayer } from './ScreenLayer';
import { arrangeSoon } from './screenPlan';
import { covers } from './screenSpace';
import { ToolIconView } from './ToolIconView';
import { UniActIconView } from './UniActIconView';

/** Gains from here on are shown in the experience bar alone. */
const LARGE_GAIN = 500_000;

/** So far it hangs out of a phone's rows. */
const TIME = 14;

/** Whoever reaches for an icon that gives way meanwhile presses so soon. */
const MEANT_MS = 1000;

/** Fields that make room when the player folds the icons away. */
const folded: readonly number[] = [
  IconField.activities,
  IconField.jointActivities,
  IconField.bubbles,
  IconField.moreBubbles,
  IconField.left,
];
const kindsOfBossMap = [
  'isSwordArmorBossMap',
  'isArtifactBossMap',
  'isValdBossMap',
  'isUpLevBossMap',
  'isKRBossMap',
  'isDaHuangBossMap',
  'isYuanShenMap',
  'isDragonMap',
  'isRealmBossMap',
] as const;

/** The main screen: its layers, and the icons of all functions. */
export class MainScreenLogic extends LogicBase {
  /** Functions that the player has opened once; their icons are no longer marked as new. */
  newGameFunNumber: number[] = [];
  isCompactModeMobile = false;
  /** Phones: something waits in the pack. */
  mobilePackageRedDot = false;
  private mobile: MobileScreen | null = null;
  /** Desktop: the bar at the lower edge, and its buttons. */
  mainstatusView: MainStatusView | null = null;
  mainStatusButtonView: MainStatusButtonView | null = null;
  /** Many pieces wait to be resolved. */
  resolveEquipWarning = false;
  /** A closed experience bubble comes again after so many milliseconds. */
  perappearpanel = 300_000;
  private jingYanBubble: JingYanBubbleView | null = null;
  private jingYanTask = -1;

  private hosts: Readonly<Record<number, IconHostBase>> = {};
  private readonly records = new Map<number, NotifyData>();
  private btnInfoView: BtnInfoView | null = null;
  private areIconsShown = true;
  /** So many views stand for a while where the icons do. */
  private folds = 0;
  /** The player has brought them back in spite of those, for as long as he is on this map. */
  private isUnfolded = false;
  /** Where something stood until a moment ago, and how long a press there is still meant for it. */
  private gone: readonly { area: Rectangle; untilMs: number }[] = [];
  /** Icons and what features show between them; above it what belongs to the screen itself. */
  private readonly cleanLayer = new ScreenLayer();
  private readonly stayLayer = new ScreenLayer();
  private readonly floats = new FloatingTexts();
  /** What a tribulation has left of the role's life, while one plays. */
  private playedLife: number | undefined;
  private readonly followed = new Followed<'life'>();

  override initLogin(): void {
    if (this._isInitLogin) return;
    const activities = new ActivityIconView();
    this.hosts = {
      [IconField.activities]: activities,
      [IconField.tools]: stage.onMobile ? new phone.MobileToolView() : new ToolIconView(),
      [IconField.grid]: new MainIconView(),
      [IconField.bubbles]: new BubbleIconView(),
      [IconField.jointActivities]: new UniActIconView(activities),
      [IconField.skillBooks]: new GiveSkillBookBubbleView(),
      [IconField.moreBubbles]: new BubbleIconView2(),
      [IconField.left]: new LeftIconView(),
    };
    if (stage.onMobile) this.mobile = new phone.MobileScreen(this.hosts[IconField.grid], this.hosts[IconField.tools]);
  }

  override loginOk(): void {
    Logics.sysClientControlLogic.load(ClientControlActionEnum.TYPE_OPENEDFUNCTIONS);
    Game.commander.msgAction.queryBloodCD();
    if (this._isLoginOk || !this._isInitLogin) return;
    Game.uiSprite.addChildAt(this.cleanLayer, 0);
    Game.uiSprite.addChildAt(this.stayLayer, 1);
    this.floats.mount(Game.uiSprite);
    if (this.mobile) this.showMobile(this.mobile);
    else this.showStatusBar();
    for (const host of Object.values(this.hosts)) if (!host.parent) this.addViewClean(host);
    this.btnInfoView = new BtnInfoView();
    this.addViewClean(this.btnInfoView);
    Common.evtMgr.listen(ModuleEvent.pageseen, this, this.stepBack);
    Common.evtMgr.listen(ModuleEvent.distribute_open, this, this._updateRegisterIcon);
    Common.evtMgr.listen(ModuleEvent.player_attribute_level_change, this, this._updateRegisterIcon);
    Common.evtMgr.listen(ModuleEvent.equipResolveWarning, this, this.onResolveWarning);
  }

  /** What a tribulation plays of the role's life ends with its map, as does the look through a collection. */
  override onMapChanged({ mapId }: MapChangedInfo): void {
    this.isUnfolded = false;
    this.updateShowLife(mapId === MapIdConst.REALMDUJIEMAP ? Game.player.serverlife : undefined);
    ActivityExtView.forget();
  }

  // ---- icons ----

  /** The record of a function's icon, always the same one; nothing when the function has no place on the main screen. */
  registerIcon(funId: number): NotifyData | undefined {
    const known = this.records.get(funId);
    if (known) return known;
    const record = this.hosts[functionTable.row(funId)?.field ?? 0]?.registerCommonButton(funId);
    if (!record) return undefined;
    this.records.set(funId, record);
    if (Logics.dotLogic.waits(funId)) record.bubble = NotifyBubbleType.Notice;
    this.mobile?.follow(record);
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

  /** The icon behind which a function's own is found now; nothing while it stands on the screen. */
  holderOf(funId: number): number | undefined {
    const record = this.records.get(funId);
    return record && this.hosts[record.type]?.holderOf(record);
  }

  getCommonBtnByFunID(funId: number): CommonButton | undefined {
    const { field = 0 } = functionTable.row(funId) ?? {};
    return field === IconField.jointActivities || field === IconField.skillBooks ? undefined : this.hosts[field]?.btns[funId];
  }

  /** Opens or closes the panel of a collection's icon. */
  showExtButton(button: CommonButton, isShow: boolean): void {
    ActivityExtView.showExtButton(button, isShow);
  }

  /** The player looks through a collection; on phones the drawer and the chat are such, too. */
  get isCollectionOpen(): boolean { return ActivityExtView.isOpen || this.mobile?.isLookedThrough === true; }

  /** Closes what the player looks through. False when there is nothing. */
  closeCollection(): boolean {
    const wasOpen = this.isCollectionOpen;
    ActivityExtView.forget();
    this.mobile?.close();
    return wasOpen;
  }

  /** Who is led to a collection sees what is in it: its panel, or the only function that is there now. */
  openCollection(funId: number): boolean {
    const record = this.records.get(funId);
    if (!record?.iscollection) return false;
    const members = this.getOwnerList(funId, record.type)?.filter(isIconSeen) ?? [];
    const button = this.getCommonBtnByFunID(funId);
    if (members.length > 1 && button?.parent) {
      // It lies below all windows.
      Common.dlgMgr.closeAll();
      ActivityExtView.forget();
      button.event(Events.click);
    } else if (members.length) DialogUtils.show(members[0].funID);
    return members.length > 0;
  }

  /** Phones: something waits in a function that the drawer leads to, or no longer. */
  updateMobileToolRedDot(funId: number, isOn: boolean): void {
    this.mobile?.setRedDot(funId, isOn);
  }

  hasMobileToolRedDot(funId: number): boolean {
    return this.mobile?.hasRedDot(funId) ?? false;
  }

  get mobileToolRedDot(): boolean {
    return this.mobile?.hasRedDot() ?? false;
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

  /** Reminders can be pressed behind a window too: they stay in sight. */
  addViewClean(view: Sprite): void {
    (isReminder(view) ? this.stayLayer : this.cleanLayer).addChild(view);
    ActivityExtView.stayOnTop();
  }

  /** Behind a page no words look out beside it and between its tabs. */
  private stepBack(): void {
    this.cleanLayer.alpha = Common.dlgMgr.isPageSeen ? 0 : 1;
    arrangeSoon();
  }

  addView(view: Sprite): void {
    this.stayLayer.addChild(view);
  }

  setUIIndex(view: Sprite, index: number): void {
    if (view.parent === this.cleanLayer || view.parent === this.stayLayer) view.parent.setChildIndex(view, index);
  }

  /** Folds the icons away, or back. */
  showIcons(isShown: boolean): void {
    this.areIconsShown = isShown;
    this.makeRoom();
  }

  /** Nobody has folded them away. Whoever looks through a collection keeps it. */
  get hasIcons(): boolean { return this.areIconsShown && (!this.folds || this.isUnfolded || ActivityExtView.isOpen); }

  /** The player folds away the icons that he sees, or brings them back, whoever has folded them. */
  switchIcons(): void {
    const isShown = !this.hasIcons;
    this.isUnfolded = isShown && this.folds > 0;
    this.showIcons(isShown);
  }

  /** For a while, whoever else folds them meanwhile. Gives back what ends it. */
  foldIcons(): () => void {
    if (!this.folds) this.haveGone(this.iconAreas);
    this.folds += 1;
    this.makeRoom();
    return () => {
      this.folds -= 1;
      this.makeRoom();
    };
  }

  /** Whether an icon or a call stood here, on the stage, until a moment ago: a press on the ground behind it was meant for that. */
  stoodAt(x: number, y: number): boolean {
    const at = { x: x / Common.GLOBAL_UI_SCALE, y: y / Common.GLOBAL_UI_SCALE, width: 1, height: 1 };
    return this.gone.some(({ area, untilMs }) => frames.time < untilMs && covers(area, at));
  }

  /** Nothing is to be seen there any more. */
  haveGone(areas: readonly Rectangle[], meantMs = MEANT_MS): void {
    const { time } = frames;
    this.gone = [...this.gone.filter(({ untilMs }) => time < untilMs), ...areas.map((area) => ({ area, untilMs: time + meantMs }))];
  }

  /** Phones: activities and small buttons give way to the world, or come back. What asks for the player stays. */
  switchCleanModel(): void {
    this.isCompactModeMobile = !this.isCompactModeMobile;
    this.makeRoom();
    this.mobile?.setCompact(this.isCompactModeMobile);
    Common.evtMgr.dispatch(ModuleEvent.onSwitchCompactMode, !this.isCompactModeMobile);
    this._updateRegisterIcon();
  }

  /** Shows or folds what several have a say in. */
  makeRoom(): void {
    const isWhole = !this.isCompactModeMobile;
    if (this.btnInfoView) this.btnInfoView.visible = isWhole;
    const isShown = this.hasIcons;
    for (const field of folded) if (this.hosts[field]) this.hosts[field].visible = isShown && (isWhole || field !== IconField.activities);
    // Hints beside them go along.
    Common.evtMgr.dispatch(ModuleEvent.DUSTRIBUTE_ICONPOS);
  }

  /** Phones: opens the drawer with all functions in place of the skills, or closes it. */
  onMobileSwitch(): void {
    this.mobile?.switchDrawer();
  }

  get mobileSwitchView(): MobileSwitchView | undefined {
    return this.mobile?.switchView;
  }

  /** The grid of small icons. */
  get mainView(): IconHostBase {
    return this.hosts[IconField.grid];
  }

  get uniactView(): IconHostBase | undefined {
    return this.hosts[IconField.jointActivities];
  }

  /** Where large icons stand, those that end soon with the time below their names; also those that give way for a while. */
  get iconAreas(): Rectangle[] { return this.largeIcons.map(({ area }) => area); }

  /** What a phone's open drawer covers. */
  get drawerAreas(): readonly Rectangle[] { return this.mobile?.drawerAreas ?? []; }

  private get largeIcons(): { button: CommonButton; area: Rectangle }[] {
    return Object.values(this.hosts)
      .flatMap((host) => (host instanceof IconRowsBase && host.visible && host.onStage ? host.icons : []))
      .map(({ button, area }) => ({ button, area: { ...area, height: area.height + (stage.onMobile ? TIME : 0) } }));
  }

  /** Icons make room for those who speak or ask there and for a phone's drawer, and only they: all others can still be pressed. Answers whether any has come or gone. */
  giveWay(speaking: readonly Rectangle[]): boolean {
    const over = [...speaking, ...this.drawerAreas];
    const changed = this.largeIcons.filter(({ button, area }) => button.visible === over.some((one) => covers(one, area)));
    const areas = changed.filter(({ button }) => button.visible).map(({ area }) => area);
    for (const { button } of changed) button.visible = !button.visible;
    this.haveGone(areas);
    return changed.length > 0;
  }

  /** Whether the activities' icons are to be seen. */
  getActivityViewBtnVisible(): boolean {
    return this.hosts[IconField.activities]?.visible ?? false;
  }

  private showStatusBar(): void {
    const bar = (this.mainstatusView = new MainStatusView());
    bar.addChild(this.mainView);
    bar.addChild(this.hosts[IconField.tools]);
    this.mainStatusButtonView = bar.addChild(new MainStatusButtonView());
    this.mainStatusButtonView.pos(933, -30);
    Game.uiSprite.addChildAt(bar, 0);
    for (const event of [ModuleEvent.player_moxiulevel_change, ModuleEvent.player_attribute_level_change]) Common.evtMgr.listen(event, this, this.checkJingYan);
    this.checkJingYan();
  }

  private showMobile(mobile: MobileScreen): void {
    mobile.show();
    this.addView(mobile.strip);
    Logics.messageLogic.messageView = mobile.strip;
  }

  /** Whether the role is on one of the special boss maps. */
  isInTargetMap(): boolean {
    return kindsOfBossMap.some((kind) => Logics.mapLogic[kind]());
  }

  // ---- what the role gains ----

  onExpChanged(gain: number): void {
    if (gain <= 0 || gain >= LARGE_GAIN) return;
    const text = `+${gain}`;
    Logics.effectFont.show(text, stage.width / 2 - 5 * String(gain).length, stage.height / 2, EEfectFontType.JINGYAN, 0);
  }

  /** Shows a floating number. */
  addEffectFont(number: Sprite): void {
    this.floats.addNumber(number);
  }

  /** Lets a gain rise at a place of the interface; several follow one another. */
  addEffectFontVir(kind: number, text: string, x: number, y: number): void {
    this.floats.addGain(kind, text, x, y);
  }

  refreshEffectTips(): void {
    this.floats.restack();
  }

  /** The role's experience has changed: a gain flies to its bar. */
  showExpFly(): void {
    const { player } = Game;
    const actor = Logics.storyLogic.player;
    if (Common.minisize || !actor || player.totalExp <= player.oldPlayer.totalExp) return;
    const { x, y } = Common.mapCamera.projectToScreen(actor.position);
    const flight = ExpEffect.pool.request();
    flight.position(x, y);
    flight.flyTo(stage.width / 2, stage.height);
  }

  /** What the globe shows: the role's life, but where a tribulation plays its loss, what that has left. Followed. */
  get shownLife(): number {
    this.followed.read('life');
    return this.playedLife ?? Game.player.serverlife;
  }

  /** Shows the globe as with so much life, the role keeps its own; or the role's again. */
  updateShowLife(life?: number): void {
    this.playedLife = life;
    this.followed.changed('life');
  }

  // ---- the last level ----

  /** Who has reached it is reminded of the next realm every few minutes. */
  private checkJingYan(): void {
    const isAhead = isRealmAhead();
    if (isAhead === this.jingYanTask >= 0) return;
    if (!isAhead) return this.endJingYan();
    this.jingYanTask = Common.timMgr.setInterval(this, this._showJingYanBubbleView, this.perappearpanel);
    this._showJingYanBubbleView();
  }

  _showJingYanBubbleView(): void {
    // Away from home there is no going on to another realm.
    if (Game.webParam.isRemoted) return this.endJingYan();
    Common.timMgr.setTimeout(this, () => {
      const bar = this.mainstatusView;
      if (this.jingYanTask < 0 || !bar?.isPopup) return;
      this.jingYanBubble ??= new JingYanBubbleView();
      if (this.jingYanBubble.parent !== bar) bar.showBubble(this.jingYanBubble);
    }, 1000);
  }

  _removeJingYanBubbleView(): void {
    this.jingYanBubble?.removeSelf();
  }

  private endJingYan(): void {
    Common.timMgr.clearTask(this.jingYanTask);
    this.jingYanTask = -1;
    this._removeJingYanBubbleView();
  }

  private onResolveWarning(isOn: boolean): void {
    this.resolveEquipWarning = isOn;
  }
}
