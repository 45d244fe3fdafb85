import { expect, test } from "vitest";
import { boundsOf } from "#content/art/render";
import { size, standing } from "./figure/figure";
import { everyone } from "./generals";

const people = Object.entries(everyone);

test("no two of one camp share hat and beard", () => {
  const worn = new Map<string, string>();
  const twins = people.flatMap(([key, { camp, hat, beard = "none" }]) => {
    const other = worn.get(`${camp} ${hat} ${beard}`);
    worn.set(`${camp} ${hat} ${beard}`, key);
    return other ? [`${other} and ${key}`] : [];
  });
  expect(twins).toEqual([]);
});

test("the picture of a general holds the whole figure", () => {
  // Bounds have a little room around them.
  const room = 3;
  const cut = people.filter(([, look]) => {
    const { x, y, width, height } = boundsOf(standing(look).svg);
    return Math.min(x, y) < -room || x + width > size.width + room || y + height > size.height + room;
  });
  expect(cut.map(([key]) => key)).toEqual([]);
});
