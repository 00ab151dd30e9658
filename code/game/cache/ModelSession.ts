/*
 * Turns a loaded mesh file into a model, while FigureSession does the loading and retrying.
 */
import type { LoadTask } from '#core/LoadTask';
import { readFigure } from '#engine/world/files/figureFile';
import { Model } from '#engine/world/Model';
import { FigureSession } from './FigureSession';

/** A figure in a file of its own. */
export class ModelSession extends FigureSession {
  constructor(url: string) {
    super(url, 'mesh');
  }

  protected override read({ content }: LoadTask): void {
    // Bytes are read asynchronously, so `take` may run after `destroy`, and then it frees the
    // model.
    if (content instanceof Model) this.take(content);
    else readFigure(content as ArrayBuffer).then((model) => this.take(model), (error: unknown) => this.cannotRead(error));
  }
}
