import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { isBound } from '#game/map/stay';
import { ModuleEvent } from '#game/ModuleEvent';

const CHECK_MS = 2000;
/** A flight that came to nothing is not asked for again at once. */
const AGAIN_MS = 10_000;
/** Families whose bosses are reached in ways of their own. */
const Family = { worldBoss: 8, beastTemple: 10 } as const;

/** While the assistant runs, it takes the role to the next boss whenever there is nobody left to fight. */
export class HelperTravel {
  private askedAtMs = -AGAIN_MS;
  private askedOnMap = 0;

  start(): void {
    Common.timMgr.setInterval(this, this.checkAutoFighting, CHECK_MS);
    Common.evtMgr.listen(ModuleEvent.helperstatechange, this, this.setOut);
  }

  /** Switched on, it leaves at once, also from where it would not act by itself. */
  private setOut(): void {
    this.askedAtMs = -AGAIN_MS;
    if (Logics.driverLogic.driver === 'assistant' && !Logics.mapLogic.isDuplicate()) this.go();
  }

  private checkAutoFighting(): void {
    if (Logics.driverLogic.driver === 'assistant' && Logics.mapLogic.isHelperMap() && !this.isBusy()) this.go();
  }

  /** On the way, fallen, fighting, or about to pick something up. */
  private isBusy(): boolean {
    const { autoFightLogic, battleLogic, driverLogic, fightersLogic, hookLogic, itemLogic, mapLogic } = Logics;
    if (!Game.enterMapOk || mapLogic.isAutoRuning || driverLogic.isHeld('choose')) return true;
    if (!autoFightLogic.autoFighting) return false;
    return (
      Boolean(battleLogic.targetEnemy ?? fightersLogic.getFighterInRange(hookLogic.hookRange)) ||
      (itemLogic.checkPackageCount() && autoFightLogic.findMapItemToPick(true))
    );
  }

  private go(): void {
    const next = Logics.commonLogic.getHelperBossID();
    if (next) this._toTravel(next.index, next.id);
    else this._toWildBoss();
  }

  /** To a boss of one of the families that the player has chosen. */
  _toTravel(family: number, boss: number): void {
    if (family === Family.worldBoss) return this.ask(() => Common.evtMgr.dispatch(ModuleEvent.toFightWorldBoss, 'assistant'));
    if (isBound()) return;
    if (family === Family.beastTemple) this.ask(() => Game.commander.fightboss.toEnterShenshou(true));
    else this.flyTo(boss);
  }

  /** None of them lives: he waits where bosses of the open maps suit him best. */
  _toWildBoss(): void {
    const { crossServer3v3IsMatching, godIslandBossRecommend, wildBossRecommend } = Logics.commonLogic;
    if (crossServer3v3IsMatching || isBound()) return;
    if (godIslandBossRecommend) this.ask(() => Game.commander.godIslandBoss.toFightBoss(godIslandBossRecommend.id, true));
    else if (wildBossRecommend) this.flyTo(wildBossRecommend.id);
  }

  /** On a boss's map he fights whoever is near, and goes to the boss where nobody is. */
  private flyTo(boss: number): void {
    const { autoFightLogic, fightBossLogic, mapLogic } = Logics;
    if (fightBossLogic.rowOf(boss)?.refreshmap !== mapLogic.mapId) this.ask(() => fightBossLogic.leadTo(boss));
    else if (!autoFightLogic.autoFighting) autoFightLogic.star();
    else if (fightBossLogic.isAlive(boss)) {
      this.ask(() => {
        // The player's place is to be a new one.
        autoFightLogic.stop();
        fightBossLogic.wildBoss_SameLayerFly(boss);
      });
    }
  }

  private ask(fly: () => void): void {
    const now = performance.now();
    const { mapLogic } = Logics;
    if ((now - this.askedAtMs < AGAIN_MS && this.askedOnMap === mapLogic.mapId) || !mapLogic.isCanFly()) return;
    this.askedAtMs = now;
    this.askedOnMap = mapLogic.mapId;
    fly();
  }
}
