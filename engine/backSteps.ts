/** So many steps back in a row are told without a touch between them. */
const STEPS = 5;

/**
 * On a phone a swipe from the edge goes a step back in the browser, and would leave the page. Steps of the page's own come
 * first: for each of them `goBack` runs, until it has nothing left to go back from. Then the next one leaves, as it does after the last
 * of them, which `goBack` is told.
 */
export function onBackStep(goBack: (isLast: boolean) => boolean): void {
  const { history } = globalThis;
  if (!history) return;
  const place = (): number => Number(history.state) || 0;
  let at = place();
  // Browsers pass over steps that came without a touch.
  addEventListener('pointerup', () => {
    while (at <= STEPS) history.pushState(++at, '');
  }, true);
  addEventListener('popstate', () => {
    const isBack = place() < at;
    at = place();
    if (!isBack || goBack(at === 0) || !at) return;
    const steps = at;
    at = 0;
    history.go(-steps);
  });
}
