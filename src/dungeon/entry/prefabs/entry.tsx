/*
 * Lays out the gate: servers and dates at the top, the gate itself in the middle with its
 * countdown below, then a row of six buttons and the chat strip. DungeonView finds its buttons,
 * labels and red dots by the names given here, so a name can only change in both places at once.
 * The two time labels share a column, since the script may hide one of them.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, SecondButton } from "#core/pieces/buttons";
import { Page } from "#core/pieces/frames";
import { RedDot } from "#core/pieces/marks";
import { ChatStrip } from "#families/pieces/chat_strip";

/**
 * Shared by both text lines of the top frame. Anchored at its left end, a line runs from -334 to
 * 186, which leaves room for the button centred at 272.
 */
const line = { x: -334, ax: 0, w: 520, h: 34, size: 22, align: "left" } as const;

export default prefab(
  "prefab/dungeon/dungeon_view",
  <Page script="DungeonView" title="地宫探宝" bg="ui/dungeon/bg_palace_gate" help="btnTips">
    <sprite frame={kit("frame_tip")} w={714} h={100} widget={{ top: 112, centerX: 0 }}>
      <label name="lblServe" {...line} y={18} color={ink.light} />
      <label name="lblTime1" {...line} y={-18} color={ink.quiet} />
      <SecondButton small name="btnServer" text="查看更多" x={272} />
    </sprite>
    <button name="btnEnter" y={-50} w={260} h={300}>
      <sprite name="imgEnter" as="SpriteExtends" w={240} h={240} />
      <RedDot name="redEnter" x={70} y={70} />
    </button>
    <sprite frame={kit("frame_tip")} y={-330} w={400} h={92}>
      <node w={380} h={80} layout={{ type: "column", align: "center", resize: true }}>
        <label name="lblCnts" w={370} h={36} size={26} color={ink.light} align="center" />
        <label name="lblRecovry" w={370} h={36} size={26} color="#b8f08a" align="center" />
      </node>
    </sprite>
    <sprite frame={kit("frame_tip")} w={722} h={144} widget={{ bottom: 76, centerX: 0 }}>
      <row gap={20}>
        <IconButton name="btnTeam" icon="friends" text="队伍" red="redTeam" />
        <IconButton name="btnRank" icon="ranking" text="排名" />
        <IconButton name="btnReward" icon="coin" text="奖励" red="redReward" />
        <IconButton name="btnBox" icon="chest" text="宝箱" red="redBox" />
        <IconButton name="btnGift" icon="gift" text="礼包" red="redGift" />
        <IconButton name="btnRule" icon="book" text="情报" />
      </row>
    </sprite>
    <ChatStrip script="DungeonChat" widget={{ bottom: 6, centerX: 0 }} />
  </Page>,
);
