import { effect, sparks } from "#content/effect";
import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { AttributeRow } from "#core/pieces/attributes";
import { MainButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Popup, ResultWindow } from "#core/pieces/frames";
import { SectionTitle } from "#core/pieces/marks";
import { TeamSlot } from "#growth/pieces/slots";
import { outlined, StarRow } from "../../pieces/general";
import { Niche } from "../../pieces/niche";
import { SkillCell } from "../../pieces/skills";

/** The texts of skills link to terms. */
const links = [{ type: "ClickEventHandler" }];

const Entry = ({
  script,
  picture = "img",
  label = "nName",
  children,
}: {
  script: string;
  picture?: string;
  label?: string;
  children?: Child;
}) => (
  <node w={140} h={184} script={script}>
    <Niche w={140} h={184}>
      <sprite name={picture} as="SpriteExtends" y={22} w={128} h={128} />
      <sprite frame={kit("white")} y={-61} w={130} h={54} color="#1c120e" alpha={220} />
    </Niche>
    <label name={label} y={-71} w={124} h={28} size={22} color={ink.light} align="center" />
    {children}
  </node>
);

const Stars = () => <StarRow name="starNode" y={-46} size={22} />;
const ClassSign = () => <sprite name="typeImg" as="SpriteExtends" x={-47} y={69} w={36} h={36} />;

const Staged = ({ script }: { script: string }) => (
  <Entry script={script}>
    <ClassSign />
    <label name="numLabal" y={-46} ax={1} w={50} h={24} size={20} color={ink.gold} align="right" />
    <label text="阶" x={12} y={-46} h={24} size={20} color={ink.gold} />
  </Entry>
);

/** An `AttItem` on dark. */
const DarkRow = ({ w = 220, color = ink.light }: { w?: number; color?: string }) => (
  <node w={w} h={40} script="AttItem">
    <label name="attName" x={8 - w / 2} ax={0} w={w * 0.45} h={34} size={24} color={ink.quiet} align="left" />
    <label name="attNum" x={w / 2 - 8} ax={1} w={w * 0.45} h={34} size={24} color={color} align="right" />
  </node>
);

const Side = ({ level, rows, color }: { level: string; rows: string; color: string }) => (
  <column gap={14}>
    <label name={level} w={200} h={60} size={44} color={color} align="center" />
    <column name={rows} gap={8}>
      <DarkRow color={color} />
      <DarkRow color={color} />
    </column>
  </column>
);

const Totals = () => (
  <sprite frame={kit("frame_dark")} y={-398} w={606} h={250}>
    <sprite name="upAct" frame="effect/atlas/light:rays" x={-214} y={26} w={200} h={200} color="#ffd86a" />
    <sprite name="itemIcon" as="SpriteExtends" x={-214} y={30} w={130} h={130} />
    <label name="totalNum" x={-214} y={-66} w={130} h={46} size={34} color={ink.gold} align="center" />
    <node name="actNode" x={-214} y={30} />
    <label name="desc" x={-136} y={76} ax={0} w={340} h={38} size={26} color={ink.gold} align="left" />
    <SignButton sign="help" name="btnTips" x={248} y={76} w={64} h={64} />
    <Bar name="progressBar" label="proNum" x={74} y={24} w={400} />
    <node x={74} y={24}>
      <sprite name="topAct" frame="effect/atlas/light:spark" w={48} h={48} color="#fff6d0" />
    </node>
    <column name="attNode" x={74} y={-54}>
      <DarkRow w={400} />
      <DarkRow w={400} />
    </column>
  </sprite>
);

