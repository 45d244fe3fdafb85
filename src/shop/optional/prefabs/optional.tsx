import { asset, prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { SecondButton } from "#core/pieces/buttons";
import { ItemCell } from "#core/pieces/items";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { GiftPack } from "#families/pieces/gift_pack";
import { art } from "#families/pieces/parts";

const Pack = ({ tall }: { tall?: boolean }) => (
  <GiftPack script="ActivityGiftOptionalItem" tall={tall}>
    <node name="nodeSlots" x={-88} y={-80} w={394} h={108} hidden>
      <label text="+" x={-145} size={56} color={ink.title} />
      <list name="slotList" x={48} w={298} h={108} direction="horizontal" gap={8} padLeft={8} select="none">
        <node name="slot" w={88} h={88} script="ActivityGiftOptionalGrid">
          <ItemCell size={88} />
          <button name="btnAdd" frame={kit("item_frame_0")} w={88} h={88}>
            <sprite frame={kit("btn_plus")} y={10} w={46} h={46} />
            <label text="自选" y={-26} size={20} color={ink.light} />
          </button>
          <button name="btnItem" w={88} h={88}>
            <sprite frame={art("tag_red")} x={-18} y={32} w={56} h={26}>
              <label text="更换" size={20} color={ink.gold} />
            </sprite>
          </button>
        </node>
      </list>
    </node>
  </GiftPack>
);

const [PLAIN, SLOTS] = ["prefab/activity/activity_gift_optional_plain", "prefab/activity/activity_gift_optional_item"];

export default [
  prefab(PLAIN, <Pack />),
  prefab(SLOTS, <Pack tall />),
  prefab(
    "prefab/activity/activity_gift_optional_view",
    <node
      w={750}
      h={1340}
      script="ActivityGiftOptionalView"
      props={{ plainCell: asset("prefab", PLAIN), slotsCell: asset("prefab", SLOTS) }}
    >
      <Board title="自选礼包" w={686} h={1200}>
        <sprite frame="ui/activity/bg_optional_packs" y={432} />
        <list name="list" cell={SLOTS} y={-120} w={610} h={880} gap={8} select="none" />
        <EmptyHint text="礼包尚未上架" />
      </Board>
    </node>,
  ),
  prefab(
    "prefab/activity/activity_gift_optional_select_view",
    <node w={750} h={1340} script="ActivityGiftOptionalSelectView">
      <Board title="自选礼包" w={686} h={640}>
        <list name="list" y={170} w={606} h={130} direction="horizontal" gap={4}>
          <button
            name="option"
            w={118}
            h={118}
            zoom={1}
            script="ActivityGiftOptionalSelectItem"
            props={{ selectedMode: 1, selectedFlag: ref("choose") }}
          >
            <sprite name="choose" frame={kit("tab_on")} w={118} h={118} hidden />
            <ItemCell size={98} />
          </button>
        </list>
        <SectionTitle text="道具详情" y={68} />
        <sprite frame={art("card")} y={-60} w={606} h={180} />
        <ItemCell name="detailItem" x={-222} y={-60} />
        <sprite name="emptyImg" frame={kit("item_frame_0")} x={-222} y={-60} w={110} h={110} />
        <label name="lblName" x={-146} y={-8} ax={0} w={430} h={38} size={28} color={ink.button} align="left" />
        <label name="lblDesc" x={-146} y={-82} ax={0} w={430} h={100} size={24} lineHeight={32} color={ink.body} align="left" wrap />
        <SecondButton name="btnCancel" text="取 消" x={-140} y={-226} />
        <button name="btnSure" frame={art("btn_price")} x={140} y={-226} w={212} h={78} text="确 定" textName="lblSure" textSize={30} />
      </Board>
    </node>,
  ),
];
