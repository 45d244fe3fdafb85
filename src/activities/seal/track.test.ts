/*
 * Checks the lengths of a row's three bars at the ends of the track, between milestones and far
 * beyond the last one.
 */
import { expect, test } from "vitest";
import { trackOf } from "./track";

// At 12 in the row for 10, the way to 15 is covered by two fifths: 150 * 2 / 5 = 60.
test.each([
  [0, { own: 5, above: 10 }, [0, 0, 0]],
  [1, { own: 5, above: 10 }, [0, 0, 30]],
  [3, { own: 5, above: 10 }, [0, 15, 75]],
  [12, { below: 5, own: 10, above: 15 }, [60, 75, 0]],
  [12, { below: 10, own: 15, above: 20 }, [0, 0, 0]],
  [14, { below: 10, own: 15, above: 20 }, [0, 45, 0]],
  [2000, { below: 995, own: 1000 }, [0, 75, 0]],
])("the track at a score of %d in the row %o", (score, needs, [upper, lower, bottom]) => {
  expect(trackOf(score, needs)).toEqual({ upper, lower, bottom });
});
