import type { Child, Common } from "#content/jsx/types";
import { ink, kit, symbol } from "#core/pieces/art";
import { ScrollingText } from "#core/pieces/panel";
import { art, ROW } from "#families/pieces/parts";
import { SmallHead } from "#social/prefabs/pieces";

type Place = Pick<Common, "x" | "y">;

/** The camp in the dusk, behind a window that takes the whole screen. */
export const CampBackdrop = () => <sprite frame="ui/legion/bg_camp" w={750} h={1624} color="#8a7a70" comps={[{ type: "BlockInput" }]} />;

/** A small symbol and a value, from the left. */
export const Figure = ({ icon, name, w = 120, x = 0, y }: Place & { icon: string; name: string; w?: number }) => (
  <>
    <sprite frame={symbol(icon)} x={x + 11} y={y} w={22} h={22} color={ink.title} />
    <label name={name} x={x + 28} y={y} ax={0} w={w} h={30} size={22} color={ink.title} align="left" />
  </>
);

/** A `LegionPersonCell`: its left half is taken. */
export const PersonRow = ({ script, plate, children }: { script: string; plate?: string; children: Child }) => (
  <node w={ROW} h={108} script={script}>
    <sprite name={plate} as={plate && "SpriteExtends"} frame={art("card")} w={ROW} h={108} />
    <SmallHead head="headImg" x={-246} />
    <label name="lblName" x={-192} y={20} ax={0} w={200} h={36} size={26} color={ink.button} align="left" />
    <label name="lblLv" x={-192} y={-19} ax={0} w={78} h={30} size={21} color={ink.body} align="left" />
    <Figure icon="battle" name="lblPower" x={-110} y={-19} w={104} />
    {children}
  </node>
);

/** The legion's notice, of any length. */
export const Notice = ({ w, h, x, y }: Place & { w: number; h: number }) => (
  <node x={x} y={y} w={w} h={h}>
    <ScrollingText name="scrollerNotice" w={w} h={h}>
      <label name="lblNotice" w={w} size={24} lineHeight={32} color={ink.body} align="left" wrap />
    </ScrollingText>
  </node>
);

/** Goes to what comes before, or after. */
export const Step = ({ name, way, x }: Place & { name: string; way: -1 | 1 }) => (
  <button name={name} x={x} w={72} h={72}>
    <sprite frame={kit("btn_back")} scale={[-0.8 * way, 0.8]} />
  </button>
);

/** A line of a form: its caption, and a field of 380 units. */
export const FormLine = ({ caption, y, children }: { caption: string; y?: number; children: Child }) => (
  <node y={y} w={ROW} h={72}>
    <label text={caption} x={-140} ax={1} size={28} color={ink.title} />
    <node x={72}>{children}</node>
  </node>
);

export const field = { frame: kit("input_field"), w: 380, h: 64, size: 26, color: ink.button };

/** What a legion asks of those who join: the lines of `JoinRuleSelector` and of the power in the edit box `power`. */
export const JoinTerms = ({ power, y }: { power: string; y?: number }) => (
  <node y={y} w={ROW} h={160}>
    <FormLine caption="是否审核:" y={44}>
      <sprite frame={kit("input_field")} w={240} h={64} />
      <list name="listExamin" w={200} h={48} direction="horizontal" elastic={false} hints={false} cell="prefab/legion/legion_examin_item" />
      <Step name="btnLeft" way={-1} x={-160} />
      <Step name="btnRight" way={1} x={160} />
    </FormLine>
    <FormLine caption="战力限制:" y={-44}>
      <edit name={power} {...field} input="number" maxLength={12} placeholder="请输入申请所需战力" />
    </FormLine>
  </node>
);

export const Emblems = ({ y }: Place) => (
  <list
    name="list"
    y={y}
    w={500}
    h={290}
    direction="horizontal"
    gap={40}
    elastic={false}
    select="single"
    cell="prefab/legion/legion_avatar"
  />
);
