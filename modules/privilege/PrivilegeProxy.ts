import { numbers } from '#game/data/numbers';
import { FeatureHandler } from '#game/net/FeatureHandler';
import type { PrivilegeModule } from './PrivilegeModule';

const { action } = numbers.auction;

/** `query` brings 1 when no level is sold for KNB; `activate`, with 1 for items and 0 for KNB, the new level. */
export const PrivilegeAction = { query: action + 1, activate: action + 2 } as const;

export class PrivilegeProxy extends FeatureHandler {
  protected readonly answers = {};

  override readonly actions = {
    [PrivilegeAction.query]: ({ param1 }: { param1: number }) => this.module.onActiveType(param1),
    [PrivilegeAction.activate]: ({ param1 }: { param1: number }) => this.module.onActivated(param1),
  };

  constructor(private readonly module: PrivilegeModule) {
    super();
  }

  query(): void { this.act(PrivilegeAction.query); }
  toAcitiveGm(mode: number): void { this.act(PrivilegeAction.activate, mode); }
}
