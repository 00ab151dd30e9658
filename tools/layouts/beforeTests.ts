import { compileLayouts } from '../setup.mjs';

/** Before the tests: nobody tests a layout as it was before his last change. */
export const setup = (): void => compileLayouts();
