import type { ScreenLists } from './screenLists';

/** A feature that has screens. */
export type FeatureName = keyof ScreenLists;
/** What `ui/index.ts` of a feature exports: who asks for a screen that is gone does not compile. */
export type ScreenOf<Feature extends FeatureName> = Feature extends FeatureName ? keyof ScreenLists[Feature] & string : never;
/** Both, one behind the other. */
export type NamedScreen = { [Feature in FeatureName]: [feature: Feature, screen: ScreenOf<Feature>] }[FeatureName];
/** Both as "feature.Screen". */
export type ScreenName = { [Feature in FeatureName]: `${Feature}.${ScreenOf<Feature>}` }[FeatureName];

/** Both, to be passed on: the compiler no longer knows that they belong together. */
export const namedScreen = (name: ScreenName): [feature: FeatureName, screen: ScreenOf<FeatureName>] => name.split('.') as ReturnType<typeof namedScreen>;
