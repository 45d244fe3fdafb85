import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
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
  onInfo: (info: PlayerViewInfo) => void;
  onMagicals?: (magicals: MagicalLoadout) => void;
  onSeals?: (seals: string) => void;
  onHorses?: (horses: HorseLoadout) => void;
}

const ALL_PARTS = ["player", "generals", "magicals", "seals", "horses"] as const;
/** Seconds of silence after which the next request may go out: while card or generals are missing, and once both are there. */
const PATIENCE = 3;
const QUIET = 0.3;
const MOST_UNHEARD = 8;

/**
 * Asks the server for the cards of players and robots. Only one part of an answer says whose it is, and the others may come
 * in any order or not at all. So one request is out at a time, and the next one waits until its answer is over.
 */
export class ViewPto {
  private static readonly queue: Request[] = [];
  /** The request that went out last hears whatever comes. */
  private static current?: Request;
  private static answer: Partial<Parts> = {};
  private static isAnswering = false;
  /** Requests that were given up, which the line may have lost. */
  private static readonly unheard: Request[] = [];
  /** Players whose card didn't come in time, and may still come. */
  private static readonly overdue = new Set<number>();
  /** One of them has come; there is no telling its parts from the right ones, so the request is repeated. */
  private static isMixed = false;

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
    EventManager.Instance.on(EventConfig.GAME_RECONNECT, this.askAgain, this);
    this.queue.push({ uid: Number(uid), battleType, onInfo, onMagicals, onSeals, onHorses });
    if (!this.isAnswering) this.askNext();
  }

  private static readonly askNext = (): void => {
    GlobalSchedule.Instance.unschedule(this.askNext);
    this.isAnswering = false;
    const next = this.isMixed ? this.current : this.queue.shift();
    if (!next) return;
    if (this.current && !this.answer.player) this.overdue.add(this.current.uid);
    if (!this.isMixed) this.noteSilence();
    this.current = next;
    this.answer = {};
    this.isMixed = false;
    this.waitForParts(PATIENCE);
    this.rpc_server_view_info(next.uid, JSON.stringify({ battleType: next.battleType }));
  };

  /** Whoever asked on the broken line still waits, for a screen asks once for what it shows. The newest one lies on top. */
  private static askAgain(): void {
    this.noteSilence();
    this.queue.unshift(...this.unheard.splice(0).reverse());
    this.overdue.clear();
    this.isMixed = false;
    if (this.queue.length) this.askNext();
  }

  private static noteSilence(): void {
    const { current, answer } = this;
    if (!current || (answer.player && answer.generals)) return;
    this.unheard.push(current);
    if (this.unheard.length > MOST_UNHEARD) this.unheard.shift();
    this.current = undefined;
  }

  private static waitForParts(seconds: number): void {
    this.isAnswering = true;
    GlobalSchedule.Instance.unschedule(this.askNext);
    GlobalSchedule.Instance.scheduleOnce(this.askNext, seconds);
  }

  @s2c<Calls>()
  static rpc_client_view_info(player: ViewedPlayer): void {
    // Another number alone says nothing: a robot's card may bear one.
    if (this.overdue.delete(player.uid) && player.uid !== this.current?.uid) this.isMixed = true;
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
    if (this.isMixed) return this.waitForParts(QUIET);
    const { answer } = this;
    const isFirstCard = kind === "player" && !answer.player;
    answer[kind] = part;
    this.waitForParts(answer.player && answer.generals ? QUIET : PATIENCE);
    // Parts are held back until the card has shown that they are the right ones.
    if (isFirstCard) for (const held of ALL_PARTS) if (held !== "generals" && held in answer) this.handOut(held);
    if (!isFirstCard && answer.player) this.handOut(kind);
    if (ALL_PARTS.every((each) => each in answer)) this.askNext();
  }

  private static handOut(kind: keyof Parts): void {
    const { player, generals, magicals, seals, horses } = this.answer;
    if (kind === "magicals") this.current?.onMagicals?.(magicals!);
    else if (kind === "seals") this.current?.onSeals?.(seals!);
    else if (kind === "horses") this.current?.onHorses?.(horses!);
    else if (player && generals) this.current?.onInfo({ vinfo: player, ...generals });
  }
}
