/*
 * Draws the lower edge of the desktop and keeps its parts in step with the game. Module events
 * lead to small methods that read the current values from Logics or Game and write them into the
 * layout. Since an event tells only of a change, onEnable also draws the parts once by hand. Two
 * paths run on from there: checkFunction sets the lock that updateRealm then reads, and drawing
 * the experience bar leads to checkTop, which handles the last level.
 */
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { nameButtons } from '#game/ui/tips/nameButtons';
import { StringUtils } from '#game/utils/StringUtils';
import { MainStatusViewUI } from '#layouts/mainscreen/MainStatusViewUI';
import { ExpBar } from './ExpBar';
import { type ExpProgress, isRealmAhead } from './expProgress';
import { HotKeyBinder } from './HotKeyBinder';
import { lifePicture, lifePictures } from './lifePicture';
import { MainSkillView } from './MainSkillView';
import { MaxLevelTipsView } from './MaxLevelTipsView';
import { PackageTipsView } from './PackageTipsView';
import { PackWatch } from './PackWatch';
import { drawRealmRing } from './realmRing';
import { standAs } from './screenPlan';
import { UnreadBubble } from './UnreadBubble';

const PICTURE = 2;

/** The desktop's lower edge: life, skill keys, small icons, realm and experience. */
export class MainStatusView extends MainStatusViewUI {
  readonly skills = this.addChild(new MainSkillView());
  private readonly expBar = new ExpBar(this.__progExp, this.__txtExp, { hurries: true, drawn: (progress) => this.checkTop(progress) });
  private readonly unread = this.addChild(new UnreadBubble());
  /**
   * Made once, then put on and taken off by packWatch. It can also remove itself, so onStage tells
   * whether it shows, not a flag.
   */
  private readonly packTip = new PackageTipsView();
  /**
   * Stays set after the tip has gone: that is how checkTop knows not to bring it a second time.
   */
  private topTip: MaxLevelTipsView | null = null;
  /**
   * Called only when the tip becomes due or stops being due, so one that the player has closed is
   * not put back by the next item that comes in.
   */
  private readonly packWatch = new PackWatch((isOn) => void (isOn ? this.addChild(this.packTip) : this.packTip.removeSelf()));

  constructor(hotKeyBinder = new HotKeyBinder()) {
    super();
    // The skill view skips the binding of keys while its binder is null, so it gets one at
    // construction.
    this.skills.hotKeyBinder = hotKeyBinder;
    this.skills.pos(154, 4);
    this.packTip.pos(580, -40);
    Common.layoutMgr.register(this, { x: 0, y: 0 }, 'abs', 'b', 'b');
  }

  /** Its tip stands where hints have their words. */
  get isPackTipShown(): boolean { return this.packTip.onStage; }

  protected override onEnable(): void {
    super.onEnable();
    this.__upBtn.visible = this.__txtLife.visible = false;
    this.hear(this.__imgLifeShow, Events.mouseOver, () => { this.__txtLife.visible = true; });
    this.hear(this.__imgLifeShow, Events.mouseOut, () => { this.__txtLife.visible = false; });
    this.onClick(this.__btnChat, () => DialogUtils.openDialogBySystmeId(Fun.CHATGATHER));
    this.onClick(this.__upBtn, () => Logics.hintMiniLogic.switchDialog());
    this.onClick(this.__realmbg, () => DialogUtils.openDialogBySystmeId(Fun.MOXIU));
    nameButtons([[this.__btnChat, 'Trò chuyện'], [this.__upBtn, 'Tăng tiến'], [this.__realmbg, 'Cảnh giới']]);
    this.listen(ModuleEvent.distribute_open, this.checkFunction);
    this.listen(ModuleEvent.realmchange, this.updateRealm);
    this.listen(ModuleEvent.realmdujiebubble, this.updateRealm);
    this.listen(ModuleEvent.player_exp_change, (gain) => this.expBar.add(gain));
    this.listen(ModuleEvent.player_attribute_level_change, this.showLevel);
    this.listen(ModuleEvent.chatTipsCountChange, this.updateUnread);
    this.listen(ModuleEvent.showmainupbtn, this.updateUpBtn);
    this.listen(ModuleEvent.gameResizeChange, this.arrange);
    this.whileShown(() => this.expBar.stop());
    // The watch holds four listeners and at times a timer outside this view, so its start is
    // paired with the stop handed over below.
    this.packWatch.start();
    this.whileShown(() => this.packWatch.stop());
    this.arrange();
    // Lock, realm ring, chat button and unread count get their first state here, by the same path
    // as when a function opens later.
    this.checkFunction(Fun.MOXIU);
    this.checkFunction(Fun.CHATGATHER);
    this.showLevel();
    this.keepDrawn(this.updateLife);
    this.after(5000, this.fetchGlobe);
  }

