import { EventDispatcher } from '../EventDispatcher';
import { EffectModel, type EffectLook } from './EffectModel';
import type { ModelSource } from './MeshCache';

/** An effect in the place of a model on its way: drawn from its look, it is there at once. */
export class EffectSource extends EventDispatcher implements ModelSource {
  readonly content: EffectModel;

  constructor(look: EffectLook) {
    super();
    this.content = new EffectModel(look);
  }

  destroy(): void {
    this.offAll();
  }
}
