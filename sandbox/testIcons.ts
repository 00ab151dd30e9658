import { GameFunNumber } from '#game/data/GameFunNumber';
import type { NotifyData } from '#game/mainscreen/NotifyData';
import { CommonButton } from '#game/ui/button/CommonButton';
import { ViewBase } from '#game/ui/ViewBase';

const names = new Map(Object.entries(GameFunNumber).map(([name, fun]) => [fun as number, name]));

/** All icons of the main screen together, as features have set them: what stands on each, and where it leads. */
export class MainIcons extends ViewBase {
  static all: ReadonlyMap<number, NotifyData> = new Map();

  protected override onEnable(): void {
    super.onEnable();
    const shown = [...MainIcons.all.values()].filter(({ isShow }) => isShow).sort((a, b) => a.funID - b.funID);
    for (const record of shown) Reflect.set(this, `[${names.get(record.funID) ?? record.funID}]`, this.addChild(new CommonButton(record)));
  }
}
