import { facts } from "./facts";
import { KeptList } from "./kept_list";

/** A request of the game server, with the values it was sent with. */
interface Sent {
  readonly name: string;
  readonly values: readonly unknown[];
}

interface Question extends Sent {
  /** The number of the entry into the game after which it was last put. */
  entry: number;
}

type Senders = ReadonlyMap<string, (...values: any[]) => void>;

/** Of each name, the newest: a long session asks about many generals, and their screens ask again by themselves. */
const MOST_ALIKE = 8;

const keyOf = ({ name, values }: Sent): string => JSON.stringify([name, values]);

/** What the client says again when it has entered the game anew, since the line or the game may have ended before the answer. */
export class SentAgain {
  // --- questions ----------------------------------------------------------------------------------------------------

  /** By their names, the newest last. */
  private static readonly questions = new Map<string, Question[]>();
  private static _entry = 0;
  /** Counts the entries into the game. What was sent before the last one is in the state that the server has told since. */
  static get entry(): number {
    return this._entry;
  }

  static question(name: string, values: readonly unknown[]): void {
    const question = { name, values, entry: this.entry };
    const others = (this.questions.get(name) ?? []).filter((other) => keyOf(other) !== keyOf(question));
    this.questions.set(name, [...others, question].slice(-MOST_ALIKE));
  }

  /** The server is asked to let the player in: what it is asked from here on, it answers. */
  static beginEntry(): void {
    this._entry++;
  }

  /** The state that the server has told at an entry is handled now; it knows of none of the reports. */
  static beginState(): void {
    this.made.clear();
  }

  /**
   * Puts one question that nobody has put since the entry; false when there is none left. Of those that differ only in their
   * values the newest comes last, if need be once more: the screens show the answer that comes last.
   */
  static askNext(senders: Senders): boolean {
    for (const [name, alike] of this.questions) {
      const at = alike.findIndex(({ entry }) => entry < this.entry);
      if (at < 0) continue;
      for (const newer of alike.slice(at)) newer.entry = 0;
      senders.get(name)!(...alike[at]!.values);
      alike[at]!.entry = this.entry;
      // Sent again, it is no newer than it was.
      this.questions.set(name, alike);
      return true;
    }
    return false;
  }

  // --- reports ------------------------------------------------------------------------------------------------------

  private static readonly kept = new KeptList<Sent>("reports");

  /** Those that have gone out since the last state was handled: what the server has told before answers none of them. */
  private static readonly made = new Set<string>();

  /** They wait for the player who has made them. */
  private static get reports(): Sent[] {
    return this.kept.of(facts.playerId());
  }
  private static set reports(reports: Sent[]) {
    this.kept.set(facts.playerId(), reports);
  }

  /**
   * Something has happened that the server must hear of, and may hear of twice. It is sent at each entry into the game
   * until `confirmed`.
   */
  static report(name: string, values: readonly unknown[]): void {
    const sent = { name, values };
    this.made.add(keyOf(sent));
    if (!this.reports.some((other) => keyOf(other) === keyOf(sent))) this.reports = [...this.reports, sent];
  }

  /** The server has answered such a report: the oldest of this name that was made since the state and whose values are meant. */
  static confirmed(name: string, isMeant: (...values: any[]) => boolean = () => true): void {
    const { reports } = this;
    const at = reports.findIndex((report) => report.name === name && this.made.has(keyOf(report)) && isMeant(...report.values));
    if (at >= 0) this.reports = reports.toSpliced(at, 1);
  }

  static sendReports(senders: Senders): void {
    for (const { name, values } of this.reports) senders.get(name)?.(...values);
  }
}
