import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { TextInput } from '#engine/TextInput';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusType } from '#game/status/StatusType';
import { WorldEvent } from '#game/WorldEvent';

/**
 * Who leads the role. `story`: his tasks, the one that was pressed or the next by itself. `hand`: he has been sent somewhere, or fights
 * where the player likes. `hunt`: the day's kills by themselves. `assistant`: the paid one.
 */
export type Driver = 'story' | 'hand' | 'hunt' | 'assistant';

/** What happens by itself: somebody decides what comes next, a plan goes on, he strikes, people speak to him. */
type Act = 'choose' | 'step' | 'fight' | 'talk';

const all: readonly Act[] = ['choose', 'step', 'fight', 'talk'];

/** What has to wait, and while what lasts. */
const holds: readonly (readonly [acts: readonly Act[], lasts: () => boolean])[] = [
  // A cover lies over the game: the line is lost, or only a fresh page goes on.
  [all, () => Logics.errorLogic.isCovered],
  // A scene of the story is played.
  [all, () => Logics.situationsLogic.isInSituation],
  // He gathers, or opens something.
  [['choose', 'fight'], () => Logics.taskLogic.isShowTimerbar],
  [['choose', 'talk'], () => Logics.statusLogic.hasStatus(Game.player.id, StatusType.dead)],
  [['choose'], () => Logics.mapLogic.changeMaping],
  [['choose'], () => Logics.npcLogic.isTalking],
  // A talk takes the place of what lies in the middle of the screen, and of the chat.
  [['talk'], () => Logics.distributeLogic.isShowingOpening],
  [['talk'], isTyping],
];

/** Who has pressed nothing for so long leaves it to the role what he does. */
const AWAY_MS = 30_000;
/** Where the player has sent his role it is left until he has been away for so long. A newcomer may have struck somebody by mistake: for him `AWAY_MS` are enough, but not at bosses. */
const LONG_AWAY_MS = 180_000;

/** The player writes. What he left half written holds up nobody. */
export function isTyping(): boolean { return TextInput.focused !== null && !isAway(); }

/** The player has pressed nothing for a while. */
export function isAway(ms = AWAY_MS): boolean { return frames.time - stage.pressedAtMs >= ms; }

/** Knows who leads the role. There is one at a time, and whoever takes over ends what the others were at; all by itself only the story does. */
export class DriverLogic extends LogicBase {
  override interesting = WorldEvent.loginOk;
  private by: Driver = 'story';
  private lost: (() => void) | undefined;
  /** When what he has chosen last went on. */
  private ownAtMs = 0;

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.closehelper, this, () => this.leave('assistant'));
    Common.evtMgr.listen(ModuleEvent.chessboard_autotask, this, (isOn) => { if (!isOn) this.leave('hunt', 'hand'); });
  }

  override loginOk(): void { this.ownAtMs = frames.time; }

  get driver(): Driver { return this.by; }

  /** Somebody works for the player until he is done or sent away: the story waits, and blows of the player help. */
  get isAtWork(): boolean { return this.by === 'hunt' || this.by === 'assistant'; }

  /** The player wants it so. `lost` runs when somebody else leads, or nobody. */
  take(driver: Driver, lost?: () => void): void {
    // What he was at would call him back. The story keeps its own plan, or makes another one.
    if (driver !== 'story') Logics.taskLogic.stopAutoTask();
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

  /** Something has to wait. Whoever acts by himself asks, and again a moment later. */
  isHeld(act: Act): boolean { return holds.some(([acts, lasts]) => acts.includes(act) && lasts()); }

  /**
   * Whether the story may lead him on. Where he has been sent it waits until he has long been away, and nothing that he chose goes on:
   * a fall or a lost line is not its end. The same holds where he `isAtBosses`. To be asked every few seconds.
   */
  yields(isAtBosses = false): boolean {
    if (this.isAtWork) return false;
    if (this.by === 'story' && !isAtBosses) return true;
    const { autoFightLogic, mapLogic, newcomerLogic, statusLogic, walkLogic } = Logics;
    const goesOn = autoFightLogic.autoFighting || mapLogic.isAutoRuning || walkLogic.player?.moving === true || statusLogic.hasStatus(Game.player.id, StatusType.dead);
    if (goesOn && this.by === 'hand') this.ownAtMs = frames.time;
    const awayMs = newcomerLogic.isNewcomer && !mapLogic.isFightBossMap() ? AWAY_MS : LONG_AWAY_MS;
    if (goesOn || frames.time - this.ownAtMs < awayMs || !isAway(awayMs)) return false;
    this.leave('hand');
    return true;
  }
}
