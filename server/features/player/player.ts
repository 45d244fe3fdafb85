import { getInt64 } from "#core/text/number_text";
import { type PlayerBasicInfo, playerCalls } from "#player/schema";
import { feature, type Player } from "#server/feature";
import { VETERAN } from "#server/world/hosts";

const names = ["云长不语", "赤壁听风", "常山旧部", "隆中夜读", "虎牢关主", "铜雀春深锁二乔", "江东小乔", "北地孤狼"];

/** No two roles start with the same name. */
function nameOf({ server, uid, isVeteran }: Player): string {
  if (!isVeteran) return `新秀${uid % 100000}`;
  const namesakes = server.players.filter((other) => other.isVeteran && other.uid % names.length === uid % names.length);
  const number = `${namesakes.findIndex((other) => other.uid === uid) || ""}`;
  return names[uid % names.length]!.slice(0, 7 - number.length) + number;
}

function newRole(owner: Player): PlayerBasicInfo {
  const { uid, host, isVeteran } = owner;
  return {
    uid,
    name: nameOf(owner),
    grade: isVeteran ? VETERAN.grade : 1,
    exp: isVeteran ? 260 : 0,
    force: [0, 0],
    avatar: "0",
    avatarFrame: "0",
    firstLoginFlag: isVeteran ? 0 : 1,
    firstRename: 0,
    hostId: host.id,
    hostName: host.name,
  };
}

/** The player's record. Apart from what changes it, because power, missions and locks read it. */
const player = feature({
  name: "player",
  calls: [],
  state: (owner) => ({ info: newRole(owner) }),
  handlers: {},
  standings: {
    LvUpTemplate: (owner): number => owner.of(player).info.grade,
    ForceUpTemplate: (owner): number => getInt64(owner.of(player).info.force),
  },
});
export default player;

/** Changes a player's record and sends it. */
export function change(owner: Player, changes: Partial<PlayerBasicInfo>): void {
  const { info } = owner.of(player);
  Object.assign(info, changes);
  owner.push(playerCalls, "rpc_client_basic_info", info);
}
