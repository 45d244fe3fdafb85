import { expect, test } from "vitest";
import { picture } from "#content/art/paint";
import { boundsOf, covered } from "#content/art/render";
import { cardHead, parts, size, standing } from "./figure/figure";
import { middleOf } from "./figure/pose";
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

test("the main screen's narrow cards cut nobody's weapon or plume", () => {
  // Half of 128 at a scale of 0.35, less the line around a figure.
  const half = 182 - 3;
  /** From here on the name plate covers them. */
  const belt = 400;
  const cut = people.filter(([, look]) => {
    const { cape: _cut, ...held } = parts(look, cardHead(look));
    const drawn = picture(0, 0, `<g transform="translate(0 -270)">${Object.values(held).join("")}</g>`).svg;
    return covered(drawn, 320, 4).some(([x, y]) => y + 270 < belt && Math.abs(x - middleOf(look)) > half);
  });
  expect(cut.map(([key]) => key)).toEqual([]);
});
