/** How a player comes by a team. */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost } from "#core/pieces/items";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { art, ROW } from "#families/pieces/parts";
import { Figure } from "#legion/prefabs/pieces";

const words = { w: ROW, size: 26, lineHeight: 40, color: ink.body, align: "center", wrap: true } as const;

/** A look at the tomb's gate, or at the camp's fire. */
const Glimpse = ({ of, y }: { of: "gate" | "team"; y: number }) => (
  <sprite frame={kit("frame_tip")} w={ROW} h={250}>
    <mask w={ROW - 10} h={240}>
      <sprite frame={`ui/dungeon/bg_palace_${of}`} y={y} w={750} h={1624} scale={0.8} />
    </mask>
  </sprite>
);

const TeamRow = ({ h }: { h: number }) => (
  <node w={ROW} h={h} script="DungeonTeamListItem">
    <sprite frame={art("card")} w={ROW} h={h} />
    <label text="ID：" x={-280} y={21} ax={0} size={24} color={ink.title} />
    <label name="lblId" x={-226} y={21} ax={0} w={90} h={38} size={28} color={ink.button} align="left" />
    <Figure icon="friends" name="lblCount" x={-134} y={21} w={50} />
    <Figure icon="battle" name="lblForce" x={-50} y={21} w={108} />
    <label name="lblLeader" x={-280} y={-21} ax={0} w={364} h={32} size={22} color={ink.body} align="left" />
    <SignButton sign="help" name="btnTips" x={122} />
    <MainButton small name="btnApply" text="申 请" x={228} w={124} />
    <SecondButton small name="btnCancel" text="撤 销" x={228} w={124} hidden />
  </node>
);

export default [
  prefab(
    "prefab/dungeon/dungeon_team_tips_view",
    <Popup script="DungeonTeamTipsView" title="组队提醒">
      <Glimpse of="gate" y={-130} />
      <label text={"地宫探险凶险颇多，需要组队结伴后\n才可以进行探险哦"} {...words} h={84} />
      <label name="lblTime" w={ROW} h={36} size={26} color={ink.good} align="center" />
      <row gap={50}>
        <MainButton name="btnCancel" text="创建队伍" />
        <SecondButton name="btnSure" text="前往组队" />
      </row>
    </Popup>,
  ),
  prefab(
    "prefab/dungeon/dungeon_team_create_view",
    <Popup script="DungeonTeamCreateView" title="创建队伍">
      <Glimpse of="team" y={140} />
      <label text="创建队伍后可邀请其他玩家加入" {...words} h={44} />
      <Cost icon="iconCost" label="lblPrice" />
      <row gap={50}>
        <SecondButton name="btnCancel" text="取消" />
        <MainButton name="btnSure" text="确定" />
      </row>
    </Popup>,
  ),
  prefab(
    "prefab/dungeon/dungeon_team_create_succ_view",
    <node w={750} h={1340} script="DungeonTeamCreateSuccView">
      <column frame={kit("frame_tip")} w={686} gap={22} padding={40}>
        <label text="创建成功" font="title" size={56} color={ink.gold} />
        <Glimpse of="team" y={-250} />
        <row gap={12}>
          <label text="队伍 ID:" size={30} color={ink.quiet} />
          <label name="lblId" w={110} h={50} size={38} color={ink.gold} align="left" />
        </row>
        <label text={"恭喜您成功创建队伍，快去请队员一起\n探险地宫妖域吧！"} {...words} color={ink.light} h={84} />
        <label text="点击空白处关闭" size={24} color={ink.quiet} />
      </column>
    </node>,
  ),
  prefab(
    "prefab/dungeon/dungeon_team_list_view",
    <Popup script="DungeonTeamListView" title="队 伍">
      <node w={ROW} h={790}>
        <list name="list" w={ROW} h={790} gap={8} select="none" cell="prefab/dungeon/dungeon_team_list_item" />
        <EmptyHint text="暂时没有可加入的队伍" />
      </node>
      <row w={ROW} justify="between">
        <button name="btnTick" w={300} h={72} zoom={1}>
          <sprite frame={kit("tick_box")} x={-126} />
          <sprite name="tick" frame={kit("tick")} x={-124} y={4} hidden />
          <label text="仅查看我的区服队长" x={-96} ax={0} size={24} color={ink.body} />
        </button>
        <SecondButton name="btnClick" text="指定入队" />
      </row>
    </Popup>,
  ),
  prefab(
    "prefab/dungeon/dungeon_team_search_view",
    <Popup script="DungeonTeamSearchView" title="队 伍">
      <row gap={16}>
        <edit
          name="editId"
          frame={kit("input_field")}
          w={430}
          h={64}
          size={26}
          color={ink.button}
          input="number"
          maxLength={9}
          placeholder="请输入队伍编号"
        />
        <MainButton small name="btnClick" text="查 询" w={160} />
      </row>
      <SectionTitle text="搜索结果" />
      <node w={ROW} h={220}>
        <list name="list" w={ROW} h={220} gap={8} select="none" cell="prefab/dungeon/dungeon_team_list_small_item" />
        <EmptyHint script="AppearLate" text="输入队伍编号即可查询" hidden={false} />
      </node>
    </Popup>,
  ),
  prefab("prefab/dungeon/dungeon_team_list_item", <TeamRow h={116} />),
  prefab("prefab/dungeon/dungeon_team_list_small_item", <TeamRow h={104} />),
];
