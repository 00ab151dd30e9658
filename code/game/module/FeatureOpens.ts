/**
 * What opens a feature; stands in its `opens.ts`, which imports only ids:
 *
 *   export const opens: FeatureOpens = { functions: [GameFunNumber.CAMPWARFARE] };
 */
export interface FeatureOpens {
  /** The feature's script loads as soon as one of these functions is open to the player. */
  functions?: readonly number[];
  /** It loads when one of these activities runs and its icon shows. */
  activities?: readonly number[];
}
