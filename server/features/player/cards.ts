import { viewCalls, visitCalls } from "#player/cards/schema";
import { feature, type Player } from "#server/feature";
import { attributesOf, propertyOf } from "#server/features/generals/strength";
import { robot } from "#server/world/cast";
import { cardOf, findPerson, type Person } from "#server/world/people";
import player from "./player";

/** What players see of each other: cards, and the city in a visit. */
const cards = feature({
  name: "cards",
  calls: [viewCalls, visitCalls],
  handlers: {
    rpc_server_view_info({ player: owner, send }, uid) {
      const card = personFor(owner, uid);
      const worn = (kind: number): string[] => card.weapons.map((list) => list.find(({ sbTmpId }) => sbTmpId % 10 === kind)?.sbid ?? "");
      send.rpc_client_view_info(cardOf(owner.server, card));
      send.rpc_client_view_general_info(
        card.team.map(({ gid }) => gid),
        card.team,
        card.team.map((general) => propertyOf(attributesOf(general, card.player))),
      );
      send.rpc_client_view_magical_info(worn(1), worn(2), worn(3), card.weapons.flat());
      send.rpc_client_view_jiangyin_info("");
      send.rpc_client_view_horse_info([], []);
    },
    rpc_server_visit({ player: owner, send }, uid) {
      const visited = personFor(owner, uid);
      send.rpc_client_visit_player_info(cardOf(owner.server, visited));
      send.rpc_client_visit_general_info(uid, visited.team, 0);
      send.rpc_client_visit_building_info(visited.city.buildings, visited.city.units);
    },
  },
});
export default cards;

type Introduction = (uid: number, asking: Player) => Person | undefined;
const robotMakers: Introduction[] = [];

/** A mode whose robots are fixed, or whose foes differ for each player, tells who they are when its module loads. */
export const knowRobots = (make: Introduction): void => void robotMakers.push(make);

/** Whom a player has met: the foe of a mode, or somebody of the world. */
export const metPerson = (owner: Player, uid: number): Person | undefined =>
  robotMakers.map((make) => make(uid, owner)).find(Boolean) ?? findPerson(owner.server, uid);

/** Any other number that nobody has is a robot's, of the level of the one who asks. */
export const personFor = (owner: Player, uid: number): Person =>
  metPerson(owner, uid) ?? robot(uid, owner.of(player).info.grade, owner.host);
