import { Podium } from "#arenas/rank/prefabs/pieces";
import { asset, prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost, ItemCell, RewardRow } from "#core/pieces/items";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { Seal } from "#families/pieces/parts";
import { OwnLine, RankBoard, RankRow, RowPlate } from "#families/pieces/rank_board";
import { RankRewardRow } from "#families/pieces/rank_rewards";

const W = 606;
const CELLS = { campCell: "prefab/yizhu/yizhu_award_camp_item", playerCell: "prefab/yizhu/yizhu_award_item" };
const note = { w: W, h: 34, size: 24, color: ink.body, align: "center" } as const;
/** The props of a cell whose mark shows while it is selected: by its view, for a tap must not move the mark. */
const marked = (mark: string) => ({ selectedMode: 1, selectedFlag: ref(mark) });
const Tabs = () => <TabBar kind="picture" count={2} w={480} />;

/** Its parts are its own, like a nested prefab's. */
const Camp = ({ place }: { place: number }) => ({
  ...(
    <node name={`camp${place}`} y={660 - 308 * place} w={W} h={292} script="YizhuRankCamp">
      <sprite frame="ui/yizhu/bg_camp_row" w={W} h={292} />
      <sprite name="imgCamp" as="SpriteExtends" x={-170} w={198} h={252} />
      <sprite name="imgRank" as="SpriteExtends" x={110} y={76} w={84} h={84} />
      <label name="lblName" x={110} y={-6} w={320} h={60} font="title" size={48} color={ink.gold} align="center" />
      <label name="lblScore" x={110} y={-70} w={320} h={38} size={26} color={ink.light} align="center" />
    </node>
  ),
  prefab: "yizhu_rank_camp",
});

export default [
  prefab(
    "prefab/yizhu/yizhu_attr_view",
    <Popup script="YizhuAttrView" title="鼓 舞" gap={16}>
      <sprite frame="ui/yizhu/bg_drums" w={W} h={200} />
      <node w={W} h={88}>
        <rich name="lblBonus" w={W} size={26} lineHeight={42} align="center" />
      </node>
      <SectionTitle text="鼓舞奖励" />
      <RewardRow />
      <label name="lblCount" {...note} />
      <sprite frame="ui/yizhu/yizhu:price_plate" w={180} h={48}>
        <Cost />
      </sprite>
      <MainButton name="btnSure" text="鼓 舞" />
    </Popup>,
  ),
  prefab(
    "prefab/yizhu/yizhu_cj_view",
    <Popup script="YizhuCjView" title="成 就">
      <node w={W} h={860}>
        <list name="list" w={W} h={860} gap={8} select="none">
          <node name="cell" w={W} h={176} script="YizhuCjItem">
            <RowPlate h={176} />
            <sprite frame={kit("frame_tip")} y={54} w={W - 28} h={44}>
              <label text="累计造成伤害" x={-272} ax={0} size={24} color={ink.light} />
              <label name="lblProgress" x={-112} ax={0} w={340} h={34} size={24} align="left" />
            </sprite>
            <RewardRow name="listItem" x={-96} y={-26} w={390} size={86} gap={10} />
            <button name="btnGet" frame={kit("btn_main")} x={200} y={-26} w={168} h={80}>
              <label name="lblNot" text="未达成" size={28} color="#3a342e" hidden />
              <label name="lblCan" text="领 取" size={30} color={ink.button} />
            </button>
            <Seal name="imgGet" text="已领取" x={200} y={-26} />
          </node>
        </list>
        <EmptyHint text="讨伐开启后可达成成就" />
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/yizhu/yizhu_level_view",
    <Popup script="YizhuLevelView" title="讨伐奖励" gap={14}>
      <SectionTitle name="lblLevel" text="" />
      <list name="list" w={W} h={820} gap={8} select="none">
        <node name="cell" w={W} h={120} script="YizhuLevelItem" props={marked("imgNow")}>
          <RowPlate h={120} />
          <sprite name="imgNow" frame="ui/adventure_rank/adventure_rank:bg_adventure_02" w={W} h={120} hidden>
            <sprite frame={kit("tick")} x={-278} y={38} />
          </sprite>
          <label name="lblFloor" x={-214} y={16} w={130} h={40} size={28} color={ink.button} align="center" />
          <label name="lblLv" x={-214} y={-22} w={130} h={32} size={24} color={ink.body} align="center" />
          <list name="listItem" w={475} h={124} scale={0.8} direction="horizontal" gap={10} select="none">
            <ItemCell />
          </list>
        </node>
      </list>
      <label text="活动结束后，按达到的层数通过邮件发放" {...note} />
    </Popup>,
  ),
  prefab(
    "prefab/yizhu/yizhu_award_view",
    <Popup
      script="YiZhuAwardView"
      props={{ campCell: asset("prefab", CELLS.campCell), playerCell: asset("prefab", CELLS.playerCell) }}
      title="排行奖励"
      gap={14}
    >
      <Tabs />
      <list name="list" w={W} h={700} gap={8} select="none" cell={CELLS.campCell} />
      <node w={W} h={34}>
        <label name="descLabel" text="阵营中造成过伤害的主公均可获得，邮件发放" {...note}>
          <sprite frame="ui/yizhu/bg_camps" y={186} w={W} h={310} />
        </label>
        <label name="node0" text="按个人累计积分排名，活动结束后邮件发放" {...note} hidden />
      </node>
    </Popup>,
  ),
  prefab(CELLS.campCell, <RankRewardRow script="YizhuAwardCampItem" props={marked("imgSelf")} />),
  prefab(CELLS.playerCell, <RankRewardRow script="YizhuAwardItem" props={marked("imgSelf")} />),
  prefab(
    "prefab/yizhu/yizhu_rank_view",
    <Popup script="YizhuRankView" title="排 行" gap={10} padding={[76, 40, 40, 40]}>
      <Tabs />
      <node w={W} h={1046}>
        <node name="nodeCamps" w={W} h={1046}>
          {[1, 2, 3].map((place) => (
            <Camp place={place} />
          ))}
          <sprite frame={kit("frame_tip")} y={-480} w={W} h={72}>
            <label name="lblCamp" w={540} h={38} size={26} color={ink.light} align="center" />
          </sprite>
        </node>
        <RankBoard podium={<Podium />} cell="prefab/yizhu/yizhu_rank_item" own={<OwnLine caption="我的排名：" />} />
      </node>
    </Popup>,
  ),
  prefab("prefab/yizhu/yizhu_rank_item", <RankRow script="YizhuRankItem" values={["lblProgress", "lblServer"]} />),
];
