/*
 * Lays out four columns twice: the generals with their embers, names, levels and power, and below
 * them their weapons, horses and twinkles. Names, levels and power are not nested in the cards but
 * lie in parallel layers, which line up only because they share `xOf`; the lower half shares
 * `groupX` in the same way. Later layers lie over earlier ones, so their order counts. Indexes run
 * from 0, but the numbered node names of the columns run from 1. The clips in lights.ts address
 * `ember1` to `ember4`, `star1` and `star2` by name, so both sides must change together.
 */
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { RedDot } from "#core/pieces/marks";
import { Gain } from "#generals/pieces/general";

/**
 * Four cards and three gaps take 4 * 128 + 3 * 6 = 530. With 4 of padding they fit into the list
 * of 538, so it has nothing to scroll and the layers above it stay aligned. A fifth card would not
 * fit.
 */
const [CARD, TALL, GAP] = [128, 272, 6];
const slots = [0, 1, 2, 3];
/**
 * Centres of the columns, from the middle: -201, -67, 67 and 201. The list arrives at the same
 * places by itself: its left edge at -269, plus 4 of padding and half a card, gives -201. Change
 * its width or `padLeft` only together with this.
 */
const xOf = (i: number): number => (i - 1.5) * (CARD + GAP);
const shown = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 3 } as const;

/**
 * Five stars take 5 * 24 - 4 * 2 = 112, which fits a card of 128. They get no frame here and the
 * row starts hidden, so both must be set at run time.
 */
const Stars = ({ name, y }: { name: string; y: number }) => (
  <row name={name} y={y} gap={-2} hidden>
    {[0, 1, 2, 3, 4].map((i) => (
      <sprite name={`${i}`} as="SpriteExtends" w={24} h={24} />
    ))}
  </row>
);

/** At this scale a card holds the figures with their weapons and plumes; only cloaks are cut. */
const SIZE = 0.35;
/**
 * The skeleton's origin stands here, 36 above the card's lower edge at -136. The picture is placed
 * by its centre instead: -100 + 330 * 0.35 = 15.5. That offset shrinks with `SIZE`, so the two
 * keep their relation at another scale.
 */
const SOLES = -100;

/** A general before the colours of the camp. */
const General = () => (
  <node name="general_item" w={CARD} h={TALL} script="GeneralItem">
    <sprite name="imgQuality" as="SpriteExtends" w={CARD} h={TALL} />
    <mask w={CARD} h={TALL}>
      <sprite name="imgGeneral" as="SpriteExtends" y={SOLES + 330 * SIZE} w={400 * SIZE} h={560 * SIZE} />
      <skeleton name="spineGeneral" as="SpineExtends" y={SOLES} scale={SIZE} />
    </mask>
    <sprite frame="ui/main/atlas/main:card_foot" y={-82} w={CARD - 9} h={100} />
    <sprite name="imgClass" as="SpriteExtends" x={-40} y={112} w={38} h={38} />
    <sprite name="imgCamp" as="SpriteExtends" x={40} y={112} w={32} h={32} />
    <node name="nodeName" hidden>
      <sprite name="imgNameFrame" as="SpriteExtends" />
      <label name="lblName" />
      <Stars name="starNode" y={0} />
    </node>
    <button name="btnClick" w={CARD} h={TALL} zoom={1} />
    <RedDot x={54} y={134} />
    <Gain w={CARD} />
  </node>
);

/**
 * The plate is apart from its card, in a layer after the list and the embers, so that neither
 * covers the name.
 */
const Badge = ({ i }: { i: number }) => (
  <node name={`name${i + 1}`} x={xOf(i)} w={CARD} h={70} script="GeneralNameItem">
    <node name="badge" w={CARD} h={70}>
      <sprite name="frameImg" as="SpriteExtends" y={-12} w={CARD + 2} h={44} />
      <node name="nameAct" y={-12} />
      {/* The card above shows the class already. */}
      <sprite name="typeImg" as="SpriteExtends" w={24} h={24} hidden />
      <label name="nameLabel" y={-11} size={25} {...shown} w={CARD - 20} h={34} align="center" />
      <Stars name="star" y={21} />
    </node>
  </node>
);

/** A class's three weapons and its horse lie in a square: x and y of each. */
const CELL = 76;
/**
 * Each offset is (76 + 4) / 2 = 40, which leaves 4 between cells. The order matters: the first
 * three places go to weapons and their lights, the fourth, (40, -40), to the horse.
 */
