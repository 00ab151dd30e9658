import { HTMLDivCustom as RichLabel } from '#core/HTMLDivCustom';
import { REG } from '#engine/ClassRegistry';

export type { TextOptions } from '#core/HTMLDivCustom';

/** The game's rich text, as layouts name it. */
export class HTMLDivCustom extends RichLabel {}
REG('code/game/ui/HTMLDivCustom', HTMLDivCustom);
