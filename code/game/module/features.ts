import type { FeatureOpens } from './FeatureOpens';
import type { ModuleBase } from './ModuleBase';

/** What a feature's `index.ts` hands over. */
export interface FeatureScript {
  module: ModuleBase;
  /** Its command handler, if it has one. */
  proxy?: object;
}

/** Where a feature comes from. Its screens (`ui/index.ts`) are a second script; every class it exports is one of them. */
export interface FeatureSource {
  script(): Promise<FeatureScript>;
  screens?(): Promise<Readonly<Record<string, unknown>>>;
  opens?: FeatureOpens;
}

// The test runner translates anew what names `import.meta.glob()`: folders may have come or gone.
const scripts = import.meta.glob<FeatureScript>('../../../modules/*/index.ts');
const screens = import.meta.glob<Readonly<Record<string, unknown>>>('../../../modules/*/ui/index.ts');
const opens = import.meta.glob<FeatureOpens>('../../../modules/*/opens.ts', { eager: true, import: 'opens' });

// Kinds of conditions that features bring.
import.meta.glob('../../../modules/*/conditions.ts', { eager: true });

/** All features by name, as the build found them in `modules/`. */
export const features: Readonly<Record<string, FeatureSource>> = Object.fromEntries(
  Object.entries(scripts).map(([path, script]) => {
    const folder = path.slice(0, path.lastIndexOf('/'));
    return [folder.slice(folder.lastIndexOf('/') + 1), { script, screens: screens[`${folder}/ui/index.ts`], opens: opens[`${folder}/opens.ts`] }];
  }),
);
