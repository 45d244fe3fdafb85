import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { PvePto } from "#pve/campaign/pve_pto";
import { DefenceWarPto } from "#pve/pavilion/defence_war_pto";
import { Rank_Type } from "./rank_type";
import type { RankEntry } from "./schema";

export const lordTitle = ({ lordLv = 0 }: Pick<RankEntry, "lordLv">): string =>
  TableManager.Instance.getTable(TableConfig.INFO_ZHUGONG_LV, lordLv)?.name ?? "";

/** The server in brackets; empty for an entry that names none. */
export function serverText({ serverName, host }: RankEntry): string {
  const name = serverName || host?.name;
  return name ? `【${name}】` : "";
}

/** The last stage of the campaign. */
export function passText({ levelId = 0 }: Pick<RankEntry, "levelId">): string {
  const stage = PvePto.getPassTable(levelId);
  return stage ? `${stage.cid}-${stage.lid}` : "无";
}

export function trialText({ chapterId = 0, levelId }: RankEntry): string {
  const chapter = TableManager.Instance.getTable(TableConfig.INFO_PVE_TRIAL_CHAPTER, chapterId);
  return chapter ? `${chapter.name}${chapter.cshow}-${levelId}` : "未通关";
}

/** How far an entry has come, as podium, rows and own line write it. */
export function progressText(entry: RankEntry, kind: Rank_Type): string {
  switch (kind) {
    case Rank_Type.ALIEN_INVADE:
      return Tools.getNumberSimplify(entry.totalDamage ?? 0);
    case Rank_Type.MANEUVER:
      return Tools.getNumberSimplify(entry.score ?? 0);
    case Rank_Type.DEFENSE_PAVILION: {
      const wave = DefenceWarPto.InfoLayer(entry.layerId ?? 0);
      return wave ? `第${wave.cid}章-第${wave.layerIdx}波` : "-";
    }
    case Rank_Type.PVE:
      return passText(entry);
    case Rank_Type.TRIAL:
      return trialText(entry);
    case Rank_Type.TREA_HUNT:
    case Rank_Type.WAR_SIMULATE:
    case Rank_Type.MILLION_FORGE:
    case Rank_Type.MILLION_FORGE_LAST:
      return Tools.getNumberSimplify(entry.actVal ?? 0);
    case Rank_Type.YZ_PLAYER:
      return Tools.getNumberSimplify(entry.totalScore ?? 0);
    default:
      return "";
  }
}
