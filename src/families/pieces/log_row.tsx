import { ink, kit } from "#core/pieces/art";
import { SecondButton } from "#core/pieces/buttons";
import { RewardRow } from "#core/pieces/items";
import { Head } from "#player/prefabs/pieces";
import { art, face, type FamilyProps, ROW } from "./parts";

const usual = {
  /** The button around the head. */
  card: "btnHead",
  head: "headImg",
  frame: "imgFrame",
  title: "lblName",
  text: "lblDesc",
  age: "lblTime",
  result: "lblResult",
};

interface Props extends FamilyProps<typeof usual> {
  /** One or two buttons at the right, by name and text: `{ btnReplay: "回 放" }`. */
  actions?: Record<string, string>;
  /** The name of a list of items below the text, for `showRewards`; the row is 96 higher. */
  rewards?: string;
  /** How many lines the text may take; 2 by default. */
  lines?: number;
  /** False where the head doesn't open the player's card. */
  opens?: boolean;
}

/** Who did what and when, with the outcome's stamp; drawn by `LogFace`: 606 x 148. Its list needs an `EmptyHint`. */
export const LogRow = ({ names, actions = {}, rewards, lines = 2, opens = true, w = ROW, children, ...root }: Props) => {
  const n = { ...usual, ...names };
  const buttons = Object.entries(actions);
  const h = Math.max(buttons.length > 1 ? 176 : 148, 84 + 32 * lines) + (rewards ? 96 : 0);
  const left = 136 - w / 2;
  const room = w - 136 - (buttons.length ? 158 : 26);
  const top = h / 2 - 36;
  // Room for "13天 05:31:06前", beside the longest name.
  const time = Math.min(150, room - 190);
  const card = { name: n.card, x: 72 - w / 2, y: top - 38, w: 132, h: 132, scale: 0.8 };
  const portrait = <Head head={n.head} frame={n.frame} />;
  const comps = face("LogFace", {
    head: [n.head, "SpriteExtends"],
    frame: [n.frame, "SpriteExtends"],
    title: [n.title, "Label"],
    text: [n.text, "RichText"],
    age: [n.age, "Label"],
    outcome: "outcome",
    result: [n.result, "SpriteExtends"],
  });
  return (
    <node w={w} h={h} comps={comps} {...root}>
      <sprite frame={art("card")} w={w} h={h} />
      {opens ? <button {...card}>{portrait}</button> : <node {...card}>{portrait}</node>}
      <sprite name="outcome" frame={art("disc")} x={104 - w / 2} y={top - 72} hidden>
        <sprite name={n.result} as="SpriteExtends" w={62} h={62} />
      </sprite>
      <label name={n.title} x={left} y={top} ax={0} w={room - time - 4} h={36} size={26} color={ink.button} align="left" />
      <label name={n.age} x={left + room} y={top} ax={1} w={time} h={28} size={20} color={ink.body} align="right" />
      <sprite frame={kit("line")} x={left} y={top - 21} ax={0} w={room} alpha={130} />
      <rich name={n.text} x={left} y={top - 28} ax={0} ay={1} w={room} size={24} lineHeight={32} color={ink.body} align="left" />
      {!!rewards && <RewardRow name={rewards} x={left - 8 + room / 2} y={62 - h / 2} w={room} size={76} gap={8} />}
      {buttons.map(([name, text], i) => (
        <SecondButton small name={name} text={text} x={w / 2 - 82} y={((buttons.length - 1) / 2 - i) * 80} w={132} />
      ))}
      {children}
    </node>
  );
};
