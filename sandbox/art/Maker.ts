import { fork, type ChildProcess } from 'node:child_process';
import { fileURLToPath } from 'node:url';

export type ArtKind = 'pictures' | 'figures' | 'maps' | 'sounds';

/** What a maker process answers: the bytes, or nothing when there is no such thing. */
export interface Made {
  number: number;
  bytes?: Uint8Array;
  error?: string;
}

const idleMs = 120_000;
const root = fileURLToPath(new URL('../..', import.meta.url));

/**
 * One process that makes art of one kind. It starts with the first order, ends when nobody asks for a while
 * (a painter of maps holds hundreds of megabytes), and starts anew after it has died.
 */
export class Maker {
  private process: ChildProcess | undefined;
  private readonly waiting = new Map<number, { done(bytes: Buffer | undefined): void; fail(error: Error): void }>();
  private count = 0;
  private idle: NodeJS.Timeout | undefined;

  constructor(private readonly kind: ArtKind) {}

  make(order: object): Promise<Buffer | undefined> {
    const number = ++this.count;
    clearTimeout(this.idle);
    const process = (this.process ??= this.start());
    return new Promise((done, fail) => {
      this.waiting.set(number, { done, fail });
      process.send({ number, order }, (error) => error && this.settle({ number, error: error.message }));
    });
  }

  stop(): void {
    clearTimeout(this.idle);
    this.process?.kill();
  }

  /** Ending takes a moment: who asks meanwhile has a new process. */
  private rest(): void {
    this.process?.kill();
    this.process = undefined;
  }

  private start(): ChildProcess {
    const process = fork(fileURLToPath(new URL('./makerProcess.ts', import.meta.url)), [this.kind], {
      cwd: root,
      execArgv: ['--import', 'tsx'],
      serialization: 'advanced',
    });
    process.on('message', (made) => this.settle(made as Made));
    process.on('error', (error) => console.error(`The process that makes ${this.kind} did not start: ${error.message}`));
    process.on('close', (code, signal) => {
      if (this.process !== process) return;
      this.process = undefined;
      for (const number of [...this.waiting.keys()]) {
        this.settle({ number, error: `the process that makes ${this.kind} ended (${signal ?? `code ${code}`})` });
      }
    });
    // Only the host's server keeps the host running, not its makers.
    process.unref();
    process.channel?.unref();
    return process;
  }

  private settle({ number, bytes, error }: Made): void {
    const waiting = this.waiting.get(number);
    this.waiting.delete(number);
    if (!this.waiting.size) this.idle = setTimeout(() => this.rest(), idleMs).unref();
    if (error) waiting?.fail(new Error(error));
    else waiting?.done(bytes && Buffer.from(bytes.buffer, bytes.byteOffset, bytes.byteLength));
  }
}