const square = [
  [-1, 1],
  [1, 1],
  [-1, -1],
  [1, -1],
].map(([x, y]) => [(x! * (CELL + 4)) / 2, (y! * (CELL + 4)) / 2] as const);
/**
 * Centres at -258, -86, 86 and 258. The frames are 168 wide, which leaves 4 between groups.
 */
const groupX = (i: number): number => (i - 1.5) * 172;

/** A weapon's slot like the shared one, but with a level that can be read at this size. */
const weapon = prefab(
  "prefab/main/main_weapon",
  <node w={CELL} h={CELL} script="BoxEquipItem">
    <sprite name="bgImg" as="SpriteExtends" w={CELL} h={CELL} />
    <sprite name="img" as="SpriteExtends" w={CELL - 6} h={CELL - 6} />
    <node name="actNode" scale={CELL / 110} />
    <row name="star" y={26} gap={-4} hidden>
      {[1, 2, 3].map(() => (
        <sprite frame={kit("icon_common_star02")} color="#ffd94a" w={20} h={20} />
      ))}
    </row>
    <label name="lv" x={35} y={-25} ax={1} size={21} {...shown} w={64} h={28} align="right" />
  </node>,
);

/**
 * One button takes the taps for all three weapons. Its 164 by 164 also reaches under the horse's
 * cell, so `horseNode` must stay after `magicalNode` for the horse to be tapped by itself.
 */
const Weapons = ({ i }: { i: number }) => (
  <button name={`weapons${i + 1}`} x={groupX(i)} w={164} h={164} zoom={1}>
    {square.slice(0, 3).map(([x, y], k) => (
      <nested of={weapon} name={`weapon${k + 1}`} x={x} y={y} />
    ))}
  </button>
);

/**
 * Uses the weapons' three places, but in a layer after weapons and horses, so the sparks lie on
 * top. The two sparks sit in opposite corners, and the clip starts them 1.2 seconds apart.
 */
const Lights = ({ i }: { i: number }) => (
  <node name={`lights${i + 1}`} x={groupX(i)}>
    {square.slice(0, 3).map(([x, y], k) => (
      <animation name={`light${k + 1}`} x={x} y={y} clips={["effect/clip/main_twinkle"]} playOnLoad hidden>
        <sprite name="star1" frame="effect/atlas/light:spark" x={24} y={24} color="#fff6d0" />
        <sprite name="star2" frame="effect/atlas/light:spark" x={-22} y={-22} color="#fff6d0" />
      </animation>
    ))}
  </node>
);

/**
 * Fills the cell that the weapons leave free: in the first group x is -258 + 40 = -218 and y is
 * -40.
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
    <node name="heroes" w={536} h={TALL} widget={{ bottom: 660, centerX: 0 }}>
      <list
        name="generalList"
        w={538}
        h={TALL + 24}
        direction="horizontal"
        gap={GAP}
        padLeft={4}
        select="none"
        inertia={false}
        elastic={false}
      >
        <General />
      </list>
      <node name="actList">
        {slots.map((i) => (
          <animation name={`act${i + 1}`} x={xOf(i)} clips={["effect/clip/main_embers"]} playOnLoad hidden>
            {[1, 2, 3, 4].map((k) => (
              <sprite name={`ember${k}`} frame="effect/atlas/light:glow" color="#ffc06a" scale={0.1} />
            ))}
          </animation>
        ))}
      </node>
      <node name="nameList" y={-105} w={536} h={70}>
        {slots.map((i) => (
          <Badge i={i} />
        ))}
      </node>
      <node name="genLvNode" y={-58}>
        {slots.map((i) => (
          <label name={`level${i + 1}`} x={xOf(i)} size={20} {...shown} w={90} h={28} align="center" />
        ))}
      </node>
      {slots.map((i) => (
        <sprite name={`plate${i + 1}`} frame={kit("res_bg")} x={xOf(i)} y={-161} w={CARD} h={36}>
          <sprite frame={symbol("battle")} x={-46} w={20} h={20} />
        </sprite>
      ))}
      <node name="forceNode" y={-161} script="MainForce">
        {slots.map((i) => (
          <label
            name={`force${i + 1}`}
            x={xOf(i) + 12}
            size={21}
            color={ink.gold}
            w={CARD - 36}
            h={64}
            align="center"
            comps={[{ type: "Button" }]}
          />
        ))}
      </node>
    </node>
    <node name="equipment" w={724} h={208} widget={{ bottom: 402, centerX: 0 }}>
      <sprite frame={kit("frame_popup")} w={738} h={220} />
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
