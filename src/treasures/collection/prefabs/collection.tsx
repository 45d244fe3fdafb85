/*
 * Lays out the treasure house: a menu page that holds the shelves and the appraisal as nested
 * views, the niche for one treasure, a compact icon, and the summary of attributes. Each `script`
 * names the class that drives a node, and code finds the parts by their names, so a rename has to
 * be made on both sides. Lists contain one sample cell, which is repeated for their entries.
 */
import { asset, prefab } from "#content/prefab";
import { gameTap } from "#core/menus/prefabs/common_menu_view";
import { ink, kit } from "#core/pieces/art";
import { IconButton } from "#core/pieces/buttons";
import { Page, Popup } from "#core/pieces/frames";
import { EmptyHint, RedDot, SectionTitle } from "#core/pieces/marks";
import { plated, TabPlates } from "#core/pieces/tabs";
import { art, filling, outlined, PowerStrip, StageTag } from "../pieces/marks";

/**
 * Used both where the niche is registered and where the shelves refer to it, so the two paths
 * cannot drift apart.
 */
const NICHE = "prefab/treasure/treasure_common_item";

/**
 * Both nested views fill the same area and start hidden, so neither shows before the menu picks
 * one. The bottom bar and the tabs come after them in order to lie on top. Two tabs of 260 fill
 * the list's 520.
 */
const menu = (
  <Page script="TreasureMenuView" title="藏宝阁" bg="ui/treasure/bg_treasure_house" back="btnClose1">
    <node name="nodeContent" w={750} h={1340} widget={filling}>
      <nested path="prefab/treasure/treasure_view" name="treasure_view" w={750} h={1340} widget={filling} hidden />
      <nested path="prefab/treasure/treasure_recruit_view" name="treasure_recruit_view" w={750} h={1340} widget={filling} hidden />
    </node>
    <sprite frame={kit("bar_bottom")} w={750} h={220} widget={{ bottom: -110, centerX: 0 }} />
    <list name="itemTap" w={520} h={64} direction="horizontal" elastic={false} widget={{ bottom: 20, centerX: 0 }}>
      <button name="tap" w={260} h={64} zoom={1} script="CommonMenuTap" props={plated}>
        <TabPlates w={260} />
        <nested of={gameTap} name="gameTap" />
      </button>
    </list>
  </Page>
);

/**
 * In a row of 284 the shelf's picture reaches from -142 up to -114, exactly where `nodeItem`
 * begins, so the niches stand on it. Three of them take 666 of its 690. The head ends at 112 + 130
 * = 242, just above the list's top at 250.
 */
const shelves = (
  <node w={750} h={1340} script="TreasureView" props={{ nodePrefab: asset("prefab", NICHE) }}>
    <list name="list" w={702} h={960} padTop={8} select="none" widget={{ top: 250, bottom: 110, centerX: 0 }}>
      <node name="shelf" w={702} h={284} script="TreasureDetailsItem">
        <sprite frame={art("shelf")} y={-128} />
        <node name="nodeItem" y={14} w={690} h={256} />
      </node>
    </list>
    <node name="head" w={750} h={130} widget={{ top: 112, centerX: 0 }}>
      <sprite frame={kit("frame_tip")} x={-154} w={400} h={116} />
      <list name="itemTap1" x={-154} w={384} h={104} direction="horizontal" elastic={false} repeatSelect>
        <button name="tab" w={96} h={104} zoom={1} script="TreasureTypeTap">
          <sprite name="bgSel" frame={art("tab_chosen")} hidden />
          <sprite name="imgName" as="SpriteExtends" w={84} h={92} />
          <RedDot x={32} y={36} />
        </button>
      </list>
      <IconButton name="btnAttr" icon="list" text="属性" x={104} />
      <IconButton name="btnCollect" icon="necklace" text="羁绊" red="collectRed" x={204} />
      <IconButton name="btnTips" icon="help" text="说明" x={304} />
    </node>
  </node>
);

/**
 * The size is that of the drawn niche, so the name falls on the painted board. Bar, mark and count
 * share `fraNode` and can vanish together once a treasure is composed. The dot comes last, to lie
 * above everything else.
 */
const niche = (
  <button w={222} h={256} zoom={0.97} script="TreasureCommonItem">
    <sprite name="imgQua" as="SpriteExtends" w={222} h={256} />
    <sprite name="iconRes" as="SpriteExtends" y={30} w={156} h={156} />
    <label name="lblName" y={-100} w={190} h={38} font="title" size={31} color={ink.gold} align="center" />
    <node name="fraNode" y={-58}>
      <progress name="progress" x={12} w={150} h={28} frame={kit("bar_bg")} bar={art("bar_fragments")} inset={4} />
      <sprite name="iconFra" frame="common/atlas/item:mark_fragment" x={-68} w={42} h={42} />
      <label name="lblFragment" x={16} w={116} h={28} size={21} {...outlined} />
    </node>
    <StageTag name="nodeJie" label="numLabal" x={-76} y={86} hidden />
    <RedDot x={92} y={110} />
  </button>
);

/**
 * Five stars are centred by i * 19 - 38, from -38 to 38; at 20 wide, neighbours overlap by 1.
 */
const compact = (
  <button w={110} h={110} script="TreasureItem">
    <sprite name="imgFrame" as="SpriteExtends" w={110} h={110} />
    <sprite name="imgQuality" as="SpriteExtends" w={110} h={110} />
    <sprite name="iconRes" as="SpriteExtends" y={4} w={100} h={100} />
    <node name="starNode" y={-41}>
      {[0, 1, 2, 3, 4].map((i) => (
        <sprite frame={kit("icon_common_star02")} x={i * 19 - 38} w={20} h={20} />
      ))}
    </node>
  </button>
);

/**
 * Each class is a cell with a list of its own inside. The cell hangs from its top edge, hence the
 * negative heights: the title takes the first 50 and the frame the other 150. Two columns of 276
 * with a gap of 28 fill the inner 580. The hint for an empty collection shares the box with the
 * outer list.
 */
const summary = (
  <Popup script="TreasureAttrView" title="属性总览">
    <PowerStrip text="宝物总战力" />
    <node w={606} h={780}>
      <list name="list" w={606} h={780} gap={16} select="none">
        <node w={606} h={200} ay={1} script="TreasureAttrItem">
          <SectionTitle name="lblName" text="加成" y={-22} />
          <sprite name="bgContent" frame={kit("frame_inner")} y={-50} ay={1} w={606} h={150} />
          <sprite name="imgLine" frame={kit("line_v")} y={-125} h={120} />
          <list name="listAttr" y={-125} w={580} h={120} columns={2} gapX={28} gapY={4} select="none" elastic={false} hints={false}>
            <node w={276} h={38} script="TreasureAttrAttrItem">
              <label name="lblName" x={-130} ax={0} w={140} h={34} size={24} color={ink.body} align="left" />
              <label name="lblVal" x={130} ax={1} w={120} h={34} size={24} color={ink.good} align="right" />
            </node>
          </list>
        </node>
      </list>
      <EmptyHint text="还没有宝物，去鉴宝看看吧" />
    </node>
  </Popup>
);

/**
 * The path of the shelves must stay equal to the one nested in the menu above.
 */
export default [
  prefab("prefab/treasure/treasure_menu_view", menu),
  prefab("prefab/treasure/treasure_view", shelves),
  prefab(NICHE, niche),
  prefab("prefab/treasure/treasure_item", compact),
  prefab("prefab/treasure/treasure_attr_view", summary),
];