export default [
  effect("tx_ui_tujian_03", {
    seconds: 0.8,
    light: true,
    layers: [
      {
        frame: "ring",
        color: "#ffd86a",
        scale: [
          [0, 0.5, "quartOut"],
          [0.8, 2],
        ],
        opacity: [
          [0, 255],
          [0.8, 0],
        ],
      },
      sparks({ count: 16, color: "#ffe6a0", reach: 190, seconds: 0.7 }),
    ],
  }),
  prefab(
    "prefab/atlas/game_atlas_view",
    <Popup script="GameAtlasView" title="图 鉴" gap={10} padding={[76, 40, 36, 40]}>
      <node w={606} h={1046}>
        <list name="generalList" y={134} w={606} h={778} columns={4} gap={12} padTop={6} padBottom={6} select="none">
          <Entry script="AtlasItem" picture="generalImg" label="generalName">
            <ClassSign />
            <Stars />
            <sprite name="addNode" frame="effect/atlas/light:frame" w={168} h={212} color="#ffc83c" hidden>
              <sprite frame={kit("badge")} x={30} y={70} w={72} h={34}>
                <label name="addLabel" w={62} h={28} size={22} {...outlined} outlineWidth={0} />
              </sprite>
            </sprite>
            <button name="btnClick" w={140} h={184} />
          </Entry>
        </list>
        <Totals />
        <node name="posNode" x={-214} y={-368} />
        <skeleton name="getAct" data="spine/codex/honor" hidden />
      </node>
      <row gap={60}>
        <SecondButton name="btnArrt" text="加成一览" />
        <MainButton name="btnUp" text="提 升" red="red" />
      </row>
    </Popup>,
  ),
  prefab(
    "prefab/atlas/atlas_arrt_up_view",
    <ResultWindow script="AtlasArrtUpView">
      <sprite frame="ui/general/atlas/general:img_handbook_hero" />
      <row gap={36}>
        <Side level="lv" rows="arrtNode" color={ink.light} />
        <sprite frame={kit("arrow_right")} color={ink.gold} />
        <Side level="nextLv" rows="arrtUp" color="#90ff5f" />
      </row>
      <MainButton name="btnClose" text="确 定" />
    </ResultWindow>,
  ),
  prefab(
    "prefab/atlas/atlas_award_view",
    <Popup script="AtlasAwardView" title="图鉴加成" gap={12}>
      <row gap={14}>
        <sprite name="img" as="SpriteExtends" w={96} h={96} />
        <label text="累计荣誉" size={28} color={ink.body} />
        <label name="totalNum" w={130} h={48} size={36} color={ink.chosen} align="left" />
      </row>
      <list name="awardList" w={606} h={720} gap={8} select="none">
        <node w={606} h={76} script="AtlasAwardItem">
          <sprite name="bg" as="SpriteExtends" w={606} h={76} mode="sliced" />
          <sprite frame={kit("frame_tip")} x={-230} w={116} h={52}>
            <label name="lv" w={100} h={36} size={26} color={ink.gold} align="center" />
          </sprite>
          <label name="arrtDesc" x={-146} ax={0} w={300} h={38} size={26} outlineColor={ink.outline} outlineWidth={2} align="left" />
          <label name="lock" text="已激活" x={234} size={24} color={ink.gold} />
        </node>
      </list>
    </Popup>,
  ),
  prefab(
    "prefab/atlas/atlas_weapon_view",
    <Popup script="AtlasWeaponView" title="神 兵" gap={14}>
      <sprite frame={kit("frame_dark")} w={606} h={200}>
        <node x={-200} scale={0.77}>
          <TeamSlot name="boxItem" size={208} />
        </node>
        <label name="nName" x={-108} y={42} ax={0} w={370} h={52} font="title" size={40} align="left" />
        <rich name="magicDesc" x={-108} y={4} ax={0} ay={1} w={370} size={24} lineHeight={32} color={ink.light} align="left" />
      </sprite>
      <SectionTitle text="基础属性" />
      <list name="list" w={560} h={62} columns={2} gapX={30} select="none">
        <AttributeRow />
      </list>
      <SectionTitle text="附加效果" />
      <sprite frame={kit("frame_tip")} w={606} h={116}>
        <list name="listUp" w={560} h={84} columns={2} gapX={30} select="none">
          <DarkRow w={260} />
        </list>
        <label name="noEffects" text="此神兵没有附加效果" size={24} color={ink.quiet} />
      </sprite>
    </Popup>,
  ),
  prefab(
    "prefab/general/atlas_talent_view",
    <Popup script="AtlasTalentView" title="武将天赋" gap={12}>
      <sprite frame={kit("frame_inner")} w={606} h={230}>
        <SkillCell name="skill" x={-232} y={44} />
        <label name="sName" x={-162} y={76} ax={0} w={420} h={44} font="title" size={36} color={ink.title} align="left" />
        <rich name="desc" x={-162} y={46} ax={0} ay={1} w={444} size={24} lineHeight={33} color={ink.body} align="left" comps={links} />
      </sprite>
      <SectionTitle text="被动天赋" />
      <column name="talentNode" gap={8}>
        {[0, 1, 2].map(() => (
          <sprite frame={kit("frame_inner")} w={606} h={116}>
            <rich name="talentDesc" w={566} size={24} lineHeight={33} color={ink.body} align="left" comps={links} />
          </sprite>
        ))}
      </column>
    </Popup>,
  ),
  prefab(
    "prefab/atlas/atlas_horse_item",
    <Entry script="AtlasHorseItem">
      <Stars />
    </Entry>,
  ),
  prefab("prefab/atlas/atlas_seal_item", <Staged script="AtlasSealItem" />),
  prefab("prefab/atlas/atlas_treasure_item", <Staged script="AtlasTreasureItem" />),
];
