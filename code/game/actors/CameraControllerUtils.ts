import { Euler, Quaternion, Vector3 } from 'three';
import { Events, type KeyEvent } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Script3D } from '#engine/world/Script3D';
import { Game } from '#game/Game';

/** Ways along an axis of the camera, or straight up, by key; units a millisecond. */
const ways: Readonly<Record<number, readonly [axis: 'x' | 'z' | 'up', speed: number]>> = {
  87: ['z', -0.01],
  83: ['z', 0.01],
  65: ['x', -0.005],
  68: ['x', 0.005],
  81: ['up', 0.01],
  69: ['up', -0.01],
};

/** Radians for a pixel of pointer travel and a millisecond. */
const TURN = 6e-5;
/** The view does not tip over. */
const STEEPEST = 1.5;

/**
 * A developer's free camera: while a mouse button is held, the pointer turns it and W, S, A, D, Q, E move it. It writes
 * where it is to the console, so that good places can be read off.
 */
export class CameraControllerUtils extends Script3D {
  private yaw = 0;
  private pitch = 0;
  private roll = 0;
  private mouseX = 0;
  private mouseY = 0;
  private isHeld = false;
  private readonly keys = new Set<number>();

  constructor() {
    super();
    stage.on(Events.mouseDown, this, this.onMouseDown);
    stage.on(Events.mouseUp, this, this.onMouseUp);
    stage.on(Events.keyDown, this, this.onKeyDown);
    stage.on(Events.keyUp, this, this.onKeyUp);
  }

  private onMouseDown(): void {
    if (!this.owner) return;
    angles.setFromQuaternion(this.owner.quaternion, 'YXZ');
    this.yaw = angles.y;
    this.pitch = angles.x;
    this.roll = angles.z;
    this.mouseX = stage.mouseX;
    this.mouseY = stage.mouseY;
    this.isHeld = true;
  }

  private onMouseUp(): void { this.isHeld = false; }
  private onKeyDown(event: KeyEvent): void { this.keys.add(event.keyCode); }
  private onKeyUp(event: KeyEvent): void { this.keys.delete(event.keyCode); }

  protected override onUpdate(elapsedMs: number): void {
    const camera = this.owner;
    if (this.isHeld) {
      for (const key of this.keys) {
        const way = ways[key];
        if (!way) continue;
        const [axis, speed] = way;
        if (axis === 'up') camera.position.y += speed * elapsedMs;
        else camera.position.addScaledVector(step.set(axis === 'x' ? 1 : 0, 0, axis === 'z' ? 1 : 0).applyQuaternion(camera.quaternion), speed * elapsedMs);
      }
      this.yaw -= (stage.mouseX - this.mouseX) * TURN * elapsedMs;
      this.pitch -= (stage.mouseY - this.mouseY) * TURN * elapsedMs;
      if (Math.abs(this.pitch) < STEEPEST) camera.quaternion.copy(turn.setFromEuler(angles.set(this.pitch, this.yaw, this.roll, 'YXZ')));
    }
    this.mouseX = stage.mouseX;
    this.mouseY = stage.mouseY;
    const { x, y, z } = camera.position;
    Game.trace?.('pos->', JSON.stringify({ x, y, z }));
    Game.trace?.('qua->', JSON.stringify({ x: camera.rotationX, y: camera.rotationY, z: camera.rotationZ }));
  }

  protected override onDestroy(): void {
    stage.offAllCaller(this);
  }
}

const angles = new Euler();
const turn = new Quaternion();
const step = new Vector3();
