/** Symbols of the period that the vector icon set lacks: one outline each, holes cut out, in a square of 512. */

type Point = readonly [x: number, y: number];

const at = ([cx, cy]: Point, r: number, angle: number): string =>
  `${(cx + r * Math.cos(angle)).toFixed(1)} ${(cy + r * Math.sin(angle)).toFixed(1)}`;
const circle = ([cx, cy]: Point, r: number): string => `M${cx - r} ${cy}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;
const square = ([cx, cy]: Point, half: number): string => `M${cx - half} ${cy - half}h${2 * half}v${2 * half}h${-2 * half}Z`;

/** A piece of a jade ring between two angles, its ends broken. */
function shard(middle: Point, from: number, to: number, [inner, outer]: Point): string {
  const [turn, step] = [(outer - inner) / 3, 0.13];
  return (
    `M${at(middle, outer, from)}A${outer} ${outer} 0 0 1 ${at(middle, outer, to)}` +
    `L${at(middle, outer - turn, to - step)}L${at(middle, outer - 2 * turn, to + step / 2)}L${at(middle, inner, to - step)}` +
    `A${inner} ${inner} 0 0 0 ${at(middle, inner, from - step)}` +
    `L${at(middle, outer - 2 * turn, from + step / 2)}L${at(middle, outer - turn, from - step)}Z`
  );
}

/** A closed line whose corners are worn round. */
function worn(corners: string): string {
  const [first, ...others] = (corners.match(/\d+ \d+/g) ?? []).map((point) => point.split(" ").map(Number) as unknown as Point);
  const middles = [...others, first!].map(([x, y], i, all) => {
    const [beforeX, beforeY] = all.at(i - 1)!;
    return `${beforeX} ${beforeY} ${(x + beforeX) / 2} ${(y + beforeY) / 2}`;
  });
  return `M${middles.at(-1)!.split(" ").slice(2).join(" ")}Q${middles.join("Q")}Z`;
}

/** The first of two round coins gives way to the one before it. */
function coins(back: Point, front: Point, r: number, gap: number): string {
  const [dx, dy] = [front[0] - back[0], front[1] - back[1]];
  const distance = Math.hypot(dx, dy);
  const cut = r + gap;
  const [toFront, half] = [Math.atan2(dy, dx), Math.acos((r * r + distance * distance - cut * cut) / (2 * r * distance))];
  const moon = `M${at(back, r, toFront + half)}A${r} ${r} 0 1 1 ${at(back, r, toFront - half)}A${cut} ${cut} 0 0 0 ${at(back, r, toFront + half)}Z`;
  return moon + square(back, r * 0.25) + circle(front, r) + square(front, r * 0.27);
}

/** A wheel of eight spokes. */
function wheel(middle: Point, r: number): string {
  const spokes = Array.from({ length: 8 }, (_, i) => {
    const angle = (i * Math.PI) / 4;
    return `M${at(middle, r * 0.26, angle - 0.22)}L${at(middle, r * 0.78, angle - 0.075)}L${at(middle, r * 0.78, angle + 0.075)}L${at(middle, r * 0.26, angle + 0.22)}Z`;
  });
  return circle(middle, r) + circle(middle, r * 0.8) + circle(middle, r * 0.24) + spokes.join("");
}

/** An outline of absolute points, turned clockwise around (0, 0) and moved. */
const turned = (outline: string, degrees: number, [x, y]: Point): string =>
  outline.replace(/(-?\d+) (-?\d+)/g, (_, px: string, py: string) => {
    const [r, angle] = [Math.hypot(+px, +py), Math.atan2(+py, +px) + (degrees * Math.PI) / 180];
    return at([x, y], r, angle);
  });

/** A tall shield with its boss cut out. */
const tallShield = (x: number, y: number): string =>
  `M${x} ${y}q36 30 78 26q12 190 -78 290q-90 -100 -78 -290q42 4 78 -26Z${circle([x, y + 130], 28)}`;

/** A wild goose in flight, its neck stretched to the left. */
function goose(x: number, y: number, size: number): string {
  const outline =
    "M-156 2 -116 -12 -92 8 -30 10C-14 -50 30 -96 96 -104C66 -70 56 -34 56 6C80 14 100 26 128 54L64 50C20 66 -30 56 -56 30L-108 26 -120 14Z";
  return outline.replace(/(-?\d+) (-?\d+)/g, (_, dx: string, dy: string) => `${Math.round(x + +dx * size)} ${Math.round(y + +dy * size)}`);
}

const THIRD = (2 * Math.PI) / 3;

export const drawn: Record<string, string> = {
  "jade-pieces": [0, 1, 2]
    .map((i) => {
      const [from, apart] = [i * THIRD - 1.2, 30];
      const middle: Point = [256 + apart * Math.cos(from + THIRD / 2), 256 + apart * Math.sin(from + THIRD / 2)];
      return shard(middle, from + 0.14, from + THIRD - 0.14, [84, 216]);
    })
    .join(""),
  "jade-disc":
    [216, 188, 168, 72].map((r) => circle([256, 256], r)).join("") +
    Array.from({ length: 10 }, (_, i) => circle([256 + 120 * Math.cos(i * 0.6283), 256 + 120 * Math.sin(i * 0.6283)], 15)).join(""),
  "scholar-stone":
    [
      "128 396 136 322 88 262 66 176 122 152 96 88 158 62 192 92 206 14 306 8 338 84 404 70 446 152 396 198 426 262 346 282 330 320 386 352 378 396",
      "214 92 276 68 300 122 262 168 206 150",
      "132 190 186 168 212 226 170 262",
      "316 138 366 136 376 196 316 222 294 180",
      "228 220 282 236 270 322 238 348 204 284",
    ]
      .map(worn)
      .join("") + "M84 404H428V446H404L420 496H372L352 446H160L140 496H92L108 446H84Z",
  sycee:
    "M22 150C70 238 150 262 256 262C362 262 442 238 490 150C512 300 430 412 256 412C82 412 0 300 22 150Z" +
    "M146 228C148 140 196 92 256 92C316 92 364 140 366 228C334 240 296 243 256 243C216 243 178 240 146 228Z",
  "cash-coins": coins([172, 180], [344, 336], 152, 18),
  "bronze-tripod":
    "M100 24H196V128H164V58H132V128H100ZM316 24H412V128H380V58H348V128H316ZM48 140H464V190H48Z" +
    "M78 206H434C434 300 408 352 372 372H140C104 352 78 300 78 206ZM136 236V268H204V236ZM222 236V268H290V236ZM308 236V268H376V236Z" +
    "M120 386H190L176 496H132ZM226 386H286L280 496H232ZM322 386H392L380 496H336Z",
  "bronze-seal":
    "M100 178C100 92 160 52 256 52S412 92 412 178H312V166Q312 124 256 124Q200 124 200 166V178ZM116 194H396V242H116ZM60 258H452V486H60Z" +
    "M176 290V320H240V356H188V386H240V424H172V454H340V424H272V386H324V356H272V320H336V290Z",
  "gate-tower":
    "M176 36H336C354 88 402 116 458 124L446 152H66L54 124C110 116 158 88 176 36ZM122 168H390V226H122ZM164 182V212H206V182ZM235 182V212H277V182ZM306 182V212H348V182Z" +
    "M110 240H402C426 284 464 302 506 310L494 340H18L6 310C48 302 86 284 110 240ZM70 356H442V486H70ZM206 486H306V432A50 50 0 0 0 206 432Z",
  "command-plaque":
    "M256 10C326 34 388 62 408 100V462Q256 540 104 462V100C124 62 186 34 256 10ZM256 96L390 212L360 246L256 156L152 246L122 212Z" +
    "M204 232H308V268H204ZM156 292H352V330L290 416L258 390L298 330H156ZM180 352L218 340L246 420L208 434Z",
  "general-helmet":
    "M256 6C312 40 308 92 276 126H236C204 92 200 40 256 6ZM228 138H284C366 156 412 216 416 296H96C100 216 146 156 228 138ZM256 186L296 232L256 278L216 232Z" +
    "M66 310H446V352H66ZM72 366H178V486C118 478 76 436 72 366ZM334 366H440C436 436 394 478 334 486Z",
  bundle:
    "M242 148C190 132 138 100 112 34C188 22 236 62 256 112C276 62 324 22 400 34C374 100 322 132 270 148Z" +
    "M256 166C384 166 474 276 474 384C474 466 400 490 256 490C112 490 38 466 38 384C38 276 128 166 256 166Z" +
    "M226 194C186 250 158 320 152 424L180 428C188 330 212 262 248 206ZM286 194L264 206C300 262 324 330 332 428L360 424C354 320 326 250 286 194Z",
  "bamboo-slips":
    "M40 40H104V132H40ZM116 28H180V132H116ZM192 36H256V132H192ZM268 28H332V132H268ZM344 36H408V132H344ZM420 44H476V132H420Z" +
    "M40 166H104V346H40ZM116 166H180V346H116ZM192 166H256V346H192ZM268 166H332V346H268ZM344 166H408V346H344ZM420 166H476V346H420Z" +
    "M40 380H104V470H40ZM116 380H180V484H116ZM192 380H256V476H192ZM268 380H332V484H268ZM344 380H408V476H344ZM420 380H476V468H420Z" +
    "M26 140H490V158H26ZM26 354H490V372H26Z",
  "stitched-book":
    "M64 30H142V110H104V132H142V226H104V248H142V340H104V362H142V482H64ZM160 30H448V482H160ZM224 78V300H308V78ZM244 98H288V280H244Z",
  "jue-cup":
    "M14 92L146 150H338L498 62C478 176 414 226 380 250V296Q380 350 260 350T140 296V240C86 204 44 152 14 92ZM172 252V278H348V252Z" +
    "M186 40H240V70H224V136H202V70H186ZM276 40H330V70H314V136H292V70H276ZM152 342L104 492H146L204 360ZM240 366H282L274 492H248ZM318 360L376 492H418L370 342Z",
  "paper-note":
    "M112 14H400V498H112ZM142 44V468H370V44ZM164 66H348V102H164ZM164 412H348V446H164ZM256 144A74 74 0 1 1 255.900 144ZM230 192V244H282V192ZM176 320H336V342H176ZM176 362H336V384H176Z",
  "canopy-cart":
    "M84 128Q98 18 236 14T388 128ZM228 128H244V190H228ZM70 190H402V252H70ZM402 206H506V230H402ZM92 204V238H152V204ZM172 204V238H232V204ZM252 204V238H312V204ZM332 204V238H382V204Z" +
    wheel([236, 382], 118),
  "ink-brush":
    turned("M-20 -240L20 -240L27 38L-27 38ZM-35 54L35 54L39 82L-39 82ZM-38 98L38 98Q62 154 0 226Q-62 154 -38 98Z", 38, [324, 212]) +
    "M30 416H330Q352 416 346 440L332 492H54L26 440Q18 416 30 416ZM84 438V456H286V438Z",
  "hanging-scroll":
    "M44 24H468V72H44ZM44 440H468V488H44ZM92 88H420V424H92ZM334 124V300H366V124ZM274 124V388H306V124ZM214 124V340H246V124ZM146 124V232H178V124ZM138 300V384H190V300Z",
  gourd:
    "M226 14H286V66H226ZM232 80H280C338 100 354 170 308 216C410 244 432 336 396 418C362 494 150 494 116 418C80 336 102 244 204 216C158 170 174 100 232 80ZM190 234V254H322V234Z",
  "picture-scroll": "M24 60H92V452H24ZM420 60H488V452H420ZM110 104H402V408H110ZM204 172V340L338 256Z",
  "shield-wall": tallShield(88, 110) + tallShield(256, 60) + tallShield(424, 110),
  "square-and-round":
    square([256, 256], 226) + square([256, 256], 184) + circle([256, 256], 156) + circle([256, 256], 112) + square([256, 256], 46),
  "eight-gates":
    Array.from({ length: 8 }, (_, i) => {
      const [from, to] = [i * 0.7854 + 0.13, i * 0.7854 + 0.655];
      return `M${at([256, 256], 246, from)}L${at([256, 256], 246, to)}L${at([256, 256], 178, to)}L${at([256, 256], 178, from)}Z`;
    }).join("") + `M190 244V206A66 66 0 0 1 322 206V244H288V206A32 32 0 0 0 224 206V244ZM164 258H348V372H164Z${circle([256, 314], 26)}`,
  "wild-geese": goose(172, 262, 1.1) + goose(360, 130, 0.9) + goose(372, 422, 0.9),
  "river-stand": `M206 20H234V300H206ZM246 34H430L388 88L430 142H246Z${[316, 396].map((y) => `M26 ${y}q57 -46 115 0t115 0t115 0t115 0v44q-57 46 -115 0t-115 0t-115 0t-115 0Z`).join("")}`,
  "beaded-crown":
    "M26 112H486L448 166H64ZM160 184H352V236H160ZM92 252H420V280H92ZM160 296H352V376Q256 430 160 376Z" +
    [80, 128, 384, 432]
      .flatMap((x, i) => [206, 246, 286, 326, 366, 406].slice(i % 3 ? 2 : 0).map((y) => [x, y] as const))
      .filter(([x, y]) => x === 80 || x === 432 || y > 290)
      .map((point) => circle(point, 16))
      .join(""),
  // A board with its strings and their bridge cut out.
  "seven-strings": turned(
    "M-250 -44L-236 -52L-120 -56L-96 -46L-66 -46L-44 -60L130 -70L150 -58L178 -58L196 -72L246 -72L258 -58L258 58L246 72L196 72L178 58" +
      "L150 58L130 70L-44 60L-66 46L-96 46L-120 56L-236 52L-250 44ZM212 -50L224 -50L224 50L212 50Z" +
      [-33, -11, 11, 33].map((y) => `M-214 ${y - 11}L200 ${y - 5}L200 ${y + 4}L-214 ${y - 2}Z`).join(""),
    -38,
    [256, 256],
  ),
  "vermilion-bird":
    `M150 110C120 104 94 116 80 134L40 142L78 158C82 198 98 218 118 242C138 302 188 332 238 326C288 320 318 286 328 246C288 256 238 252 208 226C178 200 188 136 150 110Z${circle([118, 142], 10)}` +
    "M132 92C108 66 112 34 134 14C132 46 146 62 142 92ZM158 96C156 64 174 40 202 32C188 58 190 78 176 102Z" +
    "M212 186C222 116 272 56 362 24C352 50 338 66 322 78C348 72 372 68 396 72C380 94 360 106 338 114C358 114 376 116 392 126C342 166 272 202 212 186Z" +
    "M346 222C396 192 444 152 490 144C488 192 438 226 360 246ZM350 264C400 268 450 258 496 274C466 312 406 314 346 290ZM336 306C376 336 420 360 462 404C406 412 342 370 312 324Z" +
    "M206 342L190 428L148 454H222L238 432L244 344ZM268 342L296 420L272 468L332 446L330 418L302 336Z",
};
