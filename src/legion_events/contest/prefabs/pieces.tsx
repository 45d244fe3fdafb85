import type { Child, Common } from "#content/jsx/types";
import { ink, kit, symbol } from "#core/pieces/art";
import { Head } from "#player/prefabs/pieces";

type Place = Pick<Common, "x" | "y">;

export const own = (frame: string): string => `ui/legion_battle/legion_battle:${frame}`;

/** A head with its frame, 88 square. */
export const Portrait = (place: Place) => (
  <node scale={88 / 132} {...place}>
    <Head head="imgAvatar" />
  </node>
);

/** The same as a button that opens the player's card. */
export const PortraitButton = ({ name = "btnAvatar", children, ...place }: Place & { name?: string; children?: Child }) => (
  <button name={name} w={88} h={88} {...place}>
    <Portrait />
    {children}
  </button>
);

/** A name above a force, from the left. */
export const NameAndForce = ({ x, y, force = "lblForce" }: Place & { force?: string }) => (
  <node x={x} y={y}>
    <label name="lblName" y={19} ax={0} w={190} h={36} size={26} color={ink.button} align="left" />
    <sprite frame={symbol("battle")} x={11} y={-19} w={22} h={22} color={ink.title} />
    <label name={force} x={28} y={-19} ax={0} w={140} h={30} size={22} color={ink.title} align="left" />
  </node>
);

/** A caption that ends at x, and its value after it. */
export const Stat = ({ caption, name, x, y, w = 64 }: Place & { caption: string; name: string; w?: number }) => (
  <node x={x} y={y}>
    <label text={caption} ax={1} size={22} color={ink.body} />
    <label name={name} x={2} ax={0} w={w} h={30} size={22} color={ink.chosen} align="left" />
  </node>
);

/** A line on a legion's banner. */
export const BannerLine = ({ name, y, size = 22, color = ink.light }: Place & { name: string; size?: number; color?: string }) => (
  <label name={name} y={y} w={184} h={size + 8} size={size} color={color} align="center" />
);

export const Strip = ({ h, y, children }: Place & { h: number; children: Child }) => (
  <sprite frame={kit("frame_tip")} y={y} w={606} h={h}>
    {children}
  </sprite>
);
