import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, RedButton, IconButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { TeamSlot, ComparedRow } from "../../pieces/slots";
import { AutoForm } from "../../pieces/auto_form";
import { TickButton } from "../../pieces/tick_button";

const Card = ({ name, x, frame, children }: { name: string; x: number; frame: string; children?: Child }) => (
  <sprite name={name} frame={`ui/box/atlas/box:${frame}`} x={x} w={300} h={560} script="ComparedCard">
    {children}
    <TeamSlot name="boxItem" size={136} y={142} />
    <sprite frame={kit("frame_tip")} y={38} w={280} h={48}>
      <label name="lblName" w={264} h={36} size={26} align="center" />
    </sprite>
    <label name="lblKind" y={-8} w={260} h={32} size={24} color={ink.plain} align="center" />
    <column name="rows" y={-122} gap={2}>
      {[0, 1, 2, 3].map((i) => (
        <ComparedRow name={`att${i}`} />
      ))}
    </column>
  </sprite>
);

export default [
  prefab(
    "prefab/box/box_ma_vs_view",
    <Popup script="BoxMaVsView" title="神兵对比" w={700} gap={16}>
      <node name="cards" w={612} h={560}>
        <Card name="left" x={-156} frame="card_old">
          <label text="当前神兵" y={244} font="title" size={34} color={ink.title} />
        </Card>
        <Card name="right" x={156} frame="card_new">
          <label name="newMark" text="新神兵" y={244} font="title" size={34} color={ink.chosen} />
          <node name="nodeForce" y={-244}>
            <sprite frame={kit("line")} y={28} w={270} />
            <label text="战力" x={-136} ax={0} size={30} color={ink.title} />
            <label name="lblForce" x={130} ax={1} w={190} h={44} size={34} align="right" />
          </node>
        </Card>
      </node>
      <node name="buttons" w={612} h={84}>
        <RedButton name="btnOut" text="出 售" x={-156} />
        <MainButton name="btnChange" text="替 换" textName="lblChange" x={156} />
      </node>
      <node w={612} h={64}>
        {/* Beside the drum, which lies below: who forges quickly goes on tapping there, and would flip it unseen. */}
        <TickButton name="btnTick" text="替换后自动出售" x={82} />
      </node>
    </Popup>,
  ),
  prefab(
    "prefab/box/box_setting_view",
    <Popup script="BoxSettingView" padding={[76, 40, 40, 40]}>
      <AutoForm thing="神兵" stronger="战力高于当前" batch={["同时锻造", "把神兵"]} faster="锻造加速" card="（开通月卡激活）">
        <TickButton name="btnCount" text="战书满时停止" x={20} y={-260} />
        <IconButton name="btnBoxExpUp" icon="dragon" text="传国玉玺" x={244} y={-446} />
      </AutoForm>
    </Popup>,
  ),
];
