/*
 * Describes the messages about portrait frames: the records they carry and the number and
 * arguments of each call. GeneralFramePto takes the types of its senders and handlers from here.
 */
import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

export const GeneralFrameWorn = record("GeneralFrameWorn", { gid: str, frameId: int });
export type GeneralFrameWorn = Rec<typeof GeneralFrameWorn>;

/** The frames of a general that the player has not seen yet. */
export const GeneralFrameRed = record("GeneralFrameRed", { gid: str, redIdxs: list(int) });
export type GeneralFrameRed = Rec<typeof GeneralFrameRed>;

/**
 * Each object after the number is one argument, in order: wearing a frame sends the gid first and
 * then the frame id.
 */
export const generalFrameCalls = calls("general_frame", {
  rpc_server_general_frame_wear: [6200, { gid: str }, { frameId: int }],
  rpc_server_general_frame_view: [6201, { gid: str }],

  rpc_client_general_frame_list: [6250, { frameIds: list(int) }],
  rpc_client_general_frame_equiped: [6251, { worn: list(GeneralFrameWorn) }],
  rpc_client_general_frame_equiped_update: [6252, { worn: GeneralFrameWorn }],
  rpc_client_general_frame_red: [6253, { red: GeneralFrameRed }],
  rpc_client_general_frame_all_red: [6254, { reds: list(GeneralFrameRed) }],
});
