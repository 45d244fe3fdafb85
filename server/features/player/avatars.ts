import { playerCalls } from "#player/schema";
import { feature, type Player } from "#server/feature";
import { generalsOf } from "#server/features/generals/owned";
import { serverTable } from "#server/tables";
import { change } from "./player";

/** The heads and frames that a player may wear. */
const avatars = feature({
  name: "avatars",
  calls: playerCalls,
  order: 11,
  state: ({ isVeteran }) => ({ frames: isVeteran ? ["0", "1"] : ["0"] }),
  handlers: {
    rpc_server_player_set_avatar({ player, send }, id) {
      const owned = headsOf(player).includes(id);
      if (owned) change(player, { avatar: id });
      send.rpc_client_player_set_avatar(owned ? 1 : 0);
    },
    rpc_server_player_set_avatar_frame({ player, send, state }, id) {
      const owned = state.frames.includes(id);
      if (owned) change(player, { avatarFrame: id });
      send.rpc_client_player_set_avatar_frame(owned ? 1 : 0);
    },
  },
  onEnter({ player, send, state }) {
    sendHeads(player);
    send.rpc_client_player_avatar_frame_list(state.frames);
  },
});
export default avatars;

/** A general who has joined lends the player his head; the first one is everybody's. */
function headsOf(owner: Player): string[] {
  const heads = new Set(generalsOf(owner).map(({ gTmpId }) => serverTable("info_general_res")[gTmpId]!.head));
  return Object.entries(serverTable("info_player_avatar")).flatMap(([id, { avatar }]) => (id === "0" || heads.has(avatar) ? [id] : []));
}

export const sendHeads = (owner: Player): void => owner.push(playerCalls, "rpc_client_player_avatar_list", headsOf(owner));

/** Gives a frame around the head, a row of "info_player_avatar_frame". */
export function grantFrame(owner: Player, id: string): void {
  const { frames } = owner.of(avatars);
  if (frames.includes(id)) return;
  frames.push(id);
  owner.push(playerCalls, "rpc_client_player_avatar_frame_list", frames);
}
