import { Asset, registerAssetType } from "./assets";
import { Component, component } from "../scene/component";
import { clock } from "../time/time";

/** One sounding play of a clip. */
export interface Voice {
  /** Seconds into the clip; a loop starts over at its length. */
  readonly position: number;
  readonly ended: boolean;
  stop(): void;
}

export interface VoiceOptions {
  loop: boolean;
  /** 0 to 1. */
  volume: number;
  /** Seconds to skip. */
  from: number;
}

/** What makes the sound; hosts install theirs, tests and servers stay silent. */
export interface AudioBackend {
  /** Prepares a clip's file; what it returns comes back to `play`. */
  decode(file: ArrayBuffer): Promise<unknown>;
  play(clip: AudioClip, options: VoiceOptions): Voice;
}

/** Plays nothing, but as long as the clip lasts, on the game's clock. */
export const silentAudio: AudioBackend = {
  decode: async () => null,
  play(clip, { loop, from }) {
    const started = clock.elapsed() - from * 1000;
    let stopped = false;
    const passed = () => (clock.elapsed() - started) / 1000;
    return {
      get position() {
        return loop ? passed() % clip.duration || 0 : Math.min(passed(), clip.duration);
      },
      get ended() {
        return stopped || (!loop && passed() >= clip.duration);
      },
      stop: () => {
        stopped = true;
      },
    };
  },
};

let backend = silentAudio;

export function setAudioBackend(next: AudioBackend): void {
  backend = next;
}

/** A loaded sound or tune. */
export class AudioClip extends Asset {
  constructor(
    readonly name: string,
    /** Seconds. */
    readonly duration: number,
    readonly sound: unknown = null,
    /** Seconds of `sound` that come before the clip: compressed files have a margin at both ends. */
    readonly start = 0,
  ) {
    super();
  }
}

registerAssetType("audio", async ({ entry, url, reader }) => {
  const sound = await backend.decode(await reader.bytes(url));
  return new AudioClip(entry.path, entry.duration ?? 0, sound, entry.start);
});

/** Milliseconds in which two plays of a clip are one to the ear. */
const AT_ONCE = 50;

/** Plays one clip at a time, and any number of one-shots over it; a component, so that it ends with its node. */
@component("AudioSource")
export class AudioSource extends Component {
  loop = false;
  private _clip: AudioClip | null = null;
  private _volume = 1;
  private voice: Voice | null = null;
  private pausedAt: number | null = null;
  private shots: { clip: AudioClip; since: number; voice: Voice }[] = [];

  /** Whoever loaded the clip keeps holding it; another clip ends the play. */
  get clip(): AudioClip | null {
    return this._clip;
  }
  set clip(clip: AudioClip | null) {
    if (clip === this._clip) return;
    this.endVoice();
    this._clip = clip;
  }

  /** 0 to 1, for plays that start from now on. */
  get volume(): number {
    return this._volume;
  }
  set volume(volume: number) {
    this._volume = Math.max(0, Math.min(1, volume));
  }

  /** True while the clip sounds; one-shots don't count. */
  get playing(): boolean {
    return this.voice !== null && !this.voice.ended;
  }
  get paused(): boolean {
    return this.pausedAt !== null;
  }

  /** Goes on with a paused clip; any other starts from its beginning. */
  play(): void {
    const from = this.pausedAt ?? 0;
    this.endVoice();
    if (this._clip) this.voice = backend.play(this._clip, { loop: this.loop, volume: this._volume, from });
  }

  pause(): void {
    if (!this.playing) return;
    const at = this.voice!.position;
    this.endVoice();
    this.pausedAt = at;
  }

  /** Ends the clip and every one-shot. */
  stop(): void {
    this.endVoice();
    for (const { voice } of this.shots.splice(0)) voice.stop();
  }

  /** Plays a clip once over whatever sounds already. Many that begin together sound as one: they would only be louder. */
  playOneShot(clip: AudioClip, volume = 1): void {
    const since = clock.elapsed();
    this.shots = this.shots.filter(({ voice }) => !voice.ended);
    if (this.shots.some((shot) => shot.clip === clip && since - shot.since < AT_ONCE)) return;
    this.shots.push({ clip, since, voice: backend.play(clip, { loop: false, volume: volume * this._volume, from: 0 }) });
  }

  override onDetach(): void {
    this.stop();
  }

  private endVoice(): void {
    this.voice?.stop();
    this.voice = null;
    this.pausedAt = null;
  }
}
