import { SentAgain } from "#core/data/sent_again";
import { ServerClock } from "#core/time/server_clock";

/** Seconds after which an answer is taken for lost. */
const PATIENCE = 10;

/** Those who wait for the server, so that each gets the answer to their own question. */
export class OpenQuestions<Answer extends unknown[]> {
  private waiting: { key: string; since: number; entry: number; isAnswered?: boolean; callback: (...answer: Answer) => void }[] = [];
  private readonly asked = new Set<string>();

  ask(key: string, callback: (...answer: Answer) => void): void {
    const now = ServerClock.serverTime;
    this.asked.add(key);
    this.waiting = this.waiting.filter(({ since, isAnswered }) => !isAnswered && now - since < PATIENCE);
    this.waiting.push({ key, since: now, entry: SentAgain.entry, callback });
  }

  /**
   * Settles the oldest such question. Those who have asked the same since hear it too, for it may be theirs: the answer
   * to the oldest may be lost. An answer that nobody waits for is dropped. Where the server names no question, its answers
   * come in the order of those that were put on this line. The newest then goes on listening until the next: what was asked
   * before a broken line is asked again without a word, and may be answered first.
   */
  answer(key: string, ...answer: Answer): void {
    const isNamed = this.asked.has(key);
    const askers = isNamed
      ? this.waiting.filter((question) => question.key === key)
      : this.waiting.filter(({ entry }) => entry === SentAgain.entry).slice(0, 1);
    const [oldest] = askers;
    if (oldest && !isNamed && oldest === this.waiting.at(-1)) oldest.isAnswered = true;
    else this.waiting = this.waiting.filter((question) => question !== oldest);
    for (const { callback } of askers) callback(...answer);
  }
}
