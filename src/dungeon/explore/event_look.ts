import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ItemPto } from "#items/item_pto";
import { PlayerType } from "#player/cards/player_type";
import { DUNGEON_EVENT_TYPE, eventTypeOf } from "../dungeon_const";
import { eventDataOf } from "../dungeon_rules";
import { withServer } from "../health";
import type { DungeonScene } from "../schema";

/** How the event before the player is shown. */
export interface EventLook {
  action: readonly [frame: string, caption: string];
  picture?: readonly [name: string, atlas?: string];
  /** Of the picture; 1 by default. */
  scale?: number;
  /** A foe's name, or the description of a find. */
  info?: string;
  name?: string;
  /** What a foe's card is opened with. */
  card?: { uid: number; type: PlayerType };
}

const ATTACK = ["btn_palace_attack", "攻击"] as const;
const PICK_UP = ["btn_palace_pickup", "拾取"] as const;
const VIEW = ["btn_palace_view", "查看"] as const;

const placeLook = (row: { icon: string; desc: string; name: string } | null | undefined): EventLook =>
  row ? { action: VIEW, picture: [UrlConfig.getDungeonImg(row.icon)], info: row.desc, name: row.name } : { action: VIEW };

export function lookOf(scene: DungeonScene): EventLook {
  const tables = TableManager.Instance;
  const { eventIdx } = scene;
  const data = eventDataOf(scene);
  switch (eventTypeOf(eventIdx)) {
    case DUNGEON_EVENT_TYPE.MONSTER: {
      const row = tables.getTable(TableConfig.INFO_DUNGEON_MONSTER_EVENT, eventIdx);
      if (!row) return { action: ATTACK };
      const card = { uid: row.robotId, type: PlayerType.SHEILD };
      return { action: ATTACK, picture: [`${UrlConfig.MONSTER_BIG_IMG}/${row.icon}`], info: row.name, card };
    }
    case DUNGEON_EVENT_TYPE.PVP: {
      const card = { uid: data.targetUid ?? 0, type: PlayerType.RANK };
      return { action: ATTACK, info: withServer(data.targetUserServer, data.targetUserName), card };
    }
    case DUNGEON_EVENT_TYPE.BOX: {
      const [boxId = 0] = Object.keys(
        tables.getTable(TableConfig.INFO_DUNGEON_BOX_EVENT, eventIdx)?.reward[data.reward ?? ""]?.reward ?? {},
      );
      const row = tables.getTable(TableConfig.INFO_DUNGEON_BOX_REWARD, boxId);
      if (!row) return { action: PICK_UP };
      return {
        action: PICK_UP,
        picture: [row.icon, UrlConfig.DUNGEON_ATLAS],
        scale: 1.5,
        info: row.desc,
        name: ItemPto.getTable(Number(boxId))?.name,
      };
    }
    case DUNGEON_EVENT_TYPE.TRADER:
      return placeLook(tables.getTable(TableConfig.INFO_DUNGEON_TRADER_EVENT, eventIdx));
    default:
      return placeLook(tables.getTable(TableConfig.INFO_DUNGEON_SECRETS_ROOM_EVENT, eventIdx));
  }
}
