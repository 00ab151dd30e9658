import type { XByteArray } from './XByteArray';

/** An actor that comes into view or changes, as the server, a table or a feature tells it. */
export class MsgInfoBase {
  /** Kind and sort make the key: FIRST_KEY x kind + sort. */
  static readonly FIRST_KEY = 100000;

  id = 0;
  /** What kind of actor, one of `ActorKind`. */
  type = 0;
  /** Players: the profession; all others: their row in the table of their kind. */
  prof = 0;
  direction = 0;
  nodeX = 0;
  nodeY = 0;
  name = '';
  maxLife = 0;
  life = 0;
  level = 0;
  sort = 0;
  key = 0;
  /** Made by the client itself. */
  isSimulate = false;

  private static shared: MsgInfoBase | undefined;

  /** One record for all; each use finds it reset. Copy what you keep. */
  static get instance(): MsgInfoBase {
    this.shared ??= new MsgInfoBase();
    this.shared.reset();
    return this.shared;
  }

  init(id: number, type: number, prof: number): this {
    this.id = id;
    this.type = type;
    this.prof = prof;
    return this;
  }

  reset(): void {
    this.id = this.type = this.prof = this.direction = this.nodeX = this.nodeY = 0;
    this.maxLife = this.life = this.level = this.sort = this.key = 0;
    this.name = '';
    this.isSimulate = false;
  }

  /** Reads what all kinds have in common, behind kind, id and `prof`. */
  fromBytes(body: XByteArray): void {
    this.direction = body.readUint8();
  }
}
