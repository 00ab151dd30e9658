export const PER_PAGE = 3;

/** The first full page with something that is not bought, from 1; the first page where there is none. */
export function firstOpenPage(bought: readonly boolean[]): number {
  for (let page = 1; PER_PAGE * page <= bought.length; page++) if (bought.slice(PER_PAGE * (page - 1), PER_PAGE * page).includes(false)) return page;
  return 1;
}
