import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { IconButton, MainButton, RedButton } from "#core/pieces/buttons";
import { Page, Popup } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";
import { art, ROW } from "#families/pieces/parts";
import { TeamSlot } from "#growth/pieces/slots";
import { Figure } from "#legion/prefabs/pieces";
import { SmallHead } from "#social/prefabs/pieces";

const own = (frame: string): string => `ui/dungeon/atlas/dungeon:${frame}`;
const left = { ax: 0, align: "left" } as const;
const FEET = -90;

const place = prefab(
  "prefab/dungeon/dungeon_player",
  <node w={320} h={430} script="DungeonPlayer">
    <node name="nodeContent" hidden>
      <node name="player" y={FEET} scale={0.52} script="PlayerActor">
        <sprite name="imgGeneral" as="SpriteExtends" ay={0.035} w={420} h={590} />
        <skeleton name="spineGen" as="SpineExtends" hidden />
      </node>
      <node name="nodeClick" y={40} w={200} h={290} />
      <sprite frame={kit("frame_tip")} y={-160} w={320} h={112}>
        <label name="lblName" y={32} w={290} h={36} size={26} color={ink.gold} align="center" />
        <label name="lblServe" x={-150} {...left} w={150} h={30} size={22} color={ink.quiet} />
        <sprite frame={symbol("battle")} x={18} w={22} h={22} />
        <label name="lblForce" x={34} {...left} w={114} h={30} size={22} color={ink.light} />
        <label name="lblScore" y={-31} w={290} h={30} size={22} color="#b8f08a" align="center" />
      </sprite>
      <sprite name="imgLeader" frame={own("icon_palace_leader")} x={-128} y={-50} />
      <RedButton small name="btnKickout" text="请 离" x={108} y={-72} w={104} />
    </node>
    <node name="nodeEmpty" hidden>
      <sprite frame={own("img_palace_vacancy")} y={4} />
      <button name="btnAdd" y={-70} w={200} h={280}>
        <sprite frame={kit("btn_plus")} y={30} w={84} h={84} />
      </button>
      <sprite name="bgLabel" frame={kit("frame_tip")} w={190} h={56} />
      <label name="lblTips" w={170} h={40} size={26} color={ink.light} align="center" />
    </node>
  </node>,
);

export default [
  place,
  prefab(
    "prefab/dungeon/dungeon_team_view",
    <Page script="DungeonTeamView" title="我的队伍" bg="ui/dungeon/bg_palace_team" help="btnTips">
      <sprite frame={kit("frame_tip")} w={714} h={100} widget={{ top: 112, centerX: 0 }}>
        <label name="lblServe" x={-330} y={20} {...left} w={660} h={38} size={28} color={ink.gold} />
        <label text="排名：" x={-330} y={-21} ax={0} size={24} color={ink.quiet} />
        <label name="lblRank" x={-254} y={-21} {...left} w={160} h={34} size={24} color={ink.light} />
        <node x={330} y={-21} ax={1} w={300} h={36} layout={{ type: "row", gapX: 6, align: "center", resize: true }}>
          <sprite name="imgRes" as="SpriteExtends" w={34} h={34} />
          <label name="lblScore" size={24} color={ink.light} />
        </node>
      </sprite>
      {[0, 1, 2, 3].map((i) => (
        <nested of={place} name={`player${i + 1}`} x={i % 2 ? 196 : -196} y={i < 2 ? 200 : -250} />
      ))}
      <sprite frame={kit("frame_tip")} w={722} h={144} widget={{ bottom: 16, centerX: 0 }}>
        <IconButton name="btnInfo" icon="list" text="队伍详情" x={-280} />
        <IconButton name="btnApply" icon="letter" text="申请列表" red="redApply" x={280} hidden />
        <MainButton name="btnExplore" text="开始探索" w={250} hidden />
        <RedButton name="btnDissolution" text="解散队伍" hidden />
        <RedButton name="btnQuit" text="退出队伍" hidden />
      </sprite>
    </Page>,
  ),
  prefab(
    "prefab/dungeon/dungeon_team_apply_view",
    <Popup script="DungeonTeamApplyView" title="申请列表">
      <node w={ROW} h={640}>
        <list name="list" w={ROW} h={640} gap={8} select="none" cell="prefab/dungeon/dungeon_team_apply_item" />
        <EmptyHint text="暂时没有人申请入队" />
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/dungeon/dungeon_team_apply_item",
    <node w={ROW} h={108} script="DungeonTeamApplyItem">
      <sprite frame={art("card")} w={ROW} h={108} />
      <SmallHead head="headImg" x={-246} />
      <label name="lblName" x={-192} y={20} {...left} w={210} h={36} size={26} color={ink.button} />
      <label name="lblLv" x={-192} y={-19} {...left} w={78} h={30} size={21} color={ink.body} />
      <Figure icon="battle" name="lblForce" x={-110} y={-19} w={108} />
      <RedButton small name="btnRefuse" text="拒 绝" x={98} w={124} />
      <MainButton small name="btnAgree" text="同 意" x={228} w={124} />
    </node>,
  ),
  prefab(
    "prefab/dungeon/dungeon_team_details_view",
    <Popup script="DungeonTeamDetailsView" title="队伍详情">
      <list name="list" w={ROW} h={4 * 190 + 3 * 8} gap={8} select="none" elastic={false} cell="prefab/dungeon/dungeon_team_details_item" />
    </Popup>,
  ),
  prefab(
    "prefab/dungeon/dungeon_team_details_item",
    <node w={ROW} h={190} script="DungeonTeamDetailsItem">
      <sprite frame={art("card")} w={ROW} h={190} />
      <node name="nodeContent">
        <label name="lblName" x={-278} y={60} {...left} w={220} h={38} size={28} color={ink.button} />
        <label name="lblServe" x={-40} y={60} {...left} w={160} h={32} size={22} color={ink.body} />
        <Figure icon="battle" name="lblForce" x={136} y={60} />
        <list name="listHero" x={-44} y={-24} w={476} h={120} direction="horizontal" gap={16} padLeft={6} elastic={false} repeatSelect>
          <TeamSlot />
        </list>
        <sprite name="imgLeader" frame={own("icon_palace_leader")} x={246} y={-26} />
      </node>
      <label name="lblEmpty" text="虚位以待" font="title" size={40} color={ink.plain} hidden />
    </node>,
  ),
];
