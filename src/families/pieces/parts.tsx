/**
 * What the families' layouts are made of. Each layout carries a face, the component that draws it, beside the room's own
 * class (`script`). The face finds its nodes by reference, so `names` can give them the names that the class binds.
 */
import type { Child, Common } from "#content/jsx/types";
import { ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { RedDot } from "#core/pieces/marks";
import type { ComponentData } from "#engine/scene/prefab";

/** As wide as the paper of a dialog. */
export const ROW = 606;

export type Place = Pick<Common, "name" | "x" | "y" | "hidden" | "free" | "widget">;

export interface FamilyProps<Names> extends Place, Pick<Common, "script" | "props" | "w"> {
  /** Other names for the nodes than the usual ones. */
  names?: Partial<Names>;
  /** The room's own additions, placed from the middle. */
  children?: Child;
}

export const art = (name: string): string => `common/atlas/families:${name}`;

/** A face with its references: each is a node's name, or that and a component of the node. */
export function face(type: string, parts: Record<string, string | [node: string, component: string]>, more = {}): ComponentData[] {
  const refs = Object.entries(parts).map(([key, part]) => [key, typeof part === "string" ? ref(part) : ref(...part)]);
  return [{ type, ...Object.fromEntries(refs), ...more }];
}

/** A red seal with a few words, hidden until it is shown: 140 x 64. */
export const Seal = ({ text, hidden = true, ...place }: Place & { text: string }) => (
  <sprite frame={art("seal")} angle={9} hidden={hidden} {...place}>
    <label text={text} font="title" size={34} color={ink.bad} w={116} h={46} align="center" />
  </sprite>
);

/** Takes the place of "领取" while a task is unmet: a button that can't be pressed. */
export const Unmet = ({ text = "未达成", small = false, ...place }: Place & { text?: string; small?: boolean }) => (
  <sprite frame={kit(small ? "btn_main_small" : "btn_main")} w={small ? 140 : 168} h={small ? 64 : 80} gray {...place}>
    <label text={text} size={small ? 24 : 28} color="#3a342e" />
  </sprite>
);

export interface PriceNames {
  button: string;
  priceIcon: string;
  price: string;
  red: string;
}

/** The references of an `OfferFace`. */
export const offerParts = ({ button, priceIcon, price, red }: PriceNames): Parameters<typeof face>[1] => ({
  button: [button, "Button"],
  priceIcon: [priceIcon, "SpriteExtends"],
  price: [price, "Label"],
  red,
});

/** The small icon and the amount, in the middle whichever of them shows. */
export const Amount = ({ names, ...place }: Place & { names: PriceNames }) => (
  <node w={130} h={40} layout={{ type: "row", gapX: 4, align: "center", resize: true }} {...place}>
    <sprite name={names.priceIcon} as="SpriteExtends" w={36} h={36} />
    <label name={names.price} size={26} color={ink.light} />
  </node>
);

/** A button that shows its price: 172 x 80. */
export const PriceButton = ({ names, ...place }: Place & { names: PriceNames }) => (
  <button name={names.button} frame={art("btn_price")} w={172} h={80} {...place}>
    <Amount names={names} />
    <RedDot name={names.red} x={70} y={26} />
  </button>
);
