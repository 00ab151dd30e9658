import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { isOpening } from '#game/module/tellIfLate';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusType } from '#game/status/StatusType';
import { AWAY_MS, isAway, isLooking, isStorySeen, isTyping, LONG_AWAY_MS } from './presence';

/**
 * Who leads the role. `story`: his tasks, the one that was pressed or the next by itself. `hand`: he has been sent somewhere, or fights
 * where the player likes. `hunt`: the day's kills by themselves. `assistant`: the paid one.
 */
export type Driver = 'story' | 'hand' | 'hunt' | 'assistant';

/** What happens by itself: somebody decides what comes next, a plan goes on, he strikes, people speak to him, a guided button presses itself, a window opens. */
type Act = 'choose' | 'step' | 'fight' | 'talk' | 'press' | 'open';

const all: readonly Act[] = ['choose', 'step', 'fight', 'talk', 'press', 'open'];

/** The state of their event in which the boss sleeps. */
const GUILDS_GATHER = 1;

/** What has to wait, and while what lasts. */
const holds: readonly (readonly [acts: readonly Act[], lasts: () => boolean])[] = [
  // The server does not answer. Or a cover lies over the game: the line is lost, only a fresh page goes on, or a minor may not play now.
  [all, () => Game.server?.isSilent === true || Logics.errorLogic.isCovered || Logics.playerLogic.realName.isCovered],
  // A scene of the story is played.
  [all, () => Logics.situationsLogic.isInSituation],
  // The player gathers, or opens something.
  [['choose', 'fight'], () => Logics.taskLogic.isShowTimerbar],
  // The guilds gather round a boss who still sleeps: blows do nothing to him.
  [['fight'], () => Logics.mapLogic.mapId === MapIdConst.ZHANMENGBOSS_MAP && Logics.commonLogic.zhanMengBossStatus === GUILDS_GATHER],
  // Nobody would see the fight. The cover goes after a few seconds, whatever has not come.
  [['fight'], () => Logics.mapLogic.isCovered],
  [['choose', 'talk', 'open'], () => Logics.statusLogic.hasStatus(Game.player.id, StatusType.dead)],
  [['choose', 'step', 'open'], () => Logics.mapLogic.changeMaping],
  [['choose', 'open'], () => Logics.npcLogic.isTalking],
  [['open'], () => Logics.mapLogic.isCovered || (Logics.mapLogic.mapId > 0 && Logics.mapLogic.isDuplicate())],
  // A talk takes the place of what lies in the middle of the screen, of the chat and of a phone's drawer.
  [['talk', 'open'], () => Logics.distributeLogic.isShowingOpening],
  [['talk'], () => !isStorySeen()],
  [['open'], () => isLooking() || Common.dlgMgr.isOpenDlg()],
  [['talk', 'press', 'open'], () => isTyping() || isOpening()],
];

const AGAIN_MS = 500;
const SCREEN_MS = 10_000;

