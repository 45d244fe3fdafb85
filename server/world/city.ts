import type { BuildingInfo, DefenceUnit } from "#pve/schema";

/** What a visitor sees and an attacker meets. */
export interface City {
  buildings: BuildingInfo[];
  units: DefenceUnit[];
}

const layout: [tmpId: number, col: number, row: number][] = [
  [1001, 9, 31],
  [1002, 2, 27],
  [1003, 18, 27],
  [1004, 10, 26],
  [1005, 2, 18],
  [1006, 10, 18],
  [1007, 18, 18],
  ...Array.from({ length: 20 }, (_, i): [number, number, number] => [1000, i + 1, 16]),
];
const posts = [
  [5, 20],
  [13, 20],
  [5, 26],
  [13, 26],
];

/** The camp behind two rows of towers and a wall, all of one level. */
export function city(grade: number): City {
  const kinds = [...new Set(layout.map(([tmpId]) => tmpId))].sort((a, b) => a - b);
  return {
    buildings: kinds.map((tmpId) => ({ tmpId, grade, canUpGrade: 1, upCompleteTime: 0, achRec: [], extra: "{}" })),
    units: [
      ...layout.map(([tmpId, col, row], i) => ({ bid: i + 1, tmpId, pos: [col, row], extraInfo: "" })),
      ...posts.map((pos, i) => ({ bid: -(i + 1), tmpId: 0, pos: [...pos], extraInfo: "" })),
    ],
  };
}
