import { asset } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Bar } from "#core/pieces/controls";
import { RedDot } from "#core/pieces/marks";
import { art, face, type FamilyProps, ROW } from "./parts";

const barNames = { icon: "iconScore", score: "lblScore", bar: "barReward", strip: "boxNode" };

interface BarProps extends FamilyProps<typeof barNames> {
  /** The path of the room's prefab that is a `ScoreChest`. */
  chest: string;
  /** Equal distances, for thresholds that lie too close for their chests. */
  even?: boolean;
}

/** A score with its icon (the room's to load) and a bar of chests, on ink; drawn by `ChestBarFace`: 606 x 172. */
export const ScoreChests = ({ names, chest, even, name = "nodeChests", w = ROW, children, ...root }: BarProps) => {
  const n = { ...barNames, ...names };
  const [start, length, y] = [128 - w / 2, w - 190, -22];
  const comps = face(
    "ChestBarFace",
    { score: [n.score, "Label"], bar: [n.bar, "ProgressBar"], strip: n.strip },
    { chestPrefab: asset("prefab", chest), even },
  );
  return (
    <node name={name} w={w} h={172} comps={comps} {...root}>
      <sprite frame={kit("frame_tip")} w={w} h={172} />
      <sprite frame={kit("btn_round")} x={66 - w / 2} y={20} />
      <sprite name={n.icon} as="SpriteExtends" x={66 - w / 2} y={20} w={62} h={62} />
      <label name={n.score} text="0" x={66 - w / 2} y={-48} w={100} h={42} size={32} color={ink.gold} align="center" />
      <Bar name={n.bar} x={start + length / 2} y={y} w={length + 8} />
      <node name={n.strip} x={start} y={y + 18} ax={0} w={length} h={140} />
      {children}
    </node>
  );
};

const chestNames = {
  button: "btnClick",
  icon: "icon",
  points: "lblPoints",
  amount: "lblCounts",
  claimed: "getImg",
  red: "canGet",
  effect: "nodeEft",
};

interface ChestProps extends FamilyProps<typeof chestNames> {
  /** Of the chest's picture; smaller where thresholds lie close. */
  size?: number;
}

/** One chest or item above the bar, and its threshold on a plate `w` wide below; the root of a prefab, drawn by `ChestFace`. */
export const ScoreChest = ({ names, w = 64, size = 80, children, ...root }: ChestProps) => {
  const y = size / 2 - 4;
  const n = { ...chestNames, ...names };
  const comps = face("ChestFace", {
    icon: [n.icon, "SpriteExtends"],
    points: [n.points, "Label"],
    amount: [n.amount, "Label"],
    disc: "disc",
    reached: "reached",
    claimed: n.claimed,
    red: n.red,
    effect: n.effect,
  });
  return (
    <node w={84} h={140} comps={comps} {...root}>
      <node name={n.effect} y={y} scale={size / 80} />
      <button name={n.button} w={84} h={140}>
        <sprite name="disc" frame={kit("btn_round")} y={y} w={size + 4} h={size + 4} hidden />
        <sprite name={n.icon} as="SpriteExtends" y={y} w={size} h={size} />
        <label name={n.amount} y={12} w={84} h={28} size={20} color="#ffffff" outlineColor={ink.outline} outlineWidth={3} align="center" />
        <sprite name={n.claimed} frame={kit("tick")} x={size / 2 - 18} y={y + 8} w={44} h={44} hidden />
        <RedDot name={n.red} x={size / 2 - 8} y={size - 18} />
        <sprite frame={kit("switch_bar")} y={-18} w={30} h={30} />
        <sprite frame={art("tag_dark")} y={-52} w={w} h={30} />
        <sprite name="reached" frame={art("tag_red")} y={-52} w={w} h={30} hidden />
        <label name={n.points} y={-52} w={w - 10} h={28} size={20} color={ink.light} align="center" />
      </button>
      {children}
    </node>
  );
};
