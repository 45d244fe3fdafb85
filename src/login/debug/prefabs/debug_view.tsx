import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";

const Input = ({ name, hint, w = 606, input }: { name: string; hint: string; w?: number; input?: "number" | "multiline" }) => (
  <edit
    name={name}
    frame={kit("input_field")}
    placeholder={hint}
    input={input}
    size={24}
    color={ink.body}
    w={w}
    h={input === "multiline" ? 150 : 64}
  />
);

/** An input under its name: a hint alone is gone once something stands in it. */
const Field = ({ title, ...input }: Parameters<typeof Input>[0] & { title: string }) => (
  <column gap={6}>
    <label text={title} size={24} color={ink.title} w={(input.w ?? 606) - 12} h={32} align="left" />
    <Input {...input} />
  </column>
);

const Tab = ({ name, text }: { name: string; text: string }) => (
  <button name={name} w={196} h={64} zoom={1}>
    <sprite frame={kit("tab_off")} w={196} h={54} />
    <label text={text} size={25} color={ink.body} />
    <sprite name="choose" frame={kit("tab_on")} w={196} h={54} hidden>
      <label text={text} size={25} color={ink.chosen} />
    </sprite>
  </button>
);

export default [
  prefab(
    "prefab/debug/debug_view",
    <Popup script="DebugView" title="GM">
      <row gap={10}>
        <Input name="edUser" hint="指令或名称" w={306} />
        <MainButton small name="btnSearch" text="搜 索" />
        <MainButton small name="btnExecute" text="执 行" />
      </row>
      <row gap={9}>
        <Tab name="btnTab1" text="服务器" />
        <Tab name="btnTab2" text="历 史" />
        <Tab name="btnTab3" text="常 用" />
      </row>
      <list name="lvList" w={606} h={560} gap={8}>
        <button name="cell" w={606} h={64} zoom={1} script="CmdItem">
          <sprite name="spBg" frame={kit("frame_inner")} w={606} h={64} />
          <label name="lblDesc" size={24} color={ink.body} w={570} align="left" wrap />
        </button>
      </list>
      <EmptyHint text="暂无指令" y={-90} hidden={false} free />
    </Popup>,
  ),
  prefab(
    "prefab/debug/excute_view",
    <Popup script="ExecuteView" title="execute">
      <Field name="editboxDesc" title="描述" hint="列表中显示的名称" />
      <Field name="editboxCmd" title="指令" hint="$指令 或 /rpc 协议名(参数)" input="multiline" />
      <row gap={14}>
        <Field name="editboxDelay" title="间隔（秒）" hint="0" w={296} input="number" />
        <Field name="editboxLoopCnt" title="次数" hint="1" w={296} input="number" />
      </row>
      <row gap={38}>
        <MainButton name="btnUpLoad" text="上 传" />
        <MainButton name="btnExecute" text="执 行" />
      </row>
    </Popup>,
  ),
];
