import type { LoadTask } from '#core/LoadTask';
import { Model } from '#engine/world/Model';
import { FigureSession } from './FigureSession';

/** A figure in a file of its own. */
export class ModelSession extends FigureSession {
  constructor(url: string) {
    super(url, 'mesh');
    Model.expect();
  }

  protected override read({ content }: LoadTask): void {
    if (content instanceof Model) this.take(content);
    else Model.parse(content as ArrayBuffer).then((model) => this.take(model), (error: unknown) => this.cannotRead(error));
  }
}
