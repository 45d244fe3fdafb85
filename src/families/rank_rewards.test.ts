/*
 * Checks how first places become bands, how these are worded, and which band holds a place.
 */
import { expect, test } from "vitest";
import { bandHolds, bandOf, bandsFrom, bandText, bandTitle } from "./rank_rewards";

const bands = bandsFrom(["101", "1", "11", "2", "4"]);

test("bands follow each other by number, and the last one has no end", () => {
  // The arrow keeps `map`'s index out of `bandText`'s separator; passed bare, the second band
  // would read "213".
  expect(bands.map((band) => bandText(band))).toEqual(["1", "2-3", "4-10", "11-100", "100+"]);
  expect(bands.map(bandTitle)).toEqual(["第 1 名", "第2~3名", "第4~10名", "第11~100名", "第 100+ 名"]);
  expect([bandText(bandOf([4, 10]), " ~ "), bandText(bandOf([3, 3]))]).toEqual(["4 ~ 10", "3"]);
});

test.each([
  [-1, []],
  [0, []],
  [4, [4]],
  [10, [4]],
  [100, [11]],
  [5000, [101]],
])("place %i lies in the bands %j", (rank, ids) => {
  expect(bands.filter((band) => bandHolds(band, rank)).map(({ id }) => id)).toEqual(ids);
});