/** Knows who leads the role. There is one at a time, and whoever takes over ends what the others were at; all by itself only the story does. */
export class DriverLogic extends LogicBase {
  private by: Driver = 'story';
  private lost: (() => void) | undefined;
  /** When what the player has chosen last went on. */
  private ownAtMs = 0;
  /** What the player has sent him for is over, and he awaits nothing there. */
  isDone = false;
  /** Nobody has pressed what runs now: it asks the player nothing. */
  actsByItself = false;

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.closehelper, this, () => this.leave('assistant'));
    Common.evtMgr.listen(ModuleEvent.chessboard_autotask, this, (isOn) => { if (!isOn) this.leave('hunt', 'hand'); });
  }

  override loginOk(): void {
    this.ownAtMs = frames.time;
    if (!this._isLoginOk) Common.timMgr.setInterval(this, this.watchScreen, SCREEN_MS);
  }

  /** Where he stands idle and nobody has pressed anything for long, a phone may go to sleep. */
  private watchScreen(): void {
    const isPlayed = this.goesOn || !isAway(LONG_AWAY_MS);
    if (isPlayed === stage.isPlayed) return;
    stage.isPlayed = isPlayed;
    stage.event(Events.played);
  }

  /** The role does something by himself, waits for whom he could fight, or lies there and will rise. */
  get goesOn(): boolean {
    // In a town nobody comes.
    return this.isBusy || (Logics.autoFightLogic.autoFighting && !Logics.mapLogic.isCity());
  }

  /** He strikes somebody, is on his way, or lies there. */
  get isBusy(): boolean {
    const { autoFightLogic, battleLogic, mapLogic, statusLogic, walkLogic } = Logics;
    const fights = autoFightLogic.autoFighting && battleLogic.targetEnemy !== null;
    return fights || mapLogic.isAutoRuning || walkLogic.player?.moving === true || statusLogic.hasStatus(Game.player.id, StatusType.dead);
  }

  get driver(): Driver { return this.by; }

  /** Somebody works for the player until he is done or sent away: the story waits, and blows of the player help. */
  get isAtWork(): boolean { return this.by === 'hunt' || this.by === 'assistant'; }

  /** The player wants it so. `lost` runs when somebody else leads, or nobody. */
  take(driver: Driver, lost?: () => void): void {
    // What the player was at would call him back. The story keeps its own plan, or makes another one.
    if (driver !== 'story') Logics.taskLogic.stopAutoTask();
    this.isDone = false;
    this.pass(driver, lost);
  }

  /** Somebody has done what he was to do, or is sent away. The others do not mind. */
  leave(driver: Driver, next: Driver = 'story'): void {
    if (this.by === driver) this.pass(next);
  }

  private pass(driver: Driver, lost?: () => void): void {
    const before = this.by;
    if (driver === before) return;
    const tell = this.lost;
    this.by = driver;
    this.lost = lost;
    Logics.commonLogic.vltask = driver === 'hunt';
    Logics.commonLogic.helperRuning = driver === 'assistant';
    tell?.();
    if (driver !== 'assistant' && before !== 'assistant') return;
    Logics.autoFightLogic.setImgState();
    Common.evtMgr.dispatch(ModuleEvent.helperstatechange);
  }

  /** A step of a plan, however it was begun. */
  byItself(act: () => void): void {
    const before = this.actsByItself;
    this.actsByItself = true;
    try {
      act();
    } finally {
      this.actsByItself = before;
    }
  }

  /** Something has to wait. Whoever acts by himself asks, and again a moment later. */
  isHeld(act: Act): boolean { return holds.some(([acts, lasts]) => acts.includes(act) && lasts()); }

  /** Does it as soon as nothing has to be waited for. */
  whenFree(act: Act, run: () => void): void {
    if (this.isHeld(act)) Common.timMgr.setTimeout(this, this.whenFree, AGAIN_MS, act, run);
    else run();
  }

  /**
   * Whether the story may lead him on. Where he has been sent it waits until he has long been away, and nothing that he chose goes on:
   * a fall or a lost line is not its end. The same holds where he `isAtBosses`. To be asked every few seconds.
   */
  yields(isAtBosses = false): boolean {
    if (this.by === 'hand' && this.goesOn) this.ownAtMs = frames.time;
    if (this.waitMs(isAtBosses) > 0) return false;
    this.leave('hand');
    return true;
  }

  /** So long the story still waits if the player presses nothing; for ever while something goes on that he has chosen. */
  waitMs(isAtBosses = false): number {
    if (this.isAtWork) return Infinity;
    if (this.by === 'story' && !isAtBosses) return 0;
    if (this.goesOn) return Infinity;
    const { mapLogic, newcomerLogic } = Logics;
    const awayMs = this.isDone || (newcomerLogic.isNewcomer && !mapLogic.isFightBossMap()) ? AWAY_MS : LONG_AWAY_MS;
    return Math.max(0, Math.max(this.ownAtMs, stage.pressedAtMs) + awayMs - frames.time);
  }
}
