import { legionCalls } from "#legion/schema";
import { feature } from "#server/feature";
import { give } from "#server/features/items/items";
import { HOUR } from "#server/world/time";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "legion_stand_in",
  calls: [legionCalls],
  unheard: ["rpc_server_legion_active_drawed", "rpc_server_legion_active_info"],
  state: () => ({
    status: { legionId: "l1", pos: 3, name: "虎豹骑", icon: "", signCnt: 0 },
    packets: [
      { packId: 1, uid: 200003, name: "白马义从", avatar: "3" },
      { packId: 2, uid: 200001, name: "定军老将", avatar: "1" },
    ],
    helped: false,
  }),
  handlers: {
    rpc_server_legion_my_status: ({ send, state }) => send.rpc_client_legion_my_status(state.status),
    rpc_server_legion_redpack_draw({ player, send, state }, packId) {
      const packet = state.packets.findIndex((other) => other.packId === packId);
      if (packet < 0) return;
      state.packets.splice(packet, 1);
      // A source whose gains show as toasts: the packet's own source asks for the legion's result screen.
      give(player, "mission.mainComplete", { 101000: 66 });
      send.rpc_client_legion_redpack_list(3, state.packets);
    },
    rpc_server_legion_help_do_help_all({ send, state }) {
      state.helped = true;
      send.rpc_client_legion_help_info([]);
    },
  },
  onEnter({ send, server, state }) {
    send.rpc_client_legion_my_status(state.status);
    send.rpc_client_legion_redpack_list(3, state.packets);
    send.rpc_client_legion_help_info(state.helped ? [] : [{ uid: 200002, endTime: server.now() + HOUR }]);
  },
});
