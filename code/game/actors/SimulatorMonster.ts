import { NpcMonster } from './NpcMonster';
import type { SimulatorAI } from './simulation/SimulatorAI';

/** A monster that only this client knows of, and moves. */
export class SimulatorMonster extends NpcMonster {
  /** Row of the group it belongs to. */
  simulatorID = 0;
  simulatorAI: SimulatorAI | null = null;

  constructor() {
    super();
    this.linkType = 2;
  }

  override reset(): void {
    this.simulatorAI?.destroy();
    this.simulatorAI = null;
    this.simulatorID = 0;
    super.reset();
  }
}
