/*
 * Lays out the middle of the main screen: the row of four generals above, and the panel with their
 * weapons and horses below. The general cards come from a list, while embers, name badges, levels
 * and power are separate rows laid over it, so they meet the cards only because they share the
 * same spacing. In the panel, weapons, horses and twinkling lights are likewise three layers over
 * one grid. The functions here hold no state; they only return nodes, which the named scripts can
 * then find by name.
 */
import { prefab } from "../../../content/prefab";
import { ink, kit } from "../../core/pieces/art";
import { RedDot } from "../../core/pieces/marks";

/**
 * Four cards and three gaps take 4 x 130 + 3 x 5 = 535, just within the list's width of 540. A
 * wider card or gap needs a wider list too.
 */
const [CARD, GAP] = [130, 5];
/**
 * Slots count from 0 and node names from 1: slot 0 owns `act1`, `name1`, `level1`, `force1`,
 * `weapons1`, `horse1` and `lights1`.
 */
const slots = [0, 1, 2, 3];
/**
 * Centre of a slot, measured from the middle of the row: -202.5, -67.5, 67.5 and 202.5.
 */
const xOf = (i: number): number => (i - 1.5) * (CARD + GAP);
/**
 * A label that wants another colour has to set it after spreading this, as the later prop wins.
 */
const shown = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 3 } as const;

/**
 * Five stars named 0 to 4, unlike the slots. With the overlap of 2 they take 5 x 24 - 4 x 2 = 112,
 * which fits a card 130 wide. The row starts hidden.
 */
const Stars = ({ name, y }: { name: string; y: number }) => (
  <row name={name} y={y} gap={-2} hidden>
    {[0, 1, 2, 3, 4].map((i) => (
      <sprite name={`${i}`} as="SpriteExtends" w={24} h={24} />
    ))}
  </row>
);

/** A general before the banner of the camp. */
const General = () => (
  <node name="general_item" w={CARD} h={340} script="GeneralItem">
    <sprite name="imgQuality" as="SpriteExtends" y={-10} w={CARD} h={320} />
    <mask w={CARD - 8} h={330}>
      <sprite name="imgGeneral" as="SpriteExtends" y={-4} w={200} h={281} />
      <skeleton name="spineGeneral" as="SpineExtends" y={-118} scale={0.44} />
    </mask>
    <sprite name="imgClass" as="SpriteExtends" x={-40} y={124} w={40} h={40} />
    <sprite name="imgCamp" as="SpriteExtends" x={42} y={126} w={34} h={34} />
    <node name="nodeName" hidden>
      <label name="lblName" />
      <Stars name="starNode" y={0} />
    </node>
    <button name="btnClick" w={CARD} h={320} y={-10} zoom={1} />
    <RedDot x={56} y={142} />
    <label name="lblGain" size={26} color="#8ff08a" outlineColor={ink.outline} outlineWidth={3} w={CARD} h={36} align="center" hidden />
  </node>
);

/**
 * The frame is 2 wider than the card, which still leaves 3 between neighbours, whose centres are
 * 135 apart.
 */
const Badge = ({ i }: { i: number }) => (
  <node name={`name${i + 1}`} x={xOf(i)} w={CARD} h={70} script="GeneralNameItem">
    <node name="badge" w={CARD} h={70}>
      <sprite name="frameImg" as="SpriteExtends" y={-12} w={CARD + 2} h={44} />
      <node name="nameAct" y={-12} />
      <label name="nameLabel" y={-11} size={25} {...shown} w={CARD - 20} h={34} align="center" />
      <Stars name="star" y={21} />
    </node>
  </node>
);

/** A class's three weapons and its horse lie in a square: x and y of each. */
const CELL = 76;
/**
 * With cells of 76 and a gap of 4 the centres lie 40 from the middle, in the order top left, top
 * right, bottom left, bottom right. The first three are the weapons and the last is the horse, so
 * the order of the pairs matters.
 */
const square = [[-1, 1], [1, 1], [-1, -1], [1, -1]].map(([x, y]) => [(x! * (CELL + 4)) / 2, (y! * (CELL + 4)) / 2] as const);
/**
 * Centre of a slot's square in the panel: -256.5, -85.5, 85.5 and 256.5. The frames are 168 wide,
 * so 3 stays free between them.
 */
const groupX = (i: number): number => (i - 1.5) * 171;

