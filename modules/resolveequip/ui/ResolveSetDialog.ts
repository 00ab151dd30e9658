import { Logics } from '#game/Logics';
import { ResolveSetDialogUI } from '#layouts/resolveequip/ResolveSetDialogUI';
import { ResolveEquipStringTable as T } from '../ResolveEquipStringTable';
import { ResolveSetRender } from './ResolveSetRender';

/** Which families of gear are melted by themselves. Opened with what runs after each change. */
export class ResolveSetDialog extends ResolveSetDialogUI<(() => void) | undefined> {
  override _closeOther = false;
  private readonly list = this.__list.of(ResolveSetRender);

  protected override onEnable(): void {
    super.onEnable();
    const [, ...families] = T.RESOLVE_SET;
    this.list.array = families
      .filter(({ gamefun }) => !gamefun || Logics.distributeLogic.isFunctionOpen(gamefun))
      .map((entry) => ({ entry, changed: () => this.data?.() }));
  }
}
