/*
 * Defines the dialogs around a tactic: its details, the grades of its effect, the choice of one
 * for war, the set attributes and the reveal of research results. Each is a tree of named nodes
 * with a script; sprites without a frame and labels without a text are blanks to be filled at run
 * time. A list holds one sample cell, whose own script names the class that serves the entries.
 * The default export registers them together with the shared warItem cell.
 */
import { asset, prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { AttributeRow } from "#core/pieces/attributes";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost } from "#core/pieces/items";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { ListDialog } from "#items/prefabs/pieces";
import { onScene } from "../../talents/pieces/parts";
import { TickButton } from "../../pieces/tick_button";
import { tacticArt, warItem } from "../pieces/library_page";
import { ResearchButtons } from "../pieces/research_page";

/**
 * Shared by the three rich texts for battle effects, whose descriptions pass through linkTerms in
 * the table. The set attributes in arrtDesc have no such terms and go without it.
 */
const links = [{ type: "ClickEventHandler" }];
/**
 * Heights of the two attribute lines. The rows, the arrows and the added amounts are all laid out
 * from this list, so equal positions share a line; two are enough because the tactic table gives a
 * tactic two attributes.
 */
const ROWS = [26, -26];

/**
 * The label max stands at the middle of the last node, between the cost at 42 and the button at
 * -24. It starts hidden because it would overlap them, so it has to take their place rather than
 * join them.
 */
const detail = (
  <Popup script="WarDescView" title="详情" gap={14}>
    <sprite frame={kit("frame_tip")} w={606} h={270}>
      <sprite frame={kit("glow")} y={28} w={300} h={220} color="#ffd890" alpha={130} />
      <sprite name="icon" as="SpriteExtends" y={30} w={170} h={170} />
      <sprite name="fightImg" as="SpriteExtends" x={-260} y={94} w={64} h={64} />
      <label name="nName" y={-94} w={500} h={48} size={34} {...onScene} />
      <button name="btnLeft" frame={kit("arrow_left")} x={-250} w={64} h={64} />
      <button name="btnRight" frame={kit("arrow_right")} x={250} w={64} h={64} />
      <node name="actNode" y={30} />
    </sprite>
    <sprite frame={kit("frame_inner")} w={606} h={124}>
      <node name="attNode">
        {ROWS.map((y, i) => (
          <AttributeRow name={`att${i}`} y={y} />
        ))}
      </node>
      <node name="imgNode" x={84}>
        {ROWS.map((y) => (
          <sprite frame={kit("icon_sign_up02")} y={y} w={21} h={24} />
        ))}
      </node>
      <node name="addNode" x={116}>
        {ROWS.map((y) => (
          <label y={y} ax={0} size={24} color={ink.good} />
        ))}
      </node>
    </sprite>
    <SectionTitle text="上阵效果" w={606} />
    <node w={606} h={96}>
      <rich name="skillDesc" x={-40} w={510} size={26} lineHeight={36} align="left" comps={links} />
      <SignButton sign="help" name="btnSkill" x={266} />
    </node>
    <node w={606} h={130}>
      <Cost name="buy" icon="resIcon" label="resNum" y={42} />
      <MainButton name="btnUp" text="升 级" textName="lblUp" y={-24} />
      <label name="max" text="已满级" font="title" size={44} color={ink.chosen} hidden />
    </node>
  </Popup>
);

/**
 * The entry and its desc are both anchored at the top. A longer description thus grows downwards
 * from -44 and stays clear of buffName and lockLabel, which keep their place at -24.
 */
const grades = (
  <Popup script="WarSkillView" title="上阵效果">
    <list name="list" w={606} h={720} gap={10} select="none">
      <sprite frame={kit("frame_common_extend01")} w={606} h={90} ay={1} script="WarSkillItem" props={{ adaptiveSize: true }}>
        <label name="buffName" x={-286} y={-24} ax={0} size={24} color={ink.title} />
        <label name="lockLabel" x={286} y={-24} ax={1} size={22} color={ink.plain} />
        <rich name="desc" y={-44} ay={1} w={572} size={24} lineHeight={34} color={ink.body} align="left" comps={links} />
      </sprite>
    </list>
  </Popup>
);

/**
 * The cell's selectedFlag points at the node named chosen, so the two names must change together.
 * That node is the cell's first child and starts hidden; once shown, it lies behind the icon and
 * the texts.
 */
