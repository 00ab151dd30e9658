import { CoreEvent } from '#core/CoreEvent';
import { PerformanceParam } from '#core/PerformanceParam';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import type { ScreenOf } from '#game/module/ScreenName';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { IdleWatch } from './IdleWatch';
import { LifeWatch } from './LifeWatch';

/** What can be left out of the picture, in the order of the stored text, and what leaves it out. */
const hiders = {
  needHideSkillEff: 'skillManager',
  needHidePeople: 'hideManager',
  needHideMonster: 'hideMonterManager',
  needHideSameXianmeng: 'hideSameXianmeng',
  needHideCountery: 'hideCountery',
  needHideOtherPet: 'hideOtherPet',
  needHideOtherXianmeng: 'hideOtherXianmeng',
} as const;
type Hidden = keyof typeof hiders;
const hideable = Object.keys(hiders) as Hidden[];

/** What a slow device leaves out for a while, and how the notice calls it. Whom one fights stays: monsters, and in fights between players everybody. So do friends, guildmates and who goes with the player. */
const spareable: Readonly<Partial<Record<Hidden, string>>> = {
  needHidePeople: 'người lạ',
  needHideOtherPet: 'sủng vật',
  needHideSkillEff: 'hiệu ứng kỹ năng',
};

const BEST_QUALITY = 3;
const MESSAGE_LEVEL = 50;
/** On a device that wavers round the limit the notice would come again and again. */
const TOLD_AGAIN_MS = 20 * 60_000;
/** The pointer may cross from a button to the panel that it opened. */
const CLOSE_MS = 100;

/** What the player has set for his client, kept by the server; and what watches over him while he plays. */
export class SystemSetLogic extends LogicBase {
  needGameSound = true;
  needFightSound = true;
  /** 1 to 3; 0 while none was chosen. */
  viewQuality = 0;
  needShowShadow = true;
  /** Whose whispers reach the player: with the switch on, friends' and those from this level on. */
  showFriendsLev = MESSAGE_LEVEL;
  showFriendsMess = false;

  private readonly chosen = new Set<Hidden>();
  /** Left out for now because the device is slow; the player's choices stay as they are below. */
  private readonly spared = new Set<Hidden>();
  private lastSaved: string | undefined;
  private quality: number = PerformanceParam.NormalQulity;

  readonly idle = new IdleWatch();
  private readonly life = new LifeWatch();
  private readonly popups = { SysHideView: popup('SysHideView', '__btnHide'), SysSoundView: popup('SysSoundView', '__btnSound') };
  private readonly remind = new SingleView('systemset', 'HideRemindView', (view) => Logics.mainScreenLogic.addViewClean(view));
  private closing = -1;
  private toldSlowAtMs = 0;

  // Each is true while it hides something.
  get needHideSkillEff(): boolean { return this.hides('needHideSkillEff'); }
  get needHidePeople(): boolean { return this.hides('needHidePeople'); }
  get needHideMonster(): boolean { return this.hides('needHideMonster'); }
  get needHideSameXianmeng(): boolean { return this.hides('needHideSameXianmeng'); }
  get needHideCountery(): boolean { return this.hides('needHideCountery'); }
  get needHideOtherPet(): boolean { return this.hides('needHideOtherPet'); }
  get needHideOtherXianmeng(): boolean { return this.hides('needHideOtherXianmeng'); }

  private hides(what: Hidden): boolean {
    return this.chosen.has(what) || this.spared.has(what);
  }

  override loginOk(): void {
    if (!this._isLoginOk) {
      Common.evtMgr.listen(CoreEvent.gamequality, this, this.onQuality);
      this.idle.start();
    }
    Logics.sysClientControlLogic.query(ClientControlActionEnum.TYPE_SYSTEM_SETTING);
  }

  // ---- The player's choices: each works at once, and is saved unless more follow

  soundManager(on: boolean, save = true): void {
    this.needGameSound = on;
    if (on) Common.soundMgr.playBackMusic();
    else Common.soundMgr.pauseBackMusic();
    this.changed(save);
  }

  soundEffManager(on: boolean, save = true): void {
    this.needFightSound = on;
    this.changed(save);
  }

  qualityManger(quality: number, save = true): void {
    this.viewQuality = quality;
    if (Common.world) Common.world.quality = quality || BEST_QUALITY;
    this.changed(save);
  }

  shadowManager(on: boolean, save = true): void {
    this.needShowShadow = Common.castShadow = on;
    this.changed(save);
  }

  skillManager(hide: boolean, save = true): void { this.hide('needHideSkillEff', hide, save); }
  hideManager(hide: boolean, save = true): void { this.hide('needHidePeople', hide, save); }
  hideMonterManager(hide: boolean, save = true): void { this.hide('needHideMonster', hide, save); }
  hideSameXianmeng(hide: boolean, save = true): void { this.hide('needHideSameXianmeng', hide, save); }
  hideCountery(hide: boolean, save = true): void { this.hide('needHideCountery', hide, save); }
  hideOtherPet(hide: boolean, save = true): void { this.hide('needHideOtherPet', hide, save); }
  hideOtherXianmeng(hide: boolean, save = true): void { this.hide('needHideOtherXianmeng', hide, save); }

  setFriendsMess(isOn: boolean): void {
    this.showFriendsMess = isOn;
    this.saveSetting();
  }

  setFriendsLev(level: number): void {
    this.showFriendsLev = Number.isFinite(level) ? level : MESSAGE_LEVEL;
    this.saveSetting();
  }

  /** Hides all that can be hidden, or shows it. */
  hidedAllView(hide: boolean): void {
    for (const what of hideable) this[hiders[what]](hide, false);
    this.changed();
  }

