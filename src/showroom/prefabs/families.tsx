import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { Page, Popup } from "#core/pieces/frames";
import { ResourceBar, RewardRow } from "#core/pieces/items";
import { ChatStrip } from "#families/pieces/chat_strip";
import { TimePlate } from "#families/pieces/countdown";
import { DrawBar, DrawButton } from "#families/pieces/draw_bar";
import { GiftPack } from "#families/pieces/gift_pack";
import { LogRow } from "#families/pieces/log_row";
import { OddsHead, OddsRow } from "#families/pieces/odds";
import { ScoreChest, ScoreChests } from "#families/pieces/score_chests";
import { GoodsCard, ShopGrid } from "#families/pieces/shop_grid";
import { TaskRow } from "#families/pieces/task_row";

const Rows = ({ name = "list", h, children }: { name?: string; h: number; children?: Child }) => (
  <list name={name} w={606} h={h} gap={6} select="none">
    {children}
  </list>
);

const dialog = (name: string, title: string, content: Child) =>
  prefab(
    `showroom/${name}`,
    <Popup script="ShowroomPage" title={title} gap={12}>
      {content}
    </Popup>,
  );

export default [
  prefab("showroom/chest", <ScoreChest />),
  dialog("tasks", "任 务", [
    <ScoreChests chest="showroom/chest" />,
    <Rows h={864}>
      <TaskRow />
    </Rows>,
  ]),
  dialog("gifts", "礼 包", [
    <TimePlate />,
    <Rows h={1030}>
      <GiftPack />
    </Rows>,
  ]),
  dialog("goods", "黑 市", [
    <row w={606} justify="between">
      <TimePlate caption="活动结束倒计时：" w={330} />
      <ResourceBar />
    </row>,
    <ShopGrid h={928}>
      <GoodsCard />
    </ShopGrid>,
  ]),
  dialog("logs", "战 报", [
    <Rows h={302}>
      <LogRow actions={{ btnReplay: "回 放" }} />
    </Rows>,
    <LogRow name="revenge" actions={{ btnReplay: "回 放", btnRevenge: "复 仇" }} />,
    <LogRow name="plain" />,
    <LogRow name="found" rewards="listItem" />,
  ]),
  dialog("odds", "概 率", [
    <OddsHead titles={["概率"]} />,
    <Rows h={304}>
      <OddsRow icons />
    </Rows>,
    <OddsHead titles={["普通", "高级"]} />,
    <Rows name="both" h={304}>
      <OddsRow columns={2} />
    </Rows>,
  ]),
  prefab(
    "showroom/draws",
    <Page script="ShowroomPage" title="点 将" bg="main_scene/ui/bg_sky">
      <column gap={12} y={-52}>
        <TimePlate rich w={400} />
        <GiftPack name="tall" tall>
          <RewardRow name="chosen" x={-88} y={-80} w={394} size={88} gap={8} />
        </GiftPack>
        <ScoreChests chest="showroom/chest" w={686} even />
        {["first", "second"].map((name) => (
          <DrawBar name={name} skip={{ storageKey: `showroom_${name}` }}>
            <DrawButton name="btn1" text="点将一次" />
            <DrawButton name="btn10" text="点将十次" />
          </DrawBar>
        ))}
        <ChatStrip />
      </column>
    </Page>,
  ),
];
