import type { AudioBackend, AudioClip, Voice, VoiceOptions } from "#engine/assets/audio";

/** Nothing sounds: the voice of a play that came before the page may make sounds. */
const ENDED: Voice = { position: 0, ended: true, stop: () => {} };

/** Sound through the browser's Web Audio. Browsers keep it shut until the player has touched the page. */
export class WebAudio implements AudioBackend {
  private readonly context = new AudioContext();

  decode(file: ArrayBuffer): Promise<AudioBuffer> {
    return this.context.decodeAudioData(file);
  }

  play(clip: AudioClip, { loop, volume, from }: VoiceOptions): Voice {
    const { context } = this;
    // While it is shut, time stands still: a loop begins with the first touch, single sounds would all burst out then.
    if (context.state !== "running" && !loop) return ENDED;
    const source = context.createBufferSource();
    source.buffer = clip.sound as AudioBuffer;
    source.loop = loop;
    source.loopStart = clip.start;
    source.loopEnd = clip.start + clip.duration;
    // Nearly all sounds play at full volume, and a battle starts dozens a second.
    const gain = volume < 1 ? context.createGain() : null;
    if (gain) gain.gain.value = volume;
    (gain ? source.connect(gain) : source).connect(context.destination);
    const started = context.currentTime - from;
    let ended = false;
    source.onended = () => {
      ended = true;
      gain?.disconnect();
    };
    source.start(0, clip.start + from);
    return {
      get position() {
        const passed = context.currentTime - started;
        return loop ? passed % clip.duration : Math.min(passed, clip.duration);
      },
      get ended() {
        return ended;
      },
      stop() {
        if (!ended) source.stop();
        ended = true;
      },
    };
  }

  /** Call it inside a touch or key event: browsers allow sound from then on. */
  unlock(): void {
    if (this.context.state !== "running") void this.context.resume();
  }

  /** Silences everything where it stands, and lets it go on. */
  setSuspended(suspended: boolean): void {
    void (suspended ? this.context.suspend() : this.context.resume());
  }
}
