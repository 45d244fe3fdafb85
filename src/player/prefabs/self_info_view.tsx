import { prefab } from "../../../content/prefab";
import type { Child } from "../../../content/jsx/types";
import { ink, kit, symbol } from "../../core/pieces/art";
import { RedButton, SecondButton } from "../../core/pieces/buttons";
import { RedDot } from "../../core/pieces/marks";
import { GrowingPanel } from "../../core/pieces/panel";
import { Head, Legion, Stage } from "./pieces";

const Line = ({ name, size = 24, color = ink.body, w = 300 }: { name: string; size?: number; color?: string; w?: number }) => (
  <label name={name} w={w} h={size + 12} size={size} color={color} align="left" />
);

/** A small round button with a symbol, which a finger still hits. */
const Pen = ({ name, icon, children }: { name: string; icon: string; children?: Child }) => (
  <button name={name} w={64} h={64}>
    <sprite frame={kit("btn_round_dark")} w={52} h={52} />
    <sprite frame={symbol(icon)} w={30} h={30} />
    {children}
  </button>
);

export default prefab(
  "prefab/player_info/self_info_view",
  <node w={750} h={1340} script="SelfInfoView">
    <GrowingPanel frame="bgCommon" w={686} gap={16}>
      <row gap={22} align="start">
        <column gap={12}>
          <Stage w={264} h={332} />
          <SecondButton name="btnHeadRefresh" text="更换形象" w={200} h={70} textSize={26} />
        </column>
        <column gap={8} align="start">
          <row gap={14} align="center">
            <Head />
            <Pen name="btnChange" icon="brush">
              <RedDot name="frameRed" x={24} y={24} />
            </Pen>
          </row>
          <row gap={4} align="center">
            <Line name="playerName" size={32} color={ink.title} w={236} />
            <Pen name="btnRevise" icon="brush" />
          </row>
          <Line name="proNum" />
          <Line name="severName" />
          <Line name="uidStr" />
          <SecondButton name="btnServer" text="更换服务器" w={200} h={70} textSize={26} />
        </column>
      </row>
      <Legion />
      <list name="listBtn" w={606} h={236} columns={5} gapX={18} gapY={12}>
        <node name="cell" w={104} h={112} script="SelfInfoItem">
          <sprite name="btn" as="SpriteExtends" w={100} h={112} />
          <RedDot x={34} y={42} />
        </node>
      </list>
      <RedButton name="btnExitGame" text="退出游戏" />
    </GrowingPanel>
  </node>,
);
