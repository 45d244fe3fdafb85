/*
 * Connects a battle line to its room and passes the player's orders on to it. Login comes first:
 * it finds the room and seats the line, and every later order looks up that seat.
 */
import { fightdLoginCalls, sfightUserCalls } from "#battle/schema";
import type { Drop } from "#server/battle/formations";
import { type BattleLine, Room, roomOf } from "#server/battle/room";
import { feature } from "#server/feature";

/** The room that each line has logged in to. A line that hasn't is not heard. */
const seats = new WeakMap<BattleLine, Room>();

/**
 * Makes the handler for one kind of drop; a position left out becomes -1, -1.
 */
const dropping =
  (kind: Drop["kind"]) =>
  (line: BattleLine, template: number, [col = -1, row = -1]: readonly number[]): void =>
    seats.get(line)?.drop({ kind, template, col, row });

/** The battle server's end of the second line. */
export default feature({
  name: "battle_line",
  calls: [fightdLoginCalls, sfightUserCalls],
  handlers: {
    rpc_server_fightd_login(line, { uid, roomId, pwd }) {
      const room = line.network === "battle" ? Room.find(line, uid, roomId, pwd) : undefined;
      if (!room) return line.send.rpc_client_fightd_login_return({ result: -1, msg: "战斗房间已失效，请重新挑战" });
      line.login(room.player.account, room.player.host);
      // The seat is taken and the login answered before `admit`, so whatever the room sends from
      // there follows the answer.
      seats.set(line, room);
      line.send.rpc_client_fightd_login_return({ result: 0, msg: "" });
      room.admit(line);
    },
    rpc_server_sfight_user_start_fight: (line) => seats.get(line)?.start(),
    rpc_server_sfight_user_assign_general: dropping("general"),
    rpc_server_sfight_user_assign_soldier: dropping("soldier"),
    rpc_server_sfight_user_quick: (line) => seats.get(line)?.setQuick(true),
    rpc_server_sfight_user_unquick: (line) => seats.get(line)?.setQuick(false),
    rpc_server_sfight_user_retreat: (line) => seats.get(line)?.retreat(),
  },
  onClose(line) {
    // A lost game line has no seat, so its room is found through the player.
    if (line.network === "battle") seats.get(line)?.onBattleLineLost();
    else roomOf(line.player)?.onGameLineLost();
  },
});
