import type { GeneralLookRecord, GeneralPropertyRecord } from "../generals/schema";
import type { MagicalRecord } from "../growth/schema";
import type { HorseRecord } from "../horses/schema";
import { c2s, s2c } from "../net/decorators";
import type { Send } from "../net/schema_dsl";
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
  /** Whose the present answer is, once its card has come. */
  private static request?: Request;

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
    this.waiting.push({ uid: Number(uid), onInfo, onMagicals, onSeals, onHorses });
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
      this.request = undefined;
    }
    this.answer[kind] = part;
    if (this.request) return this.handOut(kind);
    const { player } = this.answer;
    if (!player) return;
    // What was asked before that has been left unanswered. A robot's card may bear another number than the robot.
    const index = Math.max(0, this.waiting.findIndex(({ uid }) => uid === player.uid));
    this.request = this.waiting.splice(0, index + 1).at(-1);
    this.handOut("player");
    for (const other of ["magicals", "seals", "horses"] as const) if (other in this.answer) this.handOut(other);
  }

  private static handOut(kind: keyof Parts): void {
    const { player, generals, magicals, seals, horses } = this.answer;
    const request = this.request;
    if (kind === "magicals") request?.onMagicals?.(magicals!);
    else if (kind === "seals") request?.onSeals?.(seals!);
    else if (kind === "horses") request?.onHorses?.(horses!);
    else if (player && generals) request?.onInfo({ vinfo: player, ...generals });
  }
}
