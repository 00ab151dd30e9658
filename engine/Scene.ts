import { View } from './View';

/** A view that fills the page. */
export class Scene extends View {}
