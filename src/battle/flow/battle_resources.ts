import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { UrlConfig } from "#core/catalogues/url_config";
import { AUDIO_BUNDLE, BATTLE_BUNDLE, DEFAULT_BUNDLE, ResLoader } from "#core/resources/res_loader";
import type { PrefabAsset } from "#engine/assets/assets";
import { BattleEffectManager } from "../shows/battle_effect_manager";
import { BattleFactory } from "./battle_factory";
import { attackEffects, attackSounds, defenceEffects, defenceSounds } from "./battle_needs";

const { BATTLE_VICTORY, BATTLE_FAIL, BATTLE_FULL_VICTORY, BATTLE_DROP_ALL } = AudioConfig;

const nameOf = ({ path }: PrefabAsset): string => path.slice(path.lastIndexOf("/") + 1);

/** What is loaded for one battle screen, from its first fight to the exit. What arrives after `release` is given back at once. */
export class BattleResources {
  /** Without the battle's music: it is large, and starts when it is there. */
  private readonly commAudioPaths: string[] = [BATTLE_VICTORY, BATTLE_FAIL, BATTLE_FULL_VICTORY, BATTLE_DROP_ALL];
  private atkAudioPaths = new Set<string>();
  private defAudioPaths = new Set<string>();
  private readonly commEffPaths = new Set<string>();
  private atkEffPaths = new Set<string>();
  private defEffPaths = new Set<string>();
  /** The effects of which a reference is held, by name. */
  private readonly held = new Map<string, PrefabAsset>();
  private released = false;

  /** All that the first fight shows. Fails without a prefab; a picture or a sound that can't be had is only missed. */
  async preload(mapId: number): Promise<void> {
    await Promise.all([
      new Promise((done) => ResLoader.preLoad(null, `battle/map/bg_combat_scene${mapId}`, "image", done)),
      new Promise((done) => ResLoader.preLoadDir(null, UrlConfig.BATTLE_COMMON_RES_DIR, null, done)),
      new Promise((done) => ResLoader.preLoad(AUDIO_BUNDLE, this.commAudioPaths, "audio", done)),
      BattleFactory.ins.init(),
      this.loadCommon(UrlConfig.BATTLE_COMM_EFFECT_DIR),
      this.loadCommon(UrlConfig.BATTLE_BUFF_EFFECT_DIR),
      this.update(),
    ]);
  }

  /** For a further fight: loads what its sides add, and lets go of what neither uses any more. */
  async update(): Promise<void> {
    const formerSounds = [...this.atkAudioPaths, ...this.defAudioPaths];
    this.atkAudioPaths = attackSounds();
    this.defAudioPaths = defenceSounds();
    const sounds = new Set([...this.commAudioPaths, ...this.atkAudioPaths, ...this.defAudioPaths]);
    AudioManager.ins.clearClipCache(formerSounds.filter((clip) => !sounds.has(clip)));

    this.atkEffPaths = attackEffects();
    this.defEffPaths = defenceEffects();
    const effects = new Set([...this.commEffPaths, ...this.atkEffPaths, ...this.defEffPaths]);
    const unused = [...this.held.keys()].filter((name) => !effects.has(name));
    BattleEffectManager.ins.removeEffectPrefabs(unused);
    this.letGo(unused);
    await Promise.all([...effects].filter((name) => !this.held.has(name)).map((name) => this.loadEffect(name)));
  }

  release(): void {
    this.released = true;
    AudioManager.ins.clearClipCache([...this.commAudioPaths, ...this.defAudioPaths, ...this.atkAudioPaths]);
    // Of the tunes for victory and defeat one wasn't heard.
    ResLoader.releaseUnuse(AUDIO_BUNDLE);
    BattleEffectManager.ins.removeAllEffectPrefabs();
    this.letGo([...this.held.keys()]);
    BattleFactory.ins.exitBattle();
  }

  private loadCommon(directory: string): Promise<void> {
    return new Promise((resolve, reject) => {
      ResLoader.loadDir(BATTLE_BUNDLE, directory, "prefab", (error, prefabs) => {
        if (error) return reject(error);
        for (const prefab of prefabs) this.commEffPaths.add(nameOf(prefab));
        resolve(this.keep(prefabs));
      });
    });
  }

  private loadEffect(name: string): Promise<void> {
    const path = `${UrlConfig.BATTLE_EFFECT_DIR}/${name}`;
    return new Promise((resolve, reject) => {
      ResLoader.load(DEFAULT_BUNDLE, path, "prefab", (error, prefab) => {
        if (!error) resolve(this.keep([prefab]));
        // A row may name a common effect, which lies elsewhere; and trying again would not bring one that doesn't exist.
        else if (ResLoader.has(DEFAULT_BUNDLE, path, "prefab") === false) resolve();
        else reject(error);
      });
    });
  }

  private keep(prefabs: readonly PrefabAsset[]): void {
    for (const prefab of prefabs) {
      if (this.released || this.held.has(nameOf(prefab))) prefab.decRef();
      else {
        this.held.set(nameOf(prefab), prefab);
        BattleEffectManager.ins.addEffectPrefabs([prefab]);
      }
    }
  }

  private letGo(names: readonly string[]): void {
    for (const name of names) {
      this.held.get(name)?.decRef();
      this.held.delete(name);
    }
  }
}