/** A weapon's slot like the shared one, but with a level that can be read at this size. */
const weapon = prefab(
  "prefab/main/main_weapon",
  <node w={CELL} h={CELL} script="BoxEquipItem">
    <sprite name="bgImg" as="SpriteExtends" w={CELL} h={CELL} />
    <sprite name="img" as="SpriteExtends" w={CELL - 6} h={CELL - 6} />
    <node name="actNode" scale={CELL / 110} />
    <row name="star" y={26} gap={-4} hidden>
      {[1, 2, 3].map(() => (
        <sprite frame={kit("icon_common_star04")} w={20} h={20} />
      ))}
    </row>
    <label name="lv" x={35} y={-25} ax={1} size={21} {...shown} w={64} h={28} align="right" />
  </node>,
);

/**
 * One button covers the whole square, the horse's quarter included. The horse is a button of its
 * own in a node that comes later.
 */
const Weapons = ({ i }: { i: number }) => (
  <button name={`weapons${i + 1}`} x={groupX(i)} w={164} h={164} zoom={1}>
    {square.slice(0, 3).map(([x, y], k) => (
      <nested of={weapon} name={`weapon${k + 1}`} x={x} y={y} />
    ))}
  </button>
);

/**
 * Built from the same `groupX` and `square` as the weapons, so `light2` lies on `weapon2` of the
 * same slot. Moving the weapons by other means would leave the lights behind.
 */
const Lights = ({ i }: { i: number }) => (
  <node name={`lights${i + 1}`} x={groupX(i)}>
    {square.slice(0, 3).map(([x, y], k) => (
      <animation name={`light${k + 1}`} x={x} y={y} clips={["effect/clip/main_twinkle"]} playOnLoad hidden>
        <sprite name="star1" frame="effect/atlas/light:spark" x={-26} y={24} color="#fff6d0" />
        <sprite name="star2" frame="effect/atlas/light:spark" x={26} y={-18} color="#fff6d0" />
      </animation>
    ))}
  </node>
);

/**
 * Sits in the free fourth quarter: for slot 0 at x -256.5 + 40 = -216.5 and y -40.
 */
const Horse = ({ i }: { i: number }) => (
  <button name={`horse${i + 1}`} x={groupX(i) + square[3]![0]} y={square[3]![1]} w={CELL} h={CELL} script="BoxPrintItem">
    <sprite name="bgImg" as="SpriteExtends" w={CELL} h={CELL} />
    <sprite name="img" as="SpriteExtends" w={CELL - 6} h={CELL - 6} />
    <RedDot x={30} y={30} />
  </button>
);

/** The four generals with their power, and what they carry. */
export const Lineup = () => (
  <>
    <node name="heroes" w={536} h={420} widget={{ bottom: 652, centerX: 0 }}>
      <list name="generalList" y={36} w={540} h={340} direction="horizontal" gap={GAP} select="none" inertia={false} elastic={false}>
        <General />
      </list>
      <node name="actList" y={20}>
        {slots.map((i) => (
          <animation name={`act${i + 1}`} x={xOf(i)} clips={["effect/clip/main_embers"]} playOnLoad hidden>
            {[1, 2, 3, 4].map((k) => (
              <sprite name={`ember${k}`} frame="effect/atlas/light:glow" color="#ffc06a" scale={0.1} />
            ))}
          </animation>
        ))}
      </node>
      <node name="nameList" y={-106} w={536} h={70}>
        {slots.map((i) => (
          <Badge i={i} />
        ))}
      </node>
      <node name="genLvNode" y={150}>
        {slots.map((i) => (
          <label name={`level${i + 1}`} x={xOf(i)} size={20} {...shown} w={60} h={28} align="center" />
        ))}
      </node>
      <node name="forceNode" y={-172} script="MainForce">
        {slots.map((i) => (
          <label name={`force${i + 1}`} x={xOf(i)} size={24} color={ink.gold} outlineColor={ink.outline} outlineWidth={3} w={CARD} h={64} align="center" comps={[{ type: "Button" }]} />
        ))}
      </node>
    </node>
    <node name="equipment" w={724} h={232} widget={{ bottom: 412, centerX: 0 }}>
      <sprite frame={kit("frame_popup")} w={736} h={244} />
      {slots.map((i) => (
        <sprite name={`square${i + 1}`} frame={kit("frame_inner")} x={groupX(i)} w={168} h={170} />
      ))}
      <node name="magicalNode" script="MainMagical">
        {slots.map((i) => (
          <Weapons i={i} />
        ))}
      </node>
      <node name="horseNode" script="MainHorse">
        {slots.map((i) => (
          <Horse i={i} />
        ))}
      </node>
      <node name="magicalParticle" script="MainMagicalParticle">
        {slots.map((i) => (
          <Lights i={i} />
        ))}
      </node>
    </node>
  </>
);
