import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { SectionTitle } from "#core/pieces/marks";
import { art } from "#families/pieces/parts";
import { WelfarePage } from "../../prefabs/pieces";

const CARD = { w: 208, h: 440 };
const card = (name: string): string => `ui/activity/atlas/activity:card_voucher_${name}`;
const outlined = { outlineColor: ink.outline, outlineWidth: 3 };

const Pack = () => (
  <button name="cell" {...CARD} zoom={1} script="ActivityVoucherItem">
    <sprite name="pnlNone" frame={card("back")} {...CARD} />
    <sprite name="pnlDraw" frame={card("front")} {...CARD} hidden>
      <node y={160} w={180} h={76} layout={{ type: "row", gapX: 2, align: "center", resize: true }}>
        <label name="lblRatio" size={48} {...outlined} />
        <label text="倍" font="title" size={38} color={ink.gold} {...outlined} />
      </node>
      <sprite name="imgIcon" as="SpriteExtends" y={40} w={170} h={140} />
      <label name="lblGet" y={-68} w={180} h={34} size={24} color={ink.body} align="center" />
      <label name="lblGetExt" x={4} y={-110} w={180} h={40} size={30} color={ink.bad} align="center" />
      <sprite frame={art("tag_dark")} y={-170} w={140} h={48} />
      <label name="lblPrice" y={-170} w={120} h={40} size={30} color={ink.gold} align="center" />
    </sprite>
    <sprite name="nodeSelect" frame={card("chosen")} {...CARD} hidden>
      <sprite frame={art("disc")} x={70} y={-12} w={54} h={54} />
      <sprite frame={kit("tick")} x={70} y={-12} w={36} h={36} />
    </sprite>
  </button>
);

export default prefab(
  "prefab/activity/activity_voucher_view",
  <WelfarePage script="ActivityVoucherView" title="点券翻倍" banner="ui/activity/bg_voucher_double">
    <SignButton sign="help" name="btnTips" x={302} y={478} />
    <SectionTitle text="每日抽取倍率，任选一档购买" y={250} w={640} />
    <list name="list" y={-22} w={656} h={452} direction="horizontal" gap={12} padLeft={4} elastic={false}>
      <Pack />
    </list>
    <label name="lblTimes" y={-298} w={400} h={38} size={28} color={ink.title} align="center" />
    <MainButton name="btnDraw" text="抽取倍率" textName="lblDraw" y={-386} w={280} h={92} />
    <sprite name="nodeSelectTips" frame={kit("frame_tip")} y={-386} w={280} h={68} hidden>
      <label text="请先挑选礼包" size={28} color={ink.light} />
    </sprite>
    <SecondButton small name="btnTips1" text="概率预览" x={250} y={-386} />
    <label text="购买点券不计入任何充值活动" y={-480} size={24} color={ink.body} />
  </WelfarePage>,
);
