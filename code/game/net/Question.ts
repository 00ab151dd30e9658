/**
 * What the server is asked once in a run. `ask` stands in `loginOk`, which comes again with each reconnect: it asks until
 * the answer has come, also when the line was lost before.
 */
export class Question {
  isAnswered = false;

  constructor(private readonly send: () => void) {}

  ask(): void {
    if (!this.isAnswered) this.send();
  }

  answered(): void {
    this.isAnswered = true;
  }
}
