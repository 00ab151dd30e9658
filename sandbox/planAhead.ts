import { makeArt } from './art/Art';
import { planGrounds } from './worldArt';

// `npm start` begins with this while the layouts are compiled: the host takes what is there, and waits for what is being made.
await makeArt(process.argv[2], planGrounds);
