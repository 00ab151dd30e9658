import { SystemConst } from '#game/data/SystemConst';

/** `@{[text]-#RRGGBB||COLOR}`; a number in place of the colour is a quality. */
const COLOURED = /@\{\[(.*?)\]-(#[0-9a-fA-F]{6}|\d+)\|\|COLOR\}/gs;

export const MessageUtils = {
  /** Turns a text of the tables or of the server into rich text. Tags in it stay as they are. */
  formatString(text: string | null | undefined): string {
    return (text ?? '')
      .replace(COLOURED, (_whole, inner: string, colour: string) => {
        const shown = colour.startsWith('#') ? colour : (SystemConst.SYSTEM_COLORS_STRING[Number(colour)] ?? SystemConst.SYSTEM_COLORS_STRING[0]);
        return `<span style='color:${shown}'>${inner}</span>`;
      })
      .replace(/\r?\n|\\n/g, '<br/>');
  },
};
