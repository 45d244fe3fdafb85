import { askAgain } from "#engine/assets/ask_again";
import type { PrefabAsset } from "#engine/assets/assets";
import type { Component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { instantiate } from "#engine/scene/prefab";
import { RichText } from "#engine/text/rich_text";
import { stopTweens, tween } from "#engine/motion/tween";
import { AudioConfig } from "../audio/audio_config";
import { AudioManager } from "../audio/audio_manager";
import { ForceItemTip } from "./force_item_tip";
import { GlobalSchedule } from "../time/global_schedule";
import type { RewardEntry } from "../data/records";
import { ResLoader } from "../resources/res_loader";
import { SpriteExtends } from "../resources/sprite_extends";
import { ViewLayers } from "../views/view_layers";
import { facts } from "../data/facts";

/** Seconds between the starts of two tips. */
const STEP = 0.4;
const ITEM_TIPS = "itemtips";
/** Room at the screen's sides; longer toasts get a second line. */
const WIDEST_TOAST = 680;
const LINE = 30;
const WRAPPED_LINE = 38;

/** Where a toast rises without covering the rewards that show at the same time. */
export const ABOVE_REWARDS: Vec2 = { x: 0, y: 410 };

/** The script of the line for an item, which its prefab brings along. */
type ItemTips = Component & { updateData(entry: RewardEntry): void };

/** Shows the short messages that go by themselves: `TipsManager.Instance.showTips("道具不足")`. */
export class TipsManager {
  private static instance?: TipsManager;
  static get Instance(): TipsManager {
    return (TipsManager.instance ??= new TipsManager());
  }

  /** Prepared toasts and item tips that wait for their turn, oldest first. */
  readonly tipsList: Node[] = [];
  timerFlag = false;
  private readonly _pools = new NodePool(makeToast);
  private readonly _itemPools = new NodePool();
  private readonly _forcePools = new NodePool();
  private _forcePrefab?: PrefabAsset;
  private _itemPrefab?: PrefabAsset;
  /** The power change on the screen. */
  private _forceTips: Node | null = null;

  /** Loads what power changes and item gains look like; text toasts need nothing. */
  init(): void {
    load("force", "common/prefab/force_item_tips", (prefab) => (this._forcePrefab = prefab));
    load("item tips", "common/prefab/item_tips", (prefab) => (this._itemPrefab = prefab));
  }

  /**
   * Queues a toast. Rich text: what players wrote goes through `escapeRichText` first. Before the game's layers stand
   * there is nowhere to show it.
   */
  showTips(text: unknown, position?: Vec2): void {
    if (!ViewLayers.current) return;
    const node = this._pools.get()!;
    const label = node.childByName("lblDesc")!.getComponent(RichText)!;
    Object.assign(label, { maxWidth: 0, lineHeight: LINE });
    label.text = String(text);
    if (label.textWidth > WIDEST_TOAST) Object.assign(label, { maxWidth: WIDEST_TOAST, lineHeight: WRAPPED_LINE });
    node.setSize(label.textWidth, label.textHeight);
    node.childByName("background")!.setSize(label.textWidth + 180, label.textHeight + LINE);
    this.enqueue(node, position);
  }

  /** Queues a line for each item received; items without a row or made for one purpose only get none. */
  showItemTips(items: readonly RewardEntry[], position?: Vec2): void {
    const prefab = this._itemPrefab;
    if (!prefab) return;
    AudioManager.ins.playSound(AudioConfig.GET_ITEM_AWARD);
    for (const entry of items) {
      if (!facts.announcesItem(entry.id)) continue;
      const node = this._itemPools.get() ?? instantiate(prefab);
      node.name = ITEM_TIPS;
      this.enqueue(node, position);
      node.getComponent<ItemTips>("ItemTips")!.updateData(entry);
    }
  }

  /** Shows the player's power and its change at once, in place of the last one. */
  showForceTips(value: number, delta: number, position: Vec2 = { x: 0, y: 300 }): void {
    const prefab = this._forcePrefab;
    if (!prefab) return;
    if (this._forceTips) this._forcePools.put(this._forceTips);
    const node = this._forcePools.get() ?? instantiate(prefab);
    this._forceTips = node;
    ViewLayers.current!.force.addChild(node);
    node.setPosition(position.x, position.y);
    node.getComponent(ForceItemTip)!.updateData(value, delta);
  }

  private enqueue(node: Node, { x, y }: Vec2 = { x: 0, y: 100 }): void {
    stopTweens(node);
    ViewLayers.current!.tips.addChild(node);
    node.setPosition(x, y);
    node.scale = 0;
    this.tipsList.push(node);
    this.startTimer();
  }

  private startTimer(): void {
    if (this.timerFlag) return;
    this.timerFlag = true;
    this.step();
    GlobalSchedule.Instance.schedule(this.step, STEP);
  }

  private readonly step = (): void => {
    const node = this.tipsList.shift();
    if (node) return this.play(node);
    this.timerFlag = false;
    GlobalSchedule.Instance.unschedule(this.step);
  };

  private play(node: Node): void {
    const pool = node.name === ITEM_TIPS ? this._itemPools : this._pools;
    tween(node)
      .to(0.1, { scale: 1 }, { easing: "backOut" })
      .by(1, { y: 200 })
      .delay(0.2)
      .to(0.1, { scale: 0 })
      .call(() => pool.put(node))
      .start();
  }
}

function makeToast(): Node {
  const node = new Node("tips");
  const background = node.addChild(new Node("background")).addComponent(SpriteExtends);
  background.mode = "sliced";
  background.color = "#000000";
  background.loadSpriteFrame("common/bg_mask_zl01");
  const label = node.addChild(new Node("lblDesc")).addComponent(RichText);
  Object.assign(label, { size: 30, align: "center", color: "#ffe9c0" });
  return node;
}

function load(name: string, path: string, keep: (prefab: PrefabAsset) => void): void {
  ResLoader.load(null, path, "prefab", (error, prefab) => {
    if (!error) return keep(prefab);
    console.error(`---- load ${name} prefab error: ${error.message} ----`);
    askAgain(() => load(name, path, keep));
  });
}
