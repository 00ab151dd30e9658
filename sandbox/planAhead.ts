import { Art } from './art/Art';
import { planGrounds } from './worldArt';

// `npm start` begins with this while the layouts are compiled: the host takes what is there, and waits for what is being made.
const art = new Art(process.argv[2]);
// Makers alone keep no process running.
const busy = setInterval(() => {}, 60_000);
await planGrounds(art);
art.stop();
clearInterval(busy);
