/*
 * Lays out one task as a card: title and rewards at the left, progress and the action at the
 * right. The node names are settled once, then go both into the parts for `TaskFace` and onto the
 * nodes, so the two agree.
 */
import { ink } from "#core/pieces/art";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { RewardRow } from "#core/pieces/items";
import { art, face, type FamilyProps, ROW, Seal, Unmet } from "./parts";

const usual = {
  title: "lblName",
  bar: "barTime",
  count: "lblTime",
  rewards: "listItem",
  go: "btnGo",
  claim: "btnGet",
  claimed: "imgGet",
  unmet: "nodeNot",
  red: "red",
};

const H = 168;

/** A task with its progress and rewards, and go, claim or claimed; drawn by `TaskFace`: 606 x 168. */
export const TaskRow = ({ names, w = ROW, children, ...root }: FamilyProps<typeof usual>) => {
  const n = { ...usual, ...names };
  const left = 22 - w / 2;
  // Go, claim, unmet and claimed share this spot, so they would overlap if shown together. With w
  // = 606 its centre is 199 and a button of 168 reaches from 115 to 283; the rewards, 390 wide
  // around -88, end at 107.
  const action = { x: w / 2 - 104, y: -26 };
  const comps = face("TaskFace", {
    title: [n.title, "Label"],
    bar: [n.bar, "ProgressBar"],
    count: [n.count, "Label"],
    rewards: [n.rewards, "List"],
    go: n.go,
    claim: n.claim,
    claimed: n.claimed,
    unmet: n.unmet,
    red: n.red,
    lit: "cardLit",
  });
  // "cardLit" lies over the plain card but under the texts and buttons, so lighting the row hides
  // none of them.
  return (
    <node w={w} h={H} comps={comps} {...root}>
      <sprite frame={art("card")} w={w} h={H} />
      <sprite name="cardLit" frame={art("card_lit")} w={w} h={H} hidden />
      <sprite frame={art("wash")} x={left} y={46} ax={0} w={w - 200} h={38} />
      <label name={n.title} x={left + 12} y={46} ax={0} w={w - 232} h={36} size={26} color={ink.button} align="left" />
      <Bar name={n.bar} label={n.count} x={action.x} y={44} w={160} color="green" />
      <RewardRow name={n.rewards} x={left - 2 + (w - 216) / 2} y={-24} w={w - 216} size={82} gap={10} />
      <SecondButton name={n.go} text="前 往" w={168} h={80} {...action} hidden />
      <MainButton name={n.claim} text="领 取" red={n.red} w={168} h={80} {...action} hidden />
      <Unmet name={n.unmet} {...action} hidden />
      <Seal name={n.claimed} text="已领取" {...action} />
      {children}
    </node>
  );
};
