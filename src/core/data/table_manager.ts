import type { JsonAsset } from "#engine/assets/assets";
import { DATA_BUNDLE, ResLoader } from "../resources/res_loader";
import { ResManager } from "../resources/res_manager";

/**
 * The row types by table name without its "info_". Whoever writes a table adds its own:
 * `declare module "#core/data/table_manager" { interface TableRows { player_avatar: AvatarRow } }`
 */
export interface TableRows {}

/** The row of a table that nobody has described yet. */
export type UnknownRow = Readonly<Record<string, unknown>>;

export type RowOf<Name extends string> = Name extends `info_${infer Short}`
  ? Short extends keyof TableRows
    ? TableRows[Short]
    : UnknownRow
  : UnknownRow;

/** A table by row id. Walked with integer ids first and ascending, then the others as the file has them. */
export type Table<Row> = Readonly<Record<string, Row>>;

/** Holds all data tables in memory and answers every look-up at once. Rows are shared: nobody changes them. */
export class TableManager {
  private static instance?: TableManager;
  static get Instance(): TableManager {
    return (TableManager.instance ??= new TableManager());
  }

  isLoaded = false;
  private list = new Map<string, Table<object>>();

  /** Loads every table. Rejects when that fails; the caller tells the player and may call again. */
  async init(): Promise<void> {
    const assets = await new Promise<JsonAsset[]>((resolve, reject) => {
      ResLoader.loadDir(DATA_BUNDLE, "/", "json", (error, tables) => {
        if (error) reject(error);
        else if (tables.length) resolve(tables);
        else reject(new Error(`The bundle "${DATA_BUNDLE}" holds no tables: build the content anew`));
      });
    });
    console.log("配置表加载完成");
    this.setTables(Object.fromEntries(assets.map((a) => [a.path.slice(a.path.lastIndexOf("/") + 1), a.json as Table<object>])));
    ResManager.Instance.releaseDir(DATA_BUNDLE, "/");
  }

  /** Takes tables that are in memory already, by their full names; tests start with it. */
  setTables(tables: Readonly<Record<string, Table<object>>>): void {
    this.list = new Map(Object.entries(tables));
    this.isLoaded = true;
  }

  /** The row, or nothing. A table without a described row type can be given one: `getTable<{ icon: string }>(name, id)`. */
  getTable<Name extends string>(name: Name, id: string | number): RowOf<Name> | undefined;
  getTable<Row extends object>(name: string, id: string | number): Row | undefined;
  getTable(name: string, id: string | number): unknown {
    const table = this.getWholeTable(name);
    return table && Object.hasOwn(table, id) ? table[id] : undefined;
  }

  getWholeTable<Name extends string>(name: Name): Table<RowOf<Name>> | undefined;
  getWholeTable<Row extends object>(name: string): Table<Row> | undefined;
  getWholeTable(name: string): Table<object> | undefined {
    if (!this.isLoaded) {
      console.error("配置表未加载");
      return undefined;
    }
    const table = this.list.get(name);
    if (!table) console.error(`找不到配置表： ${name}`);
    return table;
  }

  getLength(name: string): number {
    return Object.keys(this.getWholeTable(name) ?? {}).length;
  }
}
