/*
 * Builds the banner of a kill: a band widens, a word is stamped on it, the two portraits slide in
 * from the sides, and the fallen one is tilted and darkened. The band and the heads run side by
 * side for 1.9 seconds with the same fade, while the cuts and sparks sit under a hidden node with
 * a clip of their own and start when that node is shown and played. The clips find their nodes by
 * name, so `killer`, `dier`, `headMask` and the cuts must be called the same in the prefab.
 */
import { clip, particle, skeleton } from "#content/data";
import { asset, prefab } from "#content/prefab";
import type { Key } from "#engine/motion/keyframes";
import { HEAD_FRAME } from "../../objects/units/unit_const";
import { SHAPES } from "../effects/art/shapes";

const ATLAS = "battle/view/atlas/battle_ui";
const PATH = "battle/view/kill_tips";
/**
 * Shared by the end of the slide and the resting places in the prefab, so the heads, the cuts and
 * the sparks meet at one spot.
 */
const APART = 150;
/** The side of a head whose bust fills the frame. */
const HEAD = 98 / HEAD_FRAME.bust;

/**
 * `full` is 1 for parts of the skeleton and 255 for nodes. `from` delays the start alone: `fade(1,
 * 0.15)` is full at 0.27, and still fades out between 1.6 and 1.9 with the rest.
 */
const fade = (full: number, from = 0): Key[] => [
  [from, 0],
  [from + 0.12, full],
  [1.6, full],
  [1.9, 0],
];

const band = skeleton(`${PATH}/band`, {
  atlas: asset("atlas", ATLAS),
  parts: [
    { name: "band", frame: "kill_band" },
    { name: "word", frame: "kill_word" },
  ],
  animations: {
    newAnimation: {
      duration: 1.9,
      parts: {
        band: {
          sx: [
            [0, 0.1, "quartOut"],
            [0.3, 1],
          ],
          opacity: fade(1),
        },
        word: {
          sx: [
            [0.15, 2.4, "quadIn"],
            [0.35, 1],
          ],
          sy: [
            [0.15, 2.4, "quadIn"],
            [0.35, 1],
          ],
          opacity: fade(1, 0.15),
        },
      },
    },
  },
});

/**
 * With -1 the head comes from -330 to -150, with 1 from 330 to 150. The easing carries it a little
 * past its place and back.
 */
const slide = (sign: number): Record<string, Key[]> => ({
  x: [
    [0, sign * 330, "backOut"],
    [0.35, sign * APART],
  ],
  opacity: fade(255),
});

/**
 * The fallen head is dimmed on its mask, because the opacity of `dier` itself already serves the
 * fade and the ground behind the head should stay bright.
 */
const heads = clip(`${PATH}/heads`, {
  duration: 1.9,
  nodes: {
    killer: slide(-1),
    dier: {
      ...slide(1),
      angle: [
        [0.6, 0, "quartOut"],
        [0.8, -14],
      ],
    },
    "dier/headMask": {
      opacity: [
        [0.6, 255],
        [0.8, 130],
      ],
    },
  },
});

/**
 * The first cut lies at 45 degrees and starts at 0, the second at -45 and a tenth of a second
 * later, so they cross. Each takes 0.15 seconds to grow, and both are gone at 0.74.
 */
const cuts = [0, 1].map((i) => ({ name: `cut${i}`, angle: 45 - 90 * i, at: i * 0.1 }));
const strike = clip(`${PATH}/strike`, {
  duration: 0.74,
  nodes: Object.fromEntries(
    cuts.map(({ name, at }): [string, Record<string, Key[]>] => [
      name,
      {
        scaleX: [
          [at, 0, "quartOut"],
          [at + 0.15, 1],
        ],
        opacity: [
          [0.55, 255],
          [0.74, 0],
        ],
      },
    ]),
  ),
});

const sparks = particle(`${PATH}/sparks`, {
  frame: { $frame: [SHAPES, "spark"] },
  color: "#ffd060",
  burst: 12,
  life: [0.35, 0.6],
  direction: [0, 360],
  speed: [120, 240],
  scale: [1, 0.3],
});

/**
 * Both sprites start without a frame, as the pictures depend on who killed whom.
 */
const Portrait = ({ name, ground, x }: { name: string; ground: string; x: number }) => (
  <node name={name} x={x}>
    <sprite name={ground} as="SpriteExtends" w={116} h={116} />
    <node name="headMask">
      <sprite name="spHead" as="SpriteExtends" w={HEAD} h={HEAD} y={HEAD * HEAD_FRAME.drop} />
    </node>
  </node>
);

/**
 * The prefab names the other pieces by their paths, so they are exported along with it.
 */
export default [
  band,
  heads,
  strike,
  sparks,
  prefab(
    "battle/view/battle_kill_tips",
    <skeleton data={band.path} loop={false} script="BattleKillTips" comps={[{ type: "Animation", clips: [asset("clip", heads.path)] }]}>
      <Portrait name="killer" ground="bgkiller" x={-APART} />
      <Portrait name="dier" ground="bgDie" x={APART} />
      <animation name="killEff" x={APART} clips={[strike.path]} hidden>
        {cuts.map(({ name, angle }) => (
          <sprite name={name} frame={`${SHAPES}:cut`} w={160} h={15} angle={angle} color="#ff4030" />
        ))}
        <particles data={sparks.path} />
      </animation>
    </skeleton>,
  ),
];
