/** The layouts of what all horse screens show. */
import type { Common, ListProps } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { EmptyHint, RedDot } from "#core/pieces/marks";
import { ListDialog } from "#items/prefabs/pieces";

export type Place = Pick<Common, "name" | "x" | "y" | "hidden" | "free">;

/** A frame of the horse atlas. */
export const horseArt = (name: string): string => `ui/horse/atlas/horse:${name}`;

/** A text on pictures. */
export const outlined = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 2, align: "center" } as const;

/** The row that `drawHorseStars` fills. */
export const HorseStars = ({ name = "starNode", size = 20, ...place }: Place & { size?: number }) => (
  <row name={name} {...place}>
    {[0, 1, 2, 3, 4].map(() => (
      <node w={size} h={size}>
        <sprite frame={kit("star_off")} w={size} h={size} />
        <sprite frame={kit("icon_common_star02")} w={size} h={size} hidden />
      </node>
    ))}
  </row>
);

export const horseRender = prefab(
  "prefab/horse/horse_item",
  <node w={110} h={110} script="HorseRender">
    <sprite name="imgQuality" as="SpriteExtends" w={110} h={110} />
    <sprite name="iconHorse" as="SpriteExtends" w={102} h={102} />
    <sprite name="imgFrame" frame="common/atlas/array:frame_prop_lv1" w={110} h={110} alpha={70} />
    <label name="lblLv" text="#999" font="level" x={-48} y={38} ax={0} size={20} {...outlined} align="left" hidden />
    <HorseStars y={-40} hidden />
    <sprite name="imgSel" frame={kit("frame_select")} w={124} h={124} hidden />
    <sprite name="choose" frame={kit("frame_shade")} w={110} h={110} hidden>
      <sprite frame={kit("tick")} w={64} h={64} />
    </sprite>
    <RedDot name="applyRed" x={46} y={46} />
  </node>,
);

/** A horse's icon, bound as `HorseRender`: 110 square. */
export const HorseIcon = ({ name = "horseItem", ...place }: Place & { scale?: number }) => (
  <nested of={horseRender} name={name} {...place} />
);

const SlotParts = () => (
  <>
    <sprite name="nodeEmpty" frame={horseArt("img_horse_slot")} w={84} h={84} />
    <sprite name="nodeLock" frame={horseArt("img_horse_slot")} w={84} h={84} color="#b0a090">
      <sprite frame={kit("lock")} w={36} h={36} alpha={190} />
    </sprite>
    <sprite name="bgImg" as="SpriteExtends" w={94} h={94} />
    <sprite name="skillImg" as="SpriteExtends" y={10} w={58} h={58} />
    <label name="lblLv" y={-30} size={26} w={84} h={38} valign="bottom" {...outlined} outlineWidth={3} />
  </>
);

export const horseSkillItem = prefab(
  "prefab/horse/horse_skill_item",
  <node w={92} h={92} script="HorseSkillItem">
    <SlotParts />
  </node>,
);

/** The same with the effect's name and value beside it, on paper: 220 x 92, placed by the middle of its symbol. */
export const namedEffect = prefab(
  "prefab/horse/horse_named_skill_item",
  <node w={220} h={92} ax={46 / 220} script="HorseSkillItem">
    <SlotParts />
    <label name="lblEffect" x={54} ax={0} w={120} h={72} size={26} lineHeight={34} color={ink.button} align="left" />
  </node>,
);

/** An effect's slot, bound as `HorseSkillItem`: 92 square. */
export const EffectSlot = ({ name = "skillItem", ...place }: Place & { scale?: number }) => (
  <nested of={horseSkillItem} name={name} {...place} />
);

/** A list of effect slots for `showEffects`, in one row unless it has `columns`. */
export const EffectList = ({ name = "listSkill", size = 92, ...props }: Omit<ListProps, "children" | "cell"> & { size?: number }) => (
  <list name={name} h={size} direction={props.columns ? "vertical" : "horizontal"} select="none" elastic={false} {...props}>
    <EffectSlot scale={size / 92} />
  </list>
);

