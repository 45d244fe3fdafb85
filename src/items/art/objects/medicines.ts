/** What is eaten, drunk or worn on the road. */
import { body, box, cord, etch, inlay, made, moved, oval, tilt, trim, turned, writing } from "#treasures/pictures/pieces/craft";
import { glint, shine } from "./finish";

const pill = (x: number, y: number, r: number): string =>
  body(oval(x, y, r)) + shine(`M${x - r * 0.5} ${y - r * 0.2}q${r * 0.1} ${-r * 0.4} ${r * 0.5} ${-r * 0.45}`, 2.2);

const sandal = (...straps: string[]): string =>
  body("M0 6q20 2 20 30q-6 16 -2 34q2 22 -18 24q-20 -2 -18 -24q4 -18 -2 -34q0 -28 20 -30Z") +
  etch("M-14 26h28M-16 36h32M-13 46h26M-12 56h24M-13 66h26M-14 76h28M-10 16h20M-9 86h18") +
  straps.join("");

export const medicines: Record<string, string> = {
  体力: made(
    "bamboo",
    "red",
    ...[-1, 1].map((side) =>
      moved(side * 22, side * 3, 0.96, tilt(side * 8, sandal(cord("M-18 50q4 -20 18 -26q14 6 18 26", 4), cord("M0 24v-8", 4)))),
    ),
  ),
  体力丹: made(
    "white",
    "red",
    body(turned("12,20 14,30 34,42 34,78 22,92")),
    trim("M-15 14q15 -12 30 0l2 12h-34Z"),
    made("red", "gold", trim("M-17 44h34v36h-34Z"), body("M-14 47h28v30h-28Z")),
    writing("力", 0, 48, 27, "#fff6dc"),
    shine("M-27 50v18"),
    made("red", "gold", pill(34, 80, 14), pill(-36, 84, 11)),
  ),
  凝魂丹: made(
    "violet",
    "gold",
    body(turned("5,16 6,22 20,28 19,42 8,50 31,60 33,84 14,95")),
    trim(box(0, 4, 13, 13)),
    made("red", "gold", cord("M-11 49q11 5 22 0M10 50q16 0 18 14M10 50q12 6 10 20", 4)),
    shine("M-13 30q2 -4 7 -5M-23 72q1 -8 8 -12"),
    made("gold", "gold", pill(34, 86, 10)),
    glint(30, 22, 11),
  ),
  清心露: made(
    "jade",
    "ice",
    body("M-48 60q4 -22 40 -26q44 -2 56 22q-2 26 -46 30q-44 2 -50 -26Z"),
    etch("M0 62l-40 -6M0 62l-26 -20M0 62l6 -26M0 62l34 -18M0 62l44 2M0 62l22 18M0 62l-10 22M0 62l-36 10"),
    made("ice", "blue", body("M2 4q24 30 24 42a24 22 0 0 1 -48 0q0 -12 24 -42Z")),
    shine("M-12 46q1 -10 8 -18", 4.5),
  ),
  醒神汤: made(
    "clay",
    "black",
    made("white", "white", inlay("M-16 30q-8 -8 0 -14t0 -12M2 28q-8 -8 0 -14t0 -12M20 30q-8 -8 0 -14t0 -12").replace("1.6", "4")),
    body("M-44 46h88q-2 32 -24 40h-40q-22 -8 -24 -40Z"),
    made("amber", "red", body(oval(0, 46, 44, 12)), trim(oval(-10, 45, 7, 4) + oval(12, 48, 8, 4))),
    trim("M-18 86h36v8h-36Z"),
    inlay("M-34 62q6 8 12 0t12 0t12 0t12 0t12 0t8 0"),
  ),
};