  switchAllSound(on: boolean): void {
    this.soundManager(on, false);
    this.soundEffManager(on);
  }

  private hide(what: Hidden, hide: boolean, save: boolean): void {
    if (hide) this.chosen.add(what);
    else this.chosen.delete(what);
    // What the player asks to see he sees, however slow it is.
    this.spared.delete(what);
    this.apply(what);
    this.changed(save);
  }

  private apply(what: Hidden): void {
    const hider = hiders[what];
    if (hider === 'hideManager') Logics.storyLogic.hideManager(this.hides(what), this.chosen.has(what));
    else if (hider !== 'skillManager') Logics.storyLogic[hider](this.hides(what));
  }

  private changed(save = true): void {
    if (!save) return;
    this.saveSetting();
    Common.evtMgr.dispatch(ModuleEvent.settingsChange);
  }

  // ---- Kept by the server

  saveSetting(): void {
    const { needGameSound, needFightSound, viewQuality, needShowShadow, showFriendsLev, showFriendsMess } = this;
    const text = [needGameSound, needFightSound, viewQuality, needShowShadow, ...hideable.map((what) => this.chosen.has(what)), showFriendsLev, showFriendsMess]
      .map(Number)
      .join('-');
    if (text === this.lastSaved) return;
    this.lastSaved = text;
    Logics.sysClientControlLogic.save(ClientControlActionEnum.TYPE_SYSTEM_SETTING, text);
  }

  /** The server's text has come. What it lacks, or tells in a way that makes no sense, stays as it is. */
  updateSystemSetting(text: string): void {
    if (!text) return;
    // A choice made while the line was lost never arrived: made again, it must be sent.
    this.lastSaved = undefined;
    const values = text.split('-').map((value) => (value.trim() ? Number(value) : NaN));
    const read = (index: number, use: (value: number) => void): void => { if (Number.isFinite(values[index])) use(values[index]); };
    read(0, (on) => this.soundManager(on !== 0, false));
    read(1, (on) => this.soundEffManager(on !== 0, false));
    read(2, (quality) => this.qualityManger([1, 2, 3].includes(quality) ? quality : this.viewQuality, false));
    read(3, (on) => this.shadowManager(on !== 0, false));
    hideable.forEach((what, i) => read(4 + i, (on) => {
      if (on) this.chosen.add(what);
      else this.chosen.delete(what);
      this.apply(what);
    }));
    this.showFriendsLev = Number.isFinite(values[11]) ? values[11] : MESSAGE_LEVEL;
    read(12, (on) => { this.showFriendsMess = on !== 0; });
    Common.evtMgr.dispatch(ModuleEvent.settingsChange);
  }

  // ---- A slow device

  /** While the picture is slow, only what matters is shown. */
  private onQuality(quality: number): void {
    if (!this._isLoginOk || Common.minisize) return;
    const isSlow = quality === PerformanceParam.LowQulity;
    if (isSlow === (this.quality === PerformanceParam.LowQulity)) return;
    this.quality = quality;
    for (const what of hideable) {
      if (isSlow && what in spareable) this.spared.add(what);
      else this.spared.delete(what);
      this.apply(what);
    }
    // A phone has no room to spare for it.
    if (!isSlow) this.removeHidePanel();
    else if (!stage.onMobile) this.showHideRemind();
    Common.evtMgr.dispatch(ModuleEvent.settingsChange);
  }

  showHideRemind(): void {
    const now = Common.timMgr.serverTime;
    if (!this.leftOut || now < this.toldSlowAtMs + TOLD_AGAIN_MS) return;
    this.toldSlowAtMs = now;
    this.remind.show();
  }

  /** What is missing now only because the device is slow, as the player would call it. */
  get leftOut(): string {
    return hideable.filter((what) => this.spared.has(what) && !this.chosen.has(what)).map((what) => spareable[what]).join(', ');
  }

  removeHidePanel(): void {
    this.remind.close();
  }

  // ---- Panels of the main screen

  showSelectHidePanel(show: boolean): void { this.switchPopup('SysHideView', 'SysSoundView', show); }
  showSelectSoundPanel(show: boolean): void { this.switchPopup('SysSoundView', 'SysHideView', show); }

  private switchPopup(name: keyof typeof this.popups, other: keyof typeof this.popups, show: boolean): void {
    Common.timMgr.clearTask(this.closing);
    if (!show) {
      this.closing = Common.timMgr.setTimeout(this, this.closePanel, CLOSE_MS, name);
      return;
    }
    this.closePanel(other);
    if (!this.popups[name].shown) this.popups[name].show();
  }

  /** It stays while the pointer is over it. */
  private closePanel(name: keyof typeof this.popups): void {
    const popup = this.popups[name];
    if (!popup.shown?.isFocused) popup.close();
  }

  // ---- Who plays

  /** Nobody has touched the client for a while. */
  get isHangUp(): boolean { return this.idle.isHangUp; }
  set isHangUp(value: boolean) { this.idle.isHangUp = value; }

  onSelfCurLifeChange(): void { this.life.check(); }
  onBloodCD(answer: ActionAnswer): void { this.life.onPotionUsed(answer); }
  /** When the next potion may be taken. */
  getBloodCD(): number { return this.life.potionAt; }
}

interface Popup extends Sprite { readonly isFocused: boolean }

/** A panel above its button in the status bar. */
function popup(name: ScreenOf<'systemset'>, button: '__btnHide' | '__btnSound'): SingleView<Popup> {
  return new SingleView<Popup>('systemset', name, (view) => {
    Game.uiSprite.addChild(view);
    Common.layoutMgr.register(view, { x: 0, y: 0 }, 'abs', 'b', 't', Logics.mainScreenLogic.mainStatusButtonView?.[button]);
  });
}
