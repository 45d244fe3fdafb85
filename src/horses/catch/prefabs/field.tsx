import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { Cost } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { art, Seal } from "#families/pieces/parts";
import { outlined } from "../../pieces/widgets";

const Attribute = ({ n, x }: { n: number; x: number }) => (
  <>
    <label name={`lblAttr${n}`} x={x} y={8} ax={0} size={24} color={ink.body} />
    <label name={`lblAttrVal${n}`} x={x + 52} y={8} ax={0} w={80} h={32} size={24} color={ink.good} align="left" />
  </>
);

/** The horse stands on one side (-1 is left) and looks at its signboard on the other. */
const offer = (path: string, side: number) =>
  prefab(
    path,
    <node w={606} h={230} script="HorseCatchtem">
      <sprite name="iconHorse" as="SpriteExtends" x={side * 158} y={18} w={272} h={272} scale={[-side, 1]} />
      <node x={-side * 138} y={4} w={310} h={190}>
        <sprite name="imgBg" as="SpriteExtends" y={-10} w={316} h={220} />
        <sprite name="quaName" as="SpriteExtends" x={-112} y={56} w={62} h={40}>
          <label name="lblLv" w={58} h={32} size={23} {...outlined} />
        </sprite>
        <label name="lblName" x={-72} y={56} ax={0} w={166} h={42} size={30} align="left" />
        <SignButton sign="help" name="btnTips" x={120} y={56} />
        <Attribute n={1} x={-138} />
        <Attribute n={2} x={6} />
        <Cost icon="iconRes" label="lblRes" x={-84} y={-50} />
        <MainButton name="btnCatch" text="驯服" red="catchRed" x={62} y={-50} w={156} h={70} />
        <Seal name="imgCatched" text="已驯服" y={-50} />
      </node>
      <sprite name="imgHave" frame={art("tag_dark")} x={side * 158} y={-100} w={100} h={34} hidden>
        <label text="已拥有" size={23} color={ink.light} />
      </sprite>
    </node>,
  );

const [left, right] = [offer("prefab/horse/horse_catch_item", -1), offer("prefab/horse/horse_catch_item_right", 1)];

const Caption = ({ text }: { text: string }) => (
  <sprite frame={art("tag_dark")} y={-42} w={112} h={34}>
    <label text={text} size={23} color={ink.light} />
  </sprite>
);

export default [
  left,
  right,
  prefab(
    "prefab/horse/horse_catch_view",
    <Popup script="HorseCatchView" frame="bg" title="驯马场" gap={6} padding={[84, 30, 46, 30]}>
      <sprite frame="ui/horse/bg_horse_field" w={626} h={890}>
        <nested of={left} name="item1" y={156} hidden />
        <nested of={right} name="item2" y={-80} hidden />
        <nested of={left} name="item3" y={-316} hidden />
        <button name="btnTips1" x={130} y={372} w={104} h={116}>
          <sprite frame={kit("btn_round")} y={14} />
          <sprite frame={symbol("dice")} y={14} w={46} h={46} />
          <Caption text="刷新概率" />
        </button>
        <button name="btnBreak" x={246} y={372} w={104} h={116}>
          <sprite frame={kit("btn_round")} y={14} />
          <sprite frame={symbol("star")} y={14} w={46} h={46} />
          <mask name="mountMask" shape="ellipse" y={14} w={68} h={68} hidden>
            <sprite frame={kit("white")} w={68} h={68} color="#8a4a1c" />
            <sprite name="iconWish" as="SpriteExtends" x={-4} y={-2} w={80} h={80} />
          </mask>
          <Caption text="心愿坐骑" />
        </button>
      </sprite>
      <node w={626} h={52}>
        <rich name="lblDesc" x={-22} w={560} h={34} size={22} align="center" />
        <SignButton sign="odds" name="btnTips" x={280} />
      </node>
      <node w={626} h={122}>
        <label name="lblFree" x={-150} y={42} size={24} color="#5a4c31" hidden />
        <button name="btnCommon" frame={kit("btn_main")} x={-150} y={-20} w={232} h={78}>
          <label name="txtCommon" text="普通刷新" size={30} color={ink.button} />
          <row name="nodeAd" gap={6} hidden>
            <sprite frame={kit("icon_sign_ad")} w={40} h={40} color={ink.button} />
            <label text="普通刷新" size={30} color={ink.button} />
          </row>
          <RedDot name="catchRed" x={100} y={26} />
        </button>
        <Cost name="nodeAdvance" icon="iconAdvance" label="lblAdvance" x={150} y={42} />
        <MainButton name="btnAdvance" text="高级刷新" x={150} y={-20} w={232} />
      </node>
    </Popup>,
  ),
];
