import { Common } from '#game/Common';
import type { PlayerBase } from '../PlayerBase';

/** How far from its place a monster strolls, and how long it rests between, in map units and ms. */
const STROLL = 1.6;
const REST_LEAST_MS = 2500;
const REST_MOST_MS = 7000;

/** What a monster of the client's own does by itself: it strolls around its place, and faces who comes to fight. */
export class SimulatorAI {
  private timer = -1;
  private readonly homeX: number;
  private readonly homeY: number;

  constructor(private readonly monster: PlayerBase, private readonly player: PlayerBase | null, home: { mapX: number; mapY: number }) {
    this.homeX = home.mapX;
    this.homeY = home.mapY;
    this.rest();
  }

  private rest(): void {
    this.timer = Common.timMgr.setTimeout(this, this.stroll, REST_LEAST_MS + Math.random() * (REST_MOST_MS - REST_LEAST_MS));
  }

  private stroll(): void {
    this.timer = -1;
    const { monster, player } = this;
    if (monster.destroyed || !monster.aliving) return;
    const wounded = monster.life < monster.maxLife;
    if (wounded && player) monster.turn(monster.angleTo(player.mapX, player.mapY));
    else {
      const angle = Math.random() * Math.PI * 2;
      monster.runTo(this.homeX + Math.cos(angle) * STROLL, this.homeY + Math.sin(angle) * STROLL);
    }
    this.rest();
  }

  destroy(): void {
    Common.timMgr.clearTask(this.timer);
    this.timer = -1;
  }
}
