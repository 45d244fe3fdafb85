import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { ItemCell } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { art } from "#families/pieces/parts";
import { Tag, WelfarePage } from "../../prefabs/pieces";

const STRIP = 530;

const Day = () => (
  <node name="cell" w={126} h={168} script="SignDailyItem">
    <sprite frame={art("card")} w={126} h={168} />
    <sprite name="canNode" frame={art("card_lit")} w={126} h={168} hidden />
    <label name="day" y={62} w={112} h={30} size={22} color={ink.button} align="center" />
    <ItemCell size={92} y={-2} />
    <sprite name="imgMask" frame={kit("item_frame_0")} y={-2} w={92} h={92} color="#000000" alpha={70} hidden />
    <sprite name="getNode" frame={kit("tick")} y={4} w={54} h={54} hidden />
    <Tag name="againNode" text="补 签" y={14} hidden />
    <Tag name="imgContinue" text="继续领取" y={14} dark hidden />
    <Tag name="twoNode" text="月卡双倍" y={-64} hidden />
    <button name="btnClick" w={126} h={168} target={ref("item")} />
    <RedDot x={52} y={72} />
  </node>
);

export default prefab(
  "prefab/sign_in/sign_daily_view",
  <WelfarePage script="SignDailyView" title="签 到" banner="ui/welfare/sign_daily/bg_sign">
    <sprite name="imgMonth" as="SpriteExtends" x={-110} y={424} w={400} h={100} />
    <sprite frame={kit("frame_tip")} y={328} w={664} h={44} />
    <label name="timeLabel" x={-316} y={328} ax={0} w={440} h={32} size={22} color={ink.light} align="left" />
    <label name="signLabel" x={316} y={328} ax={1} w={180} h={32} size={22} color="#b8f08a" align="right" />
    <SignButton sign="help" name="btnInfo" x={302} y={478} />
    <sprite frame={kit("frame_inner")} y={206} w={664} h={168} />
    <label text="累计签到" x={-272} y={246} size={22} color={ink.title} />
    <rich name="proLabel" x={-272} y={212} w={100} size={26} color={ink.body} align="center" />
    <Bar name="topPro" x={-250 + STRIP / 2} y={176} w={STRIP} />
    <node name="itemNode" x={-250} y={176} ax={0} w={STRIP} h={30}>
      {[0, 1, 2, 3, 4].map((i) => (
        <node name={`marker${i}`} w={76} h={76} hidden>
          <ItemCell name="award" y={60} size={74} />
          <sprite frame={kit("white")} w={3} h={22} color={ink.gold} />
          <label name="proNum" y={-32} w={76} h={30} size={22} color={ink.body} align="center" />
          <sprite name="getNode" frame={kit("tick")} y={66} w={44} h={44} hidden />
          <button name="getAward" y={60} w={80} h={80} hidden>
            <RedDot x={32} y={34} hidden={false} />
          </button>
        </node>
      ))}
    </node>
    <list name="itemList" y={-210} w={660} h={644} columns={5} gap={6} padTop={4} select="none">
      <Day />
    </list>
  </WelfarePage>,
);
