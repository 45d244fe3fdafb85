import { type DUNGEON_LOG_TYPE, DUNGEON_TEAM_LOG_TYPE } from "#dungeon/dungeon_const";
import { dungeonCalls, type DungeonLogArgs, type DungeonLogPlayer, type DungeonLogRecord } from "#dungeon/schema";
import { feature, type Player } from "#server/feature";
import type { GameServer } from "#server/game_server";
import { findPerson } from "#server/world/people";
import { castMatesOf } from "./foes";
import { type LogLine, standingOf, teamWith } from "./store";

/** So many entries of a log are sent. */
const NEWEST = 50;

const { TEAM_LOG_TYPE_FIGHT_WIN, TEAM_LOG_TYPE_OPEN_BOX, TEAM_LOG_TYPE_BUY_SELL, TEAM_LOG_TYPE_EVENT_SPECIAL } = DUNGEON_TEAM_LOG_TYPE;

export const logOwn = (player: Player, logTmp: DUNGEON_LOG_TYPE, args: DungeonLogArgs): void =>
  void standingOf(player).log.push({ logTmp, args });

export const logTeam = ({ server, uid }: Player, logTmp: DUNGEON_TEAM_LOG_TYPE, args: DungeonLogArgs): void =>
  void teamWith(server, uid)?.log.push({ logTmp, args: { ...args, u: uid } });

/** What the teammates without an account have done. */
const DEEDS: LogLine[] = [
  { logTmp: TEAM_LOG_TYPE_EVENT_SPECIAL, args: { r: { 101000: 50, 250014: 1 } } },
  { logTmp: TEAM_LOG_TYPE_BUY_SELL, args: { e: 40005 } },
  { logTmp: TEAM_LOG_TYPE_OPEN_BOX, args: { r: 250012 } },
  { logTmp: TEAM_LOG_TYPE_FIGHT_WIN, args: { t: "monster", e: 10003, r: { 250003: 1, 101001: 6000 } } },
];

function asSent(server: GameServer, log: LogLine[]): [DungeonLogRecord[], DungeonLogPlayer[]] {
  const lines = log.slice(-NEWEST);
  const named = new Set(lines.flatMap(({ args: { u, tu, hu, mu } }) => [u, tu, hu, mu]));
  return [
    lines.map(({ logTmp, args }) => ({ logTmp, args: JSON.stringify(args) })),
    [...named]
      .flatMap((uid) => (uid && findPerson(server, uid)) || [])
      .map(({ uid, name, host, avatar, avatarFrame }) => ({ uid, name, host: host.name, avatar, avaFrame: avatarFrame })),
  ];
}

/** The team's log and the personal one. */
export default feature({
  name: "dungeon_logs",
  calls: dungeonCalls,
  handlers: {
    rpc_server_dungeon_log({ player, server, send }) {
      const mates = castMatesOf(player);
      const earlier = mates.length
        ? DEEDS.map(({ logTmp, args }, i) => ({ logTmp, args: { ...args, u: mates[i % mates.length]!.uid } }))
        : [];
      send.rpc_client_dungeon_log(...asSent(server, [...earlier, ...(teamWith(server, player.uid)?.log ?? [])]));
    },
    rpc_server_dungeon_player_log({ player, server, send }, reads) {
      if (reads) standingOf(player).hasUnreadLog = false;
      send.rpc_client_dungeon_player_log(...asSent(server, standingOf(player).log));
    },
  },
});
