import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { Menu, Popup } from "#core/pieces/frames";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { art, ROW, Seal } from "#families/pieces/parts";
import { CampBackdrop, Emblems, field, Figure, FormLine, JoinTerms, Notice, PersonRow, Step } from "../../prefabs/pieces";

const PAGE = { w: 620, h: 920 };

export default [
  prefab(
    "prefab/legion/legion_create_menu_view",
    <node w={750} h={1340} script="LegionCreateMenuView">
      <CampBackdrop />
      <Menu />
    </node>,
  ),
  prefab(
    "prefab/legion/legion_item",
    <node w={ROW} h={124} script="LegionItem">
      <sprite name="bgImg" frame={art("card")} w={ROW} h={124} />
      <sprite name="headImg" as="SpriteExtends" x={-240} w={100} h={100} />
      <label name="lblName" x={-180} y={34} ax={0} w={290} h={36} size={28} color={ink.button} align="left" />
      <label text="军团长" x={-180} ax={0} size={22} color={ink.plain} />
      <label name="lblLeaderName" x={-104} ax={0} w={220} h={30} size={22} color={ink.body} align="left" />
      <Figure icon="friends" name="lblCounts" x={-180} y={-33} w={84} />
      <Figure icon="battle" name="lblPower" x={-56} y={-33} w={140} />
      <MainButton small name="btnApply" text="申 请" x={218} />
      <Seal name="lblApplyed" text="已申请" x={218} />
    </node>,
  ),
  prefab(
    "prefab/legion/legion_list_view",
    <node {...PAGE} script="LegionListView">
      <edit name="editName" as="FilterEditBox" {...field} x={-80} y={422} w={446} maxLength={14} placeholder="请输入军团名" />
      <SecondButton small name="btnSearch" text="搜 索" x={232} y={422} />
      <list name="list" y={48} w={ROW} h={654} gap={8} select="none" elastic={false} cell="prefab/legion/legion_item" />
      <EmptyHint text="没有找到军团" y={48} />
      <node name="nodeNum" y={-322} w={320} h={64} hidden>
        <Step name="btnSub" way={-1} x={-120} />
        <sprite frame={kit("input_field")} w={140} h={48} />
        <label name="quaLabel" w={120} h={36} size={26} color={ink.body} align="center" />
        <Step name="btnAdd" way={1} x={120} />
      </node>
      <SecondButton name="btnCreate" text="创建军团" x={-150} y={-408} w={240} />
      <MainButton name="btnApply" text="一键申请" x={150} y={-408} w={240} />
    </node>,
  ),
  prefab(
    "prefab/legion/legion_create_view",
    <node {...PAGE} script="LegionCreateView">
      <node name="nodeWindow" hidden>
        <CampBackdrop />
        <node y={20}>
          <Board title="创建军团" w={700} h={1040} />
        </node>
      </node>
      <FormLine caption="军团命名:" y={400}>
        <edit name="editName" as="FilterEditBox" {...field} placeholder="请输入军团名" />
        <button name="btnRevise" frame={kit("btn_round_dark")} x={160} hidden />
      </FormLine>
      <SectionTitle text="军团徽记" y={318} />
      <Emblems y={136} />
      <JoinTerms power="editPower" y={-122} />
      <sprite frame={kit("frame_tip")} y={-282} w={260} h={52}>
        <label text="创建花费" x={-58} size={24} color={ink.quiet} />
        <sprite name="iconCost" as="SpriteExtends" x={20} w={38} h={38} />
        <label name="lblCost" x={44} ax={0} w={76} h={36} size={26} align="left" />
      </sprite>
      <MainButton name="btnCreate" text="创 建" y={-370} w={260} />
    </node>,
  ),
  prefab(
    "prefab/legion/legion_other_item",
    <PersonRow script="LegionOtherItem">
      <label name="lblPos" x={100} w={110} h={36} size={26} color={ink.chosen} align="center" />
      <sprite name="iconTime" as="SpriteExtends" x={200} w={24} h={24} />
      <label name="lblOnline" x={248} w={60} h={34} size={24} color={ink.body} align="center" />
    </PersonRow>,
  ),
  prefab(
    "prefab/legion/legion_other_view",
    <Popup script="LegionOtherView" title="军团信息" frame="bg" gap={12} padding={[84, 30, 40, 30]}>
      <sprite frame={kit("frame_tip")} w={ROW + 16} h={130}>
        <sprite name="headImg" as="SpriteExtends" x={-236} w={110} h={110} />
        <label name="lblName" x={-164} y={22} ax={0} w={420} h={44} size={34} color={ink.gold} align="left" />
        <label name="lblCounts" x={-164} y={-24} ax={0} w={420} h={34} size={24} color={ink.quiet} align="left" />
      </sprite>
      <sprite frame={kit("frame_inner")} w={ROW + 16} h={120}>
        <label text="公告" font="title" x={-256} y={30} size={34} color={ink.title} />
        <Notice x={44} w={500} h={98} />
      </sprite>
      <node w={ROW + 16} h={720}>
        <sprite name="bgList" frame={kit("frame_inner")} y={360} ay={1} w={ROW + 16} h={720} />
        <list name="list" w={ROW} h={696} gap={6} select="none" cell="prefab/legion/legion_other_item" />
        <MainButton name="btnApply" text="申请加入" y={-326} h={72} hidden />
        <Seal name="lblApplyed" text="已申请" y={-326} />
      </node>
    </Popup>,
  ),
];
