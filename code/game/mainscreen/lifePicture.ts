/** Up to these shares of the whole life the globe shows picture 0, 1, 2 and so on; above them the full one. */
const steps = [0, 0.2, 0.35, 0.5, 0.65, 0.8, 0.95];

/** The life globe's picture for so much life. Before the most is known the globe is full. */
export function lifePicture(life: number, mostLife: number): string {
  const share = mostLife > 0 ? life / mostLife : 1;
  const step = steps.findIndex((most) => share <= most);
  return `mainscreen/img_jnl_xq${step < 0 ? steps.length : step}.png`;
}

/** All of the globe's pictures. */
export const lifePictures: readonly string[] = [...steps, 1].map((share) => lifePicture(share, 1));
