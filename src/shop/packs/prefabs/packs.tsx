import { prefab } from "#content/prefab";
import { ink } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { EmptyHint } from "#core/pieces/marks";
import { TimePlate } from "#families/pieces/countdown";
import { GiftPack } from "#families/pieces/gift_pack";
import { art } from "#families/pieces/parts";
import { CzTap } from "../../tabs/prefabs/pieces";

export default [
  prefab(
    "prefab/activity/activity_cz_view",
    <node w={750} h={1340} script="ActivityCzView">
      <Board title="超值礼包" w={686} h={1200}>
        <sprite frame="ui/activity/bg_value_packs" y={432} />
        <TimePlate x={-95} y={366} />
        <list name="list" y={-70} w={610} h={780} gap={8} select="none">
          <GiftPack script="CzItem" />
        </list>
        <EmptyHint text="礼包尚未上架" />
        <list name="tList" y={-514} w={606} h={76} direction="horizontal" gap={10} elastic={false}>
          <CzTap />
        </list>
      </Board>
    </node>,
  ),
  prefab(
    "prefab/act_discount/act_discount_view",
    <node w={750} h={1340} script="ActDiscountView">
      <Board title="限时礼遇" w={686} h={1200}>
        <sprite frame="ui/activity/bg_discount_packs" y={432} />
        <TimePlate x={-95} y={366} w={340} />
        <list name="list" y={-94} w={610} h={830} gap={8} select="none">
          <GiftPack script="ActDiscountItem">
            <sprite name="discount" frame={art("tag_red")} x={240} y={62} w={96} h={34}>
              <label text="特惠" size={22} color={ink.gold} />
            </sprite>
          </GiftPack>
        </list>
        <label text="仅支持点券购买" y={-540} size={24} color={ink.body} />
      </Board>
    </node>,
  ),
];
