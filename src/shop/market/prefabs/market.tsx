import type { Common } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost, ResourceBar } from "#core/pieces/items";
import { EmptyHint, RedDot, SectionTitle } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { GoodsCard } from "#families/pieces/shop_grid";
import { CountSlider, Divider, ItemHead } from "#items/prefabs/pieces";
import { WelfarePage } from "../../prefabs/pieces";

const PriceTag = ({ w = 240, ...place }: Pick<Common, "x" | "y" | "w" | "hidden">) => (
  <sprite name="nodePrice" frame={kit("frame_tip")} w={w} h={52} {...place}>
    <sprite frame={kit("frame_shade")} w={w - 6} h={46} />
    <Cost icon="costIcon" label="lblPrice" />
  </sprite>
);

export const shopView = prefab(
  "prefab/shop/shop_view",
  <WelfarePage script="ShopView" title="黑 市" banner="ui/shop/bg_black_market">
    <ResourceBar name="resYuanbao" x={-240} y={338} />
    <ResourceBar name="resJinbi" x={-50} y={338} />
    <list name="list" y={-76} w={660} h={736} select="none">
      <node name="row" w={648} h={317} script="ShopContentItem">
        {[0, 1, 2].map((i) => (
          <GoodsCard name={`item_${i}`} script="ShopItem" x={(i - 1) * 216} w={208} />
        ))}
      </node>
    </list>
    <node name="titleTemplate" w={648} h={68} script="ShopTitleItem" hidden>
      <SectionTitle text="" />
    </node>
    <EmptyHint script="AppearLate" text="商队正在赶来，请稍候" y={-60} hidden={false} />
    <TimePlate x={-196} y={-490} w={260} hidden />
    <PriceTag x={42} y={-490} w={150} hidden />
    <MainButton name="btnRefresh" text="刷 新" x={228} y={-490} w={196} hidden />
  </WelfarePage>,
);

export default [
  shopView,
  prefab(
    "prefab/shop/shop_buy_view",
    <Popup script="ShopBuyView" frame="bg" title="购 买" gap={22}>
      <ItemHead />
      <Divider />
      <CountSlider />
      <PriceTag />
      <MainButton name="btnUse" text="购 买" />
    </Popup>,
  ),
  prefab("prefab/shop/shop_item", <GoodsCard script="ShopItem" />),
  prefab(
    "prefab/shop/shop_tap_item",
    <button frame={kit("tab_off")} w={150} h={64} zoom={1} script="ShopTapItem">
      <label name="lblName" size={26} color={ink.button} w={134} h={34} align="center" />
      <sprite name="imgLock" frame={kit("lock")} w={32} h={32} color={ink.button} />
      <RedDot x={64} y={24} />
    </button>,
  ),
];
