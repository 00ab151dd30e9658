/** Of several requests whose answers come later, only the latest counts: what was asked for before comes too late. */
export class Latest {
  private run = 0;

  /** A new request. What it gives back tells whether it still is the latest. */
  ask(): () => boolean {
    const run = ++this.run;
    return () => run === this.run;
  }

  /** A new request with what follows it, which does nothing once there is a newer one or none is wanted any more. */
  only<Values extends unknown[]>(serve: (...values: Values) => void): (...values: Values) => void {
    const isWanted = this.ask();
    return (...values) => {
      if (isWanted()) serve(...values);
    };
  }

  /** Nothing that was asked for is wanted any more. */
  drop(): void {
    this.run += 1;
  }
}
