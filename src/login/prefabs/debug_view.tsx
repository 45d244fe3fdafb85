import { prefab } from "../../../content/prefab";
import { ink, kit } from "../../core/pieces/art";
import { MainButton, SecondButton } from "../../core/pieces/buttons";
import { Popup } from "../../core/pieces/frames";

const Input = ({ name, hint, w = 606, input }: { name: string; hint: string; w?: number; input?: "number" | "multiline" }) => (
  <edit name={name} frame={kit("input_field")} placeholder={hint} input={input} size={24} color={ink.body} w={w} h={input === "multiline" ? 150 : 64} />
);

export default [
  prefab(
    "prefab/debug/debug_view",
    <Popup script="DebugView" title="GM">
      <row gap={10}>
        <Input name="edUser" hint="指令或名称" w={306} />
        <SecondButton small name="btnSearch" text="搜 索" />
        <MainButton small name="btnExecute" text="执 行" />
      </row>
      <row gap={12}>
        <SecondButton small name="btnTab1" text="服务器" w={190} />
        <SecondButton small name="btnTab2" text="历 史" w={190} />
        <SecondButton small name="btnTab3" text="常 用" w={190} />
      </row>
      <list name="lvList" w={606} h={640} gap={8}>
        <button name="cell" w={606} h={64} zoom={1} script="CmdItem">
          <sprite name="spBg" frame={kit("frame_inner")} w={606} h={64} />
          <label name="lblDesc" size={24} color={ink.body} w={570} align="left" wrap />
        </button>
      </list>
    </Popup>,
  ),
  prefab(
    "prefab/debug/excute_view",
    <Popup script="ExecuteView" title="execute">
      <Input name="editboxDesc" hint="描述" />
      <Input name="editboxCmd" hint="指令" input="multiline" />
      <row gap={14}>
        <Input name="editboxDelay" hint="间隔（秒）" w={296} input="number" />
        <Input name="editboxLoopCnt" hint="次数" w={296} input="number" />
      </row>
      <row gap={38}>
        <SecondButton name="btnUpLoad" text="上 传" />
        <MainButton name="btnExecute" text="执 行" />
      </row>
    </Popup>,
  ),
];
