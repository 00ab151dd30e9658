interface SoundOrder {
  name: string;
  music: boolean;
}

export async function make({ name, music }: SoundOrder): Promise<Uint8Array> {
  const { sound } = await import('./make/index.mjs');
  return sound(name, music ? 'music' : undefined);
}
