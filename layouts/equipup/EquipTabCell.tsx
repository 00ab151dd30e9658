/*
 * An upright tab of 68 by 122, its face drawn by the shared UprightFace.
 */
import { UprightFace } from '#layout/parts';

export default (
  <cell size={[68, 122]} inline>
    <UprightFace room={72} />
  </cell>
);
