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
  /** After which (of `SentAgain`) the last lines came. */
  private static entry = 0;

  @s2c<Calls>()
  static rpc_client_gonggao(announcements: Announcement[]): void {
    this.windowGG = announcements.filter(({ id }) => !this.seeArr.includes(id));
  }

  @s2c<Calls>()
  static rpc_client_gonggao_scroll(_kind: number, lines: Announcement[]): void {
    // After a broken line the server says again what may still wait.
    const waiting = this.entry === SentAgain.entry ? [] : this.tipsGG.map(({ id }) => id);
    this.entry = SentAgain.entry;
    this.tipsGG.push(...lines.filter(({ id }) => !waiting.includes(id)));
    EventManager.Instance.emit(EventConfig.GONGGAO_TIP_UPDATE);
  }

  /** A line that has begun scrolls to its end. */
  @s2c<Calls>() static rpc_client_gonggao_scroll_end(): void {}

  /** The announcement won't pop up again before the next start. */
  static seeGG(id: number): void {
    this.seeArr.push(id);
  }
}
