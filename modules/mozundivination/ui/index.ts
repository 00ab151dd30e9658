/*
 * Fits the divination into the shared HuntView and sets that view into its dialog. The view keeps
 * no state of the hunt: it reads it from the module and draws through it.
 */
import type { Hunt } from '#game/draws/Hunt';
import { HuntView } from '#game/ui/draws/HuntView';
import { MoZunDivinationDialogUI } from '#layouts/mozundivination/MoZunDivinationDialogUI';
import { moZunDivinationModule } from '../MoZunDivinationModule';

/** The page of the divination. */
export class MoZunDivinationView extends HuntView {
  protected override get hunt(): Hunt {
    return moZunDivinationModule.hunt;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.updateAll();
  }

  protected override draw(count: number): void {
    // The module checks the open days first; play then receives the function that sends the draw.
    moZunDivinationModule.lottery(count, (send) => this.play(send));
  }
}

export class MoZunDivinationDialog extends MoZunDivinationDialogUI {
  protected override onAwake(): void {
    super.onAwake();
    this.addChild(new MoZunDivinationView()).pos(7, 36);
  }
}
