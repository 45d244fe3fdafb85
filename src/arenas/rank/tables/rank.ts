import { table } from "#content/table";
import { Rank_Type } from "../rank_type";

/** A kind of rank list. */
export interface RankRow {
  name: string;
  sort?: number;
  /** The unlock code of its mode. */
  unlock?: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    rank: RankRow;
  }
}

export default table<RankRow>("rank", {
  [Rank_Type.FORCE]: { name: "战 力", sort: 1 },
  [Rank_Type.LEGION]: { name: "军 团", sort: 2, unlock: "LEGION" },
  [Rank_Type.PVE]: { name: "主 线", sort: 3, unlock: "YTTX" },
  [Rank_Type.PVP]: { name: "攻城掠地", sort: 4, unlock: "GCLD" },
  [Rank_Type.TRIAL]: { name: "兵法试炼", sort: 5, unlock: "BFSL" },
  [Rank_Type.MATCH]: { name: "群雄争霸", sort: 6, unlock: "QXZB" },
  [Rank_Type.TREA_HUNT]: { name: "洛阳探宝" },
  [Rank_Type.DEFENSE_PAVILION]: { name: "守卫剑阁", sort: 7 },
  [Rank_Type.YZ_ZY]: { name: "讨伐异族军团榜" },
  [Rank_Type.YZ_PLAYER]: { name: "讨伐异族个人榜" },
  [Rank_Type.MILLION_FORGE]: { name: "百炼成兵" },
  [Rank_Type.WAR_SIMULATE]: { name: "战场演武" },
  [Rank_Type.DEFENSE_PAVILION_ENDLESS]: { name: "守卫剑阁无尽模式" },
  [Rank_Type.MANEUVER]: { name: "演武" },
  [Rank_Type.ALIEN_INVADE]: { name: "蛮族入侵" },
  [Rank_Type.PVE_ADVENTURE]: { name: "冒险冲榜PVE" },
  [Rank_Type.LEGION_BRAWL_PERSON]: { name: "军团乱斗个人榜" },
  [Rank_Type.LEGION_BRAWL_LEGION]: { name: "军团乱斗军团榜" },
  [Rank_Type.DUNGEON_PLAYER]: { name: "地宫探宝玩家排行榜" },
  [Rank_Type.DUNGEON_TEAM]: { name: "地宫探宝队伍排行榜" },
  [Rank_Type.BHHM_PLAYER]: { name: "军团联盟个人排行榜" },
  [Rank_Type.BHHM_LEGION]: { name: "军团联盟军团排行榜" },
  [Rank_Type.MILLION_FORGE_LAST]: { name: "百炼成兵(上期排行)" },
});
