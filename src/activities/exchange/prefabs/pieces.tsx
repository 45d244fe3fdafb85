import { ink, kit } from "#core/pieces/art";

/** The prefab of the pooled cells. */
export const EXCHANGE_ITEM = "prefab/weekly_act/weekly_act_exchange_item";

/** The template of a vault's titles; it lies beside the list. */
export const VaultTitle = () => (
  <node name="titleTemplate" w={606} h={39.1} script="TreaHuntExchangeTitleItem" hidden>
    <sprite frame={kit("plate_section")} w={606} h={39} />
    <label name="lblTitle" w={440} h={34} size={24} color={ink.light} align="center" />
  </node>
);

/** The cell of a vault's list. */
export const VaultLevel = () => (
  <node name="level" w={606} h={304} script="TreaHuntExchangeItem" props={{ adaptiveSize: true }}>
    <node name="nodeItems" w={606} h={304} layout={{ type: "grid", columns: 3, gapX: 6, gapY: 8 }} />
  </node>
);
