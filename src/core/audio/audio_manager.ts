import { type AudioClip, AudioSource } from "#engine/assets/audio";
import type { Node } from "#engine/scene/node";
import { AudioConfig } from "./audio_config";
import { GlobalSchedule } from "../time/global_schedule";
import { AUDIO_BUNDLE, ResLoader } from "../resources/res_loader";

/** More plays of one clip at a time are dropped: fast tapping must not stack its sounds. */
const MOST_SHOTS = 3;

/** Plays all music and sounds of the game, by the names of their clips. Silent until `init`. */
export class AudioManager {
  private static instance?: AudioManager;
  static get ins(): AudioManager {
    return (AudioManager.instance ??= new AudioManager());
  }

  private _audioNode?: Node;
  private _mainMusicAudio?: AudioSource;
  private _mainSoundAudio?: AudioSource;
  private _sourcePool: AudioSource[] = [];
  /** Looping sounds by owner and clip; null while the clip is loading. */
  private readonly _sourceMap = new Map<string, AudioSource | null>();
  private readonly _clipCache = new Map<string, AudioClip>();
  private _musicStatus = true;
  private _soundStatus = true;
  /** An advert plays. */
  private _tempPauseGameSound = false;
  /** The music that plays when nothing special does: the last one that loops. */
  private _loopAudio: string = AudioConfig.MAIN_BGM;
  /** The main music isn't loaded before this. */
  private _mainMusicAfter?: Promise<unknown>;
  /** The music asked for last; one that arrives after it has been given up is not played. */
  private _nextMusic = "";
  /** What the player's switch has silenced; it starts over when the switch is on again. */
  private _silencedMusic?: { clip: string; loop: boolean };
  private _wattingRepalyMain = false;
  private _timeCount = 0;
  private _wattingTime = 0;
  private readonly _shotSoundCount = new Map<string, number>();

  /** Called once at the start with a node that stays. */
  init(node: Node): void {
    this._audioNode = node;
    this._mainMusicAudio = node.addComponent(AudioSource);
    this._mainSoundAudio = node.addComponent(AudioSource);
    this._sourcePool = [node.addComponent(AudioSource)];
    GlobalSchedule.Instance.schedule(this.update, 1);
  }

  /** During a login: the main music is the largest file, and would take the line from what the player waits for. */
  holdMainMusic(until: Promise<unknown>): void {
    this._mainMusicAfter = until;
    void until.then(() => (this._mainMusicAfter = undefined));
  }

  /** Changes the music; one that doesn't loop is followed by the main music, if that played before. */
  playMusic(clip: string, loop: boolean): void {
    const source = this._mainMusicAudio;
    if (clip !== this._silencedMusic?.clip) this._silencedMusic = undefined;
    if (!source || !this._musicStatus || source.clip?.name === clip) return;
    this.endMusic();
    this._wattingRepalyMain = false;
    this._nextMusic = clip;
    if (loop) this._loopAudio = clip;
    if (clip !== AudioConfig.MAIN_BGM || !this._mainMusicAfter) this.startMusic(clip, loop);
    else void this._mainMusicAfter.then(() => this._nextMusic === clip && this.startMusic(clip, loop));
  }

  private startMusic(clip: string, loop: boolean): void {
    const source = this._mainMusicAudio!;
    ResLoader.load(AUDIO_BUNDLE, clip, "audio", (error, loaded) => {
      const ask = (): void => {
        if (this._nextMusic === clip) this.startMusic(clip, loop);
      };
      if (error) return ResLoader.askAgain(source, AUDIO_BUNDLE, clip, "audio", ask);
      // Given up meanwhile, or asked for twice.
      if (this._nextMusic !== clip || source.clip === loaded) return loaded.decRef();
      source.clip = loaded;
      source.loop = loop;
      source.play();
      if (this._tempPauseGameSound) source.pause();
      if (loop || this._loopAudio !== AudioConfig.MAIN_BGM) return;
      this._timeCount = 0;
      this._wattingTime = loaded.duration;
      this._wattingRepalyMain = true;
    });
  }

  /** Pauses the music if it is this one; if it is still on its way, it has to be asked for again. */
  pauseMusic(clip: string): void {
    const source = this._mainMusicAudio;
    if (source?.clip?.name === clip) source.pause();
    else if (this._nextMusic === clip) this._nextMusic = "";
  }

  /** Lets the music go on if it is this one and paused. */
  resumeMusic(clip: string): void {
    if (this._mainMusicAudio?.clip?.name === clip) this.resume();
  }

  /** Stops the music if it is this one. */
  stopMusic(clip: string): void {
    if (this._nextMusic === clip) this.endMusic();
    if (this._silencedMusic?.clip === clip) this._silencedMusic = undefined;
  }

