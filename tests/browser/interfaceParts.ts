import { Page } from '#engine/dom/Page';
import type { Sprite } from '#engine/Sprite';

// What the interface tests use on their page.
export { onBackStep } from '#engine/backSteps';
export { Dialog } from '#engine/Dialog';
export { Image } from '#engine/Image';
export { List } from '#engine/List';
export { pictures } from '#engine/pictures';
export { Sprite } from '#engine/Sprite';
export { stage } from '#engine/Stage';
export { Text } from '#engine/Text';
export { TextInput } from '#engine/TextInput';

let page: Page;

export async function open(): Promise<void> {
  page = Page.open();
  await page.fonts;
  await Promise.all([...document.fonts].map((face) => face.load()));
}

export function draw(): void {
  page.renderer.draw();
}

const elementOf = (node: Sprite): HTMLElement => (node.rendered as { element: HTMLElement }).element;

/** Width of what stands on the page for a text. */
export function drawnWidth(node: Sprite): number {
  draw();
  const range = document.createRange();
  range.selectNodeContents(document.createTreeWalker(elementOf(node), NodeFilter.SHOW_TEXT).nextNode()!);
  return range.getBoundingClientRect().width;
}

/** The colours below the pictures of the children. */
export function grounds(node: Sprite): string[] {
  return [...elementOf(node).children].map((child) => getComputedStyle(child.querySelector('canvas') ?? child).backgroundColor);
}

/** Texts of the children that can be seen, in the order of the page. */
export function drawnTexts(node: Sprite): string[] {
  const isSeen = (child: Element): boolean => child.checkVisibility({ visibilityProperty: true }) && getComputedStyle(child).contentVisibility !== 'hidden';
  return [...elementOf(node).children].filter(isSeen).map((child) => child.textContent ?? '');
}
