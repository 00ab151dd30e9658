import { createHash } from 'node:crypto';
import { grounds } from './maps';

/** Where a ground's art is kept: another choice is painted anew. */
export const groundFolder = (map: number): string => `${map}-${createHash('sha1').update(JSON.stringify(grounds[map])).digest('hex').slice(0, 8)}`;
