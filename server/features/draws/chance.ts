import { drawByWeight } from "#server/features/items/items";

/** One of these rows, each as likely as its weight says. */
export const pickByWeight = <Row extends { weight: number }>(rows: readonly Row[]): Row =>
  rows[drawByWeight(rows.map(({ weight }, index) => [weight, { index }])).index!]!;
