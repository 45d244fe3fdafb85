import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Page } from "#core/pieces/frames";
import { ResourceBar } from "#core/pieces/items";
import { EmptyHint, LockNote, RedDot } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { TimePlate } from "#families/pieces/countdown";

const products = { y: -160, w: 640, h: 740, columns: 3, gap: 16, padTop: 6, padBottom: 6, select: "none", hidden: true } as const;

export default prefab(
  "prefab/activity/activity_view",
  <Page script="ActivityView" title="超值礼包" bg="ui/activity/bg_activities_hub">
    <ResourceBar name="res_Item1" x={84} y={530} />
    <ResourceBar name="res_Item" x={268} y={530} />
    <sprite name="topImg" as="SpriteExtends" y={370} w={710} h={250} />
    <sprite name="actImg" frame="ui/activity/img_activities_pack" x={215} y={368} hidden />
    <sprite name="djLabel" frame={kit("frame_tip")} x={-110} y={274} w={400} h={40} hidden>
      <label text="购买点券不计入任何充值活动" size={24} color={ink.light} />
    </sprite>
    <sprite frame={kit("frame_popup")} y={-160} w={724} h={800} />
    <list name="actList" y={-160} w={664} h={740} gap={12} padTop={4} padBottom={4} repeatSelect hidden>
      <button name="cell" w={660} h={170} zoom={1} script="ActivityItem">
        <sprite name="img" as="SpriteExtends" w={660} h={170} />
        <TimePlate x={80} y={-58} w={320} hidden />
        <LockNote x={-210} w={220} />
        <RedDot x={310} y={66} />
      </button>
    </list>
    <list name="rechargeList" cell="prefab/shop/recharge_item" {...products} />
    <list name="voucherList" cell="prefab/shop/recharge_voucher_item" {...products} />
    <EmptyHint text="暂无可购买的内容" y={-140} />
    <sprite frame={kit("frame_tip")} w={680} h={96} widget={{ bottom: 6, centerX: 0 }} />
    <TabBar name="itemTap" kind="text" count={4} w={620} widget={{ bottom: 22, centerX: 0 }} />
  </Page>,
);