/** Attack and health side by side, for `showAttrs`. */
export const AttrList = ({ w = 606, ...place }: Place & { w?: number }) => (
  <list name="listAttr" w={w} h={48} direction="horizontal" gap={12} select="none" elastic={false} {...place}>
    <sprite frame={kit("frame_common_extend01")} w={w / 2 - 6} h={48} script="HorseAttr">
      <label name="lblName" x={20 - w / 4} ax={0} size={26} color={ink.body} />
      <label name="lblVal" x={w / 4 - 20} ax={1} size={26} color={ink.good} />
    </sprite>
  </list>
);

/** What `BagSlotCell` fills. */
export const FreeSlot = ({ w, h }: { w: number; h: number }) => (
  <>
    <sprite name="bgEmpty" frame={kit("frame_common_extend01")} w={w} h={h} />
    <node name="nodeCost" hidden>
      <sprite frame={kit("btn_plus")} y={18} w={52} h={52} />
      <sprite name="imgIcon" as="SpriteExtends" x={-32} y={-28} w={32} h={32} />
      <label name="lblPrice" x={-14} y={-28} ax={0} size={22} color={ink.button} />
    </node>
    <sprite name="imgLock" frame={kit("lock")} color="#a08a68" hidden />
  </>
);

/** "2倍": how much more a horse yields in the stable of its quality. */
export const YieldBadge = (place: Place) => (
  <sprite name="twoNode" frame={kit("badge")} w={64} h={32} {...place}>
    <node w={60} h={28} layout={{ type: "row", gapX: 1, resize: true }}>
      <label name="numLabel" size={20} color="#ffffff" />
      <label text="倍" size={20} color="#ffffff" />
    </node>
  </sprite>
);

/** A card of the bag, bound as `HorseBagItem`: 140 x 176. */
export const HorseBagCell = () => (
  <node w={140} h={176} script="HorseBagItem">
    <FreeSlot w={140} h={176} />
    <node name="horseItem">
      <sprite frame={kit("frame_tip")} w={138} h={174} />
      <sprite frame={kit("glow")} y={16} w={134} h={140} color="#ffd9a0" alpha={170} />
      <sprite name="iconHorse" as="SpriteExtends" y={20} w={120} h={120} />
      <sprite name="imgQuality" as="SpriteExtends" w={140} h={176} mode="sliced" />
      <label name="lblLv" x={-60} y={66} ax={0} size={20} {...outlined} align="left" />
      <HorseStars y={-38} size={22} />
      <label name="lblName" y={-66} w={122} h={30} size={22} {...outlined} />
      <sprite name="imgTag" frame={horseArt("img_horse_mark01")} x={50} y={68} />
      <sprite name="imgOnhook" frame={horseArt("img_horse_mark03")} x={-48} y={30} />
      <YieldBadge x={38} y={68} />
    </node>
    <sprite name="choose" frame={kit("frame_select")} w={152} h={188} hidden>
      <sprite frame={kit("tick")} x={44} y={-14} />
    </sprite>
  </node>
);

/** The bag's cards, four in a row. */
export const HorseGrid = ({ h, ...props }: Omit<ListProps, "children" | "cell">) => (
  <list name="list" w={612} h={h} columns={4} gapX={12} gapY={12} padTop={8} padBottom={8} select="single" repeatSelect {...props}>
    <HorseBagCell />
  </list>
);

/** Cards to choose one from, above the place that is kept for the button which confirms. */
export const HorsePicker = ({ script, empty, confirm }: { script: string; empty: string; confirm: string }) => (
  <ListDialog script={script}>
    <HorseGrid h={588} />
    <EmptyHint text={empty} />
    <node w={212} h={78}>
      <MainButton name="btnSure" text={confirm} />
    </node>
  </ListDialog>
);
