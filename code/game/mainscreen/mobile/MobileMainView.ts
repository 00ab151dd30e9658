import { Events } from '#engine/Events';
import { MobileMainBigView } from '#game/chat/ui/MobileMainBigView';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ExpBar } from '#game/mainscreen/ExpBar';
import { lifePicture } from '#game/mainscreen/lifePicture';
import { drawRealmRing } from '#game/mainscreen/realmRing';
import { UnreadBubble } from '#game/mainscreen/UnreadBubble';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { MobileMainViewUI } from '#layouts/mobilemain/MobileMainViewUI';

const SHOWN_LINES = 3;
/** So long a line that somebody has said makes no room for what the game tells: every fight tells something. */
const HEARD_MS = 20_000;

/** A phone's lower edge: the chat's last lines, life, realm, experience, and what plays by itself. */
export class MobileMainView extends MobileMainViewUI {
  private readonly lines: { text: string; staysUntil: number }[] = [];
  private chat: MobileMainBigView | null = null;
  private readonly expBar = new ExpBar(this.__progExp, this.__txtExp);
  private readonly unread = this.addChild(new UnreadBubble());

  constructor() {
    super();
    Common.layoutMgr.register(this, { x: -10, y: 0 }, 'rel', 'b', 'c');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__htmlLabel, this.openChat);
    this.onClick(this.__btnHide, this.openChat);
    this.onClick(this.__btnChat, () => DialogUtils.openDialogBySystmeId(GameFunNumber.CHATGATHER));
    this.onClick(this.__btnEasy, () => Logics.mainScreenLogic.switchCleanModel());
    this.onClick(this.__btnAuto, this.switchAutoFight);
    this.onClick(this.__btnRide, () => Logics.rideLogic.doMount());
    this.onClick(this.__realmbg, () => DialogUtils.openDialogBySystmeId(GameFunNumber.MOXIU));
    this.onClick(this.__btnHelper, () => DialogUtils.openDialogBySystmeId(GameFunNumber.HELPER));
    this.listen(ModuleEvent.player_exp_change, (gain) => this.expBar.add(gain));
    for (const edge of [ModuleEvent.auto_fight_star, ModuleEvent.auto_fight_end]) this.listen(edge, this.markAutoFight);
    this.listen(ModuleEvent.onSwitchCompactMode, (isWhole) => { this.__txtEasy.visible = !isWhole; });
    this.listen(ModuleEvent.chatTipsCountChange, this.updateUnread);
    this.listen(ModuleEvent.realmchange, this.updateRealm);
    this.listen(ModuleEvent.realmdujiebubble, this.updateRealm);
    this.listen(ModuleEvent.distribute_open, this.checkFunctions);
    this.listen(ModuleEvent.player_attribute_level_change, () => this.expBar.draw());
    this.whileShown(() => this.expBar.stop());
    // Its own place follows a moment later.
    this.callLater(this.spread);
    this.listen(ModuleEvent.gameResizeChange, () => this.callLater(this.spread));
    this.checkFunctions();
    this.keepDrawn(this.updateLife);
    this.markAutoFight();
    this.keepDrawn(this.checkMount);
    this.expBar.draw();
  }

  // ---- chat ----

  /** A new line of the chat or of the game. */
  onPattern(channel: number, sender: number, line: string): void {
    if (this.chat?.parent) this.chat.onPattern(channel, sender, line);
    this.lines.push({ text: line, staysUntil: sender ? performance.now() + HEARD_MS : 0 });
    this.showLines();
    if (this.lines.length > SHOWN_LINES) this.makeRoom();
    const label = this.__htmlLabel;
    // As many as are seen whole. What is too long even alone comes smaller.
    label.style.shrink = false;
    while (!this.fits()) {
      if (this.lines.length === 1) return void (label.style.shrink = true);
      this.makeRoom();
    }
  }

  private fits(): boolean {
    const label = this.__htmlLabel;
    label.innerHTML = this.lines.map(({ text }) => text).join('<br/>');
    return label.contextHeight <= label.height;
  }

  private makeRoom(): void {
    const now = performance.now();
    this.lines.splice(Math.max(0, this.lines.findIndex(({ staysUntil }) => staysUntil <= now)), 1);
  }

  appendTagInput(name: string, link: string, prefix: string): void {
    this.openChat().typing.appendTagInput(name, link, prefix);
  }

  get isChatOpen(): boolean { return this.chat?.onStage === true; }

  closeChat(): void { this.chat?.removeSelf(); }

  private openChat(): MobileMainBigView {
    if (!this.chat) {
      this.chat = new MobileMainBigView();
      for (const edge of [Events.shown, Events.hidden]) this.chat.on(edge, this, this.makeWay);
    }
    // Below what the game tells meanwhile.
    return Game.tipsSprite.addChildAt(this.chat, 0);
  }

  /** What the large chat covers only in part goes meanwhile. */
  private makeWay(): void {
    this.showLines();
    this.updateUnread();
  }

  /** The large chat has them too: their ends would stand beside it. */
  private showLines(): void {
    this.__htmlLabel.visible = !this.isChatOpen;
    this.__imgChatBg.visible = this.lines.length > 0 && !this.isChatOpen;
  }

  private updateUnread(): void {
    this.__btnChat.visible = Logics.distributeLogic.isFunctionOpen(GameFunNumber.CHATGATHER) && !this.isChatOpen;
    this.unread.show(Logics.chatLogic.getTtipsCount(), this.__btnChat);
  }

  // ---- the role ----

  updateLife(): void {
    const { shownLife } = Logics.mainScreenLogic;
    const { playerMaxLife } = Logics.commonLogic;
    this.__imgLife.skin = lifePicture(shownLife, playerMaxLife);
    this.__txtLife.text = `${playerMaxLife > 0 ? Math.min(100, Math.floor((100 * shownLife) / playerMaxLife)) : 100}%`;
  }

  updateRealm(): void {
    drawRealmRing(this.__imgrealm, this.__realmgross, Logics.commonLogic.realmlevel);
  }

  private checkFunctions(): void {
    const { distributeLogic } = Logics;
    this.__imglock.visible = !distributeLogic.isFunctionOpen(GameFunNumber.MOXIU);
    this.updateUnread();
    this.updateRealm();
  }

  // ---- what plays by itself ----

  /** Who has a mount gets on and off it here. */
  private checkMount(): void {
    this.__btnRide.visible = Logics.rideLogic.hasMount;
  }

  private switchAutoFight(): void {
    Logics.autoFightLogic.switchByHand();
  }

  private markAutoFight(): void {
    this.__btnAuto.selected = Logics.autoFightLogic.autoFighting;
  }

  /** The experience runs along the whole lower edge, whatever the strip's own width. */
  private spread(): void {
    for (const part of [this.__imgExpBg, this.__progExp, this.__txtExp]) {
      part.x = -this.x;
      part.width = Game.scaleWidth;
    }
  }
}
