import type { RankEntry } from "./schema";

/** Six nameless places that stand for a board until the server has sent it. */
export const placeholderEntries = (fields: Partial<RankEntry> = {}): RankEntry[] =>
  Array.from({ length: 6 }, (_, i) => ({
    rankOrder: i + 1,
    uid: 1,
    name: "",
    avatar: "",
    avaFrame: 0,
    grade: 1,
    force: [0, 1],
    ...fields,
  }));