const equip = (
  <ListDialog script="WarEquipView" frame="bgCommon">
    <list name="list" w={606} h={640} gap={10} select="single">
      <button
        frame={kit("frame_common_extend01")}
        w={606}
        h={136}
        zoom={1}
        script="WarEquipItem"
        props={{ selectedMode: 1, selectedFlag: ref("chosen") }}
      >
        <sprite name="chosen" frame={kit("tab_on")} w={606} h={136} hidden />
        <sprite name="icon" as="SpriteExtends" x={-234} w={106} h={106} />
        <label name="lblName" x={-164} y={38} ax={0} size={28} color={ink.title} />
        <label name="team" text="已上阵" x={286} y={38} ax={1} size={24} color={ink.good} />
        <rich name="desc" x={62} y={14} ay={1} w={452} size={24} lineHeight={32} color={ink.body} align="left" comps={links} />
      </button>
    </list>
    <EmptyHint name="nothing" text="还没有激活的战法" />
    <MainButton name="btnSure" text="上 阵" />
  </ListDialog>
);

/**
 * In an entry, lv has the same x as img and comes after it, so the level is written on the
 * picture. The background is sliced to let its frame stretch to 606 by 116 without distorting the
 * corners.
 */
const sets = (
  <Popup script="WarArrtView" title="套装属性" gap={12}>
    <node w={606} h={68}>
      <sprite name="fightImg" as="SpriteExtends" x={-130} w={64} h={64} />
      <label text="战法总等级" x={-86} ax={0} size={28} color={ink.body} />
      <label name="allLv" x={68} ax={0} size={34} color={ink.chosen} />
    </node>
    <list name="list" w={606} h={700} gap={10} select="none">
      <node w={606} h={116} script="WarArrtItem">
        <sprite name="bg" as="SpriteExtends" w={606} h={116} mode="sliced" />
        <sprite name="img" as="SpriteExtends" x={-252} w={76} h={76} />
        <label name="lv" x={-252} size={30} {...onScene} />
        <label name="desc" x={-200} y={22} ax={0} w={440} h={32} size={24} align="left" />
        <rich name="arrtDesc" x={45} y={-22} w={490} size={24} align="left" />
        <sprite name="act" frame={kit("tick")} x={270} y={22} w={44} h={44} />
      </node>
    </list>
  </Popup>
);

/**
 * Serves both as the name under which the result cell is registered and as the asset that the
 * reveal dialog receives in item. With two separate strings, a change to one would leave the
 * dialog pointing at a prefab that is not there.
 */
const RESULT = "prefab/talent/war_draw_item";

/**
 * The size of 132 by 240 is that of the hanging scroll drawn for bgQua. warName wraps at 98,
 * inside the scroll's border of 106, and its height of 58 holds two lines of 28.
 */
const result = (
  <node w={132} h={240} script="WarDrawItem">
    <node name="nodeEft" />
    <sprite name="bgQua" as="SpriteExtends" w={132} h={240} />
    <sprite name="iconRes" as="SpriteExtends" y={42} w={104} h={104} />
    <label name="lblFragment" y={-22} size={28} {...onScene} />
    <label name="warName" y={-72} w={98} h={58} size={22} lineHeight={28} {...onScene} outlineWidth={2} wrap />
  </node>
);

/**
 * BlockInput keeps taps from reaching the page underneath. touchNode is larger than the page and
 * comes before the buttons, so they lie above it and can still be pressed while a tap beside them
 * closes the dialog. effNode and itemNode start empty; the results are put into itemNode, one
 * child for each research.
 */
const reveal = (
  <node w={750} h={1340} script="WarGetView" props={{ item: asset("prefab", RESULT) }}>
    <sprite frame="ui/zhanfa/bg_library" w={750} h={1624} comps={[{ type: "BlockInput" }]} />
    <node name="touchNode" w={1500} h={2400}>
      <label text="点击空白处关闭" y={-560} size={24} color={ink.quiet} />
    </node>
    <sprite name="titleImg" frame={tacticArt("font_zhanfa_get")} y={330} />
    <node name="effNode" y={75} />
    <node name="itemNode" y={75} />
    <ResearchButtons y={-260} />
    <TickButton name="btnTick" tick="tick" text="跳过动画" color={ink.light} x={-76} y={-400} />
  </node>
);

/**
 * warItem is laid out beside the library page but registered here, along with the result cell that
 * the reveal refers to by its path.
 */
export default [
  warItem,
  prefab(RESULT, result),
  prefab("prefab/talent/war_desc_view", detail),
  prefab("prefab/talent/war_skill_view", grades),
  prefab("prefab/talent/war_equip_view", equip),
  prefab("prefab/talent/war_arrt_view", sets),
  prefab("prefab/talent/war_get_view", reveal),
];
