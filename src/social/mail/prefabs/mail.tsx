/*
 * Lays out the three mail prefabs: a row of the list, the window with the boxes, and the letter.
 * The scripts named here, MailItem, MailView and MailDescView, declare their bound fields under
 * the names of these nodes, so the two must be renamed together. Many sizes and positions are
 * starting values that the scripts change as they fill the nodes. The window's list takes its cell
 * from the row's path.
 */
import { prefab } from "#content/prefab";
import { heading, ink, kit } from "#core/pieces/art";
import { MainButton, RedButton, SecondButton } from "#core/pieces/buttons";
import { Frame } from "#core/pieces/frames";
import { ItemCell, RewardRow } from "#core/pieces/items";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { art, ROW } from "#families/pieces/parts";
import { Backdrop, PlateTab } from "../../prefabs/pieces";

/**
 * Zero on all four sides ties the Frame to the panel's edges, so it follows when MailView makes
 * the panel taller.
 */
const fill = { top: 0, bottom: 0, left: 0, right: 0 };

/** A gold button whose words are a picture. */
const PictureButton = ({ name, w, y }: { name: string; w: number; y?: number }) => {
  // MailDescView fetches SpriteExtends from the button itself to change its background, so the
  // button has to carry that component.
  const button = <MainButton name={name} as="SpriteExtends" w={w} y={y} />;
  // Assigning kids replaces whatever MainButton put inside. The sprite is called getImg because
  // MailView and MailDescView load its picture under that name.
  button.kids = [<sprite name="getImg" as="SpriteExtends" w={160} h={48} />];
  return button;
};

/**
 * maskList is anchored at its left edge, so the icons keep their start when MailItem changes the
 * width. The cell size of 81.2 has to agree with ICON there, or the computed width no longer fits
 * the icons.
 */
const row = prefab(
  "prefab/mail/mail_item",
  <button w={ROW + 12} h={148} zoom={1} script="MailItem">
    <sprite name="bg" as="SpriteExtends" frame="ui/mail/atlas/mail:bg_main_main01" w={ROW + 12} h={148} />
    <sprite name="icon" as="SpriteExtends" x={-248} w={96} h={104} />
    <label name="titleDesc" x={-186} y={46} ax={0} w={360} h={38} size={28} color={ink.button} align="left" />
    <node name="maskList" x={-188} y={-22} ax={0} w={365} h={88}>
      <list name="itemList" x={182} w={365} h={88} direction="horizontal" gap={8} padLeft={2} select="none" elastic={false}>
        <node name="cell" w={81.2} h={81.2} script="SmallItemRender">
          <ItemCell size={81.2} />
        </node>
      </list>
    </node>
    <label name="readLabel" x={290} y={24} ax={1} w={100} h={34} size={24} align="right" />
    <label name="time" x={290} y={-22} ax={1} w={108} h={32} size={22} color={ink.body} align="right" />
  </button>,
);

/**
 * mailList is held 160 from the panel's top and 140 from its bottom: 1080 - 300 = 780, its height
 * here.
 */
const box = prefab(
  "prefab/mail/mail_view",
  <node w={750} h={1340} script="MailView">
    <Backdrop />
    <node name="panel" w={700} h={1080}>
      <Frame title="邮件" w={700} h={1080} widget={fill} />
      <list name="tapList" w={630} h={76} direction="horizontal" elastic={false} widget={{ top: 72, centerX: 0 }}>
        <PlateTab w={210} />
      </list>
      <list name="mailList" w={634} h={780} gap={10} cell={row.path} repeatSelect widget={{ top: 160, bottom: 140, centerX: 0 }} />
      <EmptyHint name="nothing" text="暂无邮件" />
      <node name="buttons" w={ROW} h={80} widget={{ bottom: 46, centerX: 0 }}>
        <RedButton name="btnRemove" text="删除已读" x={-150} w={240} />
        <PictureButton name="btnGetOrRead" w={240} />
      </node>
    </node>
  </node>,
);

/**
 * Starts as a letter without an attachment, card and text both 644 high; MailDescView shortens
 * them when there is one. btnGo stays hidden until a mail brings a link.
 */
const letter = prefab(
  "prefab/mail/mail_desc_view",
  <node w={750} h={1340} script="MailDescView">
    <Frame y={20} w={686} h={980} />
    <sprite name="titleImg" as="SpriteExtends" y={496} w={290} h={60} comps={heading} />
    <label name="titleDesc" y={418} w={ROW} h={44} size={32} color={ink.title} align="center" />
    <label name="mailName" x={-ROW / 2} y={374} ax={0} w={400} h={32} size={24} color={ink.body} align="left" />
    <label name="timeLabel" x={ROW / 2} y={374} ax={1} w={160} h={32} size={22} color={ink.body} align="right" />
    <label name="time" x={ROW / 2} y={342} ax={1} w={400} h={28} size={20} color={ink.plain} align="right" />
    <sprite name="bgImg" frame={art("card")} y={322} ay={1} w={ROW} h={644}>
      <sprite frame={art("clouds")} widget={{ right: 24, bottom: 20 }} />
    </sprite>
    <scroll name="descNode" w={ROW} h={644} comps={[{ type: "ScrollText" }]}>
      <node name="text" w={ROW} h={400} ay={1} layout={{ type: "column", resize: true, padTop: 30, padBottom: 30 }}>
        <rich name="desc" w={ROW - 64} size={26} lineHeight={42} color={ink.body} />
      </node>
    </scroll>
    <node name="attachment" y={-180}>
      <SectionTitle text="附件" />
      <sprite frame={kit("frame_inner")} y={-88} w={ROW} h={120} />
      <RewardRow name="itemList" y={-88} w={ROW - 16} size={96} />
    </node>
    <PictureButton name="btnGet" w={212} y={-380} />
    <SecondButton name="btnGo" text="前 往" y={-380} hidden />
  </node>,
);

export default [row, box, letter];
