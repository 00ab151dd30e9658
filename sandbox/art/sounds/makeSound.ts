/*
 * Makes a named sound's bytes, passing 'music' on only when asked.
 */
import { sound } from './make/index';

interface SoundOrder {
  name: string;
  music: boolean;
  seconds?: number;
}

export const make = ({ name, music, seconds }: SoundOrder): Promise<Uint8Array> => sound(name, music ? 'music' : undefined, seconds);
