/*
 * Builds the pages of this gear: the main page with its two ways onward, and the page that raises
 * a piece by the step 'up'. The main page adds a frame to each cell, drawn again through
 * keepDrawn.
 */
import type { Image } from '#engine/Image';
import { EquipBaseStringTable } from '#game/items/EquipBaseStringTable';
import { gearPage } from '#game/ui/gear/gearPage';
import { numbered } from '#game/ui/numbered';
import { raisePage } from '#game/ui/gear/raisePage';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { StringUtils } from '#game/utils/StringUtils';
import { MoZunEquipAdvanceViewUI } from '#layouts/mozunequip/MoZunEquipAdvanceViewUI';
import { MoZunEquipViewUI } from '#layouts/mozunequip/MoZunEquipViewUI';
import { module } from '../index';
import { MoZunXQView } from './MoZunXQView';

export { MoZunXQView };
export class MoZunEquipAdvanceView extends raisePage(MoZunEquipAdvanceViewUI, module, 'up') {}

/** The demon lord's gear: a frame round each piece has the colour of its quality. */
export class MoZunEquipView extends gearPage(MoZunEquipViewUI, module, {
  ways: {
    __btnXQ: {
      page: MoZunXQView,
      step: 'moonSpirit1',
      // The spirits share this button, so any step except 'up' can mark it; 'up' has a button of
      // its own.
      waits: () => Object.entries(module.steps).some(([name, step]) => name !== 'up' && step.waiting().length > 0),
    },
    __btnsj: { page: MoZunEquipAdvanceView, step: 'up' },
  },
}) {
  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.showFrames);
  }

  private showFrames(): void {
    const cells = numbered<ItemIconRender>(this, '__item');
    numbered<Image>(this, '__frame').forEach((frame, i) => {
      // Frames, cells and positions are matched by index.
      const piece = this.gear.worn(this.slots.positions[i]);
      frame.visible = piece !== undefined;
      // Centres the frame on its cell: a frame 100 wide round a cell 80 wide starts 10 to the left
      // of it.
      frame.pos(cells[i].x - (frame.width - cells[i].width) / 2, cells[i].y - (frame.height - cells[i].height) / 2);
      if (piece) frame.skin = StringUtils.format(EquipBaseStringTable.colorFrameUrl, piece.color ?? 0);
    });
  }
}
