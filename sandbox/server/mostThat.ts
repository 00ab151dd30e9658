/** The largest count up to `top` that suits, 0 where none does. Below one that suits all do. */
export function mostThat(top: number, suits: (count: number) => boolean): number {
  let [most, tooMany] = [0, top + 1];
  while (tooMany - most > 1) {
    const half = Math.floor((most + tooMany) / 2);
    if (suits(half)) most = half;
    else tooMany = half;
  }
  return most;
}
