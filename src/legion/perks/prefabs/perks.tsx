/*
 * Lays out the three windows of the perks: help, shop and sign-in. Each root names the script that
 * runs it, and the script finds its parts by node name, so a name such as `lblNum`, `btnGet` or
 * `itemList` must change here and in the view together. Texts that depend on the player are left
 * out here and filled in by the scripts.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost, RewardRow } from "#core/pieces/items";
import { EmptyHint } from "#core/pieces/marks";
import { art, ROW, Seal } from "#families/pieces/parts";
import { ShopGrid } from "#families/pieces/shop_grid";
import { Head } from "#player/prefabs/pieces";

/**
 * Anchored at the left edge, so the name and the tips below it start at the same x although their
 * widths differ.
 */
const TEXT = { x: -158, ax: 0, align: "left" } as const;

/**
 * The template of a row, placed inside the list instead of in a prefab of its own. Caption and
 * count share a row layout that resizes, so they stay side by side when "0/10次" grows to "10/10次".
 */
const HelpRow = () => (
  <node name="cell" w={ROW} h={168} script="LegionHelpItem">
    <sprite frame={art("card")} w={ROW} h={168} />
    <Head x={-230} y={8} />
    <sprite frame={art("tag_dark")} x={-230} y={-56} w={92} h={30}>
      <label name="lblLv" w={82} h={28} size={20} color={ink.light} align="center" />
    </sprite>
    <label name="lblName" {...TEXT} y={48} w={260} h={38} size={28} color={ink.button} />
    <label name="lblHelpTips" {...TEXT} y={-16} w={230} h={72} size={24} lineHeight={32} color={ink.body} wrap />
    <node x={200} y={46} w={180} h={30} layout={{ type: "row", gapX: 2, align: "center", resize: true }}>
      <label text="已被协助" size={22} color={ink.body} />
      <label name="lblCount" size={22} color={ink.good} />
    </node>
    <MainButton name="btnHelp" text="协助加速" x={200} y={-22} w={176} h={80} />
  </node>
);

/**
 * Rows of 168 with gaps of 6 let four fit whole into the 760 units (690), while a fifth would need
 * 864. The five minutes in the text are fixed words and have to agree with the 300 seconds that a
 * help takes off.
 */
const help = prefab(
  "prefab/legion/legion_help_view",
  <Popup script="LegionHelpView" frame="comm" title="军团协助" gap={12}>
    <sprite frame="ui/legion/bg_legion_help" w={ROW} h={170} />
    <label text="每协助一次，可为对方减少5分钟打造升级时间" w={ROW} h={36} size={24} color={ink.body} align="center" />
    <node w={ROW} h={760}>
      <list name="list" w={ROW} h={760} gap={6} select="none">
        <HelpRow />
      </list>
      <EmptyHint text="暂时没有成员请求协助" y={40} />
    </node>
  </Popup>,
);

/**
 * `icon` and `lblNum` in the small frame are what `showGoods` fills with the currency and the
 * holding. The cells come from the general shop's prefab, on which the view expects a `ShopItem`.
 */
const shop = prefab(
  "prefab/legion/legion_shop_view",
  <node w={750} h={1340} script="LegionShopView">
    <Board title="军团商店" w={686} h={1150}>
      <sprite frame="ui/legion/bg_legion_shop" y={412} w={630} h={190} />
      <sprite frame={kit("frame_tip")} x={-196} y={348} w={200} h={44}>
        <label text="每日0点刷新" size={22} color={ink.light} />
      </sprite>
      <sprite frame={kit("frame_tip")} x={16} y={348} w={190} h={44}>
        <Cost icon="icon" label="lblNum" color={ink.light} />
      </sprite>
      <ShopGrid cell="prefab/shop/shop_item" y={-116} h={846} />
      <EmptyHint script="AppearLate" text="货物正在筹备，请稍候" y={-80} hidden={false} />
    </Board>
  </node>,
);

/**
 * Button and seal share the same place at y -250; this works because `draw` shows only one of them
 * at a time.
 */
const sign = prefab(
  "prefab/legion/legion_sign_view",
  <node w={750} h={1340} script="LegionSignView">
    <Board title="军团签到" w={686} h={690}>
      <sprite frame="ui/legion/bg_legion_sign01" y={143} w={630} h={260} />
      <sprite frame="ui/legion/text_legion_title08" x={-116} y={151} w={340} h={110} />
      <label name="lblDesc" y={-20} w={600} h={36} size={26} color={ink.body} align="center" />
      <sprite frame={art("card_lit")} y={-120} w={620} h={156} />
      <RewardRow name="itemList" y={-120} w={590} size={110} />
      <MainButton name="btnGet" text="签 到" textName="lblBtn" y={-250} />
      <Seal name="lblSign" text="已签到" y={-250} />
    </Board>
  </node>,
);

export default [help, shop, sign];
