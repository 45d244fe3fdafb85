import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost, RewardRow } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { art } from "#families/pieces/parts";
import { DoneMark } from "../../prefabs/pieces";

/** 198 x 304, three to a row; the children are the words of the first purchase's badge. */
const TopUp = ({ script, children }: { script: string; children: Child }) => (
  <node w={198} h={304} script={script}>
    <sprite frame={art("card")} w={198} h={304} />
    <label name="lblName" y={118} w={170} h={34} size={24} color={ink.button} align="center" />
    <sprite name="icon" as="SpriteExtends" y={36} w={170} h={140} />
    <sprite name="nodeFirst" frame={art("tag_red")} y={-44} w={184} h={34} hidden>
      {children}
    </sprite>
    <MainButton name="btnBuy" y={-102} w={172} h={76} text="" textName="lblPrice" textSize={28} />
  </node>
);

export default [
  prefab(
    "prefab/shop/recharge_item",
    <TopUp script="RechargeItem">
      <label text="首充双倍" size={22} color={ink.gold} />
    </TopUp>,
  ),
  prefab(
    "prefab/shop/recharge_voucher_item",
    <TopUp script="RechargeVoucherItem">
      <node w={170} h={30} layout={{ type: "row", gapX: 2, align: "center", resize: true }}>
        <label text="首充送" size={20} color={ink.gold} />
        <sprite name="extraIcon" as="SpriteExtends" w={28} h={28} />
        <label name="lblExtra" size={20} color={ink.gold} />
      </node>
    </TopUp>,
  ),
  prefab(
    "prefab/shop/shop_ad_item",
    <node w={606} h={170} script="ShopAdItem">
      <sprite frame={art("card")} w={606} h={170} />
      <sprite name="icon" as="SpriteExtends" x={-214} y={10} w={150} h={124} />
      <sprite name="limitBg" frame={art("tag_red")} x={-214} y={-56} w={130} h={32}>
        <label text="每日限领" size={20} color={ink.gold} />
      </sprite>
      <RewardRow name="itemList" x={-26} w={220} size={90} script="SmallItemRender" />
      <button name="btnPlay" frame={kit("btn_main")} x={190} y={10} w={190} h={76}>
        <sprite name="adIcon" frame={kit("icon_sign_ad")} x={-50} w={36} h={36} />
        <label name="lblAd" text="看广告" x={18} size={26} color={ink.button} />
        <label name="lblVip" text="特权领取" size={26} color={ink.button} hidden />
        <RedDot x={80} y={26} />
      </button>
      <DoneMark name="getImg" text="已领取" x={190} y={14} />
      <label name="lblTime" text="每日0点刷新" x={190} y={-46} size={22} color={ink.body} hidden />
    </node>,
  ),
  prefab(
    "common/prefab/voucher_tip_view",
    <Popup script="VoucherTipView" frame="bg" title="点 券" gap={22}>
      <sprite frame={kit("frame_tip")} w={606} h={170}>
        <rich name="desc" w={580} size={28} lineHeight={50} color={ink.light} align="center" />
      </sprite>
      <Cost icon="ownIcon" label="lblOwn" />
      <MainButton name="btnSure" text="确 认" />
      <label name="lblMoney" h={30} size={22} color={ink.body} />
    </Popup>,
  ),
];
