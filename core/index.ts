import { Log } from '#engine/Log';
import { DStatUI } from './DStatUI';
import * as core from './services';

// The page's first script. Consoles, tests and other scripts find the services under this name.
Object.assign(globalThis, { core });

// For devices without a console: "#log" shows its lines in the game, "#stat" the client's figures.
const wish = globalThis.location?.hash;
if (wish === '#log') {
  Log.enable();
  Log.toggle();
} else if (wish === '#stat') new DStatUI().show();
