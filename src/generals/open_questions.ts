import { ServerClock } from "#core/time/server_clock";

/** Seconds after which an answer is taken for lost. */
const PATIENCE = 10;

/** Those who wait for the server, so that each gets the answer to their own question. */
export class OpenQuestions<Answer extends unknown[]> {
  private waiting: { key: string; since: number; callback: (...answer: Answer) => void }[] = [];

  ask(key: string, callback: (...answer: Answer) => void): void {
    const now = ServerClock.serverTime;
    this.waiting = [...this.waiting.filter(({ since }) => now - since < PATIENCE), { key, since: now, callback }];
  }

  /**
   * Settles the oldest such question. Those who have asked the same since hear it too, for it may be theirs: the answer
   * to the oldest may be lost. An answer that nobody waits for is dropped.
   */
  answer(key: string, ...answer: Answer): void {
    const askers = this.waiting.filter((question) => question.key === key);
    this.waiting = this.waiting.filter((question) => question !== askers[0]);
    for (const { callback } of askers) callback(...answer);
  }
}
