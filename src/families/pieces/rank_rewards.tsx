/** The rewards of a ranking, band by band; ../rank_rewards.ts fills them. */
import type { Child, Common } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { ItemCell } from "#core/pieces/items";
import { TabBar } from "#core/pieces/tabs";
import { BOARD_WIDTH as W, RowPlate } from "./rank_board";

interface CellProps extends Pick<Common, "name" | "script" | "props"> {
  /** The names of the label with the places, and of the list of items. */
  label?: string;
  items?: string;
}

/** A band's places at the left and its items at the right, for `showPlaces` and `showRewardStrip`: 606 x 120. "imgSelf" marks the player's band. */
export const RankRewardRow = ({ name, script, props, label = "lblRank", items = "listItem" }: CellProps) => (
  <node name={name} w={W} h={120} script={script} props={props}>
    <RowPlate h={120} />
    <label name={label} x={-222} y={-4} w={140} h={42} size={30} color={ink.button} align="center" />
    <sprite name="imgMedal" as="SpriteExtends" x={-222} y={-8} w={68} h={68} hidden />
    <list name={items} w={475} h={124} scale={0.86} direction="horizontal" gap={10} padLeft={8} padRight={8} select="none">
      <ItemCell />
    </list>
    <sprite name="imgSelf" frame={kit("plate_name")} x={-248} y={38} w={108} h={46} hidden>
      <label text="我 的" size={20} color={ink.gold} />
    </sprite>
  </node>
);

/** A band's places as a heading above lines of items, for `showRewardGrid`; it grows with them. */
export const RankRewardCard = ({ name, script = "ListItem", label = "lblRank", items = "listItem" }: CellProps) => (
  <node name={name} w={W} h={203} script={script} props={{ adaptiveSize: true }}>
    <RowPlate h={203} widget={{ top: 0, bottom: 0 }} />
    <sprite frame={kit("plate_section")} w={460} h={44} widget={{ top: 12 }}>
      <label name={label} w={260} h={36} size={26} color={ink.light} align="center" />
    </sprite>
    <list name={items} w={574} h={111} columns={5} gap={6} select="none" elastic={false}>
      <ItemCell />
    </list>
  </node>
);

/** The player's place "lblRank" and score "lblScore", with "btnGet" and the mark "imgGet" that takes its place: 606 x 104. */
export const RankClaim = () => (
  <sprite name="nodeMine" frame={kit("frame_tip")} w={W} h={104}>
    {["lblRank", "lblScore"].map((name, i) => (
      <label name={name} x={24 - W / 2} y={19 - 38 * i} ax={0} w={340} h={36} size={26} color={ink.light} align="left" />
    ))}
    <MainButton name="btnGet" text="领 取" x={196} w={180} />
    <node name="imgGet" x={196} w={180} h={60} hidden>
      <sprite frame={kit("tick")} x={-52} />
      <label text="已领取" x={22} size={28} color={ink.light} />
    </node>
  </sprite>
);

interface Props {
  /** How many tabs stand above it, in the list "itemTap". */
  tabs?: number;
  /** A `RankRewardRow` or a `RankRewardCard`. */
  children: Child;
  /** A fixed sentence below the list. */
  note?: string;
  /** A `RankClaim`, an `OwnLine` or a `TimePlate`. */
  foot?: Child;
}

/** All of a `Popup` that shows rewards by rank: tabs, the bands in "list", and what the player gets. */
export const RankRewards = ({ tabs, children, note, foot }: Props) => (
  <column name="rewards" gap={14}>
    {!!tabs && <TabBar count={tabs} />}
    <list name="list" w={W} h={760} gap={8} select="none">
      {children}
    </list>
    {!!note && <label name="lblNote" text={note} w={W} h={34} size={24} color={ink.body} align="center" />}
    {foot}
  </column>
);
