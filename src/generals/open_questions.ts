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

  /** Goes to the first who asked; an answer that nobody waits for is dropped. */
  answer(key: string, ...answer: Answer): void {
    const at = this.waiting.findIndex((question) => question.key === key);
    if (at >= 0) this.waiting.splice(at, 1)[0]!.callback(...answer);
  }
}
