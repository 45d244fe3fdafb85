import type { GameServer } from "#server/game_server";
import type { Line } from "#server/session";

/** When a line breaks. A request is lost with its line, or carried out without an answer; a message is the last to arrive. */
export type Moment = { at: "now"; network?: "battle" } | { at: "request"; carriedOut: boolean } | { at: "message"; number: number };

/** What a tested client says and hears until the line breaks, and whether it gets a new one. */
export class BadLine {
  cuts = 0;
  private moment?: Moment;
  private outage = 0;
  private downUntil = 0;
  /** Lines whose client has gone, which the server has not noticed yet. */
  private readonly broken = new Set<Line>();

  constructor(private readonly server: GameServer) {
    const [open, handle, step] = [server.open.bind(server), server.handle.bind(server), server.step.bind(server)];
    for (const line of server.linesOf()) this.listenTo(line);
    server.open = (path, wire) => {
      const line = open(path, wire);
      this.listenTo(line);
      if (this.isDown) this.broken.add(line);
      return line;
    };
    server.handle = (line, name, values) => {
      if (this.broken.has(line)) return;
      const { moment } = this;
      if (moment?.at === "request") {
        this.break(line);
        if (!moment.carriedOut) return;
      }
      handle(line, name, values);
    };
    server.step = () => {
      for (const line of this.broken) line.close();
      this.broken.clear();
      step();
    };
  }

  private listenTo(line: Line): void {
    const send = line.send.bind(line);
    line.send = (name, values) => {
      if (this.broken.has(line)) return;
      send(name, values);
      if (this.moment?.at === "message" && --this.moment.number <= 0) this.break(line);
    };
  }

  get isDown(): boolean {
    return this.server.elapsed() < this.downUntil;
  }

  /** Breaks the line once, and for so many seconds nobody gets a new one. */
  cut(moment: Moment, seconds: number): void {
    this.moment = moment;
    this.outage = seconds;
    if (moment.at !== "now") return;
    const lines = this.server.linesOf().filter(({ network }) => !moment.network || network === moment.network);
    for (const line of lines) this.break(line);
  }

  /** It breaks no more; an outage goes on. */
  calm(): void {
    this.moment = undefined;
  }

  /** There is a line again, too. */
  mend(): void {
    this.calm();
    this.downUntil = 0;
  }

  private break(line: Line): void {
    this.moment = undefined;
    this.cuts++;
    this.broken.add(line);
    this.downUntil = this.server.elapsed() + this.outage * 1000;
  }
}
