import { table } from "#content/table";

export default [
  /** The treasures by id; there are none yet. */
  table<{ quality: number }>("treasure", {}),
  /** By quality: the levels of a treasure between two stars. */
  table<{ maxGrade: number }>("treasure_qulity", Object.fromEntries([2, 3, 4, 5, 8].map((quality) => [quality, { maxGrade: 10 }]))),
];
