import { pictures } from '#engine/pictures';

/** The look of the mouse pointer. */
export const MouseCursor = {
  /** "normal" is the plain one; any other names a picture. Its middle points. Until it has come the pointer is a hand. */
  set mouserCursor(name: string) {
    const { document } = globalThis;
    if (!document) return;
    const picture = () => JSON.stringify(pictures.addressOf(pictures.get(`common/${name}.png`)));
    document.body.style.cursor = name === 'normal' ? '' : `url(${picture()}) 16 16, pointer`;
  },
};
