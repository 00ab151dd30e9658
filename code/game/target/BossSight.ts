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
/** Half of a name's usual width. */
const NAME = 50;
/** After so long a third of the way is left. */
const EASE_MS = 350;
const NEAR = 0.005;
/** A boss's figure comes later than the boss, and the page may change its size. */
const MEASURE_MS = 500;

/** In a fight with a boss one sees the boss: the icons make way for its bar, names before it go, and the camera looks a little towards it. */
export class BossSight {
  private boss: PlayerBase | null = null;
  private unfold: (() => void) | null = null;
  private measuredMs = 0;
  /** The boss's height, and the middle of what is free, from that of the screen: in the world's pixels. */
  private height = 0;
  private free = 0;
  /** From the boss's middle to where names beside it begin, there. */
  private aside = 0;

  /** Whom the player fights now, if it is a boss. */
  watch(boss: PlayerBase | null): void {
    if (boss === this.boss) return;
    this.boss = boss;
    if (boss) {
      this.measuredMs = Infinity;
      this.unfold ??= Logics.mainScreenLogic.foldIcons();
      frames.loop(this, this.look);
    } else {
      this.unfold?.();
      this.unfold = null;
    }
  }

  /** Whether somebody's name would stand before the boss. */
  isNameBefore({ position }: PlayerBase): boolean {
    const { boss } = this;
    if (!boss || boss.destroyed || Math.abs(position.x - boss.position.x) * UNIT >= this.aside) return false;
    const above = ROLE + (boss.position.z - position.z) * SIN * UNIT;
    return above > 0 && above < this.height;
  }

  /** Each frame while there is a boss, and until the camera has come back to the role. */
  private look(elapsedMs: number): void {
    const { mapCamera } = Common;
    const { aside } = mapCamera;
    this.measuredMs += elapsedMs;
    if (this.boss && this.measuredMs > MEASURE_MS) this.measure(this.boss);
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
    const middle = (Math.min(-ROLE, y - this.height) + Math.max(0, y)) / 2;
    way.x = limit(x / 2, MOST.across) / UNIT;
    way.z = limit(middle - this.free, MOST.down) / UNIT / SIN;
    return way;
  }

  private measure(boss: PlayerBase): void {
    this.measuredMs = 0;
    const box = boss.pickBoxShape();
    const scale = boss.mesh.scale.y * UNIT;
    this.height = box.height * scale * COS;
    this.aside = (box.width / 2) * scale + NAME;
    const { y, height } = targetFrame();
    this.free = (y + height - barsHeight()) / 2 / perPixel() / Common.mapCamera.zoom;
  }
}

const way = { x: 0, z: 0 };
const limit = (value: number, most: number): number => Math.max(-most, Math.min(most, value));
