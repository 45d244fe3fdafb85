import { legionPerkCalls } from "#legion/perks/schema";
import { feature, type Player } from "#server/feature";
import { helpUpgrade } from "#server/features/growth/upgrade";
import { give } from "#server/features/items/items";
import { legionOf, membersOf } from "#server/world/legions";
import type { Person } from "#server/world/people";
import { HOUR } from "#server/world/time";

/** Two of the player's legion. */
function comrades({ server, uid }: Player): Person[] {
  const legion = legionOf(server, uid);
  return legion
    ? membersOf(server, legion)
        .filter((member) => member.uid !== uid)
        .slice(0, 2)
    : [];
}

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "legion_stand_in",
  calls: [legionPerkCalls],
  unheard: [
    "rpc_server_legion_bargaining_info",
    "rpc_server_legion_bargaining_data",
    "rpc_server_legion_help_list",
    "rpc_server_legion_active_drawed",
    "rpc_server_legion_active_info",
  ],
  state: (player) => ({
    packets: comrades(player).map(({ uid, name, avatar }, i) => ({ packId: i + 1, uid, name, avatar })),
    helped: false,
  }),
  handlers: {
    rpc_server_legion_redpack_draw({ player, send, state }, packId) {
      const packet = state.packets.findIndex((other) => other.packId === packId);
      if (packet < 0) return;
      state.packets.splice(packet, 1);
      // A source whose gains show as toasts: the packet's own source asks for the legion's result screen.
      give(player, "mission.mainComplete", { 101000: 66 });
      send.rpc_client_legion_redpack_list(3, state.packets);
    },
    rpc_server_legion_help_send_help: ({ player }) => helpUpgrade(player, 600),
    rpc_server_legion_help_do_help_all({ send, state }) {
      state.helped = true;
      send.rpc_client_legion_help_info([]);
    },
  },
  onEnter({ player, send, server, state }) {
    send.rpc_client_legion_redpack_list(3, state.packets);
    send.rpc_client_legion_help_info(
      state.helped
        ? []
        : comrades(player)
            .slice(0, 1)
            .map(({ uid }) => ({ uid, endTime: server.now() + HOUR })),
    );
  },
});
