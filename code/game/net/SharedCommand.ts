/*
 * Hands the body of a single command to whichever feature has joined the act in its first byte;
 * features must join before packets come, since an act that nobody took is dropped without a word.
 */
import type { Answers } from './FeatureHandler';
import { Readers } from './Readers';
import type { XByteArray } from './XByteArray';

/** A command that is read by act, by several features. */
export class SharedCommand {
  private readonly acts: Readers<Answers[number]>;

  constructor(private readonly command: number) {
    this.acts = new Readers(`act of the command ${command}`);
  }

  join(acts: Answers, who: string): void {
    this.acts.join(acts, who);
  }

  interectings(): readonly number[] {
    return [this.command];
  }

  isInterecting(command: number): boolean {
    return command === this.command;
  }

  execute(_command: number, body: XByteArray): void {
    // The act byte is consumed here, so a reader begins right behind it.
    this.acts.get(body.readUint8())?.(body);
  }
}
