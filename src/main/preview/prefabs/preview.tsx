import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { EmptyHint } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";

const W = 606;
const DAY = 128;
/** The dates, and six rows of bars. */
const DATES = 72;
const BARS = 578;
const H = DATES + 8 + BARS;

const func = (frame: string) => `ui/func_preview/atlas/func_preview:${frame}`;
const barPath = "prefab/func_preview/func_calendar_item";

const bar = prefab(
  barPath,
  <node w={DAY} h={80} ax={0} ay={1} script="FuncCalendarItem">
    <sprite name="imgBg" as="SpriteExtends" frame={func("frame_function_03")} ax={0} y={-40} w={DAY} h={80} />
    <sprite name="imgPlace" as="SpriteExtends" ax={0} x={4} y={-40} w={122} h={72} />
    <sprite name="iconFunc" as="SpriteExtends" x={DAY / 2} y={-40} w={120} h={80} />
  </node>,
);

const calendar = prefab(
  "prefab/func_preview/func_calendar_view",
  <node w={W} h={H} script="FuncCalendarView" props={{ itemPrefab: asset("prefab", barPath) }}>
    <list name="listDate" y={H / 2 - DATES / 2} w={W} h={DATES} direction="horizontal" gap={6} select="none" elastic={false} hints={false}>
      <node name="date" w={DAY} h={DATES} script="FuncCalendarDateItem">
        <sprite name="imgBg" as="SpriteExtends" frame={func("bg_function_04")} w={DAY} h={DATES} />
        <label name="lblWeek" text="周一" y={15} size={22} color={ink.body} w={DAY - 12} h={30} align="center" />
        <label name="lblDate" text="1月1日" y={-15} size={22} color={ink.title} w={DAY - 12} h={30} align="center" />
        <label name="imgCur" text="今" x={-44} y={17} size={24} font="title" color={ink.bad} hidden />
      </node>
    </list>
    <scroll name="scrollContent" y={BARS / 2 - H / 2} w={W} h={BARS} horizontal vertical elastic={false} contentW={W} contentH={BARS}>
      <sprite name="imgFirstLine" frame={func("bg_function_02")} ax={0} ay={1} w={DAY} h={BARS} color="#ffe2a8" />
      <node name="nodeGrid" ax={0} ay={1} w={W} h={BARS} />
      <node name="nodeContent" ax={0} ay={1} w={W} h={BARS} />
    </scroll>
    <EmptyHint text="近期暂无安排" y={BARS / 2 - H / 2} />
  </node>,
);

const previewW = 600;
const previewH = 141;

/** Sign, name and words on the left; gift and its state on the right. */
const Preview = () => (
  <node name="cell" w={previewW} h={previewH} script="FuncPreviewItem">
    <sprite name="imgBg" as="SpriteExtends" w={previewW} h={previewH} />
    <label name="lblName" x={-168} ax={0} y={34} w={234} h={42} size={30} color={ink.title} align="left" />
    <label
      name="lblDesc"
      x={-168}
      ax={0}
      y={-20}
      w={234}
      h={62}
      size={24}
      lineHeight={30}
      color={ink.body}
      align="left"
      valign="top"
      wrap
    />
    <ItemCell size={84} x={114} />
    <MainButton small name="btnClick" text="领取" x={226} w={126} />
    <label name="lblLock" x={226} y={-16} w={132} h={84} size={20} lineHeight={27} color={ink.button} align="center" wrap hidden>
      <sprite frame={kit("lock")} y={56} w={32} h={32} color={ink.button} />
    </label>
    <node name="imgGet" x={226} w={126} h={64} hidden>
      <sprite frame={kit("tick")} x={-44} w={36} h={36} />
      <label text="已领取" x={20} size={24} color={ink.good} />
    </node>
  </node>
);

export default [
  bar,
  calendar,
  prefab(
    "prefab/func_preview/func_preview_view",
    <Popup script="FuncPreviewView" title="日 程">
      <TabBar name="itemTap" count={3} />
      <node name="pages" w={W} h={H}>
        <nested of={calendar} name="calendar" />
        <list name="list" w={W} h={H} gap={12} select="none" hidden>
          <Preview />
        </list>
      </node>
    </Popup>,
  ),
];
