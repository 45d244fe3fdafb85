import type { GeneralLookRecord, GeneralPropertyRecord } from "#generals/schema";
import type { MagicalRecord } from "#growth/schema";
import type { HorseRecord } from "#horses/schema";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { viewCalls, ViewedPlayer } from "./schema";

type Calls = typeof viewCalls;

/** A player's card and line-up, one entry for each class. */
export interface PlayerViewInfo {
  vinfo: ViewedPlayer;
  gids: string[];
  /** An empty slot has an empty `gid`. */
  gis: GeneralLookRecord[];
  pis: GeneralPropertyRecord[];
}

/** The divine weapons of a line-up: their ids by class minus 1, and the weapons themselves. */
export interface MagicalLoadout {
  atkSbs: string[];
  defSbs: string[];
  decSbs: string[];
  mis: MagicalRecord[];
}

export interface HorseLoadout {
  hids: string[];
  his: HorseRecord[];
}

/** The parts of an answer; they come one by one, in any order. */
interface Parts {
  player: ViewedPlayer;
  generals: Omit<PlayerViewInfo, "vinfo">;
  magicals: MagicalLoadout;
  seals: string;
  horses: HorseLoadout;
}

interface Request {
  uid: number;
  battleType: number;
  /** It has been told the answer to an earlier, equal request. */
  isServed?: boolean;
  onInfo: (info: PlayerViewInfo) => void;
  onMagicals?: (magicals: MagicalLoadout) => void;
  onSeals?: (seals: string) => void;
  onHorses?: (horses: HorseLoadout) => void;
}

/**
 * Asks the server for the cards of players and robots. Only one part of an answer says whose it is. The server answers one
 * request after the other, though, so a part that the present answer has already begins the next one.
 */
export class ViewPto {
  /** Asked for and not answered yet, the oldest first. */
  private static waiting: Request[] = [];
  private static answer: Partial<Parts> = {};
  /** Who hears the present answer, once its card has come. */
  private static receivers?: Request[];

  @c2s() static rpc_server_view_info: Send<Calls, "rpc_server_view_info">;

  /**
   * The battle type chooses the line-up that is described. `onInfo` is called when card and generals are there, and again
   * for what the server sends later. A view that may be closed by then checks that it still exists.
   */
  static getPlayerScInfo(
    uid: number | string,
    battleType: number,
    onInfo: Request["onInfo"],
    onMagicals?: Request["onMagicals"],
    onSeals?: Request["onSeals"],
    onHorses?: Request["onHorses"],
  ): void {
    this.waiting.push({ uid: Number(uid), battleType, onInfo, onMagicals, onSeals, onHorses });
    this.rpc_server_view_info(Number(uid), JSON.stringify({ battleType }));
  }

  @s2c<Calls>()
  static rpc_client_view_info(player: ViewedPlayer): void {
    this.receive("player", player);
  }
  @s2c<Calls>()
  static rpc_client_view_general_info(gids: string[], gis: GeneralLookRecord[], pis: GeneralPropertyRecord[]): void {
    this.receive("generals", { gids, gis, pis });
  }
  @s2c<Calls>()
  static rpc_client_view_magical_info(atkSbs: string[], defSbs: string[], decSbs: string[], mis: MagicalRecord[]): void {
    this.receive("magicals", { atkSbs, defSbs, decSbs, mis });
  }
  @s2c<Calls>()
  static rpc_client_view_jiangyin_info(seals: string): void {
    this.receive("seals", seals);
  }
  @s2c<Calls>()
  static rpc_client_view_horse_info(hids: string[], his: HorseRecord[]): void {
    this.receive("horses", { hids, his });
  }

  private static receive<K extends keyof Parts>(kind: K, part: Parts[K]): void {
    if (kind in this.answer && this.waiting.length) {
      this.answer = {};
      this.receivers = undefined;
    }
    this.answer[kind] = part;
    if (this.receivers) return this.handOut(kind);
    if (!this.answer.player) return;
    this.receivers = this.takeRequests(this.answer.player.uid);
    for (const held of ["player", "magicals", "seals", "horses"] as const) if (held in this.answer) this.handOut(held);
  }

  /** Ends the wait of the request that this card answers, and of those before it, which the server has passed over. */
  private static takeRequests(uid: number): Request[] {
    const { waiting } = this;
    const exact = waiting.findIndex((request) => request.uid === uid);
    // A robot's card may bear another number than the robot.
    const index = exact < 0 ? waiting.findIndex(({ isServed }) => !isServed) : exact;
    const request = waiting.splice(0, index + 1).at(-1);
    if (!request) return [];
    // The oldest request may have been lost with the line, and this be the answer to its repetition.
    const equal = waiting.filter((other) => other.uid === request.uid && other.battleType === request.battleType);
    for (const other of equal) other.isServed = true;
    return [request, ...equal];
  }

  private static handOut(kind: keyof Parts): void {
    const { player, generals, magicals, seals, horses } = this.answer;
    for (const request of this.receivers ?? []) {
      if (kind === "magicals") request.onMagicals?.(magicals!);
      else if (kind === "seals") request.onSeals?.(seals!);
      else if (kind === "horses") request.onHorses?.(horses!);
      else if (player && generals) request.onInfo({ vinfo: player, ...generals });
    }
  }
}
