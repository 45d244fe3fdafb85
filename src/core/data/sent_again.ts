import { facts } from "./facts";
import { KeptList } from "./kept_list";

/** A request of the game server, with the values it was sent with. */
interface Sent {
  readonly name: string;
  readonly values: readonly unknown[];
}

type Senders = ReadonlyMap<string, (...values: any[]) => void>;

const isSame = (one: Sent, other: Sent): boolean => one.name === other.name && JSON.stringify(one.values) === JSON.stringify(other.values);

/** What the client says again when it has entered the game anew, since the line or the game may have ended before the answer. */
export class SentAgain {
  // --- reports ------------------------------------------------------------------------------------------------------

  private static readonly kept = new KeptList<Sent>("reports");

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
    if (!this.reports.some((other) => isSame(sent, other))) this.reports = [...this.reports, sent];
  }

  /** The server has answered such a report: the oldest of this name whose values are meant. */
  static confirmed(name: string, isMeant: (...values: any[]) => boolean = () => true): void {
    const { reports } = this;
    const at = reports.findIndex((report) => report.name === name && isMeant(...report.values));
    if (at >= 0) this.reports = reports.toSpliced(at, 1);
  }

  static sendReports(senders: Senders): void {
    for (const { name, values } of this.reports) senders.get(name)?.(...values);
  }
}
