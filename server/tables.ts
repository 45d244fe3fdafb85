import { existsSync, readFileSync } from "node:fs";
import { resolve } from "node:path";
import type { RowOf, Table } from "#core/data/table_manager";

const folder = resolve(import.meta.dirname, "../build/assets/data");
const tables = new Map<string, Table<object>>();

/** A built data table by its full name, the same that the client reads: `serverTable("info_ios_iap")`. Empty when nobody declares it. */
export function serverTable<Name extends string>(name: Name): Table<RowOf<Name>> {
  const file = `${folder}/${name}.json`;
  if (!tables.has(name)) tables.set(name, existsSync(file) ? (JSON.parse(readFileSync(file, "utf8")) as Table<object>) : {});
  return tables.get(name) as Table<RowOf<Name>>;
}
