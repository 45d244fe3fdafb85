/** A row as the client reads it: plain values by field name. */
export type Row = object;

export interface TableSource<T extends Row = Row> {
  kind: "table";
  name: string;
  rows: Record<string, T>;
}

/**
 * Declares a data table: `export default table<AvatarRow>("player_avatar", [{ id: 1, ... }])`. Rows are an object
 * keyed by id, or a list of rows with a field `id`.
 */
export function table<T extends Row>(
  name: string,
  rows: Record<string | number, T> | readonly (T & { id: string | number })[],
): TableSource<T> {
  if (!Array.isArray(rows)) return { kind: "table", name, rows: rows as Record<string, T> };
  const byId: Record<string, T> = {};
  for (const row of rows as (T & { id: string | number })[]) {
    if (row.id === undefined) throw new Error(`Table "${name}": the row ${JSON.stringify(row)} lacks its field "id"`);
    if (String(row.id) in byId) throw new Error(`Table "${name}": two rows have the id "${row.id}": change one`);
    byId[String(row.id)] = row;
  }
  return { kind: "table", name, rows: byId };
}
