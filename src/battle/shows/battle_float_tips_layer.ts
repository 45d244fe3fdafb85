import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ResLoader } from "#core/resources/res_loader";
import { BaseComponent } from "#core/views/base_component";
import { askAgain } from "#engine/assets/ask_again";
import type { PrefabAsset } from "#engine/assets/assets";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { random } from "#engine/time/time";
import { type BattleType, FloatType, type MechFontKeys } from "../battle_const";
import { Pools } from "./effects/pools";
import { FloatLabel } from "./floats/float_label";
import { FloatPlaces } from "./floats/float_places";

/** The prefab of each kind, and how many pixels it rises. */
const LOOKS: Record<FloatType, { label: string; rise: number }> = {
  [FloatType.Normal]: { label: "label_normal_hurt", rise: 60 },
  [FloatType.Crit]: { label: "label_crit_hurt", rise: 80 },
  [FloatType.Real]: { label: "label_real_hurt", rise: 80 },
  [FloatType.Sheild]: { label: "label_sheild_hurt", rise: 50 },
  [FloatType.Recover]: { label: "label_recover", rise: 50 },
  [FloatType.Addition]: { label: "label_real_hurt", rise: 80 },
  [FloatType.StrikeBack]: { label: "label_crit_hurt", rise: 80 },
  [FloatType.Mech]: { label: "label_mech", rise: 50 },
};
const SMALL = { above: 60, from: 0.6, to: 0.3 };
const LARGE = { above: 90, from: 1, to: 0.8 };

interface Float {
  type: FloatType;
  node: Node;
}

/** What the player's own side loses. */
const OWN_LOSS = "#ffa090";

/** Where room is short, words go before bare numbers, and numbers of more digits before those of fewer. */
const rankOf = (type: FloatType, text: string): number => (type === FloatType.Mech ? 20 : text.length + (/^\d/.test(text) ? 0 : 10));

/** The numbers and words that rise above units. */
@component("BattleFloatTipsLayer")
export class BattleFloatTipsLayer extends BaseComponent {
  static ins?: BattleFloatTipsLayer;

  /** False while the replay catches up: what is asked for then is dropped. */
  enableTips = true;
  private _minFloatValue = Number.MAX_VALUE;
  private readonly prefabs = new Map<string, PrefabAsset>();
  private readonly nodePools = new Pools<FloatType>(10);
  private readonly places = new FloatPlaces<Float>();

  override onLoad(): void {
    BattleFloatTipsLayer.ins = this;
  }

  override onDestroy(): void {
    if (BattleFloatTipsLayer.ins === this) BattleFloatTipsLayer.ins = undefined;
    this.nodePools.clear();
    for (const prefab of this.prefabs.values()) prefab.decRef();
    this.prefabs.clear();
  }

  get minFloatValue(): number {
    return this._minFloatValue;
  }

  init(_battleType: BattleType): void {
    this._minFloatValue = TableManager.Instance.getTable(TableConfig.INFO_BATTLE_MISC, 1)?.min_float ?? 1;
    this.load();
  }

  private readonly load = (): void => {
    ResLoader.loadDir(null, UrlConfig.BATTLE_FLOAT_LABEL_DIR, "prefab", (error, prefabs) => {
      if (error && this.isValid) askAgain(this.load, this);
      for (const prefab of prefabs ?? []) {
        if (this.isValid && !this.prefabs.has(prefab.data.name)) this.prefabs.set(prefab.data.name, prefab);
        else prefab.decRef();
      }
    });
  };

  /** `text` is digits, with or without a letter of `MechFontKeys` before them. `small` is for soldiers, `own` for the player's losses. */
  hurtFloat(type: FloatType, text: string, position: Vec2, small = false, own = false): void {
    if (!this.enableTips) return;
    const { label, rise } = LOOKS[type] ?? LOOKS[FloatType.Normal];
    const prefab = this.prefabs.get(label);
    const node = this.nodePools.take(type) ?? (prefab && instantiate(prefab));
    if (!node) return;
    const { above, from, to } = small ? SMALL : LARGE;
    const writing = node.getComponent(FloatLabel)!;
    writing.color = own ? OWN_LOSS : "#ffffff";
    writing.text = text;
    const found = this.places.find({
      x: position.x + (type === FloatType.Mech ? 0 : random() * 10 - 5),
      y: position.y + above,
      width: writing.width * from,
      height: writing.height * from,
      rank: rankOf(type, text),
    });
    if (!found) return this.nodePools.put(type, node);
    for (const lesser of found.ousted) this.putAway(lesser);
    const float = { type, node };
    const { x, y } = found.place;
    this.places.hold(float, found.place);
    node.setPosition(x, y);
    node.setScale(from);
    node.opacity = 0;
    this.node.addChild(node);
    tween(node)
      .to(0.1, { y: y - 20, opacity: 85 })
      .to(0.1, { y: y + 20, opacity: 170 })
      .to(0.1, { y, opacity: 255 })
      .delay(0.2)
      .to(0.4, { y: y + rise, opacity: 0, scale: to })
      .call(() => this.putAway(float))
      .start();
  }

  mechFloat(letter: MechFontKeys, position: Vec2, small = false): void {
    this.hurtFloat(FloatType.Mech, letter, position, small);
  }

  private putAway(float: Float): void {
    stopTweens(float.node);
    this.places.release(float);
    this.nodePools.put(float.type, float.node);
  }
}
