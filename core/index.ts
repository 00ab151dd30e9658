import * as core from './services';

// The page's first script. Consoles, tests and other scripts find the services under this name.
Object.assign(globalThis, { core });
