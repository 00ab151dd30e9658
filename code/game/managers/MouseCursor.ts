/** The look of the mouse pointer. */
export const MouseCursor = {
  /** "normal" is the plain one; any other is a pointer that the browser knows by that name. */
  set mouserCursor(name: string) {
    const { document } = globalThis;
    if (document) document.body.style.cursor = name === 'normal' ? '' : name;
  },
};
