/*
 * Holds the parts from which the result views are put together: backdrop, banner, heading, rewards
 * and the button for statistics. The node names are the contract with the scripts `ResultBanner`,
 * `ResultRewards` and `ResultPanel`, which find their parts by them, so the odd spellings must
 * stay the same on both sides. Within the banner the order of the children is the order of
 * drawing: looping lights lie behind the band, the verdict stands on it, and the bursts come last,
 * over the rest. Verdicts and lit shields start hidden, and the script turns them on.
 */
import type { Common } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";
import { RewardRow } from "#core/pieces/items";
import { Effect, screen, ui } from "../../hud/prefabs/pieces";

/** The upper edge of a result's band. */
export const TOP = 241;

/** Darkens the battle, and keeps touches from it. A dialog has the usual mask below it, and needs less. */
export const Backdrop = ({ name = "backdrop", alpha = 218 }) => (
  <sprite
    name={name}
    frame={kit("white")}
    color="#0c0604"
    alpha={alpha}
    w={750}
    h={1340}
    widget={screen}
    comps={[{ type: "BlockInput" }]}
  />
);

/**
 * From left to right, with the outer two lower, smaller and tilted in opposite directions. The
 * position in this array gives the name, `sheild1` to `sheild3`, and `ResultBanner` ties each name
 * to a star, so a new order here would light the wrong places.
 */
const shieldPlaces = [
  { x: -134, y: 2, angle: 10, scale: 0.86 },
  { x: 0, y: 30 },
  { x: 134, y: 2, angle: -10, scale: 0.86 },
];

/**
 * Starts far above the lights so that the petals enter from the screen's edge. In the skipped
 * fight's view that is 110 + 150 + 96 + 330 = 686, just beyond the 670 of half the view's height.
 */
const Petals = () => <particles data="battle/view/particle/petals" y={330} />;

/** The dark band with the banner on its upper edge, bound as `ResultBanner`; the band ("imgPanel") grows downwards. */
export const Banner = ({ h, top = TOP }: { h: number; top?: number }) => (
  <node name="banner" script="ResultBanner">
    <Effect name="winLoopEff" of="tx_ui_js_glory" y={top + 96}>
      <Petals />
    </Effect>
    <Effect name="sheildBottomEff" of="tx_ui_js_glory" y={top + 96}>
      <Petals />
    </Effect>
    <Effect name="loseLoopEffect" of="tx_ui_js_gloom" y={top + 96}>
      <particles data="battle/view/particle/ashes" y={330} />
    </Effect>
    <sprite name="imgPanel" frame={ui("js_band")} y={top} ay={1} w={750} h={h} comps={[{ type: "BlockInput" }]} />
    <node name="winNode" y={top + 96} hidden>
      <sprite name="imgWinResult" frame={ui("img_js_win01")} />
    </node>
    <node name="loseNode" y={top + 96} hidden>
      <sprite name="imgLoseResult" frame={ui("img_js_lose01")} />
    </node>
    <node name="nodeSheild" y={top + 104} hidden>
      <sprite frame={ui("js_siege")} />
      <label name="lblSiege" y={-81} font="title" size={46} color={ink.gold} outlineColor="#4a0f0a" outlineWidth={3} />
      {shieldPlaces.map((place, i) => (
        <node {...place}>
          <sprite frame={ui("js_shield_off")} />
          <sprite name={`sheild${i + 1}`} frame={ui("js_shield_on")} hidden>
            <nested path="effect/tx_ui_js_star" name="lights" w={0} h={0} />
          </sprite>
        </node>
      ))}
    </node>
    <Effect name="sheildTopEff" of="tx_ui_js_twinkle" y={top + 116} />
    <Effect name="winShowEff" of="tx_ui_js_show" y={top + 96} />
    <Effect name="sheildShowEffect" of="tx_ui_js_show" y={top + 96} />
  </node>
);

/** Two fading lines with a gap between them for a heading. */
export const Rule = ({ gap = 200, children, ...place }: Common & { gap?: number }) => (
  <node {...place}>
    {[-1, 1].map((side) => (
      <sprite frame={kit("line_gold")} x={side * (gap / 2 + 90)} w={180} h={2} />
    ))}
    {children}
  </node>
);

/**
 * Sits 46 below the default edge of the band, at 195. A banner with its own `top` needs a matching
 * `y` here.
 */
export const Title = ({ y = TOP - 46 }: { y?: number }) => <label text="战斗结算" y={y} size={24} color={ink.quiet} spacing={4} />;

/** Bound as `ResultRewards`. */
export const Rewards = ({ y }: { y?: number }) => (
  <node name="rewards" y={y} script="ResultRewards">
    <Rule name="nodeResTips" y={-40}>
      <label name="lblTip" text="资源获得" size={26} color={ink.gold} />
      <node w={160} h={48} layout={{ type: "row", gapX: 6, align: "center", resize: true }}>
        <sprite name="iconZhangong" as="SpriteExtends" w={48} h={48} />
        <label name="lblZhangong" text="+0" size={30} />
      </node>
    </Rule>
    <RewardRow name="listResource" y={-123} w={600} script="BattleOverViewItem" />
    <label name="lblNothing" text="本次战斗没有获得物品" y={-126} size={24} color={ink.quiet} />
  </node>
);

/**
 * At 312 with a width of 88 the button ends at 356, inside the 375 of half the view. `ResultPanel`
 * binds it by its name.
 */
export const StatisticsButton = ({ x = 312, y }: Pick<Common, "x" | "y">) => (
  <button name="btnStat" x={x} y={y} w={88} h={104}>
    <sprite frame={ui("js_statistics")} y={12} />
    <label text="统计" y={-38} size={22} color={ink.light} />
  </button>
);
