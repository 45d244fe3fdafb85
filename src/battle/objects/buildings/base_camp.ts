import { UrlConfig } from "#core/catalogues/url_config";
import { ResLoader } from "#core/resources/res_loader";
import type { PrefabAsset } from "#engine/assets/assets";
import { Particles } from "#engine/motion/particles";
import { component } from "#engine/scene/component";
import { instantiate } from "#engine/scene/prefab";
import type { HurtCmd } from "../../commands";
import type { FightObject } from "../fight_object";
import { Building } from "./building";

/** The heart of a city; each hit knocks coins out of it. */
@component("BaseCamp")
export class BaseCamp extends Building {
  private coinPrefab?: PrefabAsset;
  private _coinParticle?: Particles | null;

  override start(): void {
    super.start();
    ResLoader.load(null, UrlConfig.BATTLE_SPRINKLE_COIN_EFF, "prefab", (error, prefab) => {
      if (error) return;
      if (!this.isValid) return void prefab.decRef();
      this.coinPrefab = prefab;
      this._coinParticle = this.node.addChild(instantiate(prefab)).getComponentInChildren(Particles);
      this._coinParticle?.stop();
    });
  }

  override realHurt(cmd: HurtCmd, attacker: FightObject | undefined): void {
    super.realHurt(cmd, attacker);
    this._coinParticle?.restart();
  }

  override onDestroy(): void {
    this.coinPrefab?.decRef();
    this.coinPrefab = undefined;
  }
}
