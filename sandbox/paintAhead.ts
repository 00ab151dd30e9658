import { Art } from './art/Art';
import { paintFirstView, planGrounds } from './worldArt';

// `npm start` begins with this, and with all the rest meanwhile: the host takes what is there, and waits for what is being made.
const art = new Art(process.argv[2]);
// Makers alone keep no process running.
const busy = setInterval(() => {}, 60_000);
await planGrounds(art);
await paintFirstView(art);
art.stop();
clearInterval(busy);
