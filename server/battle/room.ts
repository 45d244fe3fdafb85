import { randomUUID } from "node:crypto";
import { BattleFightEndReason } from "#battle/battle_const";
import type { fightdLoginCalls, sfightUserCalls } from "#battle/schema";
import type { Player, Session } from "../feature";
import { shared } from "../world/shared";
import type { Fight } from "./fight";
import type { Drop } from "./formations";
import { FRAME_RATE, type Setup } from "./setup";

const {
  END_FIGHT_REASON_NORMAL: NORMAL,
  END_FIGHT_REASON_NOT_AUTH_TIMEOUT: NEVER_CAME,
  END_FIGHT_REASON_NOT_AUTH_LOGOUT: LEFT_BEFORE_LOGIN,
  END_FIGHT_REASON_NOT_START_CORRUPT: NEVER_STARTED,
  END_FIGHT_REASON_NOT_START_LOGOUT: LEFT_BEFORE_START,
  END_FIGHT_REASON_ERROR: ERROR,
  END_FIGHT_REASON_VISIT_RETREAT: RETREAT,
} = BattleFightEndReason;

/** Seconds that a room waits for its player, and then for the map to load. */
const [LOGIN_TIME, LOADING_TIME] = [30, 180];
/** Seconds after which a player who hasn't come may have another fight instead. */
const ON_THE_WAY = 3;
/** The result travels on the other line and may be quicker, so empty frames keep it away from the deciding frame. */
const TRAILING_FRAMES = 10;

export type BattleLine = Session<unknown, typeof fightdLoginCalls | typeof sfightUserCalls>;

/** The rooms whose fights are not settled yet. */
const roomsOf = shared(() => ({ open: new Set<Room>(), lastId: 0 }));

export const roomOf = (player: Player): Room | undefined => [...roomsOf(player.server).open].find((room) => room.player === player);

/** Where one player's fight is played in real time, from the fight's announcement to its end. */
export class Room {
  readonly id: number;
  readonly password = randomUUID();

  /** The player has lost the line, and is shown no result unless the fight was decided. */
  isCut = false;

  private readonly openedAt: number;
  private line?: BattleLine;
  private isStarted = false;
  private isQuick = false;
  /** When the next frame is due, in the server's milliseconds. */
  private dueAt = 0;
  private trailed = 0;
  private cancelTimer: () => void;

  /** `onEnd` is called exactly once; `quietly` when the player is not to hear of it. */
  constructor(
    readonly player: Player,
    readonly fight: Fight,
    private readonly setup: Setup,
    private readonly onEnd: (reason: BattleFightEndReason, quietly: boolean) => void,
  ) {
    const rooms = roomsOf(player.server);
    this.id = ++rooms.lastId;
    this.openedAt = player.server.now();
    rooms.open.add(this);
    this.cancelTimer = player.server.after(LOGIN_TIME, () => this.end(NEVER_CAME));
  }

  /** The room that a login names rightly, if nobody is in it yet. */
  static find({ server }: BattleLine, uid: number, id: number, password: string): Room | undefined {
    return [...roomsOf(server).open].find((room) => room.id === id && room.player.uid === uid && room.password === password && !room.line);
  }

  /** The player is in it, or on the way. */
  get isInUse(): boolean {
    return !!this.line || this.player.server.now() - this.openedAt <= ON_THE_WAY;
  }

  private get isOpen(): boolean {
    return roomsOf(this.player.server).open.has(this);
  }

  admit(line: BattleLine): void {
    this.line = line;
    this.wait(LOADING_TIME, () => this.end(NEVER_STARTED));
    line.send.rpc_client_sfight_user_auth(this.id);
    const { goal, attack } = this.setup;
    if (goal === "hold") line.send.rpc_client_sfight_user_dw_attack_info(attack.generals, attack.soldiers);
    line.send.rpc_client_sfight_user_init_fight(JSON.stringify(this.fight.snapshot), FRAME_RATE);
  }

  /** The client has built the map: frames begin. */
  start(): void {
    if (this.isStarted || !this.isOpen) return;
    this.isStarted = true;
    this.dueAt = this.player.server.elapsed() + this.frameTime;
    this.play();
  }

  drop(drop: Drop): void {
    if (this.isStarted && this.isOpen) this.fight.drop(drop);
  }

  setQuick(on: boolean): void {
    this.isQuick = on;
  }

  retreat(): void {
    this.line?.send.rpc_client_sfight_user_retreat(0);
    this.end(RETREAT);
  }

  onBattleLineLost(): void {
    this.isCut = true;
    this.end(this.isStarted ? RETREAT : LEFT_BEFORE_START);
  }

  /** A client that is in the room leaves by closing the battle's line too. */
  onGameLineLost(): void {
    if (!this.line) this.end(LEFT_BEFORE_LOGIN);
  }

  /** Makes way for another fight of the same player. */
  abandon(): void {
    this.end(RETREAT, true);
  }

  private get frameTime(): number {
    return 1000 / FRAME_RATE / (this.isQuick ? 2 : 1);
  }

  /** Sends the frames that are due. They are counted from the start, so that late timers don't slow the fight. */
  private play(): void {
    const { fight, player } = this;
    try {
      while (this.dueAt <= player.server.elapsed()) {
        if (fight.isOver) this.trailed++;
        const commands = JSON.stringify(fight.step());
        this.line!.send.rpc_client_sfight_user_frame(fight.frame, commands);
        // After a pause of the server the deciding frame leaves late too.
        this.dueAt = (fight.isOver && !this.trailed ? player.server.elapsed() : this.dueAt) + this.frameTime;
        if (this.trailed >= TRAILING_FRAMES) break;
      }
    } catch (error) {
      this.end(ERROR);
      throw error;
    }
    if (this.trailed >= TRAILING_FRAMES) this.end(NORMAL);
    else this.wait((this.dueAt - player.server.elapsed()) / 1000, () => this.play());
  }

  private wait(seconds: number, run: () => void): void {
    this.cancelTimer();
    this.cancelTimer = this.player.server.after(seconds, run);
  }

  private end(reason: BattleFightEndReason, quietly = false): void {
    if (!roomsOf(this.player.server).open.delete(this)) return;
    this.cancelTimer();
    // What is decided stands, whatever happens in the frames behind it.
    this.onEnd(this.fight.isOver ? NORMAL : reason, quietly);
  }
}
