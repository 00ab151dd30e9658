/*
 * Pairs names with rates by their place and lists them, one striped row for each chance.
 */
import { CommonDivinationGaiLvDialogUI } from '#layouts/common/CommonDivinationGaiLvDialogUI';
import { CommonGaiLvRenderUI } from '#layouts/common/CommonGaiLvRenderUI';

/** The chances of a draw. `data`: names and rates, in the same order. */
export class CommonDivinationGaiLvDialog extends CommonDivinationGaiLvDialogUI<readonly [names: readonly string[], rates: readonly (string | number)[]]> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    // Without data the list is empty.
    const [names, rates] = this.data ?? [[], []];
    // The names set the number of rows; rates beyond them are dropped.
    this.__list.of(CommonGaiLvRender).array = names.map((name, index) => ({ name, rate: rates[index] }));
  }
}

interface Chance {
  name: string;
  rate: string | number;
}

/** One prize and its chance. */
export class CommonGaiLvRender extends CommonGaiLvRenderUI<Chance> {
  private index = 0;

  /**
   * `draw` gets no index, so it is kept before the base refreshes.
   */
  override refresh(index = 0): void {
    this.index = index;
    super.refresh(index);
  }

  override draw(): void {
    super.draw();
    const { name, rate } = this.dataSource;
    this.__name.innerHTML = name;
    this.__rate.text = rate;
    // Rows 0, 2, 4 and so on get the stripe.
    this.__stripe.visible = this.index % 2 === 0;
  }
}
