import { frames } from '#engine/frames';
import { COS, SIN, UNIT } from '#engine/world/units';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { barsHeight, perPixel, targetFrame } from '#game/mainscreen/screenSpace';

/** So far the camera looks aside of the role at most, in the world's pixels: across, and up or down. */
const MOST = { across: 150, down: 130 } as const;
/** The role's own height, there. */
const ROLE = 130;
/** After so long a third of the way is left. */
const EASE_MS = 350;
const NEAR = 0.005;

/** In a fight with a boss one sees the boss: the icons make way for his bar, and the camera looks a little towards him. */
export class BossSight {
  private boss: PlayerBase | null = null;
  private unfold: (() => void) | null = null;

  /** Whom the player fights now, if it is a boss. */
  watch(boss: PlayerBase | null): void {
    if (boss === this.boss) return;
    this.boss = boss;
    if (boss) {
      this.unfold ??= Logics.mainScreenLogic.foldIcons();
      frames.loop(this, this.look);
    } else {
      this.unfold?.();
      this.unfold = null;
    }
  }

  /** Each frame while there is a boss, and until the camera has come back to the role. */
  private look(elapsedMs: number): void {
    const { mapCamera } = Common;
    const { aside } = mapCamera;
    const wanted = this.wanted();
    const part = 1 - Math.exp(-elapsedMs / EASE_MS);
    const x = aside.x + (wanted.x - aside.x) * part;
    const z = aside.z + (wanted.z - aside.z) * part;
    const isThere = !this.boss && Math.hypot(x, z) < NEAR;
    mapCamera.lookAside(isThere ? 0 : x, isThere ? 0 : z);
    Logics.mapLogic._mapScene.layOut();
    if (isThere) frames.clear(this, this.look);
  }

  /** Role and boss stand in the middle of what is free between the boss's bar and the player's own. */
  private wanted(): { x: number; z: number } {
    const { boss } = this;
    const role = Logics.storyLogic.player;
    way.x = way.z = 0;
    if (!boss || boss.destroyed || !role || Logics.mapLogic.looksAtMiddle) return way;
    const x = (boss.position.x - role.position.x) * UNIT;
    const y = (boss.position.z - role.position.z) * SIN * UNIT;
    const frame = targetFrame();
    const free = (frame.y + frame.height - barsHeight()) / 2 / perPixel() / Common.mapCamera.zoom;
    const middle = (Math.min(-ROLE, y - boss.pickBoxShape().height * boss.mesh.scale.y * COS * UNIT) + Math.max(0, y)) / 2;
    way.x = limit(x / 2, MOST.across) / UNIT;
    way.z = limit(middle - free, MOST.down) / UNIT / SIN;
    return way;
  }
}

const way = { x: 0, z: 0 };
const limit = (value: number, most: number): number => Math.max(-most, Math.min(most, value));
