/** The rows of a table with numbers as keys, each with its key, in their order. */
export const rowsOf = <Row extends object>(table: Readonly<Record<string, Row>> | null | undefined): (Row & { id: number })[] =>
  Object.entries(table ?? {}).map(([id, row]) => ({ ...row, id: Number(id) }));

/** The rows 1 to `count` of a table that is regular. */
export const numbered = <Row>(count: number, make: (id: number) => Row): Record<number, Row> =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, make(i + 1)]));
