/** What is paid with. */
import { body, both, box, cord, etch, inlay, made, moved, oval, rod, tilt, trim, writing } from "#treasures/pictures/pieces/craft";
import { ring, shine } from "./finish";

const coin = (x: number, y: number, r: number): string =>
  body(oval(x, y, r) + box(x, y - r * 0.27, r * 0.54, r * 0.54)) +
  etch(oval(x, y, r * 0.8)) +
  etch(`M${x - r * 0.62} ${y - 3}v6M${x + r * 0.62} ${y - 3}v6M${x - 3} ${y - r * 0.58}h6M${x - 3} ${y + r * 0.58}h6`) +
  shine(`M${x - r * 0.78} ${y - r * 0.3}q${r * 0.14} ${-r * 0.36} ${r * 0.5} ${-r * 0.52}`);

/** A printed slip with one large character. */
const slip = (text: string): string =>
  body(box(0, 6, 54, 88)) +
  inlay("M-21 12h42v76h-42Z") +
  trim(oval(0, 48, 21)) +
  writing(text, 0, 29, 34, "#fff6dc") +
  inlay("M-14 19h28M-14 78h28M-14 82h28");

const bolt = (x: number, y: number): string =>
  body(`M${x - 30} ${y}h52v26h-52a12 13 0 0 1 0 -26Z`) +
  trim(`M${x - 14} ${y}h9v26h-9Z`) +
  made("silk", "gold", body(oval(x + 22, y + 13, 9, 13)), etch(`M${x + 22} ${y + 13}q4 -5 4 2t-7 4t-3 -11t10 0`));

export const money: Record<string, string> = {
  元宝: made(
    "gold",
    "amber",
    trim("M-48 24C-38 38 -20 34 0 34S38 38 48 24C50 42 38 58 0 58S-50 42 -48 24Z"),
    body("M-24 50C-24 20 24 20 24 50C14 58 -14 58 -24 50Z"),
    shine("M-15 40q3 -9 12 -11"),
    body("M-48 24C-44 46 -24 55 0 55S44 46 48 24C56 64 34 86 0 86S-56 64 -48 24Z"),
    shine("M-42 46q4 20 18 28"),
    etch("M-20 76q20 6 40 0"),
  ),
  金钱: made("brass", "red", cord("M-34 8q8 8 14 22M-12 46l20 14M24 74q10 8 12 20", 3), coin(-17, 36, 29), coin(17, 64, 31)),
  点券: made("silk", "red", tilt(-14, moved(-4, 0, 0.94, slip(""))), tilt(8, slip("券"))),
  夺宝券: made(
    "pink",
    "violet",
    tilt(
      -16,
      body("M-46 26h92v15a9 9 0 0 0 0 18v15h-92v-15a9 9 0 0 0 0 -18Z"),
      inlay("M20 30v4M20 40v4M20 50v4M20 60v4M20 68v3"),
      trim(oval(-14, 50, 20)),
      writing("宝", -14, 33, 32, "#fff6dc"),
    ),
  ),
  战功: made(
    "gold",
    "red",
    both(body("M7 62l12 -4l10 38h-6Z")),
    body("M-4 66h8l-2 28h-4Z"),
    rod("M18 40q20 2 2 18", 3.5),
    rod("M-8 24v-12M6 24v-12", 3),
    body(oval(-8, 10, 5, 4) + oval(6, 10, 5, 4)),
    body("M-48 10q26 18 48 14q22 0 44 -14q-22 16 -22 30v14q-20 22 -40 0v-16q-20 -8 -30 -28Z"),
    trim("M-18 42h40v10h-40Z"),
    shine("M-34 20q10 10 20 12"),
  ),
  贡献: made("blue", "gold", bolt(-2, 64), bolt(6, 37), made("red", "gold", bolt(-4, 10))),
  征税令·二时辰: made("jade", "gold", purse("二")),
  征税令·六时辰: made("red", "gold", purse("六")),
  矿工: made(
    "steel",
    "wood",
    tilt(42, made("wood", "wood", rod("M0 2v96", 5)), body("M-40 24q40 -32 80 0q-16 -8 -30 -8h-20q-14 0 -30 8Z")),
    made(
      "bamboo",
      "red",
      moved(
        0,
        12,
        0.9,
        body("M0 30l46 42q-46 20 -92 0Z"),
        etch("M0 30l-26 48M0 30v50M0 30l26 48M-18 47q18 7 36 0M-33 62q33 13 66 0"),
        trim(oval(0, 31, 5)),
      ),
    ),
  ),
};

function purse(hours: string): string {
  return (
    body("M-16 20q-14 -8 -12 -16q10 4 14 0q8 6 14 0q8 6 14 0q4 4 14 0q0 10 -12 16Z") +
    body("M-14 24h28q34 22 30 54q-6 16 -44 16t-44 -16q-4 -32 30 -54Z") +
    cord("M-16 23h32", 4) +
    trim(oval(0, 62, 21)) +
    writing(hours, 0, 43, 33) +
    shine("M-34 62q2 -16 14 -26") +
    made("gold", "gold", ring(32, 86, 10), ring(-34, 90, 8))
  );
}
