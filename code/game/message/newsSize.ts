import { stage } from '#engine/Stage';

/** Letters of news under the upper edge; a phone shows everything at about half its size. */
export const newsSize = (): number => (stage.onMobile ? 21 : 16);
