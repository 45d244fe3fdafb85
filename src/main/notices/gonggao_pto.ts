import { SentAgain } from "#core/data/sent_again";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { s2c } from "#net/decorators";
import type { Announcement, announcementCalls } from "../schema";

type Calls = typeof announcementCalls;

/** Keeps the server's announcements until the main screen shows them and takes them out. */
export class GonggaoPto {
  /** Those that pop up, in the server's order. */
  static windowGG: Announcement[] = [];
  /** Lines that scroll by, oldest first. */
  static tipsGG: Announcement[] = [];
  /** Ids of what has popped up since the start. */
  static seeArr: number[] = [];
  /** The lines that have come since the start. */
  private static readonly heard = new Set<string>();
  /** After which (of `SentAgain`) the last lines came. */
  private static entry = 0;

  @s2c<Calls>()
  static rpc_client_gonggao(announcements: Announcement[]): void {
    this.windowGG = announcements.filter(({ id }) => !this.seeArr.includes(id));
  }

  @s2c<Calls>()
  static rpc_client_gonggao_scroll(_kind: number, lines: Announcement[]): void {
    const keyOf = ({ id, content }: Announcement): string => `${id} ${content}`;
    // After a broken line the server says again what the player has read, or is about to.
    const isAgain = this.entry !== SentAgain.entry;
    this.entry = SentAgain.entry;
    this.tipsGG.push(...lines.filter((line) => !isAgain || !this.heard.has(keyOf(line))));
    for (const line of lines) this.heard.add(keyOf(line));
    EventManager.Instance.emit(EventConfig.GONGGAO_TIP_UPDATE);
  }

  /** A line that has begun scrolls to its end. */
  @s2c<Calls>() static rpc_client_gonggao_scroll_end(): void {}

  /** The announcement won't pop up again before the next start. */
  static seeGG(id: number): void {
    this.seeArr.push(id);
  }
}
