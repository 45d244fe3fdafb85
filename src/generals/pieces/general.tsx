import { ink, kit } from "#core/pieces/art";
import type { Common } from "#content/jsx/types";
import { upright } from "../family";
import { Shade } from "./niche";

type Place = Pick<Common, "name" | "x" | "y" | "hidden" | "free">;

export const outlined = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 3, align: "center" } as const;

/** The five sprites that `drawStars` fills. */
export const StarRow = ({ name = "star", size = 24, ...place }: Place & { size?: number }) => (
  <row name={name} {...place}>
    {[0, 1, 2, 3, 4].map((i) => (
      <sprite name={`${i}`} as="SpriteExtends" w={size} h={size} />
    ))}
  </row>
);

/** A dark plate with five hollows, to lie behind a `StarRow` of the same size. */
export const StarPlate = ({ size = 24, ...place }: Place & { size?: number }) => (
  <sprite frame={kit("frame_tip")} w={size * 6} h={size * 1.4} {...place}>
    {[-2, -1, 0, 1, 2].map((i) => (
      <sprite frame={kit("icon_common_star02")} x={i * size} w={size} h={size} color="#6b5646" alpha={150} />
    ))}
  </sprite>
);

/** What `showPortrait` fills; the feet stand on `y`. */
export const Portrait = ({ still = "generalImg", scale, y }: { still?: string; scale: number; y: number }) => (
  <>
    <skeleton name="genSpine" as="SpineExtends" x={6 * scale} y={y} scale={scale} />
    <sprite name={still} as="SpriteExtends" y={y + 275 * scale} w={420 * scale} h={590 * scale} />
  </>
);

interface BannerProps extends Pick<Common, "x" | "y"> {
  scale?: number;
  camp?: 1 | 2 | 3 | 4;
  family?: string;
  /** The cloth flies to the right. */
  turned?: boolean;
}

/** A family name on a banner whose pole stands on `x` and `y`; one side of it belongs to the figure. */
export const FamilyBanner = ({ camp = 1, family = "", turned, scale = 1, ...place }: BannerProps) => (
  <node {...place} scale={turned ? [-scale, scale] : scale}>
    <sprite name="banner" as="SpriteExtends" frame={`ui/general/atlas/general:banner_${camp}`} x={-40} y={236} w={104} h={480}>
      <label
        name="family"
        text={upright(family)}
        x={1}
        y={114}
        scale={turned ? [-1, 1] : 1}
        w={76}
        h={150}
        font="title"
        size={58}
        lineHeight={60}
        {...outlined}
        color={ink.light}
      />
    </sprite>
  </node>
);

/** What `GeneralStageView` fills, but for the backdrop: the figure standing on `feet`, its name at `top` and its power below. */
export const Stage = ({ scale, feet, top }: { scale: number; feet: number; top: number }) => (
  <>
    <node name="quaAct" y={feet} scale={scale} />
    <FamilyBanner x={-204 * scale} y={feet} scale={scale} />
    <Portrait scale={scale} y={feet} />
    <sprite name="quaBgImg" as="SpriteExtends" y={top} w={340} h={72} />
    <label name="generalName" y={top} font="title" size={42} w={200} h={56} {...outlined} color={ink.gold} />
    <sprite name="warImg" as="SpriteExtends" y={feet - 36} w={290} h={58} mode="sliced">
      <label text="战力" x={-84} font="title" size={30} color={ink.gold} />
      <label name="warNum" x={38} w={164} h={38} size={28} {...outlined} outlineWidth={2} />
    </sprite>
  </>
);

interface CardProps extends Pick<Common, "name" | "script" | "props" | "children"> {
  /** Stands on a general whom the player does not own. */
  lacking?: string;
}

/** A card of `GeneralCardItem`, 140 x 184; the children lie over its picture. */
export const SmallCard = ({ name = "cell", script, props, lacking = "未获得", children }: CardProps) => (
  <node name={name} w={140} h={184} script={script} props={props}>
    <sprite name="bg" as="SpriteExtends" w={140} h={184} mode="sliced" />
    <sprite name="generalImg" as="SpriteExtends" y={14} w={128} h={128} />
    <sprite name="cityBg" as="SpriteExtends" y={-68} w={132} h={36} />
    <sprite name="starNodeBg" frame={kit("frame_shade")} y={-37} w={128} h={26} />
    <StarRow name="starNode" y={-37} size={23} />
    <node name="isHave" w={132} h={176}>
      <Shade w={132} h={176} />
      <sprite frame={kit("frame_shade")} y={-35} w={128} h={30} />
      <label text={lacking} y={-35} size={22} {...outlined} color={ink.light} />
    </node>
    <label name="generalName" y={-68} w={124} h={30} size={22} {...outlined} outlineWidth={2} />
    <sprite name="cityImg" as="SpriteExtends" x={-48} y={70} w={34} h={34} />
    {children}
  </node>
);

/** The four marks of `drawCampMarks`. */
export const CampMarks = ({ name = "marks", ...place }: Place) => (
  <node name={name} w={112} h={30} {...place}>
    <sprite frame={kit("frame_tip")} w={124} h={36} />
    {[-42, -14, 14, 42].map((x) => (
      <sprite frame={kit("white")} x={x} w={14} h={14} angle={45} color="#6b5646" alpha={150} />
    ))}
    <row name="drops" gap={2}>
      {[0, 1, 2, 3].map(() => (
        <sprite as="SpriteExtends" w={26} h={26} />
      ))}
    </row>
  </node>
);

/** The power that a promotion has given, over a `GeneralItem`. */
export const Gain = ({ w }: { w: number }) => (
  <node name="nodeGain" hidden>
    <skeleton name="spineGain" data="spine/general/rise" y={50} scale={0.8} />
    <label name="lblGain" size={26} w={w} h={36} {...outlined} color="#8ff08a" />
  </node>
);
