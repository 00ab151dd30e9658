/*
 * Draws a line between two roles on the screen and follows them on each frame. The constructor
 * puts the picture up and starts the loop, stretch lays it anew from one joint to the other, and
 * reset ends both. Whoever makes a beam must call reset, or the loop goes on.
 */
import { Vector3 } from 'three';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { MovieAnimation } from '#game/ui/MovieAnimation';

/** Length of its picture, and where its middle lies. */
const LENGTH = 230;
const MIDDLE = 50;
const LAST_FRAME = 5;
/** It goes from chest to chest. */
const JOINT = 'chest_effect';

/**
 * Shared by all beams: each world position is projected to the screen before the next one
 * overwrites it.
 */
const at = new Vector3();

/** A beam between two roles, for as long as both are in view. */
export class Beam {
  private line: MovieAnimation | null = null;

  constructor(private readonly from: number, private readonly to: number) {
    const line = new MovieAnimation('lan_', 'godaniMagicLink', LAST_FRAME, true);
    line.pivotY = MIDDLE;
    line.play();
    Game.blow3DSprite.addChild(line);
    this.line = line;
    frames.loop(this, this.stretch);
  }

  reset(): void {
    frames.clear(this, this.stretch);
    this.line?.destroy();
    this.line = null;
  }

  private stretch(): void {
    const { line } = this;
    const [from, to] = [screenPlace(this.from), screenPlace(this.to)];
    if (!line) return;
    // While either role is missing the line is only hidden; the loop goes on and shows it again
    // when both are back.
    line.visible = from !== undefined && to !== undefined;
    if (!from || !to) return;
    line.pos(from.x, from.y);
    line.rotation = Point2DUtils.getDirectionByUI(from.x, from.y, to.x, to.y);
    // Places 460 apart stretch the picture of 230 to twice its length.
    line.scaleX = Math.hypot(to.x - from.x, to.y - from.y) / LENGTH;
  }
}

function screenPlace(id: number): { x: number; y: number } | undefined {
  const role = Logics.storyLogic.getActorById(id);
  // A role without a chest joint is met at its root.
  const joint = role?.awardJointPose(JOINT) ?? role?.awardJointPose('root');
  if (!joint) return undefined;
  const place = { x: 0, y: 0 };
  Common.mapCamera.projectToScreen(joint.getWorldPosition(at), place);
  return place;
}