  /**
   * The text is written even while it is hidden, so the pointer has only to switch its visibility.
   */
  updateLife(): void {
    const { shownLife } = Logics.mainScreenLogic;
    const { playerMaxLife } = Logics.commonLogic;
    this.__imgLife.skin = lifePicture(shownLife, playerMaxLife);
    this.__txtLife.text = `${StringUtils.formatScore(shownLife)}/${StringUtils.formatScore(playerMaxLife)}`;
  }

  /** The button beside which hints open. */
  getBtnPromotePos(): Sprite {
    return this.__upBtn;
  }

  /**
   * Only places and adds the bubble: taking it away is left to the caller or to the bubble itself.
   */
  showBubble(bubble: Sprite): void {
    standAs(bubble, 'advice');
    this.addChild(bubble);
  }

  // ---- the pack ----

  /** Tells the player when the pack fills up, and when the pills in it bring the next rebirth. */
  checkPackageRedPoint(): void {
    // Checks at once, without the 100 ms in which PackWatch gathers events.
    this.packWatch.check();
  }

  // ---- the rest ----

  /** In the first fight the globe must not stand empty while its next picture travels. */
  private fetchGlobe(): void {
    for (const picture of lifePictures) this.addLoad(PICTURE, picture);
    this.startLoad();
  }

  /** In the middle of the lower edge, whole on narrow screens too; the experience runs from side to side. */
  private arrange(): void {
    this.scale = Math.min(1, Game.scaleWidth / this.width);
    Common.layoutMgr.register(this, { x: 0, y: 0 }, 'abs', 'b', 'b');
    // The bars are measured in the view's own scale, so the screen's width is divided by it. With
    // a view 1000 wide, a screen of 800 gives scale 0.8 and bars 1001 wide from x = -0.5; a screen
    // of 1600 gives scale 1 and bars 1601 wide from x = -300.5.
    const width = Math.ceil(Game.scaleWidth / this.scale) + 1;
    for (const part of [this.__imgExpBg, this.__progExp]) {
      part.x = (this.width - width) / 2;
      part.width = width;
    }
    Common.evtMgr.dispatch(ModuleEvent.hintDialogPositionChange);
  }

  /**
   * Ids other than these two change nothing. The lock must be set before updateRealm, which shows
   * the warning only while the lock is hidden.
   */
  private checkFunction(funId: number): void {
    const isOpen = Logics.distributeLogic.isFunctionOpen(funId);
    if (funId === Fun.MOXIU) {
      this.__imglock.visible = !isOpen;
      this.updateRealm();
    } else if (funId === Fun.CHATGATHER) {
      this.__btnChat.visible = isOpen;
      this.updateUnread();
    }
  }

  private updateRealm(): void {
    const { realmlevel, realmTaskIsCompelete } = Logics.commonLogic;
    drawRealmRing(this.__imgrealm, this.__realmgross, realmlevel);
    this.__imgwarning.visible = realmTaskIsCompelete && !this.__imglock.visible;
  }

  private updateUnread(): void {
    this.unread.show(Logics.chatLogic.getTtipsCount(), this.__btnChat, 22);
  }

  private updateUpBtn(isShown: boolean): void {
    this.__upBtn.visible = isShown;
    // Hints open beside this button, so they are told when it comes or goes.
    Common.evtMgr.dispatch(ModuleEvent.hintDialogPositionChange);
  }

  private showLevel(): void {
    this.__txtLevel.text = Game.player.level;
    this.expBar.draw();
  }

  /** At the last level the next realm is what is left to reach, or nothing. */
  private checkTop({ isTop, text }: ExpProgress): void {
    // Below the last level a standing tip goes; at it, with a realm ahead, the text is sent out at
    // each drawing; with none ahead, the tip is made once.
    if (!isTop) return void this.topTip?.removeSelf();
    if (isRealmAhead()) return void Common.evtMgr.dispatch(ModuleEvent.jingYanTipChange, text);
    if (this.topTip) return;
    this.topTip = new MaxLevelTipsView();
    this.showBubble(this.topTip);
  }
}
