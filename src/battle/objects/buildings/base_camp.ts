/*
 * Adds a coin effect to a building: the prefab is loaded at the start, kept as a hidden child and
 * replayed at each hit.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { ResLoader } from "#core/resources/res_loader";
import type { PrefabAsset } from "#engine/assets/assets";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import type { HurtCmd } from "../../commands";
import type { FightObject } from "../fight_object";
import { Building } from "./building";

/** The heart of a city; each hit knocks coins out of it. */
@component("BaseCamp")
export class BaseCamp extends Building {
  private coinPrefab?: PrefabAsset;
  /**
   * Undefined until the prefab has arrived, and for good if loading fails.
   */
  private _coinParticle?: Node;

  override start(): void {
    super.start();
    ResLoader.load(null, UrlConfig.BATTLE_SPRINKLE_COIN_EFF, "prefab", (error, prefab) => {
      if (error) return;
      // The camp can be destroyed while the prefab loads. Its onDestroy had nothing to release
      // then, so the reference is given back here.
      if (!this.isValid) return void prefab.decRef();
      this.coinPrefab = prefab;
      this._coinParticle = instantiate(prefab);
      this._coinParticle.active = false;
      this.node.addChild(this._coinParticle);
    });
  }

  override realHurt(cmd: HurtCmd, attacker: FightObject | undefined): void {
    super.realHurt(cmd, attacker);
    this.replayEffect(this._coinParticle);
  }

  override onDestroy(): void {
    this.coinPrefab?.decRef();
    // Forgetting the prefab keeps its reference from being given back twice.
    this.coinPrefab = undefined;
  }
}
