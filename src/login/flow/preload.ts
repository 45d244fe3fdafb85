import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BATTLE_BUNDLE, BUILDING_BUNDLE, COMMON_BUNDLE, ResLoader } from "#core/resources/res_loader";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TableManager } from "#core/data/table_manager";
import { fetchFonts } from "#engine/text/font_slices";
import { host } from "#host/host";

const BUNDLES = [COMMON_BUNDLE, BATTLE_BUNDLE, BUILDING_BUNDLE];

/** Loads what every screen needs before the player enters a host, and tells how far it has come. */
export class Preload {
  private finished = 0;
  private total = 0;
  private cancelled = false;

  constructor(private readonly onEnd: () => void) {}

  start(): void {
    // These platforms fetch files slowly, one by one.
    const early = !["android", "ios", "desktop"].includes(host().platform);
    this.total = 1 + BUNDLES.length + (early ? 2 : 0);
    this.tell();
    void this.loadTables();
    void fetchFonts("main");
    for (const bundle of BUNDLES) ResLoader.preLoad(bundle, [], "prefab", this.onUnit);
    if (!early) return;
    ResLoader.preLoadDir(COMMON_BUNDLE, "/", null, this.onUnit);
    ResLoader.preLoadDir(null, "prefab/main", null, this.onUnit);
  }

  /** Another login has begun: this one's ends lead nowhere. */
  cancel(): void {
    this.cancelled = true;
  }

  /** Without tables there is no game, so the player can only try again. */
  private async loadTables(): Promise<void> {
    try {
      await TableManager.Instance.init();
      this.onUnit();
    } catch (error) {
      console.error("The data tables can't be loaded:", error);
      if (this.cancelled) return;
      SureTipView.openSureTip({
        title: "系统提示",
        text: "游戏数据加载失败，请检查网络后重试",
        sureStr: "重 试",
        btnCount: 1,
        hideCloseBtn: true,
        showMask: true,
        sureFun: () => void this.loadTables(),
      });
    }
  }

  /** A unit counts when it has ended, even if it failed: what is missing is loaded again when it is needed. */
  private readonly onUnit = (): void => {
    if (this.cancelled) return;
    this.finished++;
    this.tell();
    if (this.finished === this.total) this.onEnd();
  };

  private tell(): void {
    EventManager.Instance.emit(EventConfig.GAME_LOAD_UPDATE, this.finished / this.total);
  }
}

/** Fetched once the main screen stands, so that the next screens open at once. */
const SOON_NEEDED = [
  ["effect/tx_ui_dj_ck2_01", "prefab"],
  ["effect/tx_ui_dj_ck2_02", "prefab"],
  ["prefab/recruit/recruit_result_view", "prefab"],
  ["atlas/generalHead", "atlas"],
  ["prefab/general/general_view", "prefab"],
  ["prefab/box/box_ma_vs_view", "prefab"],
  ["prefab/pass/pass_view", "prefab"],
  ["prefab/player_info/player_up_view", "prefab"],
  ["ui/copy/atlas/copy", "atlas"],
  // Whoever loses the line right after a claim is to see what he has won.
  ["prefab/bag/item_get_view", "prefab"],
] as const;

const DRAW_EFFECTS = [
  ...Array.from({ length: 11 }, (_, i) => `effect/tx_ui_dz_${String(i + 1).padStart(2, "0")}`),
  "effect/tx_ui_lg_huang",
];

/** Fills the cache while the player looks at the main screen; nobody waits, and what fails is loaded when it is needed. */
export function warmUp(): void {
  void fetchFonts("later");
  for (const [path, type] of SOON_NEEDED) ResLoader.preLoad(null, path, type);
  ResLoader.preLoad(null, DRAW_EFFECTS, "prefab");
}
