/*
 * Lets the award window take its items and text from one object; without data there are no items.
 */
import { CommonAwardDialog } from './CommonAwardDialog';

/** Items won, and a text. */
export class CommonAwardDialog1 extends CommonAwardDialog<{ item: readonly string[]; desc: string }> {
  protected override get awards(): readonly string[] {
    return this.data?.item ?? [];
  }

  protected override get words(): string {
    return this.data?.desc ?? '';
  }
}
