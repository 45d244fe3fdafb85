import { parseObject } from "#core/data/json";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { fillRichText } from "#families/log_face";
import { ItemPto } from "#items/item_pto";
import { DUNGEON_LOG_TYPE as Own, DUNGEON_TEAM_LOG_TYPE as Team } from "../dungeon_const";
import { layerRow, miscRow } from "../dungeon_rules";
import { withServer } from "../health";
import type { DungeonLogArgs, DungeonLogPlayer, DungeonLogRecord } from "../schema";
import { offerOf } from "../trader_offer";

/** The tabs of the log. */
export enum LogKind {
  HELP = 1,
  TEAM = 2,
  PERSON = 3,
}

export interface LogLine {
  /** Rich text. */
  text: string;
  /** Whose head stands beside it; the player's own without one. */
  uid?: number;
  rewards?: RewardMap;
}

const UNKNOWN = "神秘人";
const itemName = (id: number | undefined): string => ItemPto.getTable(id ?? 0)?.name ?? "";

/** Puts a record into words; nothing when its template is unknown. */
export function lineOf(
  { logTmp, args }: DungeonLogRecord,
  kind: LogKind,
  players: ReadonlyMap<number, DungeonLogPlayer>,
): LogLine | undefined {
  const tables = TableManager.Instance;
  const table = kind === LogKind.TEAM ? TableConfig.INFO_DUNGEON_TEAM_LOG : TableConfig.INFO_DUNGEON_PERSON_LOG;
  const template = tables.getTable(table, logTmp)?.logText;
  if (template === undefined) return undefined;

  const { u = 0, tu = 0, hu = 0, mu = 0, hp = 0, d, ts = 0, dl, t, e = 0, r } = parseObject<DungeonLogArgs>(args) ?? {};
  const say = (...values: string[]): string => fillRichText(template, values);
  const full = (uid: number): string => (players.has(uid) ? withServer(players.get(uid)!.host, players.get(uid)!.name) : UNKNOWN);
  const foe = (uid: number): string =>
    t === "monster" ? (tables.getTable(TableConfig.INFO_DUNGEON_MONSTER_EVENT, e)?.name ?? "") : full(uid);
  const share = `${hp / 100}%`;
  const rewards = typeof r === "object" ? r : undefined;
  const keyAndBox = (): string[] => [itemName(miscRow().boxKey[Number(r)]), itemName(Number(r))];
  const inBox = (): RewardMap | undefined => tables.getTable(TableConfig.INFO_DUNGEON_BOX_REWARD, Number(r))?.reward;

  if (kind === LogKind.TEAM) {
    const mate = players.get(u)?.name ?? UNKNOWN;
    switch (logTmp) {
      case Team.TEAM_LOG_TYPE_FIGHT_WIN:
        return { text: say(mate, foe(tu)), uid: u, rewards };
      case Team.TEAM_LOG_TYPE_OPEN_BOX:
        return { text: say(mate, ...keyAndBox()), uid: u, rewards: inBox() };
      case Team.TEAM_LOG_TYPE_BUY_SELL:
        return { text: say(mate), uid: u, rewards: offerOf(e)?.goods };
      case Team.TEAM_LOG_TYPE_EVENT_SPECIAL:
        return { text: say(mate), uid: u, rewards };
      default:
        return { text: template };
    }
  }
  switch (logTmp) {
    case Own.LOG_TYPE_BE_FIGHT_LOSE: {
      const lost = rewardsToArray(d).map(({ id, amount }) => `${itemName(id)}*${amount}`);
      const pieces = [[full(u), share], lost.length && [lost.join("")], ts > 0 && [ts], dl && [layerRow(dl)?.layerName ?? ""]];
      const texts = template.split("|").map((piece, i) => (pieces[i] ? fillRichText(piece, pieces[i]) : ""));
      return { text: texts.join(""), uid: u };
    }
    case Own.LOG_TYPE_BE_FIGHT_WIN:
      return { text: say(full(u), share), uid: u };
    case Own.LOG_TYPE_FIGHT_WIN:
      return { text: say(foe(u), share), rewards };
    case Own.LOG_TYPE_FIGHT_LOSE:
      return { text: say(foe(u), share) };
    case Own.LOG_TYPE_HELP:
      return { text: say(full(mu), full(tu), share), rewards };
    case Own.LOG_TYPE_BE_HELP:
      return { text: say(full(hu), full(tu), share), uid: hu, rewards };
    case Own.LOG_TYPE_EVENT_BOX:
    case Own.LOG_TYPE_EVENT_SPECIAL:
      return { text: template, rewards };
    case Own.LOG_TYPE_OPEN_BOX:
      return { text: say(...keyAndBox()), rewards: inBox() };
    case Own.LOG_TYPE_EVENT_SELL:
      return {
        text: template,
        rewards: { [miscRow().scoreItemId]: tables.getTable(TableConfig.INFO_DUNGEON_TRADER_EVENT, e)?.score ?? 0 },
      };
    case Own.LOG_TYPE_BUY_SELL:
      return { text: template, rewards: offerOf(e)?.goods };
    default:
      return { text: template };
  }
}
