import { Button } from './Button';
import { REG } from './ClassRegistry';

/** The button of list and tab cells: it keeps its chosen look while `selected` is set. */
export class ListButton extends Button {}
REG('core.ListButton', ListButton);
