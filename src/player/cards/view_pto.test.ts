import { expect, test, vi } from "vitest";
import type { GeneralLookRecord } from "#generals/schema";
import type { MagicalRecord } from "#growth/schema";
import type { ViewedPlayer } from "./schema";
import { ViewPto } from "./view_pto";

type Part = "card" | "generals" | "weapons";

const parts: Record<Part, (uid: number) => void> = {
  card: (uid) => ViewPto.rpc_client_view_info({ uid } as ViewedPlayer),
  generals: (uid) => ViewPto.rpc_client_view_general_info([], [{ gid: `g${uid}` } as GeneralLookRecord], []),
  weapons: (uid) => ViewPto.rpc_client_view_magical_info([], [], [], [{ sbid: `w${uid}` } as MagicalRecord]),
};

// "7 card" is a part of the answer about player 7; what the callbacks of each request hear is written the same way.
test.each<[string, number[], string[], string[]]>([
  ["the parts of one answer in any order make one call", [1], ["1 weapons", "1 generals", "1 card"], ["1: 1 g1", "1: w1"]],
  ["what the server sends later is told again", [1], ["1 card", "1 generals", "1 generals"], ["1: 1 g1", "1: 1 g1"]],
  [
    "two players asked for at once",
    [1, 2],
    ["1 card", "1 generals", "1 weapons", "2 card", "2 generals", "2 weapons"],
    ["1: 1 g1", "1: w1", "2: 2 g2", "2: w2"],
  ],
  [
    "the same, with the generals first and a robot without weapons",
    [1, 2],
    ["1 generals", "1 card", "2 generals", "2 card", "2 weapons"],
    ["1: 1 g1", "2: 2 g2", "2: w2"],
  ],
  ["a request that nobody answers", [1, 2], ["2 generals", "2 card"], ["2: 2 g2"]],
  ["a robot whose card bears another number", [7, 2], ["9 card", "9 generals", "2 card", "2 generals"], ["7: 9 g9", "2: 2 g2"]],
  [
    "one player, another, and the first again",
    [1, 2, 1],
    ["1 card", "1 generals", "2 generals", "2 card", "1 generals", "1 card"],
    ["1: 1 g1", "1: 1 g1", "2: 2 g2", "1: 1 g1"],
  ],
  [
    "a lost request doesn't keep the answer from its repetition",
    [1, 1, 7],
    ["1 card", "1 generals", "9 card", "9 generals"],
    ["1: 1 g1", "1: 1 g1", "7: 9 g9"],
  ],
])("%s", (_, asked, received, expected) => {
  const heard: string[] = [];
  vi.spyOn(ViewPto, "rpc_server_view_info").mockImplementation(() => {});
  for (const uid of asked) {
    ViewPto.getPlayerScInfo(
      uid,
      5,
      ({ vinfo, gis }) => heard.push(`${uid}: ${vinfo.uid} ${gis[0]!.gid}`),
      ({ mis }) => heard.push(`${uid}: ${mis[0]!.sbid}`),
    );
  }
  for (const part of received) {
    const [uid, kind] = part.split(" ") as [string, Part];
    parts[kind](Number(uid));
  }
  expect(heard).toEqual(expected);
});
