/*
 * Feeds small layouts with one mistake each to compileLayout and expects an error that names
 * place, tag and reason.
 */
import { expect, test } from 'vitest';
import type { Element } from './elements';
import { compileLayout } from './emit';

/**
 * Root and child share this place, so the expected beginning is the same whichever of them is
 * blamed.
 */
const at = 'layouts/vip/VipDialog.tsx:7';
const element = (tag: Element['tag'], props: Element['props'], ...children: Element[]): Element => ({ tag, props, children, at });

test.each([
  {
    mistake: 'a mistyped look',
    child: { skin: 'panle' },
    told: '<image> shows "panle", which is neither a picture ("vip/img_bg.png") nor a shared look: panel',
  },
  {
    mistake: 'an emblem that nobody painted',
    child: { skin: 'vip/a.png', emblem: 'sword-slise' },
    told: '<image> has the emblem "sword-slise", which does not exist; there are',
  },
  { mistake: 'a name used twice', child: { var: '__btn __btn', skin: 'panel' }, told: '<image var="__btn"> is not the only one of that name' },
  {
    mistake: 'a difference about nobody',
    members: { __btm: { x: 3 } },
    child: { var: '__btn' },
    told: '<view> says what is different about __btm, which is none of its members: __btn',
  },
])('$mistake is told with its line', ({ child, members, told }) => {
  const layout = element('view', { size: [300, 200], members }, element('image', child));
  // A string given to toThrow need only be contained in the message, so a case may leave out the
  // end, such as the list of known names.
  expect(() => compileLayout('vip', 'VipDialog', layout, 'layouts/vip/VipDialog.tsx')).toThrow(`${at}: ${told}`);
});
