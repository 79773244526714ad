/** Three voicings that take turns: pitch of the body, pitch of the click, length in seconds. */
const voicings = [
  { body: 80, click: 180, length: 0.08 },
  { body: 95, click: 210, length: 0.07 },
  { body: 70, click: 160, length: 0.09 },
]

/**
 * One tone of a knock. Pitches and `cutoff` are in hertz, and `glide`, `attack`, `decay` and
 * `length` are seconds counted from the start.
 */
interface Voice {
  type: OscillatorType
  pitch: number
  endPitch: number
  glide: number
  volume: number
  attack: number
  decay: number
  cutoff: number
  quality: number
  length: number
}

function playVoice(audio: AudioContext, start: number, voice: Voice): void {
  const source = audio.createOscillator()
  source.type = voice.type
  source.frequency.setValueAtTime(voice.pitch, start)
  // An exponential ramp needs a target above zero, so `endPitch` must never be 0.
  source.frequency.exponentialRampToValueAtTime(voice.endPitch, start + voice.glide)

  const gain = audio.createGain()
  // Rising from silence within a few milliseconds avoids the crackle of a wave that starts at full
  // volume.
  gain.gain.setValueAtTime(0, start)
  gain.gain.linearRampToValueAtTime(voice.volume, start + voice.attack)
  // The fade can't aim at 0 for the same reason as the pitch, so it ends at a level too low to
  // notice.
  gain.gain.exponentialRampToValueAtTime(0.001, start + voice.decay)

  const filter = new BiquadFilterNode(audio, { type: 'lowpass', frequency: voice.cutoff, Q: voice.quality })
  source.connect(gain).connect(filter).connect(audio.destination)
  // Both times are set ahead on the audio clock; after `stop` the oscillator is finished, which is
  // why every knock builds new nodes.
  source.start(start)
  source.stop(start + voice.length)
}

/**
 * A burst of random samples, narrowed to the band around 350 Hz, gives the moment of contact.
 */
function playNoise(audio: AudioContext, start: number, volume: number): void {
  const length = 0.025
  // One channel, just long enough: at 48,000 samples a second, 25 ms make 1,200 samples.
  const buffer = audio.createBuffer(1, Math.ceil(length * audio.sampleRate), audio.sampleRate)
  buffer.copyToChannel(
    Float32Array.from({ length: buffer.length }, () => Math.random() * 2 - 1),
    0,
  )
  const source = new AudioBufferSourceNode(audio, { buffer })
  const filter = new BiquadFilterNode(audio, { type: 'bandpass', frequency: 350, Q: 1 })
  const gain = audio.createGain()
  gain.gain.setValueAtTime(0.12 * volume, start)
  gain.gain.exponentialRampToValueAtTime(0.001, start + length)
  source.connect(filter).connect(gain).connect(audio.destination)
  source.start(start)
  source.stop(start + length)
}

/** The dull knock of a coin, made on the spot. Where there is no sound, it stays silent. */
export function createThuds() {
  // Made at the first knock and shared by the later ones until `end`.
  let audio: AudioContext | undefined
  let soundVariant = 0

  function playThudSound(volume: number, { body, click, length }: (typeof voicings)[number]): void {
    audio ??= new AudioContext()
    // Browsers may hold a context back until the user has touched the page.
    if (audio.state === 'suspended') void audio.resume()
    // One common start makes the three layers sound as a single knock.
    const start = audio.currentTime
    // The body falls to 35 percent of its pitch. With a length of 0.08 it fades out by 0.1 s and
    // stops at 0.12 s, so the stop cuts nothing audible.
    playVoice(audio, start, {
      type: 'sine',
      pitch: body,
      endPitch: 0.35 * body,
      glide: length,
      volume,
      attack: 0.006,
      decay: length + 0.02,
      cutoff: 250,
      quality: 0.7,
      length: length + 0.04,
    })
    // The click is higher, at 40 percent of the volume, and has faded after 60 percent of the
    // length.
    playVoice(audio, start, {
      type: 'triangle',
      pitch: click,
      endPitch: 0.5 * click,
      glide: 0.7 * length,
      volume: 0.4 * volume,
      attack: 0.005,
      decay: 0.6 * length,
      cutoff: 400,
      quality: 0.5,
      length,
    })
    playNoise(audio, start, volume)
  }

  return {
    play(volume: number): void {
      // The index wraps at the length of the list, so there is a voicing at every turn.
      const voicing = voicings[soundVariant]!
      soundVariant = (soundVariant + 1) % voicings.length
      // A failure to make sound is only logged, so it can't break the animation step that reported
      // the hit.
      try {
        playThudSound(volume, voicing)
      } catch (error) {
        console.warn('no sound', error)
      }
    },
    end(): void {
      audio?.close().catch(() => undefined)
      // Forgetting the context lets the next `play` open a new one, as a closed context can't be
      // used again.
      audio = undefined
    },
  }
}
