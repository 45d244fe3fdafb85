import type { Child } from "#content/jsx/types";
import { ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SignButton } from "#core/pieces/buttons";
import { ItemCell } from "#core/pieces/items";
import { GrowingPanel } from "#core/pieces/panel";

const BAR = 350;

interface ListDialogProps {
  script: string;
  /** The name under which the view binds its `CommonPopupBg1`. */
  frame?: string;
  /** Stands in place of the title plate. */
  top?: Child;
  children: Child;
}

/** A dialog that is as high as its list turns out; see `fitList`. The view sets the title. */
export const ListDialog = ({ script, frame, top, children }: ListDialogProps) => (
  <node w={750} h={1340} script={script}>
    <GrowingPanel frame={frame} top={top} w={686} gap={18}>
      {children}
    </GrowingPanel>
  </node>
);

/** An item with its name and description: `item`, `lblName`, `lblDesc`. */
export const ItemHead = ({ name = "item" }: { name?: string }) => (
  <row name="head" gap={22} align="center">
    <ItemCell name={name} />
    <node w={470} h={120}>
      <label name="lblName" x={-235} y={38} ax={0} w={470} h={42} size={30} color={ink.title} align="left" />
      <label
        name="lblDesc"
        x={-235}
        y={16}
        ax={0}
        ay={1}
        w={470}
        h={76}
        size={24}
        lineHeight={34}
        color={ink.body}
        align="left"
        valign="top"
        wrap
      />
    </node>
  </row>
);

/** Sets how many, for a `CountDialog`: minus, slider, plus, and the number below. */
export const CountSlider = ({ minus = "reduceBtn", plus = "plusBtn" }) => (
  <column name="count" gap={4} align="center">
    <row gap={30} align="center">
      <SignButton sign="minus" name={minus} />
      <slider
        name="slider"
        w={BAR}
        h={64}
        handle={kit("slider_handle")}
        comps={[{ type: "ProgressBar", bar: ref("bar"), totalLength: BAR - 8 }]}
      >
        <sprite frame={kit("bar_bg")} w={BAR} h={26} />
        <sprite name="bar" frame={kit("bar_fill")} x={4 - BAR / 2} ax={0} w={BAR - 8} h={18} />
      </slider>
      <SignButton sign="plus" name={plus} />
    </row>
    <label name="lblNum" text="数量：1" w={300} h={40} size={26} color={ink.title} align="center" />
  </column>
);

/** A thin line across the paper. */
export const Divider = () => <sprite frame={kit("line")} w={600} />;
