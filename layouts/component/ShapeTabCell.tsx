/*
 * A 68 by 122 cell that holds one upright face.
 */
import { UprightFace } from '#layout/parts';

export default (
  <plain size={[68, 122]} inline binding="code/game/ui/ShapeTabCell">
    <UprightFace room={88} />
  </plain>
);
