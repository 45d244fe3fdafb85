import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { rewardsToArray } from "#core/data/map_tools";
import { ItemId } from "#items/item_const";
import { type MineLogEntry, mineCalls } from "#mines/schema";
import type { CollectionRow, MineMiscRow } from "#mines/tables/mine";
import { type Player, feature } from "#server/feature";
import { countOf } from "#server/features/items/items";
import { setMark } from "#server/features/login/login";
import { serverTable } from "#server/tables";
import { theCast } from "#server/world/cast";
import type { Person } from "#server/world/people";
import { HOUR } from "#server/world/time";

const FIRST_MINERS = 2;
const LONGEST_LOG = 50;

export const mineMisc = (): MineMiscRow => serverTable("info_mine_misc")["1"]!;
export const collectionOf = (mineTmp: number): CollectionRow => serverTable("info_collection")[mineTmp]!;

export enum LogKind {
  COLLECTED = 1,
  ROBBED_OTHER = 3,
  WAS_ROBBED = 5,
  /** By the owner of the point that the player was robbing. */
  WAS_DRIVEN_OFF = 8,
}

type Someone = Pick<Person, "uid" | "name" | "avatar" | "avatarFrame">;

export const portraitOf = ({ uid, name, avatar, avatarFrame }: Someone) => ({
  oneId: String(uid),
  name,
  icon: avatar,
  avaFrame: avatarFrame,
});

/** Who took a point, and from whom if it lay in another's area. */
export function logEntry(strTmp: LogKind, time: number, mineTmp: number, taker: Someone, victim?: Someone): MineLogEntry {
  return {
    ...portraitOf(taker),
    strTmp,
    time,
    mineTmp,
    rewards: rewardsToArray(collectionOf(mineTmp).rewardTotal).map(({ id, amount }) => ({ itemId: id, num: amount })),
    targetOneId: victim ? String(victim.uid) : "",
    targetOneName: victim?.name ?? "",
    targetOneIcon: victim?.avatar ?? "",
    targetAvaFrame: victim?.avatarFrame ?? "",
  };
}

/** What a player has and has done in the mines; the points themselves lie in `areas.ts`. */
const ledger = feature({
  name: "mine_ledger",
  calls: mineCalls,
  state({ isVeteran, server, host }) {
    const foes = isVeteran
      ? theCast()
          .filter((one) => one.host === host)
          .slice(3, 5)
      : [];
    return {
      bought: isVeteran ? 1 : 0,
      energy: isVeteran ? 880 : mineMisc().maxEnergy,
      refreshes: 0,
      dispatches: 0,
      autoEndTime: 0,
      useFreeAuto: 0,
      collCount: isVeteran ? 46 : 0,
      robCount: isVeteran ? 19 : 0,
      log: foes.map((foe, i) => logEntry(LogKind.WAS_ROBBED, server.now() - (2 + i * 5) * HOUR, 3002 + i * 3001, foe)),
      lastReadTime: server.now() - 1,
      nearby: [] as string[],
      enemies: foes.map(({ uid }) => String(uid)),
      /** When the player last asked for new areas, and when they come by themselves. */
      lastRefreshTime: 0,
      nextMatchTime: 0,
      visiting: "",
    };
  },
  handlers: {
    rpc_server_mine_log({ state, send, server }, reading) {
      if (reading) state.lastReadTime = server.now();
      send.rpc_client_mine_log({ infos: state.log, lastReadTime: state.lastReadTime });
    },
  },
  standings: {
    MineBuyCntTemplate: (player: Player): number => player.of(ledger).bought,
    MineColletCntTemplate: (player: Player): number => player.of(ledger).collCount,
    MineRobCntTemplate: (player: Player): number => player.of(ledger).robCount,
  },
});
export default ledger;

export const minersOf = (player: Player): number => FIRST_MINERS + player.of(ledger).bought + countOf(player, ItemId.miner);

export function writeLog(player: Player, entry: MineLogEntry): void {
  const state = player.of(ledger);
  state.log = [entry, ...state.log].slice(0, LONGEST_LOG);
  setMark(player, CommonTipsConfig.MINE_LOG);
}
