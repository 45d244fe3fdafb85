import type { Common } from "#content/jsx/types";
import { ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { CountBadge, RedDot } from "#core/pieces/marks";
import { Head } from "#player/prefabs/pieces";

const plate = { left: 3, right: 3 };

/** A head with its frame in 88 units, as the button "btnHead" where it `opens` the player's card. */
export const SmallHead = ({ head, opens = false, ...place }: Pick<Common, "x" | "y"> & { head: string; opens?: boolean }) => {
  const face = (
    <node scale={88 / 132}>
      <Head head={head} />
    </node>
  );
  return opens ? (
    <button name="btnHead" w={88} h={88} {...place}>
      {face}
    </button>
  ) : (
    <node w={88} h={88} {...place}>
      {face}
    </node>
  );
};

/** The plates of a tab with a light caption: ink, and lacquer when it is chosen. Its cell takes `plated` as its props. */
export const TabPlates = ({ w, h = 64 }: { w: number; h?: number }) => (
  <>
    <sprite frame={kit("frame_tip")} w={w - 6} h={h} widget={plate} />
    <sprite name="chosen" frame="ui/social/atlas/social:tab_chosen" w={w - 6} h={h} widget={plate} hidden />
  </>
);
export const plated = { selectedMode: 1, selectedFlag: ref("chosen") };

/** A `FightTypeTapItem` on such plates. */
export const PlateTab = ({ w }: { w: number }) => (
  <button name="tab" w={w} h={72} zoom={1} script="FightTypeTapItem" props={plated}>
    <TabPlates w={w} />
    <sprite name="typeImg" as="SpriteExtends" w={160} h={48} />
    <label name="titleName" size={28} color={ink.quiet} w={80} h={38} align="center" hidden />
    <RedDot widget={{ top: 0, right: 2 }} />
    <CountBadge widget={{ top: -8, right: 0 }} />
  </button>
);

/** Dusk behind a window that takes the whole screen. */
export const Backdrop = () => <sprite frame="main_scene/ui/bg_sky" w={750} h={1624} color="#6e6058" />;
