import { nested } from "#content/jsx/elements";
import type { Child } from "#content/jsx/types";
import { prefab, ref } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { DropDown, ExplainedRow, AttributeRow } from "#core/pieces/attributes";
import { Check, Counter } from "#core/pieces/controls";
import { Page, Popup } from "#core/pieces/frames";
import { ItemCell, RewardRow } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import menuView from "#core/menus/prefabs/common_menu_view";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

const Paper = ({ name, text, children }: { name: string; text: string; children: Child }) => (
  <column name={name} w={686} gap={10} padding={[14, 24]} frame={kit("paper")}>
    <label text={text} size={22} color={ink.title} w={630} h={30} align="left" />
    {children}
  </column>
);
const Dark = ({ name, text, children }: { name: string; text: string; children: Child }) => (
  <column name={name} w={686} gap={10} padding={[14, 24]} frame={kit("frame_shade")}>
    <label text={text} size={22} color={ink.quiet} w={630} h={30} align="left" />
    {children}
  </column>
);

export default [
  prefab(
    "showroom/tabs",
    <Page script="ShowroomPage" title="页 签">
      <column gap={40} y={-46}>
        <Paper name="box" text="CommonTabItem">
          <TabBar count={4} />
        </Paper>
        <Paper name="text" text="CommonGameTap">
          <TabBar kind="text" count={4} />
        </Paper>
        <Paper name="paper" text="GeneralBagTap">
          <TabBar kind="paper" count={4} />
        </Paper>
        <Dark name="picture" text="FightTypeTapItem">
          <TabBar kind="picture" count={4} />
        </Dark>
        <Dark name="type" text="TypeTapItem">
          <TabBar kind="type" count={4} />
        </Dark>
        <Dark name="icon" text="GeneralTapItem">
          <TabBar kind="icon" count={4} />
        </Dark>
      </column>
    </Page>,
  ),

  prefab(
    "showroom/menu_view",
    <node w={750} h={1340} widget={screen} script="ShowroomMenu">
      {nested(menuView[1]!, { name: "menu" })}
    </node>,
  ),
  prefab(
    "showroom/menu_page",
    <node w={620} h={900} script="ShowroomMenuPage">
      <label name="lblText" size={26} color={ink.body} y={420} />
      <list name="list" w={640} h={830} y={-30} columns={5} gap={12} padTop={12} padBottom={12} select="none">
        <ItemCell />
      </list>
    </node>,
  ),

  prefab(
    "showroom/lists",
    <Page script="ShowroomPage" title="列 表">
      <list name="outer" w={690} h={1240} widget={{ top: 100, bottom: 0 }} gap={8} padTop={20} padBottom={20} select="none">
        <node name="row" w={690} h={220}>
          <sprite frame={kit("frame_popup")} w={690} h={220} />
          <label name="lblName" x={-302} y={62} ax={0} size={26} color={ink.title} />
          <RewardRow name="inner" w={620} y={-20} />
        </node>
      </list>
    </Page>,
  ),

  prefab(
    "showroom/controls",
    <Popup script="ShowroomPage" title="设 置" gap={18}>
      <SectionTitle text="属性筛选" />
      <node name="selects" w={606} h={150}>
        <button name="btnPage" w={750} h={1340} zoom={1} hidden />
        <DropDown name="select0" x={-205} y={40} />
        <DropDown name="select1" x={0} y={40} />
        <DropDown name="select2" x={205} y={40} />
        <DropDown name="select3" x={-205} y={-40} />
      </node>
      <SectionTitle text="属性" />
      <row gap={80}>
        <AttributeRow name="att0" w={222} />
        <AttributeRow name="att1" w={222} />
      </row>
      <ExplainedRow name="att2" w={540} />
      <SectionTitle text="控件" />
      <Counter max="btnMax" />
      <row gap={24}>
        <node name="switch" w={130} h={64} script="SwitchButton">
          <sprite name="bg" as="SpriteExtends" frame={kit("switch_bg")} w={116} h={44} />
          <label name="lblLeft" text="开" x={-26} size={22} color={ink.light} />
          <label name="lblRight" text="关" x={26} size={22} color={ink.quiet} />
          <sprite name="bar" as="SpriteExtends" frame={kit("switch_bar")} x={-30} />
        </node>
        <Check name="check" text="跳过动画" checked />
        <edit name="edit" w={200} h={64} frame={kit("input_field")} placeholder="输入名字" size={24} color={ink.body} maxLength={7} />
      </row>
      <slider name="slider" w={420} h={64} handle={kit("slider_handle")} progress={0.6}>
        <sprite frame={kit("bar_bg")} w={420} h={22} />
      </slider>
      <sprite frame={kit("bar_bg")} w={420} h={26}>
        <node name="barBoth" w={412} h={18} comps={[{ type: "MultiProgressBar", bar: ref("BottomBar"), topBar: ref("topBar", "Sprite") }]}>
          <sprite name="BottomBar" frame={kit("bar_fill_green")} x={-206} ax={0} w={412} h={18} />
          <sprite name="topBar" frame={kit("bar_fill")} x={-206} ax={0} w={412} h={18} />
        </node>
      </sprite>
    </Popup>,
  ),

  prefab(
    "showroom/effects",
    <Page script="ShowroomPage" title="特 效">
      <list name="list" w={720} h={1150} y={-50} columns={4} gap={8} select="none">
        <node name="cell" w={172} h={180}>
          <sprite frame={kit("frame_shade")} w={172} h={180} />
          <node name="place" y={14} />
          <label name="lblName" y={-72} size={20} color={ink.quiet} w={166} h={28} align="center" />
        </node>
      </list>
    </Page>,
  ),

  prefab(
    "showroom/sounds",
    <Page script="ShowroomPage" title="声 音">
      <list name="list" w={700} h={1150} y={-50} columns={3} gap={10} select="single" repeatSelect>
        <node name="cell" w={226} h={76}>
          <sprite frame={kit("frame_tip")} w={226} h={76} />
          <label name="lblName" y={16} size={22} color={ink.light} w={206} h={30} align="center" />
          <sprite name="imgIcon" frame={symbol("sound")} x={-84} y={-16} w={26} h={26} />
          <label name="lblClip" x={8} y={-16} size={20} color={ink.quiet} w={150} h={28} align="center" />
        </node>
      </list>
    </Page>,
  ),

  /** A card for each layer of the screen, from the lowest to the highest. */
  prefab(
    "showroom/card",
    <node w={420} h={210}>
      <sprite frame={kit("frame_popup")} w={420} h={210} comps={[{ type: "BlockInput" }]} />
      <label name="lblText" y={46} font="title" size={46} color={ink.chosen} />
      <label name="lblName" y={-8} size={24} color={ink.body} />
    </node>,
  ),
];
