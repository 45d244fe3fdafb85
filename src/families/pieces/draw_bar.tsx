import type { Child } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Amount, art, face, type FamilyProps, offerParts, type Place } from "./parts";

const usual = { button: "btnRecurit", cost: "nodeCost", priceIcon: "icon", price: "lblPrice", free: "lblTime", red: "red" };

/** A button with the cost of its draws above it; drawn and paid for by `DrawFace`: 260 x 144. */
export const DrawButton = ({ names, text, w = 260, children, ...root }: FamilyProps<typeof usual> & { text: string }) => {
  const n = { ...usual, ...names };
  return (
    <node w={w} h={144} comps={face("DrawFace", { ...offerParts(n), cost: n.cost, free: [n.free, "RichText"] })} {...root}>
      <sprite frame={art("tag_dark")} y={44} w={w - 40} h={50} />
      <Amount name={n.cost} names={n} y={45} />
      <rich name={n.free} y={45} size={24} color="#b8f08a" align="center" />
      <MainButton name={n.button} text={text} textSize={34} red={n.red} y={-26} w={w} h={92} />
      {children}
    </node>
  );
};

interface SkipProps extends Place {
  /** The key of `LocalStorageConfig` that `skipsAnimation` is asked for. */
  storageKey: string;
  tick?: string;
}

/** The tick "跳过动画", which keeps itself in the local storage: 200 x 80. */
export const SkipTick = ({ storageKey, name = "btnTick", tick = "tick", ...place }: SkipProps) => (
  <button name={name} w={200} h={80} comps={face("SkipFace", { tick }, { key: storageKey })} {...place}>
    <sprite frame={kit("res_bg")} w={192} h={52} />
    <sprite frame={kit("tick_box")} x={-60} w={34} h={34} />
    <sprite name={tick} frame={kit("tick")} x={-57} y={4} w={42} h={42} hidden />
    <label text="跳过动画" x={22} size={24} color={ink.light} />
  </button>
);

/** The foot of a draw screen, on ink: the children, its `DrawButton`s, side by side above the `SkipTick`. 686 x 264. */
export const DrawBar = ({ skip, w = 686, children, ...place }: Place & { skip: SkipProps; w?: number; children?: Child }) => (
  <node w={w} h={264} {...place}>
    <sprite frame={kit("frame_dark")} w={w} h={264} />
    <sprite frame={art("clouds")} x={150 - w / 2} y={-56} alpha={130} />
    <sprite frame={art("clouds")} x={w / 2 - 150} y={-56} scale={[-1, 1]} alpha={130} />
    <row w={w - 60} y={34} justify="around">
      {children}
    </row>
    <SkipTick y={-76} {...skip} />
  </node>
);
