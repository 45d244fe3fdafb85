/*
 * Holds what the server says about portrait frames, keyed by gid: the frame each general wears and
 * the frames not yet seen. Messages fill the two maps; changes to the unseen frames go on to the
 * red dots, and a changed frame is announced with GENERAL_HEAD_UPDATE. Screens read through the
 * getters and call look once the player has opened a general's frames.
 */
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { GeneralPto } from "../general_pto";
import type { generalFrameCalls, GeneralFrameRed, GeneralFrameWorn } from "./schema";

type Calls = typeof generalFrameCalls;

/**
 * Worn by a general for whom the server has named no frame.
 */
const DEFAULT_FRAME = 1;

/** The portrait frames that generals wear, and those that are new to the player. */
export class GeneralFramePto {
  private static readonly worn = new Map<string, number>();
  private static readonly fresh = new Map<string, number[]>();
  /**
   * Set once the team events are listened to, so that a repeated message does not register the
   * listeners again.
   */
  private static followsTeam = false;

  @c2s() static rpc_server_general_frame_wear: Send<Calls, "rpc_server_general_frame_wear">;
  @c2s() static rpc_server_general_frame_view: Send<Calls, "rpc_server_general_frame_view">;

  /** The client tells from the stars which frames are unlocked. */
  @s2c<Calls>()
  static rpc_client_general_frame_list(): void {}

  @s2c<Calls>()
  static rpc_client_general_frame_equiped(worn: GeneralFrameWorn[]): void {
    // The marks depend on who is in the line-up, so they are worked out again when the team
    // changes, not only when the server reports new frames.
    if (!this.followsTeam)
      for (const event of [EventConfig.GENERAL_UPDATE, EventConfig.GENERAL_LIST_UPDATE])
        EventManager.Instance.on(event, this.updateRed, this);
    this.followsTeam = true;
    for (const { gid, frameId } of worn) this.worn.set(gid, frameId);
    this.updateRed();
  }

  @s2c<Calls>()
  static rpc_client_general_frame_equiped_update({ gid, frameId }: GeneralFrameWorn): void {
    this.worn.set(gid, frameId);
    EventManager.Instance.emit(EventConfig.GENERAL_HEAD_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_general_frame_red(red: GeneralFrameRed): void {
    this.rpc_client_general_frame_all_red([red]);
  }

  @s2c<Calls>()
  static rpc_client_general_frame_all_red(reds: GeneralFrameRed[]): void {
    // Each entry replaces the general's whole list; an empty one clears the mark.
    for (const { gid, redIdxs } of reds) this.fresh.set(gid, redIdxs);
    this.updateRed();
  }

  static getFrameIdByType(gid: string): number {
    return this.worn.get(gid) ?? DEFAULT_FRAME;
  }

  /** The general's frames that the player has not seen. */
  static getRedInfo(gid: string): number[] | undefined {
    return this.fresh.get(gid);
  }

  /** The player has seen a general's new frames. */
  static look(gid: string): void {
    // The mark goes at once, without waiting for the server, which is told last.
    this.fresh.set(gid, []);
    this.setRed(gid);
    this.rpc_server_general_frame_view(gid);
  }

  /** Shows which generals of the line-up have a new frame. */
  static updateRed(): void {
    // openLock gives a value while the feature is locked, so no mark is set before frames are open
    // to the player.
    if (!Tools.openLock(UnLockConfig.ZS)) for (const slot of GeneralPto.teamGenerals) if (slot) this.setRed(slot.gid);
  }

  /**
   * The dot belongs to the class of the general, not to the gid. The node is inserted before its
   * state is set.
   */
  private static setRed(gid: string): void {
    const row = GeneralPto.templateOf(gid);
    if (!row) return;
    const path = GeneralPto.getGeneralStyleKey(row.fightType);
    RedDotManager.Instance.insertNode(path);
    setDot(path, !!this.fresh.get(gid)?.length);
  }
}
