import type { Picture } from '../Picture';
import { pictures } from '../pictures';

/** Rules in one style sheet: a new rule has the browser read its whole sheet again. */
const SHEET_RULES = 200;

const known = new Map<Picture, string>();
let sheet: CSSStyleSheet | null = null;

/** The class that gives an element a picture as its background. The browser takes it in twice as fast as a style of each element. */
export function pictureClass(picture: Picture): string {
  let name = known.get(picture);
  if (name) return name;
  name = `p${known.size}`;
  known.set(picture, name);
  if (!sheet || sheet.cssRules.length >= SHEET_RULES) sheet = document.head.appendChild(document.createElement('style')).sheet!;
  sheet.insertRule(`.${name}{background:url(${JSON.stringify(pictures.addressOf(picture))}) 0 0/100% 100% no-repeat}`, sheet.cssRules.length);
  return name;
}
