import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SignButton } from "#core/pieces/buttons";
import { RewardRow } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { TimePlate } from "#families/pieces/countdown";
import { art, Seal } from "#families/pieces/parts";
import { BannerGift, WelfarePage } from "../../prefabs/pieces";

const CARD = { w: 656, h: 168 };

const Milestone = () => (
  <node name="cell" {...CARD} script="ChargeAwardItem">
    <sprite frame={art("card")} {...CARD} />
    <sprite name="cardLit" frame={art("card_lit")} {...CARD} hidden />
    <sprite frame={art("wash")} x={-306} y={46} ax={0} w={440} h={38} />
    <label name="desc" x={-294} y={46} ax={0} w={420} h={36} size={26} color={ink.button} align="left" />
    <RewardRow name="itemList" x={-84} y={-24} w={460} size={84} gap={10} />
    <label name="limit" x={236} y={42} w={160} h={34} size={24} align="center" />
    <button
      name="btnClick"
      as="SpriteExtends"
      frame={kit("btn_common_12")}
      x={236}
      y={-22}
      w={156}
      h={72}
      text="领 取"
      textName="lblClick"
      textSize={28}
      textColor={ink.button}
    >
      <RedDot x={62} y={22} />
    </button>
    <Seal name="getImg" text="已领取" x={236} y={-10} />
  </node>
);

export default [
  prefab(
    "prefab/activity/charge_award_view",
    <WelfarePage script="ChargeAwardView" title="累 充" banner="ui/activity/recharge/img_recharge_02" bannerName="topImg">
      <TimePlate label="timeLabel" x={-164} y={330} w={320} />
      <BannerGift button="btnAward" taken="getNode" text="免费领取" />
      <SignButton sign="close" name="btnClose" x={338} y={516} hidden />
      <TabBar count={2} y={256} w={656} />
      <list name="list" y={-158} w={660} h={744} gap={6} select="none">
        <Milestone />
      </list>
    </WelfarePage>,
  ),
  prefab(
    "prefab/activity/charge_tap_item",
    <button w={180} h={80} zoom={1} script="ChargeTapItem">
      <sprite name="imgText" as="SpriteExtends" w={180} h={64} />
      <sprite name="choose" as="SpriteExtends" w={180} h={64} color="#1c120e" alpha={120} />
      <RedDot x={78} y={24} />
    </button>,
  ),
];
