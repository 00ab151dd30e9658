interface SoundOrder {
  name: string;
  music: boolean;
  seconds?: number;
}

export async function make({ name, music, seconds }: SoundOrder): Promise<Uint8Array> {
  const { sound } = await import('./make/index');
  return sound(name, music ? 'music' : undefined, seconds);
}
