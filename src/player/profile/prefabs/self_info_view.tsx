/*
 * Lays out the player's own card as a column in one panel: the figure, the head with its
 * particulars, the legion, a grid of round buttons and the exit button. SelfInfoView finds the
 * parts by their names and fills them, while SelfInfoItem draws the single cells of the grid.
 */
import { prefab } from "#content/prefab";
import { kit } from "#core/pieces/art";
import { RedButton, SecondButton } from "#core/pieces/buttons";
import { RedDot } from "#core/pieces/marks";
import { GrowingPanel } from "#core/pieces/panel";
import { Head, Legion, Particulars, Stage, WIDE } from "../../prefabs/pieces";

/** The card's buttons stand in one column at its right edge. */
const BUTTON = { w: 156, h: 68, textSize: 24 };

/**
 * The grid is laid out for one full row, 5 × 112 + 4 × 11 = 604 wide. SelfInfoView sets its
 * columns, height and count anew when the card's data arrives, so the height of 116 here is just
 * the start.
 */
export default prefab(
  "prefab/player_info/self_info_view",
  <node w={750} h={1340} script="SelfInfoView">
    <GrowingPanel frame="bgCommon" w={686} gap={12}>
      <Stage h={340} at={-60}>
        <SecondButton name="btnChange" text="更换头像框" red="frameRed" x={211} y={34} {...BUTTON} />
        <SecondButton name="btnHeadRefresh" text="更换形象" x={211} y={-38} {...BUTTON} />
      </Stage>
      <row w={WIDE} gap={4} padding={[10, 14, 10, 10]} justify="between" frame={kit("frame_inner")}>
        <Head />
        <Particulars w={286} />
        <column gap={4}>
          <SecondButton name="btnRevise" text="修改名字" {...BUTTON} />
          <SecondButton name="btnServer" text="更换服务器" {...BUTTON} />
        </column>
      </row>
      <Legion />
      <list name="listBtn" w={WIDE} h={116} columns={5} gapX={11} gapY={8} elastic={false}>
        <node name="cell" w={112} h={116} script="SelfInfoItem">
          <sprite name="btn" as="SpriteExtends" w={112} h={116} />
          <RedDot x={30} y={44} />
        </node>
      </list>
      <RedButton name="btnExitGame" text="退出游戏" />
    </GrowingPanel>
  </node>,
);