  /** Plays a sound once, over whatever sounds already. */
  playSound(clip: string): void {
    if (!this.audible) return;
    this.withClip(clip, (loaded) => {
      const playing = this._shotSoundCount.get(clip) ?? 0;
      if (playing >= MOST_SHOTS) return;
      this._shotSoundCount.set(clip, playing + 1);
      console.log(`playOneShot ${clip}`);
      this._mainSoundAudio!.playOneShot(loaded);
      GlobalSchedule.Instance.scheduleOnce(() => this._shotSoundCount.set(clip, this._shotSoundCount.get(clip)! - 1), loaded.duration);
    });
  }

  /** Repeats a sound until its owner stops it. */
  playLoopSound(owner: string | number, clip: string): void {
    if (!this.audible) return;
    const key = `${owner}&&${clip}`;
    const known = this._sourceMap.get(key);
    if (known && !known.playing) known.play();
    if (known !== undefined) return;
    this._sourceMap.set(key, null);
    this.withClip(
      clip,
      (loaded) => {
        // Stopped, or started by a later call, while the clip was loading.
        if (this._sourceMap.get(key) !== null) return;
        const source = this._sourcePool.pop() ?? this._audioNode!.addComponent(AudioSource);
        source.clip = loaded;
        source.loop = true;
        source.play();
        this._sourceMap.set(key, source);
      },
      () => this._sourceMap.delete(key),
    );
  }

  stopLoopSound(owner: string | number, clip: string): void {
    this.endLoop(`${owner}&&${clip}`);
  }

  /** Ends all sounds; the music goes on. */
  stopAllSound(): void {
    for (const key of [...this._sourceMap.keys()]) this.endLoop(key);
    this._mainSoundAudio?.stop();
  }

  /** Lets go of clips that won't be needed for a while. */
  clearClipCache(clips: string[]): void {
    for (const clip of clips) if (this._clipCache.delete(clip)) ResLoader.releaseRes(AUDIO_BUNDLE, clip);
  }

  /** The player's music switch; on lets paused music go on, and begins what the switch has silenced, or the main music. */
  setMusicStatus(on: boolean): void {
    this._musicStatus = on;
    const source = this._mainMusicAudio;
    if (!on) {
      if (source?.paused) return;
      const clip = this._nextMusic;
      if (clip) this._silencedMusic = { clip, loop: clip === this._loopAudio };
      this.endMusic();
    } else if (source?.clip && !source.playing) source.play();
    else {
      const { clip, loop } = this._silencedMusic ?? { clip: AudioConfig.MAIN_BGM, loop: true };
      this.playMusic(clip, loop);
      this._silencedMusic = undefined;
    }
  }

  /** The player's sound switch; what sounds already goes on. */
  setSoundStatus(on: boolean): void {
    this._soundStatus = on;
  }

  /** Silence for an advert. */
  pauseGameSound(): void {
    this._tempPauseGameSound = true;
    this._mainMusicAudio?.pause();
  }

  resumeGameSound(): void {
    this._tempPauseGameSound = false;
    this.resume();
  }

  /** Counts the seconds after which a short tune gives way to the main music; they rest during an advert, as the tune does. */
  private readonly update = (): void => {
    if (!this._wattingRepalyMain || this._tempPauseGameSound || ++this._timeCount < this._wattingTime) return;
    this._wattingRepalyMain = false;
    this.playMusic(AudioConfig.MAIN_BGM, true);
  };

  private get audible(): boolean {
    return this._soundStatus && !this._tempPauseGameSound && this._audioNode !== undefined;
  }

  private resume(): void {
    if (this._musicStatus && !this._tempPauseGameSound && this._mainMusicAudio?.paused) this._mainMusicAudio.play();
  }

  /** Music isn't kept as sounds are: decoded, a theme takes more than 10 MB. */
  private endMusic(): void {
    this._nextMusic = "";
    const clip = this._mainMusicAudio?.clip;
    if (!clip) return;
    this._mainMusicAudio!.clip = null;
    clip.decRef();
  }

  private endLoop(key: string): void {
    const source = this._sourceMap.get(key);
    this._sourceMap.delete(key);
    if (!source) return;
    source.clip = null;
    this._sourcePool.push(source);
  }

  /** At once when the clip is there already. One that can't be loaded stays silent. */
  private withClip(name: string, use: (clip: AudioClip) => void, onFail?: () => void): void {
    const known = this._clipCache.get(name);
    if (known) return use(known);
    ResLoader.load(AUDIO_BUNDLE, name, "audio", (error, clip) => {
      if (error) return onFail?.();
      // The cache owns one reference, however many asked at the same time.
      if (this._clipCache.has(name)) ResLoader.releaseRes(AUDIO_BUNDLE, name);
      else this._clipCache.set(name, clip);
      use(clip);
    });
  }
}
