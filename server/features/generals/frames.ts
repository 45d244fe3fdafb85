/*
 * Derives from a general's class and stars which portrait frames it may wear, and nothing stores
 * that set. Requests to wear one are checked against it, and red dots are the part of it that the
 * player has not yet viewed. The frame worn is kept in the state of the owned generals; only the
 * viewed ids are kept here.
 */
import { fitsClass, isUnlockedAt } from "#generals/frames/frame_rules";
import { generalFrameCalls, type GeneralFrameRed } from "#generals/frames/schema";
import type { GeneralRecord } from "#generals/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { sendPower } from "./lineup";
import owned, { DEFAULT_FRAME, frameOf, generalOf, generalsOf } from "./owned";

/** The frames that a general's stars have unlocked. */
function unlockedFor({ gTmpId, star }: GeneralRecord): number[] {
  const { fightType } = serverTable("info_generals")[gTmpId]!;
  return Object.entries(serverTable("info_general_head")).flatMap(([id, row]) =>
    row.unlock && fitsClass(row, fightType) && isUnlockedAt(row, star) ? [Number(id)] : [],
  );
}

/**
 * Unlocked [2, 3] with [2] seen gives [3]; a general never viewed has no list, so all its unlocked
 * frames are new.
 */
const redOf = (owner: Player, general: GeneralRecord): GeneralFrameRed => ({
  gid: general.gid,
  redIdxs: unlockedFor(general).filter((id) => !owner.of(frames).seen.get(general.gid)?.includes(id)),
});

/**
 * Checks nothing: callers must make sure that the frame is allowed.
 */
function wear(owner: Player, gid: string, frameId: number): void {
  owner.of(owned).frames.set(gid, frameId);
  owner.push(generalFrameCalls, "rpc_client_general_frame_equiped_update", { gid, frameId });
}

/** Portrait frames: which ones stars unlock, and putting them on. */
const frames = feature({
  name: "general_frames",
  calls: generalFrameCalls,
  order: 41,
  state: () => ({ seen: new Map<string, number[]>() }),
  handlers: {
    rpc_server_general_frame_wear({ player }, gid, frameId) {
      const general = generalOf(player, gid);
      // The default frame is allowed even when no star unlocks it. A refusal sends no answer.
      if (!general || ![DEFAULT_FRAME, ...unlockedFor(general)].includes(frameId)) return;
      wear(player, gid, frameId);
      // The line-up carries the worn frame as headSkinId, so it has to go out again.
      sendPower(player);
    },
    rpc_server_general_frame_view({ player, state }, gid) {
      const general = generalOf(player, gid);
      if (general) state.seen.set(gid, unlockedFor(general));
    },
  },
  onEnter({ player, send }) {
    send.rpc_client_general_frame_equiped([...player.of(owned).frames].map(([gid, frameId]) => ({ gid, frameId })));
    send.rpc_client_general_frame_all_red(generalsOf(player).map((general) => redOf(player, general)));
  },
});
export default frames;

/** After a change of stars: marks the new frames, and takes off one that is no longer deserved. */
export function matchFrames(owner: Player, general: GeneralRecord): void {
  if (![DEFAULT_FRAME, ...unlockedFor(general)].includes(frameOf(owner, general.gid))) wear(owner, general.gid, DEFAULT_FRAME);
  owner.push(generalFrameCalls, "rpc_client_general_frame_red", redOf(owner, general));
}
