/** A rank board, its rows and the player's own line; ../rank_board.ts fills them. `RankView`'s prefab uses them all. */
import type { Child, Common } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";
import { EmptyHint } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { Head } from "#player/prefabs/pieces";

export const BOARD_WIDTH = 606;
const W = BOARD_WIDTH;
const ROW = 100;
/** The middles of the columns of places and of values, and where names begin. */
const PLACE = -250;
const NAME = -102;
export const VALUE = 204;

/** The background of a row, for `markOwnRow`. */
export const RowPlate = ({ name = "bgSp", h, widget }: Pick<Common, "name" | "widget"> & { h: number }) => (
  <sprite name={name} as="SpriteExtends" frame="ui/adventure_rank/adventure_rank:bg_adventure_01" w={W} h={h} widget={widget} />
);

interface RowProps extends Pick<Common, "name" | "script" | "props" | "hidden"> {
  /** The place has a medal "bgRank1" and a plate "bgRank2" beside "lblRank", for `showPlace`: boards without a podium. */
  medals?: boolean;
  /** "headImg" is a legion's emblem, without "imgFrame". */
  emblem?: boolean;
  /** The labels beside the head: a name, and a line below it. */
  names?: readonly [string, string?];
  /** The labels at the right: a value, and a line below it. */
  values?: readonly [string?, string?];
  /** A small picture before the value. */
  icon?: string;
  /** The second name is a level: "#40" is drawn as "Lv.40". */
  level?: boolean;
  children?: Child;
}

/** What a row shows, without its plate: for a row that can show something else instead. */
export function RankRowContent(parts: Omit<RowProps, "name" | "script" | "props" | "hidden">) {
  const { medals, emblem, names = ["lblName", "lblTitle"], values = ["lblProgress"], icon, level, children } = parts;
  const [name, subname] = names;
  const [value, subvalue] = values;
  const left = { x: NAME, ax: 0, w: 200, align: "left" } as const;
  return (
    <>
      {!!medals && <sprite name="bgRank1" as="SpriteExtends" x={PLACE} w={72} h={72} hidden />}
      {!!medals && <sprite name="bgRank2" frame={kit("frame_tip")} x={PLACE} w={84} h={46} />}
      <label name="lblRank" x={PLACE} w={76} h={42} size={medals ? 24 : 32} color={medals ? ink.light : ink.button} align="center" />
      {emblem ? (
        <sprite name="headImg" as="SpriteExtends" x={-156} w={88} h={88} />
      ) : (
        <node x={-156} scale={0.68}>
          <Head />
        </node>
      )}
      <label name={name} {...left} y={subname ? 18 : 0} h={36} size={26} color={ink.button} />
      {!!subname && <label name={subname} {...left} y={-19} h={32} size={22} color={ink.body} font={level ? "level" : undefined} />}
      {!!value && (
        <node x={VALUE} y={subvalue ? 18 : 0} w={180} h={40} layout={{ type: "row", gapX: 6, align: "center", resize: true }}>
          {!!icon && <sprite name={icon} as="SpriteExtends" w={36} h={36} hidden />}
          <label name={value} size={26} color={ink.button} />
        </node>
      )}
      {!!subvalue && <label name={subvalue} x={VALUE} y={-19} w={190} h={32} size={22} color={ink.body} align="center" />}
      {children}
    </>
  );
}

/** One place of a board, 606 x 100: `<RankRow script="DungeonRankItem" values={["lblProgress", "lblProgress1"]} />` */
export const RankRow = ({ name, script, props, hidden, ...parts }: RowProps) => (
  <node name={name} w={W} h={ROW} script={script} props={props} hidden={hidden}>
    <RowPlate h={ROW} />
    <RankRowContent {...parts} />
  </node>
);

interface OwnProps {
  /** The words before the value. */
  valueCaption?: string;
  /** Fixed words before "lblRank", in the label "lblRankDesc"; without them "lblRank" holds the whole text. */
  caption?: string;
  /** The label at the right, and a small picture before it. */
  value?: string;
  icon?: string;
}

/** Where the player stands, on a dark bar below a board: 606 x 72. */
export const OwnLine = ({ caption, value = "lblProgress", valueCaption, icon }: OwnProps) => (
  <sprite name="nodeMine" frame={kit("frame_tip")} w={W} h={72}>
    <node x={24 - W / 2} ax={0} w={280} h={40} layout={{ type: "row", align: "center", resize: true }}>
      {!!caption && <label name="lblRankDesc" text={caption} size={26} color={ink.quiet} />}
      <label name="lblRank" size={26} color={ink.light} />
    </node>
    <node x={W / 2 - 24} ax={1} w={240} h={40} layout={{ type: "row", gapX: 6, align: "center", resize: true }}>
      {!!valueCaption && <label text={valueCaption} size={26} color={ink.quiet} />}
      {!!icon && <sprite name={icon} as="SpriteExtends" w={36} h={36} hidden />}
      <label name={value} size={26} color={ink.light} />
    </node>
  </sprite>
);

interface BoardProps {
  /** How many tabs stand above it, in the list "itemTap". */
  tabs?: number;
  /** `<Podium />` of the rank room, or a scene of one's own. */
  podium?: Child;
  /** What the column heads "lbl1", "lbl2" and "lbl3" read at first. */
  heads?: readonly [place: string, who: string, value: string];
  /** The name of a small picture before the third head. */
  headIcon?: string;
  /** The path of the rows' prefab; else the child is their template. */
  cell?: string;
  children?: Child;
  /** What "nodeEmpty" says. */
  empty?: string;
  /** An `OwnLine`, or a `RankRow` of the player's own. */
  own?: Child;
  /** The height of the list, for a dialog that has more below it. */
  h?: number;
}

/** All of a `Popup` that shows a board: tabs, podium, column heads, the rows in "list", and the player's own line. */
export function RankBoard({ tabs, podium, heads = ["排名", "玩家", "积分"], headIcon, cell, children, empty, own, ...size }: BoardProps) {
  const h = size.h ?? (podium ? 450 : 880) - (tabs ? 74 : 0);
  return (
    <column name="board" gap={10}>
      {!!tabs && <TabBar count={tabs} />}
      {podium}
      <sprite frame={kit("frame_tip")} w={W} h={44}>
        {[PLACE, NAME + 30, VALUE].map((x, i) => (
          <label name={`lbl${i + 1}`} text={heads[i]} x={x} w={i ? 170 : 90} h={34} size={24} color={ink.light} align="center" />
        ))}
        {!!headIcon && <sprite name={headIcon} as="SpriteExtends" x={VALUE - 70} w={32} h={32} hidden />}
      </sprite>
      <node w={W} h={h}>
        <list name="list" w={W} h={h} gap={8} select="none" cell={cell}>
          {children}
        </list>
        <EmptyHint text={empty ?? (podium ? "暂无更多排名" : "暂时无人上榜")} />
      </node>
      {own}
    </column>
  );
}
