/*
 * Lays out three dialogs of recruiting: the wish list, a quick purchase and the table of odds.
 * Each prefab names the script that runs it, and named nodes are what a script can bind to, so a
 * name can't be changed here alone. The wish list uses one cell layout for both the chosen
 * generals and those to choose from.
 */
import { prefab } from "#content/prefab";
import { heading, ink, kit, symbol } from "#core/pieces/art";
import { SecondButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { SectionTitle } from "#core/pieces/marks";
import { OddsRow } from "#families/pieces/odds";
import { FastBuy } from "#items/use/prefabs/item_fast_buy_view";
import { SmallCard } from "../../pieces/general";

/**
 * Holds both states of a place in one cell: addNode invites the player to choose, infoNode shows a
 * general. The tick starts hidden and is larger than the cell, so that its frame surrounds the
 * card.
 */
const WishCell = () => (
  <node name="cell" w={140} h={184} script="RecruitWishItem">
    <sprite name="addNode" frame={kit("frame_tip")} w={140} h={184}>
      <sprite frame={symbol("star")} y={40} w={56} h={56} alpha={110} />
      <label text={"请选择\n心愿武将"} y={-34} w={120} h={64} size={22} lineHeight={30} color={ink.light} align="center" wrap />
    </sprite>
    <SmallCard name="infoNode" lacking="未拥有">
      <sprite name="typeImg" as="SpriteExtends" x={-51} y={-68} w={30} h={30} />
      <button name="btnLook" x={52} y={74} w={64} h={64}>
        <sprite frame={kit("btn_help")} w={44} h={44} />
      </button>
    </SmallCard>
    <sprite name="tick" frame="effect/atlas/light:frame" w={168} h={212} color="#7cf060" hidden>
      <sprite frame={kit("tick_box")} x={44} y={-4} w={40} h={40}>
        <sprite frame={kit("tick")} x={3} y={4} w={48} h={48} />
      </sprite>
    </sprite>
  </node>
);

/**
 * Four cells of 140 with gaps of 12 take 596, which fits the width of 606 in both lists. The
 * backdrop button is added afterwards as the first child, so the frame lies above it and keeps its
 * own touches.
 */
const wishView = (
  <Popup script="RecruitWishView" title="心愿单" gap={12}>
    <list name="wishList" w={606} h={196} direction="horizontal" gap={12} padLeft={5} select="single" repeatSelect elastic={false}>
      <WishCell />
    </list>
    <SectionTitle text="选择添加心愿单的武将" w={606} />
    <list name="genList" w={606} h={620} columns={4} gap={12} padTop={6} padBottom={6} select="single" repeatSelect>
      <WishCell />
    </list>
    <label
      text={"点将有更高几率获得心愿单武将\n同类型武将可【转换】交替双方武将星级"}
      w={590}
      h={68}
      size={24}
      lineHeight={33}
      color={ink.body}
      align="center"
      wrap
    />
    <node w={606} h={78}>
      <SignButton sign="help" name="btnTips" x={-262} />
      <SecondButton name="btnRecm" text="推荐阵容" />
    </node>
  </Popup>
);
// A touch beside the frame must save, like the close button.
wishView.kids!.unshift(<button name="btnBg" w={1500} h={2400} zoom={1} />);

/**
 * The frame of the odds is anchored at its top edge, from 216 down to -216, so a change of height
 * moves just the lower edge. Five rows of 56 with gaps of 4 take 296 of the list's 300. Each row
 * carries a layout for one share and one for two, the latter hidden at first.
 */
export default [
  prefab("prefab/recruit/recruit_wish_view", wishView),
  prefab("prefab/recruit/recruit_buy_view", <FastBuy script="RecruitBuyView" />),
  prefab(
    "prefab/recruit/recruit_rate_view",
    <node w={750} h={1340} script="RecruitRateView">
      <sprite name="viewNode" frame={kit("frame_dark")} ay={1} y={216} w={686} h={432} comps={[{ type: "BlockInput" }]}>
        <label name="lblTitile" y={-54} w={400} h={56} font="title" size={42} color={ink.gold} align="center" comps={heading} />
        <list name="list" y={-248} w={606} h={300} gap={4} select="none" elastic={false} hints={false}>
          <node w={606} h={56} script="RecruitActRateItem">
            <OddsRow name="oneShare" icons />
            <OddsRow name="twoShares" icons columns={2} hidden />
          </node>
        </list>
      </sprite>
    </node>,
  ),
];
