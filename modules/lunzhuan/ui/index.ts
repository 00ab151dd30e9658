/*
 * Shows the book of turnModule in the forge layout, as a recipe page.
 */
import { recipePage } from '#game/ui/recipes/recipePage';
import { TurnViewUI } from '#layouts/forge/TurnViewUI';
import { turnModule } from '../index';

export class TurnView extends recipePage(TurnViewUI) { protected readonly book = turnModule.book; }
