/*
 * Lays out the library of tactics: four slots for the tactics taken to war and, below them, a
 * shelf with a scrolling list for each class. The same warItem cell is nested in the slots and in
 * the lists, so a change to it shows in both. Node names are numbered by class, and they and the
 * named scripts are what ties the layout to the code behind it.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton } from "#core/pieces/buttons";
import { ResourceBar } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";

/**
 * The position plus one is the class number in slot1 to slot4, list1 to list4 and the sign frames,
 * so this order must agree with that of the signs in the atlas.
 */
const CLASSES = [
  ["盾", "btnShield"],
  ["剑", "btnSword"],
  ["弓", "btnBow"],
  ["扇", "btnFan"],
] as const;
/**
 * Shelf centres go down in steps of 208, from 172 to -452, which leaves a gap of 10 between
 * shelves 198 high.
 */
const shelfY = (c: number): number => 172 - c * 208;

/**
 * Puts the atlas path before a frame's name, so "shelf" gives ui/zhanfa/atlas/zhanfa:shelf. The
 * name must be one that the atlas is drawn with.
 */
export const tacticArt = (name: string): string => `ui/zhanfa/atlas/zhanfa:${name}`;

/**
 * The sprites bg and img have no frame here and the labels no text; both have to be supplied at
 * run time. Slots show the cell at 1.2 times its size, lists at its own 86 by 124.
 */
export const warItem = prefab(
  "prefab/talent/war_item",
  <node w={86} h={124} script="WarItem">
    <sprite name="bg" as="SpriteExtends" y={16} w={100} h={100} />
    <sprite name="img" as="SpriteExtends" y={16} w={84} h={84} />
    <sprite name="lvNode" frame={kit("frame_tip")} x={22} y={-16} w={40} h={28}>
      <label name="lv" w={36} h={26} size={20} color={ink.gold} align="center" />
    </sprite>
    <label name="lblName" y={-46} w={82} h={28} size={20} color={ink.light} align="center" />
    <sprite name="equipImg" frame={kit("tick")} x={-30} y={44} w={32} h={32} />
    <RedDot x={30} y={48} />
  </node>,
);

/**
 * The labels in lbl have no names, so their order alone tells the class. They stand apart from the
 * shelves but at the height of the set buttons, and x 276 falls in the gap of the button's text:
 * its two words are centred at 264 - 36 = 228 and 264 + 46 = 310. Moving a button means moving its
 * label too.
 */
export const libraryPage = prefab(
  "prefab/talent/war_magic_view",
  <node w={750} h={1340} script="WarMagicView">
    <sprite frame="ui/zhanfa/bg_library" w={750} h={1624} />
    <sprite frame={kit("res_bg")} x={-234} y={522} w={230} h={54} />
    <label text="上阵战法" x={-234} y={522} font="title" size={36} color={ink.gold} />
    <ResourceBar name="res0" x={256} y={522} />
    <IconButton name="btnCollect" icon="alliance" text="羁绊" red="collectRed" x={296} y={384} />
    <node name="equipNode" y={388}>
      {CLASSES.map((_, c) => (
        <button name={`slot${c + 1}`} frame={kit("frame_dark")} x={-282 + c * 146} w={150} h={200}>
          <nested of={warItem} name="warItem" scale={1.2} />
          <node name="noLabel">
            <sprite frame={tacticArt(`icon_zhanfa_sign0${c + 1}`)} y={22} />
            <label text="点击上阵" y={-40} size={24} color={ink.light} />
          </node>
        </button>
      ))}
    </node>
    {CLASSES.map(([word, button], c) => (
      <sprite frame={tacticArt("shelf")} y={shelfY(c)} w={718} h={198}>
        <sprite frame={tacticArt(`icon_zhanfa_sign0${c + 1}`)} x={-320} y={62} w={52} h={52} />
        <label text={`${word}将战法`} x={-286} y={62} ax={0} font="title" size={34} color={ink.gold} />
        <button name={button} frame={kit("btn_second_small")} x={264} y={62} w={170} h={64}>
          <label text="套装" x={-36} size={24} color={ink.button} />
          <label text="阶" x={46} size={24} color={ink.button} />
        </button>
        <list
          name={`list${c + 1}`}
          y={-32}
          w={696}
          h={126}
          direction="horizontal"
          gap={1}
          select="single"
          repeatSelect
          elastic={false}
          hints={false}
        >
          <button w={86} h={124} script="ListItem">
            <nested of={warItem} />
          </button>
        </list>
      </sprite>
    ))}
    <node name="lbl">
      {CLASSES.map((_, c) => (
        <label x={276} y={shelfY(c) + 62} w={34} h={32} size={24} color={ink.button} align="center" />
      ))}
    </node>
  </node>,
);
