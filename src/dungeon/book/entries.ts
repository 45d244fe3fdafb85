/** What the intelligence book tells of each layer. */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { topLayer } from "../dungeon_rules";
import type { DungeonBoxRewardRow, DungeonMonsterRow, DungeonPvpRow, DungeonSecretsRoomRow } from "../tables/dungeon_events";

export enum BookKind {
  MONSTER = 1,
  RIVAL = 2,
  BOX = 3,
  ROOM = 4,
}

/** `id` is the row's; that of a box is also its item. */
export type BookEntry = { id: number } & (
  | { type: BookKind.MONSTER; config: DungeonMonsterRow }
  | { type: BookKind.RIVAL; config: DungeonPvpRow }
  | { type: BookKind.BOX; config: DungeonBoxRewardRow }
  | { type: BookKind.ROOM; config: DungeonSecretsRoomRow }
);

const entriesOf = <Kind extends BookKind, Row>(type: Kind, table: Readonly<Record<string, Row>> | null | undefined) =>
  Object.entries(table ?? {}).map(([id, config]) => ({ type, config, id: Number(id) }));

export function bookEntries(layer: number): BookEntry[] {
  const tables = TableManager.Instance;
  const isHere = ({ config }: { config: { layer: number } }): boolean => config.layer === layer;
  const allBoxes = entriesOf(BookKind.BOX, tables.getWholeTable(TableConfig.INFO_DUNGEON_BOX_REWARD));
  const boxes = entriesOf(BookKind.BOX, tables.getWholeTable(TableConfig.INFO_DUNGEON_BOX_EVENT))
    .filter(isHere)
    .flatMap(({ config }) => Object.values(config.reward))
    .flatMap(({ reward }) => allBoxes.find(({ id }) => id in reward) ?? []);
  return [
    ...entriesOf(BookKind.MONSTER, tables.getWholeTable(TableConfig.INFO_DUNGEON_MONSTER_EVENT)).filter(isHere),
    ...(layer === topLayer() ? entriesOf(BookKind.RIVAL, tables.getWholeTable(TableConfig.INFO_DUNGEON_PVP_EVENT)) : []),
    ...boxes,
    ...entriesOf(BookKind.ROOM, tables.getWholeTable(TableConfig.INFO_DUNGEON_SECRETS_ROOM_EVENT)).filter(isHere),
  ];
}
