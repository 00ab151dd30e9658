/*
 * Sets up the hub window for `CQWXACTIVE`, giving five panels a pair of numbers each.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class CqwxActDialog extends ActHubDialogUI {
  override readonly hub = actHub('CQWXACTIVE', { panels: { 86: [298, 118], 87: [302, 117], 77: [304, 180], 78: [310, 250], 90: [310, 260] } });
}
