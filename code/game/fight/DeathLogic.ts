import { CoreEName } from '#core/EName';
import { frames } from '#engine/frames';
import { Latest } from '#engine/Latest';
import { EnumAction } from '#game/actors/EnumAction';
import { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { isEngaged } from '#game/map/ownWay';
import { ModuleEvent } from '#game/ModuleEvent';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { StatusType } from '#game/status/StatusType';
import type { StatusChangedInfo } from '#game/WorldEvent';
import type { DeathInfo } from './life';
import type { ReBoinInwildPanel } from './ReBoinInwildPanel';

/** The player lies there: what covers the ways back to life gives way. */
export const hasFallen = CoreEName.getNext();

/** What is told of a death: by the server, or by the text that names the killer. */
export interface DeathRecord extends Partial<DeathInfo> {
  killerName?: string;
  /** It comes with the killer's name; its seconds are those of the map. */
  iskillbyperson?: boolean;
}

/** Each death in a row costs so many seconds more. */
const MORE_SECONDS = 5;

/** The player's role looks round before it goes back to its camp; who falls there again and again stays away. */
const LOOK_ROUND_MS = 3000;
const MOST_DEATHS = 3;
const AT_POINT = 2;

/** How the own role died and when it may come back. The panel about it stands for as long as the role lies there. */
export class DeathLogic extends LogicBase {
  killerName = '';
  /** Server times in ms: until when the revive point is closed, and when the role returns by itself; 0 for never. */
  punishEndMs = 0;
  rebornEndMs = 0;
  /** What an arena of lives took, in its own words. */
  lost: DeathRecord | null = null;
  /** Asked to return in place: the fight goes on from there. Refused, the player may return elsewhere later. */
  readonly inPlace = new AwaitedAnswer();
  /** Where the role fought by itself when it fell. */
  private camp: { map: number; x: number; y: number } | null = null;
  /** The server has told its seconds: those of the map no longer count. */
  private hasServerTimes = false;
  /** Whatever the player died in tells him itself how he comes back. */
  private isToldElsewhere = false;
  /** So many windows tell the player how the fight has ended in which he fell. */
  private read = 0;
  private readonly asked = new Latest();
  private Panel: typeof ReBoinInwildPanel | null = null;

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.showReborn, this, this.take);
    Common.evtMgr.listen(ModuleEvent.showRebornView, this, this.take);
  }

  /** One death is told twice, in any order. */
  take(record: DeathRecord): void {
    const { killerName, punishtime = 0, autoreborntime, iskillbyperson = false, isHpjy } = record;
    if (killerName) this.killerName = killerName;
    if (isHpjy) this.lost = record;
    this.isToldElsewhere = false;
    if (!iskillbyperson || !this.hasServerTimes) {
      const more = iskillbyperson && punishtime ? Math.max(0, Logics.commonLogic.lianxuDeath - 1) * MORE_SECONDS : 0;
      this.punishEndMs = Common.timMgr.serverTime + 1000 * (punishtime + more);
      if (autoreborntime) this.rebornEndMs = this.punishEndMs + 1000 * autoreborntime;
      this.hasServerTimes = !iskillbyperson;
    }
    this.check();
  }

  /** The server's word of this death says that nobody asks the player. */
  leaveAlone(): void {
    this.isToldElsewhere = true;
    this.check();
  }

  /** Nobody asks the player while he reads how a fight has ended. Gives back what ends that. */
  letRead(): () => void {
    const read = (more: number): void => {
      this.read += more;
      this.check();
    };
    read(1);
    return () => read(-1);
  }

  get isDead(): boolean {
    return Logics.statusLogic.hasStatus(Game.player.id, StatusType.dead);
  }

  /** The player is asked how he wants to return: not where the fight looks after him, nor in an arena that he has no life left for. */
  get isAsked(): boolean {
    const { mapLogic, statusLogic, storyLogic } = Logics;
    const isOut = mapLogic.mapId === MapIdConst.CROSSSERVER3V3 && storyLogic.player?.actor2dName?.crossServer3v3Life === 0;
    return this.isDead && !isOut && !this.isToldElsewhere && !this.read && !statusLogic.hasStatus(Game.player.id, StatusType.quietDeath);
  }

  override loginOk(): void { this.check(); }
  override onMapChanged(): void { this.check(); }

  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    // Once the player's plate shows them.
    if (changedIDs.includes(StatusType.lives) && roleID === Game.player?.id) frames.callLater(this, this.check);
    if (!changedIDs.includes(StatusType.dead)) return;
    const actor = Logics.storyLogic.getActorById(roleID);
    if (actor instanceof PlayerBase) layDown(actor);
    if (roleID !== Game.player?.id) return;
    if (this.isDead) {
      this.rememberCamp();
      Common.evtMgr.dispatch(hasFallen);
    } else this.end();
    this.check();
  }

  private rememberCamp(): void {
    const { autoFightLogic: { autoFightPosition: place, autoFighting }, mapLogic } = Logics;
    if (autoFighting && place && !mapLogic.isDuplicate() && !mapLogic.isFightBossMap()) this.camp = { map: mapLogic.mapId, x: place.x, y: place.y };
  }

  /** The player chooses to live again elsewhere: he is not led back to where he fell. */
  leave(): void {
    this.inPlace.came();
    this.forgetCamp();
    Game.commander.msgAction.quickReborn(AT_POINT);
  }

  /** There the player would only fall again. */
  forgetCamp(): void { this.camp = null; }

  /** Revived elsewhere while nobody watched, the role returns to where it fought. */
  private goBack(): void {
    const { camp } = this;
    const { commonLogic, driverLogic, mapLogic, storyLogic } = Logics;
    this.camp = null;
    // Meanwhile the player may have been called to a fight, or have gone elsewhere himself.
    const isWhereHeRose = mapLogic.isCity() || mapLogic.mapId === camp?.map;
    if (
      !camp ||
      !isWhereHeRose ||
      isEngaged() ||
      driverLogic.isHeld('choose') ||
      driverLogic.driver === 'assistant' ||
      mapLogic.isAutoRuning ||
      storyLogic.player?.moving ||
      commonLogic.lianxuDeath >= MOST_DEATHS
    )
      return;
    if (mapLogic.transferForTask(camp.map, camp.x, camp.y)) Logics.autoTaskLogic.fightOnArrival();
  }

  private check(): void {
    // Before the first map there is nothing to see, and nowhere to return to.
    if (this.isAsked && Logics.storyLogic.player && Game.dlgSprite) {
      Common.moduleMgr.getScreen('common', 'ReBoinInwildPanel', this.asked.only((screen: object | null) => {
        this.Panel = screen as typeof ReBoinInwildPanel | null;
        this.Panel?.getView().refresh();
      }));
    } else {
      this.asked.drop();
      this.Panel?.instance?.closeView();
    }
  }

  private end(): void {
    this.killerName = '';
    this.punishEndMs = this.rebornEndMs = 0;
    this.lost = null;
    this.hasServerTimes = this.isToldElsewhere = false;
    if (this.inPlace.came()) {
      this.camp = null;
      // In the city there is nobody to fight.
      if (!Logics.mapLogic.isCity()) Logics.autoFightLogic.fightOn();
    } else if (this.camp) Common.timMgr.setTimeout(this, this.goBack, LOOK_ROUND_MS);
  }
}

/** Whoever has died lies there, once the blow has landed; whoever lives again gets up. */
function layDown(actor: PlayerBase): void {
  const { fighter } = actor;
  if (!Logics.statusLogic.hasStatus(actor.id, StatusType.dead)) {
    fighter?.getUp();
    actor.changeAction(actor.actionFilter(EnumAction.ACTION_STAND));
  } else fighter?.whenHit(() => actor.playAction(EnumAction.ACTION_DIE));
}
