import type { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';

/** How far from its place a monster strolls, and how long it rests between, in map units and ms. */
const STROLL = 1.6;
const REST_LEAST_MS = 2500;
const REST_MOST_MS = 7000;

/** What a monster of the client's own does by itself: it strolls around its place, and faces who has wounded it. */
export class SimulatorAI {
  private timer = -1;
  private home: { x: number; y: number } | null = null;

  constructor(private readonly monster: PlayerBase, private readonly player: PlayerBase | null) {
    this.rest();
  }

  private rest(): void {
    this.timer = Common.timMgr.setTimeout(this, this.act, REST_LEAST_MS + Math.random() * (REST_MOST_MS - REST_LEAST_MS));
  }

  private act(): void {
    this.timer = -1;
    const { monster, player } = this;
    if (monster.destroyed || !monster.aliving) return;
    // Where it stands at its first step is where it belongs.
    this.home ??= { x: monster.mapX, y: monster.mapY };
    if (monster.life < monster.maxLife && player) monster.turn(monster.angleTo(player.mapX, player.mapY));
    else {
      const angle = Math.random() * Math.PI * 2;
      monster.runTo(this.home.x + Math.cos(angle) * STROLL, this.home.y + Math.sin(angle) * STROLL);
    }
    this.rest();
  }

  destroy(): void {
    Common.timMgr.clearTask(this.timer);
    this.timer = -1;
  }
}
