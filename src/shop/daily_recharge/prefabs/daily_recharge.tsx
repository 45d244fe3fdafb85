import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SecondButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { ItemCell, RewardRow } from "#core/pieces/items";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { art } from "#families/pieces/parts";
import { BannerGift, Taken, WelfarePage } from "../../prefabs/pieces";

const SLOT = 128;

const Day = ({ index }: { index: number }) => (
  <node name={`day${index}`} x={(index - 2) * SLOT} w={120} h={170}>
    <ItemCell y={26} size={96} />
    <Taken name="getNode" y={26} size={96} />
    <sprite frame={art("tag_dark")} y={-50} w={104} h={36} />
    <sprite name="today" frame={art("tag_red")} y={-50} w={112} h={40} hidden />
    <label name="lblDay" y={-50} w={90} h={30} size={22} color={ink.gold} align="center" />
  </node>
);

export default [
  prefab(
    "prefab/act_six/act_six_view",
    <WelfarePage script="ActSixView" title="每日充值" banner="ui/welfare/bg_daily_recharge">
      <node name="nodeRun">
        <TimePlate label="timeLabel" rich x={-124} y={330} w={400} />
        <BannerGift button="btnClick" taken="getImg" text="每日免费" />
        <node y={106} w={656} h={344}>
          <sprite frame={art("card_lit")} w={656} h={344} />
          <sprite frame={art("clouds")} x={-190} y={-116} />
          <sprite frame={art("clouds")} x={190} y={-116} scale={[-1, 1]} />
          <label name="dayNow" y={120} w={240} h={64} font="title" size={54} color={ink.chosen} align="center" />
          <sprite frame={art("halo")} y={-2} w={560} h={230} />
          <RewardRow y={-2} w={456} size={132} gap={22} />
          <sprite frame={art("tag_red")} y={-120} w={260} h={48}>
            <label text="价值:" x={-66} size={26} color={ink.gold} />
            <label name="count" x={38} w={130} h={40} size={32} color="#fff263" align="center" />
          </sprite>
          <SecondButton small name="btnAward" text="奖励预览" x={236} y={122} />
        </node>
        <SectionTitle text="每日充值满6元，领取当日豪礼" y={-108} w={640} />
        <sprite frame={kit("frame_inner")} y={-264} w={656} h={240} />
        <node name="itemNode" y={-246}>
          {[0, 1, 2, 3, 4].map((index) => (
            <Day index={index} />
          ))}
        </node>
        <Bar name="pro" y={-348} w={620} />
        <button
          name="btnRecharge"
          as="SpriteExtends"
          frame="ui/welfare/atlas/actMrcz:btn_recharge_yellow01"
          y={-456}
          w={280}
          h={92}
          text="前往充值"
          textName="lblRecharge"
          textSize={32}
          textColor={ink.button}
        />
      </node>
      <EmptyHint text="活动尚未开启" y={-100} />
    </WelfarePage>,
  ),
  prefab(
    "prefab/act_six/act_six_award_view",
    <Popup script="ActSixAwardView" title="奖励预览">
      <list name="list" w={606} h={692} gap={8} select="none">
        <node name="cell" w={606} h={132} script="ActSixAwardItem">
          <sprite frame={art("card")} w={606} h={132} />
          <label name="lblDay" x={-200} w={150} h={50} font="title" size={40} color={ink.title} align="center" />
          <RewardRow name="itemList" x={90} w={380} size={96} gap={22} />
        </node>
      </list>
    </Popup>,
  ),
];
